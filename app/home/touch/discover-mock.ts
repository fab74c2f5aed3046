/**
 * Describes one entry of a built-in catalogue, whose groups are built once when the module loads
 * and then looked up by id or category. `group` turns each keyed record into items with derived
 * ids and places; `listed` gathers those that a category can find by filtering, while food is put
 * together separately. Fields left out, such as an image or a duration, stay undefined.
 */
export interface DiscoverItem {
  id: string
  type: 'banner' | 'category' | 'article' | 'video' | 'event'
  category: string
  title: string
  subtitle?: string
  /** Stands above the title. */
  tag?: string
  image?: string
  /** Which part of the image stays when it is cropped, as a style position. */
  alignment?: string
  duration?: string
  /** Without one it opens its own page. A section opens nothing. */
  action?: 'list' | 'section'
  /** The category that a list shows. */
  target?: string
  /** Its place within its category. */
  order: number
  speciesCount?: number
}

/**
 * `title` must be given. The id, type, category and order may be, and then win over what `group`
 * would fill in.
 */
type Own = Omit<DiscoverItem, 'id' | 'type' | 'category' | 'order'> & Partial<DiscoverItem>

const art = 'assets/home_redesign/selvora_touch'
/** The last word of a picture's name is the scene that it shows. */
const photo = (name: string) => `${art}/photos/${name}.jpg`
const slide = (name: string) => `${art}/carousel/${name}.jpg`

/**
 * The id comes from the word and the key, the order from the key's position: `breakfast` in the
 * food group becomes `discover_food_breakfast` with order 1. The spreads run from general to
 * particular, so an entry's own fields replace the shared ones. Moving an entry changes its order,
 * and renaming its key changes its id.
 */
const group = (word: string, shared: Pick<DiscoverItem, 'type' | 'category'>, items: Record<string, Own>) =>
  Object.entries(items).map(([topic, own], i): DiscoverItem => ({
    id: `discover_${word}_${topic}`,
    order: i + 1,
    ...shared,
    ...own,
  }))

/**
 * `travel` is only the default here; the three later banners name categories of their own.
 */
const banners = group(
  'banner',
  { type: 'banner', category: 'travel' },
  {
    highway: {
      title: 'One road around the island',
      subtitle: '988 kilometres with the sea at your side',
      image: slide('coastal_road'),
    },
    rainforest: {
      category: 'ecology',
      title: 'Into the rainforest',
      subtitle: 'Where the gibbons sing at dawn',
      image: slide('misty_forest'),
      alignment: '50% 35%',
    },
    surf: {
      category: 'sports',
      title: 'Catch the winter swell',
      subtitle: 'The east coast is at its best until March',
      image: slide('winter_surf'),
      alignment: '35% 50%',
    },
    slow: {
      category: 'lifestyle',
      title: 'Slow days by the sea',
      subtitle: 'A weekend without a plan',
      image: slide('quiet_beach'),
    },
  },
)

/**
 * The category also names the icon file, so the two must change together.
 */
const shortcut = (category: string, title: string): Own => ({
  category,
  title,
  action: 'section',
  image: `${art}/icons/${category}.png`,
})

/**
 * The empty category is a filler that each shortcut replaces with its own.
 */
const shortcuts = group(
  'shortcut',
  { type: 'category', category: '' },
  {
    travel: shortcut('travel', 'Travel'),
    culture: shortcut('culture', 'Culture'),
    food: shortcut('food', 'Food'),
    sports: shortcut('sports', 'Sports'),
  },
)

const travel = group(
  'travel',
  { type: 'article', category: 'travel' },
  {
    resort: {
      tag: 'STAY',
      title: 'Resorts, beaches and a duty-free afternoon',
      image: photo('resort_beach'),
    },
    trek: { tag: 'OUTDOORS', title: 'Three rainforest treks for a first visit', image: photo('trek_hills') },
    festival: {
      tag: 'EVENTS',
      title: 'Lanterns and music along the harbour',
      image: photo('harbour_festival'),
    },
  },
)

const culture = group(
  'culture',
  { type: 'video', category: 'culture' },
  {
    arcades: { title: 'A walk under the old arcades', duration: '03:24', image: photo('arcades_oldtown') },
    fishing: { title: 'Songs of the fishing fleet', duration: '05:10', image: photo('fleet_fishing') },
    opera: { title: 'Backstage at the island opera', duration: '04:36', image: photo('opera_theatre') },
  },
)

/**
 * The key serves as both the dish's own category and its target, so the list it opens contains the
 * dish itself: `food_seafood` finds the seafood entry.
 */
const dish = (key: string, title: string, image: string): Own => ({
  category: key,
  target: key,
  action: 'list',
  title,
  image,
})

