import css from './capsule-tab-bar.module.css'

interface Props {
  selectedIndex: number
  labels: string[]
  onTap: (index: number) => void
  ref?: React.Ref<HTMLElement>
}

/** The floating bar at the bottom of the main screen. Its third item is a raised round button. */
export function QvCapsuleTabBar({ selectedIndex, labels, onTap, ref }: Props) {
  const fitting = 112 / Math.max(...labels.map((label) => label.length))
  // Long English names need smaller letters to stay whole; all get the same.
  const fontSize = `min(${Math.min(16, fitting)} * var(--font-px), ${fitting} * var(--px))`
  return (
    <nav ref={ref} className={css.bar}>
      <div className={css.fade} />
      <div className={css.capsule}>
        {labels.map((label, i) => (
          <button
            key={i}
            className={css.item}
            aria-label={label}
            aria-current={i === selectedIndex ? 'page' : undefined}
            onClick={() => onTap(i)}
          >
            {i === 2 ? (
              <span className={css.circle} />
            ) : (
              <span className={css.label} style={{ fontSize }}>
                {label}
              </span>
            )}
          </button>
        ))}
      </div>
    </nav>
  )
}

const margin = 16
/** On a phone that lies on its side the bar would else take half of the height. */
const widest = 448
// The picture behind the bar, and the capsule drawn in it.
const picture = { width: 672, height: 109, capsuleTop: 22, capsuleHeight: 78 }

const pictureWidthFor = (width: number) => Math.min(Math.max(0, width - 2 * margin), widest)

QvCapsuleTabBar.imageHeightFor = (width: number) => (pictureWidthFor(width) * picture.height) / picture.width

/** The room that a page keeps free at its bottom. */
QvCapsuleTabBar.overlapFor = (width: number) => QvCapsuleTabBar.imageHeightFor(width) + 8

/** The round button and the capsule as drawn in a bar that lies there on the screen. */
QvCapsuleTabBar.visibleCapsule = (bar: DOMRect): [button: DOMRect, capsule: DOMRect] => {
  const unit = QvCapsuleTabBar.imageHeightFor(bar.width) / picture.height
  const top = bar.top + picture.capsuleTop * unit
  const width = pictureWidthFor(bar.width)
  const capsule = new DOMRect(bar.left + (bar.width - width) / 2, top, width, picture.capsuleHeight * unit)
  const circle = Math.min(54, capsule.width / 5)
  const below = picture.height - picture.capsuleTop - picture.capsuleHeight
  const raised = ((picture.capsuleTop - below) * unit) / 2
  const buttonTop = top + (capsule.height - circle) / 2 - raised
  return [new DOMRect(bar.left + (bar.width - circle) / 2, buttonTop, circle, circle), capsule]
}
