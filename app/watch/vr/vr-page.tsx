import type { ComponentProps } from 'react'
import { Page } from '../../ui/page/page.tsx'

/** The frame of the catalogue's own pages. */
export const VrPage = (props: ComponentProps<typeof Page>) => (
  <Page background="#f6f8fb" foregroundColor="#172033" {...props} />
)
