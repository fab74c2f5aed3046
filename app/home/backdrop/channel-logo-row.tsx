import { observer } from 'mobx-react-lite'
import { Registry } from '../../core/registry.ts'
import {
  homeChannelConfigText,
  homeChannelUsesInListDecor,
  type HomeChannel,
} from '../channels/channel-map.ts'
import { HomeChannelLogoSlot, HomeChannelReveal } from '../channels/channel-signals.ts'
import { HomeTabController } from '../home-tab-controller.ts'
import { HomeChannelIntrinsicLogo } from './channel-big-logo.tsx'
import { NewsBigLogo } from './news-big-logo.tsx'

const drawnByThePage = ['theatre', 'ocean', 'sports', 'tourism']

/** The selected channel's big logo below the strip, unless its page draws it. */
export const ChannelLogoRow = observer(function ChannelLogoRow({ channel }: { channel: HomeChannel }) {
  const { catid, config, hot } = channel
  const logo = homeChannelConfigText(config, 'bigLogo')
  const isNews = hot || config?.layout === 'news'
  if (!logo || homeChannelUsesInListDecor(config) || drawnByThePage.includes(config.layout)) return null
  if (['channel_sports', 'channel_tourism'].includes(catid)) return null
  if (!isNews && config.layout !== 'discover' && !HomeChannelReveal.of(catid)) return null
  const onHeight = (height: number) =>
    isNews
      ? Registry.find(HomeTabController)?.rememberNewsLogo(catid, logo, height)
      : HomeChannelLogoSlot.report(catid, height)
  const Logo = isNews ? NewsBigLogo : HomeChannelIntrinsicLogo
  return (
    <div style={{ position: 'relative', padding: '0 16px 8px' }}>
      <Logo key={logo} bigLogo={logo} onHeight={onHeight} />
    </div>
  )
})
