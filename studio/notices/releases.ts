import { pipeline } from 'node:stream/promises'
import { setTimeout as pause } from 'node:timers/promises'
import manifest from '../../package.json' with { type: 'json' }
import { day, stamp } from '../clock.ts'
import { success, type Studio } from '../studio.ts'
import { androidPackage } from './package.ts'

const megabyte = 1 << 20
const piece = 64 * 1024

/** The newer releases, by how their package comes. `pace` is the milliseconds between two pieces. */
const packages: Record<string, { size: number; pace?: number; noLength?: boolean; corrupt?: boolean }> = {
  newer: { size: 3 * megabyte, pace: 20 },
  slow: { size: 24 * megabyte, pace: 150 },
  noLength: { size: 3 * megabyte, pace: 60, noLength: true },
  corrupt: { size: megabyte, pace: 20, corrupt: true },
  large: { size: 100 * megabyte },
}

const notes = [
  '直播预约可以加入系统日历，开播前五分钟提醒',
  '全景直播支持转动手机环顾四周',
  '随手拍的草稿会自动保存',
  '启动更快，弱网下播放更流畅',
]

/**
 * The newest release is the app's own, unless the setting `release` is "malformed" or names one of the packages.
 * GET /studio/releases shows the downloads that were asked for.
 */
export function releaseRoutes(studio: Studio) {
  const downloads: string[] = []

  studio.get('/vrk-web/app-config/getNewestVersion', ({ headers }) => {
    const mood = String(studio.settings.release)
    if (mood === 'malformed') return success({ version: '暂无' })
    const isNewer = Object.hasOwn(packages, mood)
    const version = isNewer ? nextVersion() : manifest.version
    return success({
      version: {
        ver1: version,
        ver2: version,
        verTitle: version,
        verIntro: `<ul>${notes.map((note) => `<li>${note}</li>`).join('')}</ul>`,
        verDate: stamp(Date.now() - day),
        url1: `http://${headers.host}/releases/${isNewer ? mood : 'newer'}.apk`,
        url2: '',
      },
    })
  })

  studio.get('/releases/:name.apk', async ({ params: { name }, response }) => {
    if (!Object.hasOwn(packages, name)) return void response.writeHead(404).end()
    downloads.push(name)
    const { size, pace, noLength, corrupt } = packages[name]
    const bytes = androidPackage(size).subarray(0, corrupt ? size : undefined)
    const length = noLength ? {} : { 'content-length': bytes.length }
    response.writeHead(200, { 'content-type': 'application/vnd.android.package-archive', ...length })
    // A download that is cancelled is no fault.
    await pipeline(inPieces(bytes, pace), response).catch(() => {})
  })

  studio.get('/studio/releases', () => downloads)
}

function nextVersion() {
  const [major, minor] = manifest.version.split('.')
  return `${major}.${Number(minor) + 1}.0`
}

async function* inPieces(bytes: Buffer, pace?: number) {
  for (let at = 0; at < bytes.length; at += piece) {
    yield bytes.subarray(at, at + piece)
    if (pace) await pause(pace)
  }
}
