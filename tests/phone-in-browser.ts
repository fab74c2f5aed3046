import '../app/global.css'
import { configure } from 'mobx'
import { beforeEach } from 'vitest'

configure({ enforceActions: 'never' })
// As the gateway tells it.
document.head.insertAdjacentHTML('beforeend', '<meta name="tidewell-studio">')
beforeEach(() => localStorage.clear())

// A hand waits until a closing dialog has gone. Clicks come sooner, and would open another one beneath it.
const patience = document.createElement('style')
patience.textContent = '[data-top=true]:has(~ [data-top]) { pointer-events: none }'
document.head.append(patience)
