/*
 * Shows the post card in a few contrasting states, one below the other. The records are made once,
 * when the module loads, so they outlast a redraw of `States`.
 */
import { observable } from 'mobx'
import { circlePost, type CirclePost } from '../circle-post.ts'
import { sampleSnapshotPictures as pictures, sampleUsers } from '../store/samples.ts'
import { SnapshotFeedPostCard } from './post-card.tsx'

/**
 * The first text is 22 characters repeated 6 times, 132 in all, which is past the 80 at which the
 * card offers to unfold it.
 */
const states: Partial<CirclePost>[] = [
  {
    author: sampleUsers.u3,
    locationLabel: '省城 · 骑楼老街',
    topicId: 'sunset',
    topicTitle: '#Tavrin港最美落日#',
    content: '傍晚的海风刚刚好，落日把整条街都染成了橘色。'.repeat(6),
    imageUrls: [...pictures, 'assets/circle/feed_leaf.jpg'],
    likeCount: 128,
    isLiked: true,
    isFavorited: true,
  },
  { author: sampleUsers.u4, imageUrls: pictures.slice(1, 2), wideSingleImage: true },
  { content: '没有封面的视频', videoUrl: '/media/news/clip-1.mp4' },
  {
    author: { id: 'long', name: '名字很长很长'.repeat(5), avatar: '' },
    locationLabel: '很远的地方'.repeat(6),
  },
]

/**
 * `told` is spread last so that its author replaces the default one. The cards redraw on a like
 * because the record is observable.
 */
const posts = states.map((told, i) =>
  observable(circlePost({ id: `kit-${i}`, categoryId: 'snapshot', author: sampleUsers.u2, ...told })),
)

export const States = () => (
  <div style={{ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: 10, padding: '0 16px' }}>
    {posts.map((post) => (
      <SnapshotFeedPostCard key={post.id} post={post} />
    ))}
  </div>
)
