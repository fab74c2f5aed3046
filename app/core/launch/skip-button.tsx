import css from './skip-button.module.css'

export const SkipButton = ({ label, onClick }: { label: string; onClick: () => void }) => (
  <button className={css.skip} onClick={onClick}>
    {label}
  </button>
)
