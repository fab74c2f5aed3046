import { coral, deep, lagoon, primary, sun } from '../palette.ts'

/** 996 × 127: a name plate, white writing on the left and red writing on the right. */
export const reportStrip = () => `
  <defs>
    <linearGradient id="left"><stop stop-color="${deep}"/><stop offset="1" stop-color="${primary}"/></linearGradient>
    <linearGradient id="right"><stop stop-color="#FFF1DF"/><stop offset="1" stop-color="#FFF9F2"/></linearGradient>
    <clipPath id="plate"><rect width="996" height="127" rx="26"/></clipPath>
  </defs>
  <g clip-path="url(#plate)">
    <rect width="996" height="127" fill="url(#right)"/>
    <path d="M700 127C760 84 820 96 872 110S960 96 996 74V127Z" fill="${coral}" opacity=".1"/><path d="M780 127C840 104 900 120 996 100V127Z" fill="${coral}" opacity=".12"/>
    <path d="M0 0H456L412 127H0Z" fill="${sun}"/><path d="M0 0H438L394 127H0Z" fill="url(#left)"/>
    <path d="M0 127V92C60 66 110 104 176 96S290 66 404 98L394 127Z" fill="${lagoon}" opacity=".35"/>
    <circle cx="26" cy="14" r="58" fill="#fff" opacity=".07"/><circle cx="26" cy="14" r="96" fill="#fff" opacity=".06"/>
  </g>`
