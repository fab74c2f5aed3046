/** The pages of the community tab, in their order. */
export const tavrinCategories = ['recommend', 'snapshot', 'tip', 'interest'] as const

export type TavrinCategory = (typeof tavrinCategories)[number]

/** What each of them is given. */
export interface TavrinPageProps {
  /** Glides to another page of the tab. */
  showCategory: (category: TavrinCategory) => void
}
