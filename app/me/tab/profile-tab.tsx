import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { MineController } from '../../account/mine-controller.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { openSection } from '../sections/open-section.ts'
import { CommunityCard, QuickCard, ServiceCard } from './entry-cards.tsx'
import { openSelvora } from './open-selvora.ts'
import { ProfileHeader } from './profile-header.tsx'
import css from './profile-tab.module.css'
import { PointsCard, SelvoraCard } from './status-cards.tsx'

const meTab = 4

/** The fifth main tab: who is signed in, and cards that lead to all that is theirs. */
export const ProfileTab = observer(function ProfileTab() {
  const mine = MineController.ensure()
  useEffect(
    () =>
      reaction(
        () => QvNavigator.mainTabIndex === meTab,
        (selected) => selected && void mine.refreshUserAndPoints(),
        { fireImmediately: true },
      ),
    [mine],
  )
  const openFollows = () => openSection('follows').then(mine.retrySocial)

  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <div className={css.tab}>
        <ProfileHeader
          mine={mine}
          showsStats={AppRuntimeConfig.isOn('mine_show_stat_card')}
          onFollows={openFollows}
        />
        <div className={css.cards}>
          <QuickCard onFollows={openFollows} />
          {AppRuntimeConfig.isOn('allow_reg_selvorahao') && (
            <SelvoraCard
              overview={mine.selvora}
              error={mine.selvoraError}
              onTap={() => openSelvora(mine)}
              onRetry={mine.retrySelvora}
            />
          )}
          <CommunityCard />
          <PointsCard
            overview={mine.points}
            error={mine.pointsError}
            onTap={() => openSection('points')}
            onRetry={mine.retryPoints}
          />
          <ServiceCard />
        </div>
      </div>
    </ImmersiveAnnotatedRegion>
  )
})
