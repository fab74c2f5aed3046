import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { useBackGuard } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { showWaiting } from '../../ui/one-at-a-time.ts'
import { formatDownloadSize } from '../download-size.ts'
import {
  appReleaseDateLabel,
  appReleaseDisplayVersion,
  appReleaseNotes,
  type AppRelease,
  type AppUpdatePlatform,
} from './app-release.ts'
import { AppUpdate } from './app-update.ts'
import css from './update-dialog.module.css'

interface Offer {
  release: AppRelease
  platform: AppUpdatePlatform
}

/** Ends when the dialog has closed. It has a layer of its own, so that no other dialog keeps it away. */
export async function showAppUpdateDialog(offer: Offer) {
  await QvNavigator.overlay((close) => <AppUpdateDialog {...offer} close={() => close()} />, {
    motion: 'grow',
    duration: 200,
    barrier: { color: '#00000066', dismissible: false },
  })
}

const AppUpdateDialog = observer(function AppUpdateDialog(props: Offer & { close(): void }) {
  const { release, platform, close } = props
  const update = useController(() => new AppUpdate(release, platform, close))
  useBackGuard(() => {
    update.close()
    return true
  })
  const title = useId()
  const { phase } = update
  const version = appReleaseDisplayVersion(release.verTitle)
  const date = appReleaseDateLabel(release.verDate)
  return (
    <div className={css.room}>
      <div className={css.dialog} role="dialog" aria-modal="true" aria-labelledby={title}>
        <header className={css.header}>
          <img src="/assets/app/notification_logo.png" alt="" />
          <h2 id={title}>{phase === 'prompt' ? '发现新版本' : '正在升级'}</h2>
          {version && <strong>{version}</strong>}
          {date && <time>{date}</time>}
        </header>
        {phase === 'prompt' && <Notes lines={appReleaseNotes(release.verIntro)} />}
        {phase === 'downloading' && <DownloadStatus update={update} />}
        {phase === 'failed' && <Remark>{update.failureText}</Remark>}
        {phase === 'permission' && !update.installAllowed && <Remark>请允许安装未知应用</Remark>}
        <Buttons update={update} />
      </div>
    </div>
  )
})

const ownMarker = /^([•·▪●\-–—*]|\d+[.、)])/

function Notes({ lines }: { lines: string[] }) {
  if (!lines.length) return null
  return (
    <section className={css.notes}>
      <h3>本次更新</h3>
      <ul>
        {lines.map((line, i) => (
          <li key={i} className={ownMarker.test(line) ? undefined : css.dotted}>
            {line}
          </li>
        ))}
      </ul>
    </section>
  )
}

const DownloadStatus = observer(function DownloadStatus({ update }: { update: AppUpdate }) {
  const { received, total } = update.progress
  const percent = total ? Math.min(Math.floor((received * 100) / total), 100) : undefined
  const size = formatDownloadSize(received)
  return (
    <div className={css.status}>
      <p>{total ? `正在下载 ${percent}%` : '正在下载'}</p>
      <div className={css.bar} role="progressbar" aria-label="正在下载" aria-valuenow={percent}>
        {total ? (
          <i key="filled" style={{ translate: `${Math.min(received / total, 1) * 100 - 100}%` }} />
        ) : (
          <i key="moving" className={css.moving} />
        )}
      </div>
      <small>{total ? `${size} / ${formatDownloadSize(total)}` : `已下载 ${size}`}</small>
    </div>
  )
})

const Remark = ({ children }: { children: string }) => (
  <p className={css.remark} role="alert">
    {children}
  </p>
)

const Buttons = observer(function Buttons({ update }: { update: AppUpdate }) {
  const { phase, installAllowed } = update
  if (phase === 'downloading') {
    return (
      <div className={css.buttons}>
        <button key="cancel" className={css.plain} onClick={() => update.close()}>
          取消下载
        </button>
        <small>下载完成后将提示安装</small>
      </div>
    )
  }
  const [label, act] =
    phase !== 'permission'
      ? [phase === 'prompt' ? '立即更新' : '重试', update.update]
      : installAllowed
        ? ['安装', update.install]
        : ['去授权', update.allow]
  return (
    <div className={css.buttons}>
      <button className={css.primary} onClick={() => void showWaiting(act())}>
        {label}
      </button>
      <button className={css.plain} onClick={() => update.close()}>
        {phase === 'prompt' ? '稍后再说' : '关闭'}
      </button>
    </div>
  )
})
