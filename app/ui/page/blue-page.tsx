import type { ComponentProps } from 'react'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import { Page } from './page.tsx'

/** A page of its own under a bar in the blue of the main tabs' heads. */
export const BluePage = (props: ComponentProps<typeof Page>) => (
  <ImmersiveAnnotatedRegion brightness="dark">
    <Page backgroundColor="#1268f9" foregroundColor="#fff" {...props} />
  </ImmersiveAnnotatedRegion>
)
