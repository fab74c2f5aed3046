/*
 * Supplies the pieces the application's pages are built from: the page frame, the step bar, cards,
 * rows, buttons and the account's head. They hold no state; what to show comes in as props, and
 * taps go out through callbacks. Only the help link acts by itself, opening the note sheet with
 * the lines the page gave. The thin wrappers pass other attributes on to their element, so callers
 * can add handlers and ARIA attributes directly.
 */
import type { ComponentProps, ReactNode } from 'react'
import { Page } from '../../../../ui/page/page.tsx'
import { Picture } from '../../../../ui/picture.tsx'
import css from './chrome.module.css'
import { SelvoraApplyChevron, SelvoraApplyStrokeIcon } from './icons.tsx'
import { showSelvoraApplyNote } from './sheets.tsx'

/**
 * When an action is given, the help lines have no link and are not shown. An action of null counts
 * as not given, so the link comes back.
 */
interface PageProps {
  title?: string
  /** The lines behind the bar's help link. */
  help?: string[]
  /** In place of that link. */
  action?: ReactNode
  children: ReactNode
}

/** The frame of all the application's pages. */
export const SelvoraApplyPage = ({ title = '申请开通Selvora号', help = [], action, children }: PageProps) => (
  <div className={css.page}>
    <Page
      title={title}
      titleClass={css.title}
      height={48}
      foregroundColor="#101828"
      leading={<SelvoraApplyStrokeIcon kind="back" size={22} />}
      trailingWidth={80}
      actions={
        action ?? (
          <TextButton className={css.help} onClick={() => showSelvoraApplyNote(help)}>
            入驻帮助
          </TextButton>
        )
      }
    >
      {children}
    </Page>
  </div>
)

/** What scrolls between the bars: a column of cards. */
export const CardList = (props: ComponentProps<'div'>) => <div className={css.list} {...props} />

/**
 * The place in the list is the step's number less one, and the labels double as keys, so they have
 * to differ.
 */
const steps = ['选择类型', '填写资料', '确认提交']

/**
 * Steps count from 1. With step 2 the first entry shows a check, the second its number and is
 * marked current, and the third shows 3 and isn't reached.
 */
export const SelvoraApplyStepBar = ({ step }: { step: number }) => (
  <ol className={css.steps}>
    {steps.map((label, i) => (
      <li key={label} data-reached={i < step} aria-current={i + 1 === step ? 'step' : undefined}>
        <span>{i + 1 < step ? <SelvoraApplyStrokeIcon kind="check" size={12} /> : i + 1}</span>
        <p>{label}</p>
      </li>
    ))}
  </ol>
)

/** What a step asks of the user. */
export const StepHeading = ({ title, children }: { title: string; children: ReactNode }) => (
  <header className={css.heading}>
    <h2>{title}</h2>
    <p>{children}</p>
  </header>
)

/**
 * The native title attribute is left out of the type because title here is the visible heading; it
 * isn't passed on to the section.
 */
interface CardProps extends Omit<ComponentProps<'section'>, 'title'> {
  title?: string
  /** Stands at the end of the title's line. */
  action?: ReactNode
}

/**
 * The action sits inside the heading, so a card without a title doesn't show it.
 */
export const Card = ({ title, action, className = '', children, ...rest }: CardProps) => (
  <section className={`${css.card} ${className}`} {...rest}>
    {title && (
      <header className={css.cardHead}>
        <h2>{title}</h2>
        {action}
      </header>
    )}
    {children}
  </section>
)

/** Small grey print. */
export const Note = ({ className = '', ...rest }: ComponentProps<'p'>) => (
  <p className={`${css.note} ${className}`} {...rest} />
)

/**
 * className is taken out and joined. Left in the rest, it would replace the module's class, since
 * the spread comes later.
 */
export const TextButton = ({ className = '', ...rest }: ComponentProps<'button'>) => (
  <button className={`${css.textButton} ${className}`} {...rest} />
)

export const BottomBar = ({ className = '', ...rest }: ComponentProps<'footer'>) => (
  <footer className={`${css.bar} ${className}`} {...rest} />
)

/** `idle` looks disabled and still takes the tap. */
type Look = 'filled' | 'outlined' | 'idle'

/**
 * The look only sets a data attribute. An idle button isn't disabled, so its onClick runs and has
 * to deal with the unmet condition. A className passed here replaces the bar button's own.
 */
export const BarButton = ({ look = 'filled', ...rest }: ComponentProps<'button'> & { look?: Look }) => (
  <button className={css.barButton} data-look={look} {...rest} />
)

/**
 * Hidden from assistive technology, so the mark adds nothing to a row's accessible name.
 */
export const RequiredMark = () => <span className={css.required} aria-hidden="true" />

/**
 * An empty string counts as no value: the row then shows 选填 if it is optional, otherwise 请选择. A
 * row is required unless told otherwise.
 */
interface SelectRowProps {
  label: string
  value?: string
  optional?: boolean
  chevron?: ReactNode
  onPick: () => void
}

/** A row that opens a picker and shows what was picked. */
export const SelectRow = ({ label, value, optional, chevron, onPick }: SelectRowProps) => (
  <button className={css.select} aria-haspopup="dialog" onClick={onPick}>
    <span>
      {label}
      {!optional && <RequiredMark />}
    </span>
    <span className={css.value} data-empty={!value}>
      {value || (optional ? '选填' : '请选择')}
    </span>
    {chevron ?? <SelvoraApplyChevron />}
  </button>
)

/**
 * Labels are the keys, so a repeated one would clash.
 */
export const Chips = ({ labels }: { labels: string[] }) => (
  <ul className={css.chips}>
    {labels.map((label) => (
      <li key={label}>{label}</li>
    ))}
  </ul>
)

/**
 * Handed to Picture as what to show instead; a missing avatar is passed on as an empty source.
 */
const plainAvatar = <img className={css.avatar} src="/assets/selvora_hao/apply/org.png" alt="" />

/** The account as it was applied for: its avatar, its name, and a line below. */
export const AccountHead = (props: { avatar?: string; name: string; children?: ReactNode }) => (
  <div className={css.account}>
    <span className={css.avatar}>
      <Picture className={css.avatar} source={props.avatar ?? ''} instead={plainAvatar} />
    </span>
    <div>
      <h3 data-empty={!props.name.trim()}>{props.name.trim() || '未填写'}</h3>
      {props.children}
    </div>
  </div>
)
