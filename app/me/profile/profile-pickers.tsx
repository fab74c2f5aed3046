import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { SelvoraApplyRegionRepository } from '../../account/application/regions.ts'
import type { MineAccount } from '../../account/mine-account.ts'
import { mineErrorText } from '../../account/mine-unavailable.ts'
import { text } from '../../core/language.ts'
import type { Layer } from '../../core/navigator/layer.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { showActionSheet } from '../../ui/modals/action-sheet.tsx'
import { cropImage } from '../../ui/pictures/crop-image.tsx'
import { SnapshotMediaPicker } from '../../ui/pictures/media-picker.tsx'
import { Sheet, showSheet } from '../../ui/modals/sheet.tsx'
import { listedCityOf, province, regionLabel } from './place.ts'
import css from './place-sheet.module.css'
import { genderLabel } from './profile-cards.tsx'

/** Asks the user for one field of the profile, and answers the change; nothing where there is none. */
export type ProfilePicker = (page: Layer, draft: MineAccount) => Promise<Partial<MineAccount> | void>

export const pickAvatar: ProfilePicker = async (page) => {
  const source = await SnapshotMediaPicker.chooseCaptureOrAlbum()
  if (!source) return
  try {
    const photo =
      source === 'camera'
        ? await SnapshotMediaPicker.capturePhoto(page)
        : (await SnapshotMediaPicker.pickFromAlbum('image', 1, page))[0]
    if (!photo || page.leaving) return
    const cut = await cropImage(photo.path, 1, page)
    return cut?.path ? { avatar: cut.path } : QvToast.show(cut?.error ?? '')
  } catch {
    return QvToast.show(text('选择图片失败，请稍后重试', "Couldn't choose a photo. Try again."))
  }
}

export const pickGender: ProfilePicker = async () => {
  const genders = ['male', 'female', 'hidden'] as const
  const gender = await showActionSheet(genders.map((choice) => ({ choice, label: genderLabel(choice) })))
  return gender && { gender }
}

export const pickPlace: ProfilePicker = async (page, { location }) => {
  const regions = await SelvoraApplyRegionRepository.fetchRoots('talent').catch((error) =>
    QvToast.show(mineErrorText(error)),
  )
  if (!regions || page.leaving) return
  const cities = regions.filter(({ kind }) => kind === 'city').map(({ name }) => name)
  if (!cities.length) return QvToast.show(text('暂无可选地区', 'No locations available'))
  const city = await showSheet<string>((close) => (
    <PlaceSheet cities={cities} initial={listedCityOf(location)} close={close} />
  ))
  return city ? { location: `${province} ${city}` } : undefined
}

const PlaceSheet = observer(function PlaceSheet(props: {
  cities: string[]
  initial?: string
  close: (city?: string) => void
}) {
  const { cities, initial, close } = props
  const [selected, select] = useState(initial)
  const title = text('选择所在地', 'Choose location')
  return (
    <Sheet label={title} className={css.sheet}>
      <h2>{title}</h2>
      <p>{regionLabel(province)}</p>
      <div className={css.cities}>
        {cities.map((city) => (
          <button key={city} aria-pressed={city === selected} onClick={() => select(city)}>
            {regionLabel(city)}
          </button>
        ))}
      </div>
      <div className={css.buttons}>
        <button onClick={() => close()}>{text('取消', 'Cancel')}</button>
        <button className={css.done} disabled={!selected} onClick={() => close(selected)}>
          {text('确定', 'Done')}
        </button>
      </div>
    </Sheet>
  )
})
