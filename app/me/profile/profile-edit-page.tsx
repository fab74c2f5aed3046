import { observer } from 'mobx-react-lite'
import { LoginGuard } from '../../account/login-guard.ts'
import type { MineAccount } from '../../account/mine-account.ts'
import { retrySignedIn } from '../../account/retry-signed-in.ts'
import { characterCount } from '../../core/formats/characters.ts'
import { text } from '../../core/language.ts'
import { useBackGuard, useLayer, useUnsentWriting } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { useOneAtATime } from '../../ui/one-at-a-time.ts'
import { LoadFailure } from '../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { Page } from '../../ui/page/page.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { TextField } from '../../ui/text-field/text-field.tsx'
import css from './profile-cards.module.css'
import { AvatarCard, genderLabel, ProfileColumn, profileWords, ValueRow } from './profile-cards.tsx'
import { ProfileEditor } from './profile-editor.ts'
import { pickAvatar, pickGender, pickPlace, type ProfilePicker } from './profile-pickers.tsx'
import { bioLimit, nicknameLimit } from './save-account.ts'

export const MineProfileEditPage = observer(function MineProfileEditPage() {
  const editor = useController(() => new ProfileEditor())
  const layer = useLayer()
  const { draft, loadError, saving } = editor

  const save = useOneAtATime(async () => {
    Keyboard.hide()
    // The edits outlive a session that has expired.
    if ((await LoginGuard.ensureLoggedIn()) && (await editor.save())) QvNavigator.close(layer)
  })
  const leaveIfMeant = async () => (await confirmDiscard()) && QvNavigator.close(layer)

  useUnsentWriting(() => editor.dirty)
  useBackGuard(() => {
    if (editor.saving) return true
    if (Keyboard.height) Keyboard.hide()
    else if (editor.dirty) void leaveIfMeant()
    else return false
    return true
  })

  const saveWord = text('保存', 'Save')
  return (
    <Page
      title={text('编辑资料', 'Edit profile')}
      leading={<img width={22} src="/assets/mine/profile/icon_back.png" alt="" />}
      actions={
        <button
          className={css.action}
          aria-label={saveWord}
          aria-busy={saving}
          disabled={!editor.canSave}
          onClick={() => save()}
        >
          {saving ? <ProgressRing /> : saveWord}
        </button>
      }
    >
      {draft ? (
        <ProfileForm editor={editor} draft={draft} />
      ) : loadError ? (
        <LoadFailure onRetry={() => retrySignedIn(() => editor.load())}>{loadError}</LoadFailure>
      ) : (
        <QvPageLoading />
      )}
    </Page>
  )
})

const ProfileForm = observer(function ProfileForm(props: { editor: ProfileEditor; draft: MineAccount }) {
  const { editor, draft } = props
  const layer = useLayer()
  const words = profileWords()
  const pick = async (picker: ProfilePicker) => {
    if (editor.saving) return
    Keyboard.hide()
    editor.change((await picker(layer, draft)) ?? {})
  }
  const pickCity = () => pick(pickPlace)
  const field = (name: 'nickname' | 'email' | 'bio') => ({
    'aria-label': words[name],
    value: draft[name],
    readOnly: editor.saving,
    onValue: (value: string) => editor.change({ [name]: value }),
  })

  return (
    <ProfileColumn>
      <AvatarCard avatar={draft.avatar} onTap={() => pick(pickAvatar)} />
      <div className={css.card}>
        <label className={css.row}>
          <span>{words.nickname}</span>
          <TextField
            {...field('nickname')}
            className={css.field}
            limit={nicknameLimit}
            cutsEnd
            aria-invalid={editor.nicknameRefused}
            onEnter={Keyboard.hide}
          />
        </label>
        {editor.nicknameRefused && (
          <p className={css.fault} role="alert">
            {text('请输入2到20个字的昵称', 'Use 2 to 20 characters')}
          </p>
        )}
        <ValueRow
          label={words.gender}
          value={draft.gender && genderLabel(draft.gender)}
          onTap={() => pick(pickGender)}
        />
        <label className={css.row}>
          <span>{words.email}</span>
          <TextField
            {...field('email')}
            className={css.field}
            inputMode="email"
            autoCapitalize="none"
            placeholder={words.notSet}
            onEnter={Keyboard.hide}
          />
        </label>
        <ValueRow label={words.location} value={draft.location} onTap={pickCity} />
      </div>
      <label className={css.bio}>
        <span>{words.bio}</span>
        <TextField
          {...field('bio')}
          className={css.box}
          lines={[5, 5]}
          limit={bioLimit}
          cutsEnd
          placeholder={words.bioHint}
        />
        <span className={css.count}>{`${characterCount(draft.bio)}/${bioLimit}`}</span>
      </label>
    </ProfileColumn>
  )
})

const confirmDiscard = () =>
  QvDialog.confirm(text('放弃修改', 'Discard'), text('修改内容尚未保存。', 'Your changes are not saved.'), {
    title: text('放弃本次修改？', 'Discard changes?'),
    cancelText: text('继续编辑', 'Keep editing'),
  })
