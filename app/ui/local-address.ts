import { useEffect, useState } from 'react'
import { Files } from '../phone/files.ts'

/**
 * An address under which a view can show bytes or one of the phone's files, for as long as the view lives.
 * Nothing while it is being read, and empty where there is no such file.
 */
export function useLocalAddress(source: string | Blob | undefined) {
  const [found, setFound] = useState<{ source: string | Blob; address: string }>()
  useEffect(() => {
    if (!source) return
    const content = typeof source === 'string' ? Files.read(source) : Promise.resolve(source)
    const made = content.then(URL.createObjectURL, () => '')
    let wanted = true
    void made.then((address) => wanted && setFound({ source, address }))
    return () => {
      wanted = false
      setFound(undefined)
      void made.then(URL.revokeObjectURL)
    }
  }, [source])
  return found?.source === source ? found?.address : undefined
}
