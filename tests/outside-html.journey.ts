/*
 * Brings foreign HTML and scripts into the running page and checks that the browser's content
 * policy refuses them, while a worker made from a blob still runs.
 */
import { expect, test } from 'vitest'
import { openApp } from './running-app.ts'

test('HTML that gets into the page runs no script, also none that comes by the gateway’s roads', async () => {
  const { page, studio } = await openApp()
  // A real script with the right type: a road that let it through would change the title.
  studio.get('/upload.js', ({ response }) => {
    response.writeHead(200, { 'content-type': 'text/javascript' }).end('document.title = "taken"')
  })
  const fates = await page.evaluate(async (api) => {
    // Listens before the HTML goes in, or the violation could be missed.
    const refused = new Promise((done) => addEventListener('securitypolicyviolation', () => done('refused')))
    document.body.insertAdjacentHTML('beforeend', `<img src="/none.png" onerror="document.title = 'taken'">`)
    // The same script through the gateway's two roads and straight from the studio.
    const scripts = ['/api/upload.js', `/download?url=${api}/upload.js`, `${api}/upload.js`]
    const load = (src: string) =>
      new Promise((done) => {
        const heard = { onload: () => done('ran'), onerror: () => done('refused') }
        // Built as an element, because a script tag inserted as HTML never runs anyway.
        document.body.append(Object.assign(document.createElement('script'), { src, ...heard }))
      })
    const player = new Worker(URL.createObjectURL(new Blob(['postMessage("ran")'])))
    const playerRan = new Promise((done) => (player.onmessage = ({ data }) => done(data)))
    return { img: await refused, scripts: await Promise.all(scripts.map(load)), player: await playerRan }
  }, studio.address)
  expect(fates).toEqual({ img: 'refused', scripts: ['refused', 'refused', 'refused'], player: 'ran' })
  expect(await page.title()).not.toBe('taken')
})
