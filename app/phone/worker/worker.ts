import { keepApp } from './kept-app.ts'
import { takeOver } from './messages.ts'
import { passOnTaps } from './notification-taps.ts'
import { worker } from './scope.ts'

// The app's one service worker, built apart from the page. Each of its duties has a file in this folder.

// A new worker need not wait: it still serves the pages of earlier builds their code.
worker.addEventListener('install', () => void worker.skipWaiting())
worker.addEventListener('message', ({ data }) => data === takeOver && void worker.skipWaiting())
worker.addEventListener('activate', (event) => event.waitUntil(worker.clients.claim()))

keepApp()
passOnTaps()
