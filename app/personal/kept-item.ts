/** The kind that a label names, by the server's word or by the app's own; none for "all" and for the unknown. */
export function kindOfLabel<Kind extends string>(labels: Record<Kind, string>, label: string) {
  const wanted = label.trim()
  return (Object.keys(labels) as Kind[]).find((kind) => labels[kind] === wanted || kind === wanted)
}

/** An item's description as the server keeps it: texts trimmed, and what says nothing left out. */
export function describeItem(id: string, title: string, more: Record<string, string | number | undefined>) {
  const told = Object.entries(more)
    .map(([key, value]) => [key, typeof value === 'string' ? value.trim() : value] as const)
    .filter(([, value]) => value !== undefined && value !== '')
  return { id: id.trim(), title: title.trim(), ...Object.fromEntries(told) }
}
