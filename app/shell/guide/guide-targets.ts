import { Registry } from '../../core/registry.ts'
import { QvSize } from '../../core/screen/size.ts'
import { QvCapsuleTabBar } from '../../ui/capsule-tab-bar.tsx'
import { HomeTabController } from '../../home/home-tab-controller.ts'
import { HomeFeatureGuideAnchors, placeOf } from '../../home/guide/guide-anchors.ts'

const { quickActions, channelTabs, services, serviceCard, bottomBar, isSelvoraTouch, rectOf } =
  HomeFeatureGuideAnchors

/** What each step points at. */
export function findTarget(step: number): DOMRect | undefined {
  if (step === 0) return rectOf(quickActions)
  if (step === 1) return placeOf(channelTabs.current?.contentRectFor(isSelvoraTouch))
  return step === 2 ? (rectOf(serviceCard) ?? rectOf(services)) : rectOf(bottomBar)
}

/** Why a step's target wasn't found in time. */
export function reasonOfMissing(step: number) {
  const isEmpty = step === 2 && services.current && !serviceCard.current
  return isEmpty ? '快捷服务为空' : `第${step + 1}步定位失败`
}

/** Why a step will never have a target. */
export function noTarget(step: number) {
  const strip = channelTabs.current
  return step === 1 && strip && !strip.containsTab(isSelvoraTouch) ? '没有 SELVORA TOUCH 频道' : undefined
}

/** Large enough to be pointed at, and with a part of it in view. */
export function isOnScreen(rect: DOMRect | undefined): rect is DOMRect {
  if (!rect || rect.width < 12 || rect.height < 8) return false
  const width = Math.min(rect.right, QvSize.width) - Math.max(rect.left, 0)
  const height = Math.min(rect.bottom, QvSize.height) - Math.max(rect.top, 0)
  return width > 12 && height > 8
}

/** Scrolls a step's target to where the guide has room to explain it. */
export function arrangeFor(step: number) {
  if (step === 1) channelTabs.current?.revealTab(isSelvoraTouch)
  if (step === 2) placeServiceCard()
  if (step === 3) placeServicesAboveBar()
}

/** The strip of channels as it was before the guide pointed at another one. */
export function showSelectedTab() {
  const selected = Registry.find(HomeTabController)?.selected
  channelTabs.current?.revealTab((channel) => channel === selected)
}

/** The page from its beginning, if the guide has scrolled it. */
export function showPageTop() {
  const { current } = services
  if (current) scrollBoxOf(current)?.scrollTo({ top: 0, behavior: 'smooth' })
}

/** The buttons of the guide stand below the card. */
const buttons = 98

function placeServiceCard() {
  const anchor = serviceCard.current ? serviceCard : services
  const list = anchor.current && scrollBoxOf(anchor.current)
  if (!list) return
  const card = rectOf(anchor)!
  const view = rectOf({ current: list })!
  const place = Math.min(view.top + view.height * 0.4, roomEnd() - buttons - card.height)
  // Never behind the header.
  scroll(list, card.top - Math.max(place, view.top))
}

function placeServicesAboveBar() {
  const list = services.current && scrollBoxOf(services.current)
  const away = list && rectOf(services)!.bottom - (barTop() - 80)
  if (away && Math.abs(away) >= 8) scroll(list, away)
}

/** Where the bottom bar's capsule begins. */
function barTop() {
  const bar = rectOf(bottomBar)
  return bar ? QvCapsuleTabBar.visibleCapsule(bar)[1].top : QvSize.height
}

export const roomEnd = () => barTop() - 12

const scroll = (list: HTMLElement, way: number) => list.scrollBy({ top: way, behavior: 'instant' })

function scrollBoxOf(element: HTMLElement): HTMLElement | undefined {
  const parent = element.parentElement
  if (!parent || /auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent ?? undefined
  return scrollBoxOf(parent)
}
