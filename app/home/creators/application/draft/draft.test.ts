/*
 * Checks the draft's rules without any page: what it complains of, which changes need a question,
 * which upload answers count, and what a revision gets back. Most cases start from a complete
 * company draft and change one thing, so the expected messages belong to that change. The with and
 * clear methods return the draft to go on with, which lets the cases share their starting drafts
 * and compare by identity where nothing may change.
 */
import { expect, test } from 'vitest'
import { provinceScope, regionsOf } from '../../../../account/application/regions.ts'
import { restoreSelvoraApplyDraft, SelvoraApplyDraft } from './draft.ts'
import { sampleDraft as company, sampleFile } from './samples.ts'

const empty = new SelvoraApplyDraft()
const failed = { phase: 'failed', error: '网络失败，请重试' } as const
/**
 * One visible character made of three emoji and two joiners, 8 UTF-16 units. 200 of them have a
 * length of 1600 and still fit the limit of 200, so the intro is counted in visible characters.
 */
const family = '👨‍👩‍👧'

// Not all failed uploads weigh the same: a failed letter is an issue and a failed avatar isn't,
// yet an avatar still on its way holds the draft back.
test.each<[string, SelvoraApplyDraft, string[]]>([
  [
    'an empty one',
    empty,
    [
      '请选择机构类型',
      '请输入机构全称',
      '请输入运营人姓名',
      '请输入联系电话',
      '请选择运营身份',
      '请输入Selvora号名称',
      '请选择内容领域',
    ],
  ],
  [
    'a talent’s empty one',
    empty.withType('talent').draft,
    ['请输入姓名', '请输入联系电话', '请输入Selvora号名称', '请选择内容领域'],
  ],
  ['a code in small letters', company.withText({ credentialCode: ' 91990100ma5w3d7q2k ' }), []],
  [
    'a code with an O',
    company.withText({ credentialCode: '9199O100MA5W3D7Q2K' }),
    ['请输入18位统一社会信用代码'],
  ],
  ['an authority without papers', company.withOrgType('gov', { dropCredential: true }), []],
  ['no licence', company.clearFile('license'), ['请上传营业执照']],
  ['a failed letter', company.withFile(sampleFile('authorization', failed)), ['网络失败，请重试']],
  ['a failed avatar', company.withFile(sampleFile('avatar', failed)), []],
  [
    'an avatar on its way',
    company.withFile(sampleFile('avatar', { phase: 'uploading' })),
    ['上传中，请稍候'],
  ],
  ['a short number', company.withText({ phone: '1390000135' }), ['请输入正确的联系电话']],
  ['200 emoji', company.withText({ intro: family.repeat(200) }), []],
  ['201 emoji', company.withText({ intro: family.repeat(201) }), ['简介最多 200 个字']],
  ['four domains', company.withDomains(['a', 'b', 'c', 'd']), ['最多选择 3 个内容领域']],
])('the issues of %s', (_, draft, messages) => {
  // Compares whole lists, so the order counts too, as does a message too many.
  expect(draft.issues.map(({ message }) => message)).toEqual(messages)
})

test('a district belongs to its city, and the whole province only to organisations', () => {
  const [lanwan, qingyu] = regionsOf()
  expect(company.withCity(lanwan!).placeLabel).toBe('澜湾市 珊瑚区')
  // The district belongs to the first city. Offered to a draft with the second one it isn't taken,
  // and the label names the city alone.
  expect(company.withCity(qingyu!).withChild(company.child!).placeLabel).toBe('青屿市')

  const province = empty.withCity(provinceScope)
  const { draft, cityCleared } = province.withType('talent')
  // An organisation may proceed with the whole province; as a talent it loses that city, is told
  // so, and can't proceed.
  expect([province.canProceed, cityCleared, draft.canProceed]).toEqual([true, true, false])
})

test('papers are dropped only after asking, and a talent submits nothing of the organisation', () => {
  // Without leave to drop the papers the answer asks for confirmation and its draft is still the
  // organisation's.
  expect(company.withType('talent')).toMatchObject({ needsConfirm: true, draft: { type: 'org' } })
  expect(company.orgTypeNeedsConfirm('media')).toBe(true)
  // A code of blanks is as good as none, so with the licence gone there is nothing to ask about.
  const bare = company.clearFile('license').withText({ credentialCode: '  ' })
  expect([bare.withType('talent').needsConfirm, bare.orgTypeNeedsConfirm('media')]).toEqual([false, false])

  const { draft } = company.withType('talent', { dropOrgMaterials: true })
  // Dropping the papers keeps the organisation's name in the draft; it is the submission that
  // leaves it out.
  expect(draft).toMatchObject({ orgName: company.orgName, credentialCode: '', license: undefined })
  // JSON leaves out undefined fields, so the pattern finds only what would be sent, be it a key, a
  // value or a flag that is true.
  expect(JSON.stringify(draft.submission)).not.toMatch(/org|credential|Role|FileId|true/)
})

test('the answer of an older upload overwrites neither a newer picture nor an emptied slot', () => {
  // The slot now waits for attempt 2. An answer with the sample's own attempt number is dropped,
  // and the same draft comes back.
  const newer = company.withFile(sampleFile('avatar', { attempt: 2, phase: 'uploading' }))
  expect(newer.applyUploadResult(sampleFile('avatar'))).toBe(newer)
  // No avatar is in this slot, so a late answer must not put one there.
  expect(company.applyUploadResult(sampleFile('avatar'))).toBe(company)
  expect(newer.applyUploadResult(sampleFile('avatar', { attempt: 2 })).canOpenConfirm).toBe(true)
})

test.each([
  company.withFile(sampleFile('authorization', { localPath: 'documents/letter.png' })),
  company.withCity(provinceScope),
  company.withType('talent', { dropOrgMaterials: true }).draft,
])('a revision begins with all that was submitted (%#)', (draft) => {
  // The submission and the pictures go in separately, as the restored draft needs both: what was
  // sent, and where the phone keeps the files.
  const restored = restoreSelvoraApplyDraft(draft.submission, draft.pictures)
  expect(restored.submission).toEqual(draft.submission)
  expect(restored.pictures).toEqual(draft.pictures)
  // The kind has to survive as well, or the whole province would come back as an ordinary city.
  expect(restored.city?.kind).toBe(draft.city?.kind)
})
