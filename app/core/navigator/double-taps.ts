import { QvNavigator } from './navigator.ts'

/** In milliseconds. Nobody has seen what is new and answered it so soon: such a tap still belongs to the last one. */
const answerTime = 300
/** How far apart the two taps of a double one may fall. */
const reach = 40

const controls = 'button, a, label, input, textarea'
const cards = 'article, [role=presentation]'

/** What lies under a finger: the control there, or else the card, or else the page. */
const thingOf = (place: EventTarget | null) =>
  place instanceof Element ? (place.closest(controls) ?? place.closest(`${cards}, [data-top]`)) : null

/** What a control says that it does and how it stands. Figures only count the taps. */
function meaningOf(control: Element | null) {
  if (!control?.matches(controls)) return ''
  const states = control.getAttributeNames().filter((name) => name.startsWith('aria-'))
  const words = [...states.map((name) => control.getAttribute(name)), control.textContent]
  return words.join().replace(/\d[\d.,]*[万亿KM]?/g, '') + (control.querySelector(':checked') !== null)
}

let tapped: { thing: Element | null; top: unknown } | undefined

/** The control that is being tapped right now, unless the tap has left its page. */
export function tappedControl() {
  const isHere = tapped?.top === QvNavigator.top && tapped?.thing?.matches(`${controls}, ${cards}`)
  return isHere ? tapped!.thing! : undefined
}

/**
 * The second of two quick taps never reaches what the first one has brought under the finger: a page, a dialog,
 * another row, another meaning of the same button. Where nothing has changed, every tap counts.
 */
export function keepDoubleTapsOff() {
  let first = { x: 0, y: 0, thing: thingOf(null), meaning: '' }
  let down = { x: 0, y: 0 }
  let lifted = { x: 0, y: 0, time: -Infinity }
  let isSecond = false
  let isMouse = false

  const apart = (a: { x: number; y: number }, b: { x: number; y: number }) => Math.hypot(a.x - b.x, a.y - b.y)

  const hasChanged = (thing: Element | null) =>
    thing === first.thing
      ? meaningOf(thing) !== first.meaning
      : // A neighbour that was there all the time may be tapped as quickly.
        thingOf(document.elementFromPoint(first.x, first.y)) !== first.thing

  const listening = new AbortController()
  const on = <Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) =>
    addEventListener(type, hear, { capture: true, passive: false, signal: listening.signal })

  on('pointerdown', ({ isPrimary, pointerType, target, timeStamp, clientX: x, clientY: y }) => {
    if (!isPrimary) return
    isMouse = pointerType === 'mouse'
    down = { x, y }
    isSecond = timeStamp - lifted.time < answerTime && apart(lifted, down) < reach
    const thing = thingOf(target)
    if (!isSecond) first = { x, y, thing, meaning: meaningOf(thing) }
  })
  on('pointerup', ({ isPrimary, timeStamp, clientX: x, clientY: y }) => {
    // The end of a swipe is no tap.
    if (isPrimary) lifted = { x, y, time: apart(down, { x, y }) < reach ? timeStamp : -Infinity }
  })

  function judge(event: TouchEvent | MouseEvent) {
    const thing = thingOf(event.target)
    // A mouse counts its clicks in `detail`, phones leave it at 1, and keyboards at 0.
    const isByHand = event.type === 'touchend' || event.detail > (isMouse ? 1 : 0)
    const isRest = isSecond && isByHand && hasChanged(thing)
    if (!isRest) {
      tapped = { thing, top: QvNavigator.top }
      return void setTimeout(() => (tapped = undefined))
    }
    if (event.cancelable) event.preventDefault()
    // Whoever follows the finger has to hear that it went up.
    if (event.type !== 'touchend') event.stopPropagation()
  }
  for (const type of ['touchend', 'mousedown', 'click', 'dblclick'] as const) on(type, judge)
  return () => listening.abort()
}
