import { sampleRelease } from './sample-release.ts'
import { showAppUpdateDialog } from './update-dialog.tsx'

const row = { display: 'flex', gap: 12, padding: '0 16px' }

const longNotes = Array.from({ length: 16 }, (_, i) => `${i + 1}、改进了一处细节，用起来更顺手`).join('<br>')

const offers = {
  notes: { release: sampleRelease(), platform: 'android' },
  long: { release: sampleRelease({ verIntro: longNotes, url1: '/releases/slow.apk' }), platform: 'android' },
  bare: {
    release: sampleRelease({ verTitle: '', verIntro: '', verDate: '', url1: '' }),
    platform: 'android',
  },
  'store page': { release: sampleRelease({ url2: location.origin }), platform: 'ios' },
} as const

export const UpdateDialog = () => (
  <div style={row}>
    {Object.entries(offers).map(([name, offer]) => (
      <button key={name} onClick={() => showAppUpdateDialog(offer)}>
        {name}
      </button>
    ))}
  </div>
)
