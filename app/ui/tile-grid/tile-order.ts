/** The items with one moved to another place; fixed ones keep theirs and give it to no other. */
export function moveItem<Item>(
  items: readonly Item[],
  from: number,
  to: number,
  isFixed: (item: Item) => boolean,
): Item[] {
  const [moving, target] = [items[from], items[to]]
  if (moving === undefined || target === undefined || isFixed(moving) || isFixed(target)) return [...items]
  const others = items.filter((item) => item !== moving && !isFixed(item)).values()
  return items.map((item, place) => {
    if (place === to) return moving
    return isFixed(item) ? item : others.next().value!
  })
}

/** The next place in steps of that size at which no fixed item lies. */
export function nextLoosePlace<Item>(
  items: readonly Item[],
  from: number,
  step: number,
  isFixed: (item: Item) => boolean,
) {
  let place = from + step
  while (items[place] !== undefined && isFixed(items[place]!)) place += step
  return items[place] === undefined ? undefined : place
}
