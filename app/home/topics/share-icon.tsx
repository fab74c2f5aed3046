/**
 * Draws an arrow hidden from screen readers; its button needs the label.
 */
export const ShareIcon = ({ className }: { className?: string }) => (
  <svg className={className} viewBox="0 0 20 20" aria-hidden="true">
    <path d="M11.2 3.2 18 9.6 11.2 16v-3.7c-3.9 0-6.6 1.2-9.1 4.4.5-5.5 3.6-9.3 9.1-9.9Z" />
  </svg>
)