/**
 * These ids begin with `discover_food_` like those of the `food` group below, so no key may appear
 * in both.
 */
const dishes = group(
  'food',
  { type: 'category', category: '' },
  {
    tropical: dish('food_tropical', 'Tropical flavours', photo('tropical_crates')),
    seafood: dish('food_seafood', 'Seafood', photo('seafood_fishing')),
    sweet: dish('food_sweet', 'Sweet Selvora', photo('sweet_nightmarket')),
  },
)

/**
 * Ids use the short word `agri`, but lookups by category need the full `agriculture`.
 */
const agriculture = group(
  'agri',
  { type: 'article', category: 'agriculture' },
  {
    mango: {
      title: 'The mango season begins',
      subtitle: 'Picked at sunrise, shipped by noon',
      image: photo('mango_orchard'),
    },
    market: {
      title: 'Mornings at the village market',
      subtitle: 'Forty stalls, and nothing from far away',
      image: photo('farmers_market'),
    },
    rice: {
      title: 'Three harvests a year',
      subtitle: 'In the paddies where new rice is bred',
      image: photo('paddy_field'),
    },
  },
)

const food = group(
  'food',
  { type: 'article', category: 'food' },
  {
    breakfast: {
      title: 'Breakfast like an islander',
      subtitle: 'Rice noodles, coconut cakes and strong tea',
      image: photo('breakfast_food'),
    },
  },
)

/**
 * The regatta replaces the shared type and becomes an event, while staying second in the sports
 * list.
 */
const sports = group(
  'sports',
  { type: 'video', category: 'sports' },
  {
    surfing: { title: 'Your first wave in a day', duration: '02:48', image: photo('lesson_surf') },
    regatta: {
      type: 'event',
      tag: 'EVENTS',
      title: 'The round-the-island regatta',
      subtitle: 'Sixty boats, nine days',
      image: photo('regatta_sail'),
    },
  },
)

/**
 * Only the reef is a video; the other two keep the article type. The waterfalls and the wildlife
 * have no image, so whoever shows them must do without one.
 */
const ecology = group(
  'ecology',
  { type: 'article', category: 'ecology' },
  {
    reef: {
      type: 'video',
      title: 'Sea life on the southern reef',
      duration: '06:02',
      image: photo('southern_reef'),
    },
    waterfalls: {
      title: 'Five waterfalls after the rain',
      subtitle: 'And how to reach each of them on foot',
    },
    wildlife: {
      title: 'An island full of wildlife',
      subtitle: 'Recorded so far in the national park',
      speciesCount: 9000,
    },
  },
)

const lifestyle = group(
  'lifestyle',
  { type: 'article', category: 'lifestyle' },
  {
    cafes: {
      title: 'Cafés that roast their own beans',
      subtitle: 'From the ridge to the cup in one hour',
      image: photo('cafe_coffee'),
    },
  },
)

/**
 * Banners and shortcuts carry categories such as `travel` too and would turn up in those lists if
 * they were added here. The `food` group is left out because `byCategory` adds it itself.
 */
const listed = [...travel, ...culture, ...dishes, ...agriculture, ...sports, ...ecology, ...lifestyle]

/**
 * The three `food_` keys must match those given to `dish`, or their lists would fall back to the
 * general name.
 */
const categoryNames = new Map([
  ['travel', 'Travel'],
  ['culture', 'Culture'],
  ['food', 'Food'],
  ['sports', 'Sports'],
  ['agriculture', 'Agriculture'],
  ['ecology', 'Ecology'],
  ['lifestyle', 'Lifestyle'],
  ['food_tropical', 'Tropical flavours'],
  ['food_seafood', 'Seafood'],
  ['food_sweet', 'Sweet Selvora'],
])

/** The built-in catalogue of the discover pages. Banners and shortcuts stand in no list. */
export const HomeDiscoverMock = {
  all: [...banners, ...shortcuts, ...food, ...listed],
  // The first match wins, so ids have to be unique across the groups; an unknown id gives
  // undefined.
  byId: (id: string): DiscoverItem | undefined => HomeDiscoverMock.all.find((item) => item.id === id),
  // Dishes have categories of their own, so filtering by `food` would miss them. That list is
  // spelled out instead: breakfast, then the three dishes, without sorting, since both groups
  // count their order from 1. For other keys `filter` makes a new array, so sorting leaves
  // `listed` as it was, and an unknown key gives an empty list.
  byCategory: (key: string) =>
    key === 'food'
      ? [...food, ...dishes]
      : listed.filter(({ category }) => category === key).sort((a, b) => a.order - b.order),
  categoryName: (key: string) => categoryNames.get(key) ?? 'Discover',
}
