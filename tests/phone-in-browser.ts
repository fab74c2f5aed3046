import '../app/global.css'
import { configure } from 'mobx'
import { beforeEach } from 'vitest'

configure({ enforceActions: 'never' })
beforeEach(() => localStorage.clear())
