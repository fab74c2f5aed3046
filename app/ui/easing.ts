/** Sets off fast and settles softly: for what a finger has let go, or sent somewhere. */
export const easeOut = 'cubic-bezier(0.215, 0.61, 0.355, 1)'
