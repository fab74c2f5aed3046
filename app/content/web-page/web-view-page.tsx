import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { text } from '../../core/language.ts'
import { useArguments, useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator, type WebViewArguments } from '../../core/navigator/navigator.ts'
import { QvSize } from '../../core/screen/size.ts'
import { painted } from '../../phone/waiting.ts'
import { showActionSheet } from '../../ui/modals/action-sheet.tsx'
import { useOneAtATime } from '../../ui/one-at-a-time.ts'
import { Page } from '../../ui/page/page.tsx'
import { copyShareLink } from '../share/share-toasts.ts'
import { showAppShareSheet } from '../share/share-sheet.tsx'
import { WebViewPageController } from './web-view-page-controller.ts'
import css from './web-view-page.module.css'

/** Any web address inside the app. */
export const WebViewPage = observer(function WebViewPage() {
  const layer = useLayer()
  const place = useRef<HTMLDivElement>(null)
  const { title = '', url = '', configKey } = useArguments<WebViewArguments>()
  const [web] = useState(() => new WebViewPageController(title, url, configKey))
  useEffect(() => {
    web.open(place.current!)
    return () => web.release()
  }, [web])

  const close = () => QvNavigator.close(layer)
  // While the phone is busy, a second tap comes before the browser has stepped back, and would close the page beneath.
  const stepBack = useOneAtATime(() => {
    history.back()
    return painted()
  })
  return (
    <Page
      title={web.title}
      height={QvSize.px(44)}
      leadingWidth={QvSize.px(48)}
      trailingWidth={QvSize.px(96)}
      onBack={stepBack}
      actions={<Capsule onMenu={() => openMenu(web)} onClose={close} />}
      background="#fff"
    >
      <div ref={place} className={css.web}>
        {web.fault ? (
          <Notice web={web} />
        ) : (
          web.loading && web.progress < 100 && <Progress value={web.progress} />
        )}
      </div>
    </Page>
  )
})

function Capsule({ onMenu, onClose }: { onMenu: () => void; onClose: () => void }) {
  return (
    <div className={css.capsule}>
      <button aria-label={text('更多', 'More')} data-testid="webview-capsule-menu" onClick={onMenu}>
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <circle cx="6" cy="12" r="1.8" />
          <circle cx="12" cy="12" r="2.4" />
          <circle cx="18" cy="12" r="1.8" />
        </svg>
      </button>
      <button aria-label={text('关闭', 'Close')} data-testid="webview-capsule-close" onClick={onClose}>
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <circle className={css.ring} cx="12" cy="12" r="7.5" />
          <circle cx="12" cy="12" r="2.8" />
        </svg>
      </button>
    </div>
  )
}

function Progress({ value }: { value: number }) {
  return (
    <div className={css.progress} role="progressbar">
      <i
        className={value ? css.bar : css.running}
        style={{ transform: value ? `scaleX(${value / 100})` : undefined }}
      />
      {!value && <span className={css.spinner} />}
    </div>
  )
}

const Notice = observer(function Notice({ web }: { web: WebViewPageController }) {
  const refused = web.fault === 'framingRefused'
  return (
    <div className={css.notice} role="alert">
      <p data-testid="webview-failure">
        {refused
          ? text('这个网站不允许在应用内打开', "This site can't be shown inside the app")
          : '页面加载失败，请重试'}
      </p>
      {refused ? (
        <a href={web.url} target="_blank" rel="noopener noreferrer">
          {text('在浏览器中打开', 'Open in the browser')}
        </a>
      ) : (
        <button data-testid="webview-retry" onClick={web.retry}>
          重试
        </button>
      )}
    </div>
  )
})

async function openMenu(web: WebViewPageController) {
  const choice = await showActionSheet([
    { choice: 'refresh', label: '刷新', icon: <Icon path="M19 12a7 7 0 1 1-2-5l2 2m0-4v4h-4" /> },
    {
      choice: 'copyLink',
      label: text('复制链接', 'Copy link'),
      icon: (
        <Icon path="M10 14a4 4 0 0 0 5.7 0l3-3A4 4 0 0 0 13 5.300l-1 1M14 10a4 4 0 0 0-5.700 0l-3 3A4 4 0 0 0 11 18.700l1-1" />
      ),
    },
    { choice: 'share', label: '分享', icon: <Icon path="M12 15V4m0 0L8 8m4-4 4 4M5 13v6h14v-6" /> },
  ])
  if (choice === 'refresh') web.retry()
  if (choice === 'copyLink') await copyShareLink(web.url)
  if (choice === 'share') await showAppShareSheet(web.url, web.shareTitle)
}

const Icon = ({ path }: { path: string }) => (
  <svg viewBox="0 0 24 24" aria-hidden="true">
    <path d={path} />
  </svg>
)
