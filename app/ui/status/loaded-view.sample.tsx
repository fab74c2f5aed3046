/*
 * Shows `LoadedView` in its three states by way of a promise that never settles, one that rejects
 * and one that resolves.
 */
import { useEffect } from 'react'
import { Loaded } from '../../core/loaded.ts'
import { useController } from '../../core/registry.ts'
import { LoadedView } from './loaded-view.tsx'

function Shown({ ask }: { ask: () => Promise<string> }) {
  const load = useController(() => new Loaded(ask))
  // `LoadedView` starts nothing itself. `void` drops the promise, as an effect may return only a
  // cleanup.
  useEffect(() => void load.refresh(), [load])
  return <LoadedView load={load}>{(words) => <p>{words}</p>}</LoadedView>
}

export const Waiting = () => <Shown ask={() => new Promise(() => {})} />
export const Failed = () => <Shown ask={() => Promise.reject(new Error('down'))} />
export const Ready = () => <Shown ask={() => Promise.resolve('大桥合龙七周年')} />
