import css from './film-mark.module.css'

/** Says "this is a film" in the middle of the picture that holds it, on any sky. */
export const FilmMark = ({ size = 34 }: { size?: number }) => (
  <svg
    className={css.mark}
    viewBox="0 0 34 34"
    style={{ width: `calc(${size} * var(--px))` }}
    aria-hidden="true"
  >
    <circle cx="17" cy="17" r="16.2" />
    <path d="M14 11.8v10.4l8.8-5.2Z" />
  </svg>
)
