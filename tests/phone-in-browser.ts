import '../app/global.css'
import { configure } from 'mobx'
import { beforeEach } from 'vitest'

configure({ enforceActions: 'never' })
// As the gateway tells it.
document.head.insertAdjacentHTML('beforeend', '<meta name="tidewell-studio">')
beforeEach(() => localStorage.clear())
