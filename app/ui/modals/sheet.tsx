import { createContext, useContext, useState, type ComponentProps, type ReactNode } from 'react'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { usePullToClose } from './pull-to-close.ts'
import css from './sheet.module.css'

/** Slides a view up from the bottom of the screen and answers what it closes with; nothing after a tap outside. */
export const showSheet = <Result,>(
  view: (close: (result?: Result) => void) => ReactNode,
  { duration = 250, shade = '#00000059' } = {},
) => QvNavigator.overlay(view, { motion: 'up', duration, barrier: { color: shade, dismissible: true } })

const Pull = createContext<((way: number) => void) | undefined>(undefined)

/** The white panel of a sheet, a column. */
export function Sheet({ label, className = '', style, ...rest }: ComponentProps<'div'> & { label: string }) {
  const [pulled, setPulled] = useState(0)
  return (
    <Pull value={setPulled}>
      <div
        className={`${css.sheet} ${className}`}
        style={pulled ? { ...style, translate: `0 ${pulled}px`, transition: 'none' } : style}
        role="dialog"
        aria-modal="true"
        aria-label={label}
        {...rest}
      />
    </Pull>
  )
}

/** The part of a `Sheet` by which it is pulled down and away. */
export function SheetGrip({ className = '', ...rest }: ComponentProps<'div'>) {
  const layer = useLayer()
  const finger = usePullToClose(() => QvNavigator.close(layer), useContext(Pull))
  return <div className={`${css.grip} ${className}`} {...finger} {...rest} />
}
