import type { ReactNode } from 'react'
import { Picture } from '../../../ui/picture.tsx'
import { HeroBack } from '../hero-back.tsx'
import css from './hero.module.css'

export interface HeroPicture {
  asset: string
  ratio: number
  /** Shows until the picture has come, or for good. */
  color: string
}

export const heroPictures = {
  quiz: { asset: 'assets/circle/quiz/quiz_hero_clean.jpg', ratio: 1024 / 682, color: '#8ec8ff' },
  survey: { asset: 'assets/circle/survey/survey_hero_clean.jpg', ratio: 1024 / 618, color: '#d7f3ee' },
  surveys: { asset: 'assets/circle/survey/tourism_survey_header.jpg', ratio: 1024 / 725, color: '#d7f3ee' },
} satisfies Record<string, HeroPicture>

interface HeroProps {
  picture: HeroPicture
  address?: string
  /** What those hear who don't see it, where no heading says it. */
  title?: string
  children?: ReactNode
}

/** The picture at a page's top with the way back; the server's own, where it has one that loads. */
export function Hero(props: HeroProps) {
  const { asset, ratio, color } = props.picture
  const { title: alt = '' } = props
  const own = <Picture className={css.picture} source={asset} alt={alt} />
  const picture = <Picture className={css.picture} source={props.address ?? ''} instead={own} alt={alt} />
  return (
    <header className={css.hero} style={{ aspectRatio: ratio, background: color }}>
      {alt ? <h1 className={css.painted}>{picture}</h1> : picture}
      <HeroBack />
      {props.children}
    </header>
  )
}

/** A page that has nothing to show yet but its state. */
export const StatusScaffold = ({ children }: { children?: ReactNode }) => (
  <section className={css.status}>
    <HeroBack plain />
    {children}
  </section>
)
