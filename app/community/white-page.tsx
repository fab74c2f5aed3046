import type { ComponentProps, ReactNode } from 'react'
import { Page } from '../ui/page.tsx'
import { SnapshotIcon } from './posts/card/post-pictures.tsx'
import { postIcons } from './posts/card/post-icons.ts'
import css from './white-page.module.css'

/** A page of the community under a white bar. */
export const WhitePage = (props: ComponentProps<typeof Page>) => (
  <Page background="#f4f7fa" leading={<SnapshotIcon icon={postIcons.back} size={20} />} {...props} />
)

/** A grey line in the middle of the room that it is given, with what can be done about it. */
export const PageNote = ({ children, action }: { children: ReactNode; action?: ReactNode }) => (
  <div className={css.note}>
    <p>{children}</p>
    {action}
  </div>
)

export const TextButton = ({ children, onTap }: { children: ReactNode; onTap: () => unknown }) => (
  <button className={css.textButton} onClick={() => onTap()}>
    {children}
  </button>
)

/** In place of what couldn't be loaded. */
export const TapToRetry = (props: { children?: string; onTap: () => unknown }) => (
  <div className={css.note} role="alert">
    <TextButton onTap={props.onTap}>{props.children ?? '加载失败，点击重试'}</TextButton>
  </div>
)
