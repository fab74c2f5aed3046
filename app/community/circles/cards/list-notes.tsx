import css from './list-notes.module.css'

/** Stands where a list has nothing to show, or has ended. */
export const ListNote = ({ children }: { children: string }) => <p className={css.note}>{children}</p>

export const RetryNote = ({ children, onRetry }: { children: string; onRetry: () => unknown }) => (
  <button className={css.retry} onClick={() => onRetry()}>
    {children}
  </button>
)
