import { useEffect, useEffectEvent, useState } from 'react'
import { AuthSession } from './server/auth-session.ts'

/** A controller that begins and ends with what it serves. */
export interface Controller {
  onInit?(): void
  /** Somebody else is signed in now, or nobody. */
  onUserChange?(): void
  onClose?(): void
}

type Kind<T> = new (...args: never[]) => T

const held = new Map<Kind<unknown>, { controller: unknown; end(): void }>()

/** The long-lived controllers of the app: one of each kind, made at its first use. */
export const Registry = {
  /** The app's one instance of the kind; made, kept and started when there is none yet. */
  ensure<T extends Controller>(Kind: new () => T): T {
    const existing = Registry.find(Kind)
    if (existing) return existing
    const controller = new Kind()
    const entry = { controller, end: () => {} }
    held.set(Kind, entry)
    entry.end = begin(controller)
    return controller
  },

  find<T>(Kind: Kind<T>): T | undefined {
    return held.get(Kind)?.controller as T | undefined
  },

  remove<T extends Controller>(Kind: Kind<T>) {
    const removed = held.get(Kind)
    held.delete(Kind)
    removed?.end()
  },
}

/** Starts a controller, which hears of its user from now on. The answer ends it. */
export function begin(controller: Controller) {
  const stopListening = AuthSession.addUidListener(() => controller.onUserChange?.())
  controller.onInit?.()
  return () => {
    stopListening()
    controller.onClose?.()
  }
}

/** The calling page's own controller, which lives as long as the page. */
export function useController<T extends Controller>(make: () => T): T {
  const [controller] = useState(make)
  useLifeOf(controller)
  return controller
}

/** Starts the controller and ends it with the calling page, or when another takes its place. */
export function useLifeOf(controller: Controller) {
  useEffect(() => begin(controller), [controller])
}

/** For a page that does something itself when somebody else, or nobody, is signed in. */
export function useUserChange(changed: () => void) {
  const tell = useEffectEvent(changed)
  useEffect(() => AuthSession.addUidListener(() => tell()), [])
}
