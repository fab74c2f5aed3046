import css from './home-edition-button.module.css'

interface Props {
  label: string
  onTap: () => void
}

/** Switches between the editions. Both of its labels give it the same width. */
export function HomeEditionButton({ label, onTap }: Props) {
  return (
    <button className={css.button} aria-label={label} onClick={onTap}>
      <span className={css.capsule} data-widest="中文">
        <span>{label}</span>
      </span>
    </button>
  )
}
