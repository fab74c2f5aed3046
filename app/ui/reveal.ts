/** Glides until the element's top lies that share of the list's height down. The frames around stay. */
export function reveal(list: HTMLElement | null, element: Element | null, share: number) {
  if (!list || !element) return
  const distance = element.getBoundingClientRect().top - list.getBoundingClientRect().top
  list.scrollTo({ top: list.scrollTop + distance - share * list.clientHeight, behavior: 'smooth' })
}

/** Where a form's field is best written in: above the keyboard, with its label in sight. */
export const revealField = (list: HTMLElement | null, field: Element | null) =>
  void requestAnimationFrame(() => reveal(list, field, 0.2))
