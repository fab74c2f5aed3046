import { useState } from 'react'
import { ArticleListenEntry } from './listen-entry.tsx'
import { ArticleNarration } from './narration.ts'

function Card(state: Partial<ArticleNarration>) {
  const [narration] = useState(() => Object.assign(new ArticleNarration(), state))
  return <ArticleListenEntry narration={narration} />
}

export const Idle = () => <Card />
export const Playing = () => <Card status="playing" position={41_000} duration={185_000} speed={1.25} />
export const Failed = () => <Card status="error" position={55_000} duration={185_000} />
