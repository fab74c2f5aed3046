/*
 * Draws the flow's small line icons from one table of paths. A kind picks its path, and the size
 * scales the drawing through the --px variable, so the icon follows the page's design unit. The
 * svg is hidden from assistive technology, so a button with nothing but an icon needs a name from
 * elsewhere.
 */
import css from './chrome.module.css'

/**
 * All paths are drawn for the 22 by 22 view box; other coordinates would be cut off.
 */
const paths = {
  back: 'M13.64 4.84 7.48 11l6.16 6.16',
  chevron: 'M8.36 4.84 14.52 11l-6.16 6.16',
  plus: 'M11 4.84v12.32M4.84 11h12.32',
  check: 'm4.4 11.44 4.84 4.84L17.6 6.16',
  document: 'M4.84 2.64h8.8l4.4 4.4v12.32H4.84ZM13.64 2.64v4.4h4.4M7.48 11.44h7.48M7.48 14.96h7.48',
  copy: 'M6.2 4.4a2.6 2.6 0 0 1 2.6-2.6h8.8a2.6 2.6 0 0 1 2.6 2.6v8.8a2.6 2.6 0 0 1-2.6 2.6M4.4 6.2h8.8a2.6 2.6 0 0 1 2.6 2.6v8.8a2.6 2.6 0 0 1-2.6 2.6H4.4a2.6 2.6 0 0 1-2.6-2.6V8.8a2.6 2.6 0 0 1 2.6-2.6Z',
  passed: 'M11 1.5a9.5 9.5 0 1 0 0 19 9.5 9.5 0 0 0 0-19ZM6.4 11.4l3.3 3.4 6.2-6.7',
  waiting:
    'M10.5 19.4h-7a1.8 1.8 0 0 1-1.7-1.8V3.5a1.8 1.8 0 0 1 1.7-1.7h10.6a1.8 1.8 0 0 1 1.7 1.7v4.3M5 7h7.3M5 11h4M15.6 10.8a4.6 4.6 0 1 0 0 9.2 4.6 4.6 0 0 0 0-9.2ZM15.6 13.2v2.2h1.8',
}

/**
 * Taken from the table's keys: a new path is a new kind at once, and removing one breaks its users
 * at compile time.
 */
export type SelvoraApplyIconKind = keyof typeof paths

/** A line icon in the colour of the text; the size is a design length. */
export const SelvoraApplyStrokeIcon = ({ kind, size }: { kind: SelvoraApplyIconKind; size: number }) => (
  <svg
    className={css.icon}
    style={{ width: `calc(${size} * var(--px))` }}
    viewBox="0 0 22 22"
    data-icon={kind}
    aria-hidden="true"
  >
    <path d={paths[kind]} />
  </svg>
)

export const SelvoraApplyChevron = ({ size = 16 }) => <SelvoraApplyStrokeIcon kind="chevron" size={size} />
