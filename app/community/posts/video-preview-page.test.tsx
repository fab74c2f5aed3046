import { beforeAll, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { films, makeFilms } from '../../../tests/films.ts'
import { show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Files } from '../../phone/files.ts'
import sound from '../../phone/half-second.wav?url'
import { SnapshotVideoPreviewPage } from './video-preview-page.tsx'

const button = (name: string) => page.getByRole('button', { name, exact: true })

async function play(source: string) {
  await show(<button>起点</button>)
  // A page that was never touched may make no sound.
  await button('起点').click()
  void QvNavigator.pushPage(<SnapshotVideoPreviewPage source={source} />)
}

async function asFile(address: string, path: string) {
  await Files.write(path, await (await fetch(address)).blob())
  return path
}

beforeAll(makeFilms, 60_000)

test('a picked film plays, and back leaves full screen before the page', async () => {
  await play(await asFile(films.clip, 'temp/picked.mp4'))
  await button('暂停').click()
  await button('全屏').click()
  await expect.element(button('退出全屏')).toBeVisible()
  QvNavigator.maybePop()
  await expect.element(button('全屏')).toBeVisible()
  expect(QvNavigator.pages).toHaveLength(2)
})

test('an upright film offers no full screen', async () => {
  await play(` ${films.upright} `)
  await expect.element(button('暂停')).toBeVisible()
  await expect.element(page.getByRole('progressbar')).not.toBeInTheDocument()
  await expect.element(button('全屏')).toBeDisabled()
})

test.each([
  ['no address', async () => ''],
  ['a broken film', async () => films.brokenFilm],
  ['sound without a picture', () => asFile(sound, 'temp/blind.wav')],
])('%s is told, not waited for', async (_, source) => {
  await play(await source())
  await expect.element(page.getByText('无法播放该视频')).toBeVisible()
})

test('a film that breaks off twice at one place is seen again once it goes on; one that was paused keeps its picture', async () => {
  await play(films.clip)
  await expect.element(button('暂停')).toBeVisible()
  const video = document.querySelector('video')!
  const breakOff = () => video.dispatchEvent(new Event('error'))
  breakOff()
  // It is loaded again by itself.
  video.addEventListener('loadedmetadata', breakOff, { once: true })
  await expect.element(page.getByText('无法播放该视频')).toBeVisible()
  await button('暂停').click()
  breakOff()
  await button('播放').first().click()
  await expect.element(button('暂停')).toBeVisible()
})
