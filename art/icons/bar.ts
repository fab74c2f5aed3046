/** 672 × 109: the bottom bar's capsule, which swells around its middle button. */
export const capsule = () => `
  <defs>
    <filter id="lift" x="-5%" y="-10%" width="110%" height="140%"><feDropShadow dy="2.5" stdDeviation="2.6" flood-color="#123E7A" flood-opacity=".2"/></filter>
    <linearGradient id="shell" x2="0" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#F5F9FD"/></linearGradient>
  </defs>
  <path filter="url(#lift)" fill="url(#shell)" d="M42 23H276Q290.9 23 296.6 17A54.4 54.4 0 0 1 375.4 17Q381.1 23 396 23H630A38 38 0 0 1 630 99H384Q369.5 99 358.6 104A54.4 54.4 0 0 1 313.4 104Q302.5 99 288 99H42A38 38 0 0 1 42 23Z"/>`
