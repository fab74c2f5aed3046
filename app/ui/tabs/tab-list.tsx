import type { ComponentProps, KeyboardEvent } from 'react'
import { arrowWay } from '../arrow-keys.ts'

/** A row of tabs, or a column. A keyboard finds the selected one in it, and selects another with the arrows. */
export const TabList = (props: ComponentProps<'div'>) => (
  <div role="tablist" onKeyDown={selectByArrow} {...props} />
)

export const Tab = ({ selected, ...button }: ComponentProps<'button'> & { selected: boolean }) => (
  <button role="tab" aria-selected={selected} tabIndex={selected ? 0 : -1} {...button} />
)

function selectByArrow(event: KeyboardEvent<HTMLElement>) {
  const list = event.currentTarget
  const way = arrowWay(event, list.ariaOrientation === 'vertical')
  if (!way) return
  event.preventDefault()
  const tabs = [...list.querySelectorAll<HTMLElement>('[role=tab]')]
  const next = tabs[tabs.findIndex((tab) => tab === event.target) + way]
  next?.focus()
  next?.click()
}
