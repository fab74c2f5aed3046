import type { ComponentProps } from 'react'
import { text } from '../../core/language.ts'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import { Page } from '../page/page.tsx'

/** The frame of the pages that show nothing but a picture. */
export const BlackPage = (props: ComponentProps<typeof Page>) => (
  <ImmersiveAnnotatedRegion brightness="dark">
    <Page background="#000" backgroundColor="#000" foregroundColor="#fff" {...props} />
  </ImmersiveAnnotatedRegion>
)

/** Stands on black where a picture can't be shown. */
export const BrokenPicture = () => (
  <svg
    width="48"
    viewBox="0 0 24 24"
    role="img"
    aria-label={text('图片加载失败', 'The picture could not be loaded')}
  >
    <path
      d="M4 11.5V6a2 2 0 0 1 2-2h12a2 2 0 0 1 2 2v5.5L17 9l-3.3 3-3.4-3L7 12ZM4 15.5l3 .5 3.3-3 3.4 3 3.3-3 3 2.5V18a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2Z"
      fill="none"
      stroke="#ffffff8a"
      strokeWidth="1.2"
      strokeLinejoin="round"
    />
  </svg>
)
