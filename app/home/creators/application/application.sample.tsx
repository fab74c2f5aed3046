/*
 * Puts the application's screens on show in chosen states, one button for each state, so that they
 * can be looked at without going through the flow. A click calls the entry's function, which
 * builds a draft or receipt from the samples, and QvNavigator pushes the resulting page. The
 * failure switches work differently: they change the debugFailKeys sets of the region and upload
 * repositories, which are shared with whatever uses those repositories in the same page load.
 */
import { useState, type ReactNode } from 'react'
import type { SelvoraApplyReceipt } from '../../../account/application/receipt.ts'
import { SelvoraApplyRegionRepository } from '../../../account/application/regions.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { currentPage } from '../../../core/page-files.ts'
import { SelvoraApplyDraft } from './draft/draft.ts'
import { SelvoraApplyUploadRepository, slots } from './draft/file.ts'
import { sampleDraft, sampleFile, sampleReceipt } from './draft/samples.ts'
import { SelvoraApplySession } from './draft/session.ts'
import { SelvoraHaoApplyFormPage } from './form/form-page.tsx'
import { ProgressView } from './progress/progress-page.tsx'
import { ApplyProgress } from './progress/progress.ts'
import { SelvoraHaoApplyConfirmPage } from './review/confirm-page.tsx'
import { SelvoraApplyMaterialPage } from './review/side-pages.tsx'
import { StudioView } from './studio/studio-page.tsx'
import { SelvoraHaoApplyTypePage } from './type/type-page.tsx'

const row = { display: 'flex', flexWrap: 'wrap', gap: 16, padding: '8px 16px' } as const
const localPath = '/pictures/oldtown/1/900x600.jpg'
/**
 * Has its licence uploaded with a picture path; the confirm page and the progress receipts both
 * start from it.
 */
const filled = sampleDraft.withFile(sampleFile('license', { localPath }))

/**
 * Entries are functions, not elements, so nothing is built before its click and a second click
 * starts afresh. The object's keys serve as labels.
 */
const Pages = ({ pages }: { pages: Record<string, () => ReactNode> }) => (
  <div style={row}>
    {Object.entries(pages).map(([name, page]) => (
      <button key={name} onClick={() => QvNavigator.pushPage(page())}>
        {name}
      </button>
    ))}
  </div>
)

/**
 * A new session per opening keeps edits from leaking into the next one. currentPage() is evaluated
 * before the push, so the keeper is the page the button was clicked on, not the form.
 */
const form = (draft: SelvoraApplyDraft) => (
  <SelvoraHaoApplyFormPage session={new SelvoraApplySession(draft)} keeper={currentPage()} />
)

const confirm = (draft: SelvoraApplyDraft) => (
  <SelvoraHaoApplyConfirmPage session={new SelvoraApplySession(draft)} />
)

/**
 * Fills all the slots with the same state, each step of the reduce working on the draft the last
 * one returned. What is told comes after localPath and may replace it.
 */
const withUploads = (told: Parameters<typeof sampleFile>[1]) =>
  slots.reduce((draft, slot) => draft.withFile(sampleFile(slot, { localPath, ...told })), sampleDraft)

const progress = (told: Partial<SelvoraApplyReceipt>) => (
  <ProgressView progress={new ApplyProgress(sampleReceipt(told, filled))} />
)

export const Steps = () => (
  <Pages
    pages={{
      type: () => <SelvoraHaoApplyTypePage />,
      'empty form': () => form(new SelvoraApplyDraft()),
      'talent form': () => form(new SelvoraApplyDraft().withType('talent').draft),
      uploading: () => form(withUploads({ phase: 'uploading', progress: 0.4 })),
      uploaded: () => form(withUploads({})),
      'failed uploads': () => form(withUploads({ phase: 'failed', error: '网络失败，请重试' })),
      confirm: () => confirm(filled),
      incomplete: () => confirm(new SelvoraApplyDraft()),
      'lost material': () => <SelvoraApplyMaterialPage title="营业执照" />,
    }}
  />
)

export const Progress = () => (
  <Pages
    pages={{
      pending: () => progress({}),
      supplement: () => progress({ progress: 'supplement', reviewNote: '营业执照不够清晰，请重新上传' }),
      'rejected, may revise': () =>
        progress({ progress: 'rejected', canEdit: true, reviewNote: '名称与已有账号重复' }),
      'rejected for good': () => progress({ progress: 'rejected' }),
      // Months count from zero, so 2 is March.
      approved: () => progress({ progress: 'approved', reviewedAt: new Date(2026, 2, 6, 16, 5) }),
      unknown: () => progress({ progress: 'unknown' }),
      none: () => <ProgressView progress={new ApplyProgress()} />,
      // The flag is set on the instance by hand, so the failed view appears without a request
      // having to fail.
      failed: () => <ProgressView progress={Object.assign(new ApplyProgress(), { failed: true })} />,
    }}
  />
)

export const Studio = () => (
  <Pages
    pages={{ studio: () => <StudioView receipt={sampleReceipt()} />, 'no account': () => <StudioView /> }}
  />
)

export const WhatFails = () => (
  <div style={row}>
    <Switch failing={SelvoraApplyRegionRepository.debugFailKeys} name="roots" />
    <Switch failing={SelvoraApplyRegionRepository.debugFailKeys} name="children" />
    {slots.map((slot) => (
      <Switch key={slot} failing={SelvoraApplyUploadRepository.debugFailKeys} name={slot} />
    ))}
  </div>
)

/**
 * The set is the truth and the state only a copy for drawing, read once on mount: a change made to
 * the set elsewhere doesn't move the checkbox.
 */
function Switch<Name extends string>({ failing, name }: { failing: Set<Name>; name: Name }) {
  const [fails, setFails] = useState(failing.has(name))
  // Set.delete tells whether the name was there. If it was, it is now gone and the state becomes
  // false without reaching add; if not, add puts it in and returns the set, which !! turns into
  // true.
  const toggle = () => setFails(!failing.delete(name) && !!failing.add(name))
  return (
    <label>
      <input type="checkbox" checked={fails} onChange={toggle} /> {name}
    </label>
  )
}
