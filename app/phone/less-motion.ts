/** Whether the user has asked the phone to keep still what needn't move. */
export const wantsLessMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches
