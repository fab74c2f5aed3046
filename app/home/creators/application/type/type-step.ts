/*
 * Runs the choice of type and region on top of the session's draft. The draft is replaced, never
 * edited in place, and each replacement comes before the loads that depend on it, because those
 * read the type or the city from the draft. Two region lists, for the cities and for what lies
 * under the chosen one, load and fail independently.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { SelvoraApplyType } from '../../../../account/application/receipt.ts'
import {
  regionsFailed,
  SelvoraApplyRegionRepository,
  type SelvoraRegion,
} from '../../../../account/application/regions.ts'
import { Latest } from '../../../../core/latest.ts'
import { QvToast } from '../../../../core/screen/toast.ts'
import { userText } from '../../../../core/server/failures.ts'
import { confirmSelvoraApplyChange, showSelvoraApplySinglePicker } from '../chrome/sheets.tsx'
import { SelvoraApplySession } from '../draft/session.ts'

/** One level of regions and how its loading stands. */
class RegionList {
  regions: SelvoraRegion[] = []
  loading = false
  error?: string
  #load = new Latest()

  constructor() {
    // The array is swapped whole on each load, so watching the reference is enough.
    makeAutoObservable(this, { regions: observableRef })
  }

  async load(asked: Promise<SelvoraRegion[]>) {
    this.loading = true
    this.error = undefined
    try {
      const regions = await this.#load.run(asked)
      // No result means a newer load has taken over. That load owns the loading flag, so it is
      // left alone here; an empty array is truthy and goes on to be stored.
      if (!regions) return
      this.regions = regions
    } catch (error) {
      this.error = userText(error, regionsFailed)
    }
    this.loading = false
  }

  async pick(title: string, selected?: SelvoraRegion) {
    // Held across the wait, so the picked id is looked up in the list that was shown, even if a
    // load replaces it meanwhile.
    const { regions } = this
    const options = regions.map(({ id, name }) => ({ id, label: name }))
    const picked = await showSelvoraApplySinglePicker(title, options, selected?.id)
    return regions.find(({ id }) => id === picked)
  }
}

/** The first step: what kind of account it is, and where it belongs. */
export class TypeStep {
  readonly session = new SelvoraApplySession()
  readonly roots = new RegionList()
  readonly children = new RegionList()

  onInit() {
    void this.loadRoots()
  }

  get draft() {
    return this.session.draft
  }

  get showChildRow() {
    const { city } = this.draft
    const { loading, error, regions } = this.children
    // With no city the row stays, and a tap on it asks for one. A city that loaded zero children
    // without an error hides it, as does the kind provinceScope.
    return !city || (city.kind !== 'provinceScope' && (loading || !!error || regions.length > 0))
  }

  loadRoots = () => this.roots.load(SelvoraApplyRegionRepository.fetchRoots(this.draft.type))

  loadChildren = () => {
    const { city } = this.draft
    // A city without a childLabel still goes through load with an empty list, which clears the
    // former city's children and overtakes a request still under way.
    return this.children.load(
      city?.childLabel ? SelvoraApplyRegionRepository.fetchChildren(city.id) : Promise.resolve([]),
    )
  }

  async selectType(type: SelvoraApplyType) {
    if (type === this.draft.type) return
    // A trial run, used just to learn whether consent is needed. The real change is worked out
    // again after the wait, from the draft as it then stands.
    const { needsConfirm } = this.draft.withType(type)
    const warning = '改为达人入驻后，已填写的主体证照和授权材料将不再用于本次申请。'
    if (needsConfirm && !(await confirmSelvoraApplyChange(warning))) return
    const { draft, cityCleared } = this.draft.withType(type, { dropOrgMaterials: needsConfirm })
    this.session.draft = draft
    if (cityCleared) QvToast.show('请重新选择所属市县')
    void this.loadRoots()
    void this.loadChildren()
  }

  pickCity = async () => {
    // The error is checked first, so a tap after a failure loads again instead of reporting that
    // there are no regions.
    if (this.roots.error) return this.loadRoots()
    if (this.roots.loading) return
    if (!this.roots.regions.length) return QvToast.show('暂无可选地区')
    const city = await this.roots.pick('所属市县', this.draft.city)
    if (!city) return
    this.session.draft = this.draft.withCity(city)
    await this.loadChildren()
  }

  pickChild = async () => {
    if (!this.draft.city) return QvToast.show('请先选择所属市县')
    if (this.children.error) return this.loadChildren()
    if (this.children.loading) return
    const child = await this.children.pick(this.draft.childLabel, this.draft.child)
    if (child) this.session.draft = this.draft.withChild(child)
  }
}
