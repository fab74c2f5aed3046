/*
 * Holds the built-in cards with their texts in two languages, and works out where a reader begins.
 * `readerStart` picks a collection, either one handed over or one found by id, then a card in it.
 * The pager writes each card it shows into a map shared by the whole module, and `readerStart`
 * reads that map the next time. Texts are resolved to a language only when asked for, so the table
 * keeps both.
 */
import { text } from '../../core/language.ts'
import { isFields } from '../../core/server/fields.ts'
import type {
  Flashcard,
  FlashcardCollection,
  FlashcardTexts,
  FlashReaderArguments,
} from './flash-collection.ts'

/**
 * The order matters: a pair is spread straight into `text`, which takes Chinese first.
 */
type Pair = [zh: string, en: string]

/**
 * Keys must equal the card ids built in `rainforest`; a card without an entry shows empty texts.
 */
const rainforestTexts: Record<string, [kicker: Pair, subtitle: Pair, title: Pair, body: Pair]> = {
  rainforest_01: [
    ['雨林初见', 'First look'],
    ['山与河之间的绿', 'Green between peak and river'],
    ['晨雾散开，雨林醒来', 'The mist lifts, the forest wakes'],
    [
      '群山与河流之间，铺着Selvora最完整的一片热带雨林。太阳刚过山脊，整座林子就开始呼吸。',
      "Between the mountains and the river lies Selvora's largest unbroken rainforest. As the sun clears the ridge, all of it begins to breathe.",
    ],
  ],
  rainforest_02: [
    ['古树秘境', 'Ancient trees'],
    ['走到树冠的高度', 'Up among the crowns'],
    ['一棵古树，就是一座城', 'Every old tree is a city'],
    [
      '树冠在四十米的高处连成一片，苔藓沿着板根一路向上。有些树，已经在这里站了八百年。',
      'The canopy closes forty metres up, and moss climbs the great roots towards it. Some of these trees have stood here for eight hundred years.',
    ],
  ],
  rainforest_03: [
    ['林间生灵', 'Forest life'],
    ['远远地看就好', 'Best seen from afar'],
    ['轻一点，这里是它们的家', 'Tread softly: this is their home'],
    [
      '犀鸟掠过枝头，长臂猿在远处应和。不投喂，不追赶，保持距离就是最好的问候。',
      "A hornbill sweeps by and gibbons answer from afar. Don't feed, don't follow: distance is the kindest greeting.",
    ],
  ],
  rainforest_04: [
    ['溪谷寻踪', 'The stream'],
    ['跟着水声走', 'Follow the sound of water'],
    ['循着水声，走进清凉', 'Where the water keeps things cool'],
    [
      '清溪绕过石头，跌成一级级小瀑布。盛夏的正午，谷底也比山外凉快六七度。',
      'A clear stream winds round the rocks and drops in little falls. Even at noon in summer, the valley is six degrees cooler than the plain.',
    ],
  ],
  rainforest_05: [
    ['守护雨林', 'Keeping watch'],
    ['巡山的人不停步', 'The rangers walk on'],
    ['萤火亮起，巡护还在继续', 'The fireflies are out, and so is the patrol'],
    [
      '护林员每年走过两千公里山路，记下每一处足迹和新芽。带走垃圾，留下安静，你也是守护者。',
      'Rangers walk two thousand kilometres a year, noting every track and seedling. Take your litter, leave the quiet, and you are one of them.',
    ],
  ],
}

/**
 * Ids and image paths follow from the position: the first entry becomes `rainforest_01`.
 * Reordering the numbers therefore moves an alignment to another card. The literal 0 in the id
 * gives two digits up to nine cards.
 */
const rainforest: FlashcardCollection = {
  id: 'selvora_rainforest',
  cards: [0.1, 0.15, 0, 0.2, 0.35].map((down, i) => ({
    id: `rainforest_0${i + 1}`,
    image: `assets/images/home/flashcard/rainforest_0${i + 1}.png`,
    alignment: [0, down],
  })),
}

/**
 * One card id per collection id; a later card replaces the earlier one.
 */
const lastCards = new Map<string, string>()

/** The app's own cards, and where the reader stopped in any collection during this run. */
export const FlashcardCatalog = {
  find: (collectionId?: string) => (collectionId === rainforest.id ? rainforest : undefined),

  /** In the app's language. */
  texts(cardId: string): FlashcardTexts {
    // The own-property check keeps an id such as `constructor` from finding something inherited,
    // which has no `map`. An unknown id yields an empty list, and the defaults below fill in.
    const known = Object.hasOwn(rainforestTexts, cardId) ? rainforestTexts[cardId]! : []
    const [kicker = '', subtitle = '', title = '', body = ''] = known.map((pair) => text(...pair))
    return { kicker, subtitle, title, body, location: text('Selvora · 热带雨林', 'Selvora · Rainforest') }
  },

  remember: (collectionId: string, cardId: string) => void lastCards.set(collectionId, cardId),
  remembered: (collectionId: string) => lastCards.get(collectionId),
}

/**
 * Gives -1 for an id that is absent or not among the cards; callers must handle that before
 * indexing.
 */
export const indexOfCard = (cards: Flashcard[], cardId?: string) => cards.findIndex(({ id }) => id === cardId)

/** The collection that the reader was asked for, and its first card: the named one, else the one last read. */
export function readerStart({ collection: given, collectionId, initialCardId }: FlashReaderArguments) {
  // Arguments may not hold what their type promises, so a given collection counts only if it has
  // an array of cards. Otherwise the id decides.
  const collection =
    isFields(given) && Array.isArray(given.cards) ? given : FlashcardCatalog.find(collectionId)
  // Past this point there is at least one card, which the reader relies on when it measures a
  // panel.
  if (!collection?.cards.length) return undefined
  const wanted = [initialCardId, FlashcardCatalog.remembered(collection.id)]
  // With `gone` asked for and `rainforest_03` remembered, the places are -1 and 2, so reading
  // starts at 2. If neither is found, it starts at 0. Comparing with `>= 0` matters, as place 0 is
  // a valid match.
  return { collection, index: wanted.map((id) => indexOfCard(collection.cards, id)).find((i) => i >= 0) ?? 0 }
}
