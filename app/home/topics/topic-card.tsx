/*
 * Draws a topic as a button that opens it, and the note for a list without topics.
 */
import { observer } from 'mobx-react-lite'
import { memo } from 'react'
import { text } from '../../core/language.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { openHomeTopicEntry } from './open-topics.ts'
import css from './topic-card.module.css'
import type { HomeTopicEntry } from './topic-entry.ts'

/**
 * `memo` skips the render while `entry` is the same object. This is no observer, so a name changed
 * inside that object would not show; a new object is needed.
 */
export const HomeTopicListCard = memo(function HomeTopicListCard({ entry }: { entry: HomeTopicEntry }) {
  return (
    <button className={css.card} onClick={() => openHomeTopicEntry(entry)}>
      <span className={css.cover}>
        <QvThumb source={entry.cover} radius={8} markSize={48} />
      </span>
      {entry.name}
    </button>
  )
})

export const NoTopics = observer(function NoTopics() {
  return <ContentEmpty>{text('暂无专题', 'No topics yet')}</ContentEmpty>
})
