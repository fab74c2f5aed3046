import type { ComponentProps } from 'react'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import { Page } from './page.tsx'

/** A page of its own under a bar in the app's blue. */
export const BluePage = (props: ComponentProps<typeof Page>) => (
  <ImmersiveAnnotatedRegion brightness="dark">
    <Page backgroundColor="var(--primary)" foregroundColor="#fff" {...props} />
  </ImmersiveAnnotatedRegion>
)
