import css from './article-icon.module.css'

/** By how much each drawing is enlarged, to make up for the margin in its file. */
const factors = {
  back: 1.167,
  comment: 1.151,
  favorite: 1.141,
  share: 1.141,
  like_heart: 1.161,
  share_poster: 1.135,
  share_wechat: 1.122,
  share_moments: 1.182,
  share_weibo: 1.172,
}

export type ArticleIconName = keyof typeof factors

/** One of the page's icons; a tinted one takes the colour of the text. One that can't be loaded leaves its square empty. */
export function ArticleAssetIcon({
  name,
  size,
  tinted,
}: {
  name: ArticleIconName
  size: number
  tinted?: boolean
}) {
  const drawing = `url(/assets/images/article_detail/${name}.png)`
  const paint = tinted ? { maskImage: drawing } : { backgroundImage: drawing }
  return (
    <i
      className={tinted ? css.tinted : css.icon}
      style={{ width: size, height: size, scale: factors[name], ...paint }}
    />
  )
}
