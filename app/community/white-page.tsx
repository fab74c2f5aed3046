import type { ComponentProps } from 'react'
import { Page } from '../ui/page/page.tsx'
import { SnapshotIcon } from './posts/card/post-pictures.tsx'
import { postIcons } from './posts/card/post-icons.ts'

/** A page of the community under a white bar. */
export const WhitePage = (props: ComponentProps<typeof Page>) => (
  <Page background="#f4f7fa" leading={<SnapshotIcon icon={postIcons.back} size={20} />} {...props} />
)
