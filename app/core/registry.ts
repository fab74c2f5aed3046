import { useEffect, useState } from 'react'

/** A controller that begins and ends with what it serves. */
export interface Controller {
  onInit?(): void
  onClose?(): void
}

type Kind<T> = new (...args: never[]) => T

const held = new Map<Kind<unknown>, unknown>()

/** The long-lived controllers of the app: one of each kind, made at its first use. */
export const Registry = {
  /** The app's one instance of the kind; made, kept and started when there is none yet. */
  ensure<T extends Controller>(Kind: new () => T): T {
    const existing = Registry.find(Kind)
    if (existing) return existing
    const made = new Kind()
    held.set(Kind, made)
    made.onInit?.()
    return made
  },

  find<T>(Kind: Kind<T>): T | undefined {
    return held.get(Kind) as T | undefined
  },

  remove<T extends Controller>(Kind: Kind<T>) {
    const removed = Registry.find(Kind)
    held.delete(Kind)
    removed?.onClose?.()
  },
}

/** The calling page's own controller, which lives as long as the page. */
export function useController<T extends Controller>(make: () => T): T {
  const [controller] = useState(make)
  useLifeOf(controller)
  return controller
}

/** Starts the controller and ends it with the calling page, or when another takes its place. */
export function useLifeOf(controller: Controller) {
  useEffect(() => {
    controller.onInit?.()
    return () => controller.onClose?.()
  }, [controller])
}
