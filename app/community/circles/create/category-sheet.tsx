import { useEffect, useState } from 'react'
import { text } from '../../../core/language.ts'
import { Sheet, SheetGrip, showSheet } from '../../../ui/modals/sheet.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { InterestCircleRepository } from '../interest-circle-repository.ts'
import type { InterestCircleCategory } from '../interest-circle.ts'
import css from './category-sheet.module.css'

/** Answers the category that was confirmed; nothing when the sheet was closed otherwise. */
export const showInterestCategorySheet = (current?: InterestCircleCategory) =>
  showSheet<InterestCircleCategory>((close) => <InterestCategorySheet current={current} close={close} />)

interface Props {
  current?: InterestCircleCategory
  close: (chosen?: InterestCircleCategory) => void
}

function InterestCategorySheet({ current, close }: Props) {
  const [categories, setCategories] = useState<InterestCircleCategory[]>()
  const [selected, setSelected] = useState(current)
  useEffect(() => void InterestCircleRepository.fetchInterestCategories().then(setCategories), [])
  return (
    <Sheet className={css.sheet} label="选择兴趣分类">
      <SheetGrip className={css.grip}>
        <header className={css.head}>
          <h2 className={css.title}>选择兴趣分类</h2>
          <button aria-label={text('关闭', 'Close')} onClick={() => close()}>
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path d="m6 6 12 12M18 6 6 18" />
            </svg>
          </button>
        </header>
        <p className={css.hint}>请选择一个最符合圈子主题的分类</p>
      </SheetGrip>
      <div className={css.rows} role="radiogroup">
        {categories?.map((category) => (
          <button
            key={category.key}
            className={css.row}
            role="radio"
            aria-checked={category.key === selected?.key}
            onClick={() => setSelected(category)}
          >
            {category.label}
            <svg viewBox="0 0 22 22" aria-hidden="true">
              <circle cx="11" cy="11" r="10.3" />
              <path d="m6.6 11.3 3 3 5.8-6" />
            </svg>
          </button>
        )) ?? <QvPageLoading />}
      </div>
      <button className={css.confirm} disabled={!selected} onClick={() => close(selected)}>
        确定
      </button>
    </Sheet>
  )
}
