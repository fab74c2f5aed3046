import { defineConfig, type OxlintOverride } from 'oxlint'

/** The floors of `app/`, from the top. Code imports only from its own folder and from floors below. */
const floors = [
  ['main.tsx', 'routes.tsx', 'kit'],
  ['shell'],
  ['me'],
  ['home'],
  ['community'],
  ['watch'],
  ['services'],
  ['article', 'assistant', 'notices'],
  ['media'],
  ['content'],
  ['personal'],
  ['account'],
  ['ui'],
  ['core'],
  ['phone'],
]

/** Only `core/` writes plain preferences. Tests may look at what lies there. */
const preferences = {
  regex: '(core/storage|phone/preferences)\\.ts$',
  message: 'What the phone keeps is a `Kept` (core/kept.ts): the same in all windows, and told whose it is.',
}

/** One rule for each depth, since a room may bear a floor's name: `ui/article` is not `article`. */
function rulesOf(folder: string, level: number): OxlintOverride[] {
  const barred = floors.slice(0, level + 1).flatMap((floor) => floor.filter((other) => other !== folder))
  const message = `${folder}/ imports only from floors below it: open a route, offer a registration, or move the shared thing down.`
  return [1, 2, 3, 4, 5].flatMap((depth): OxlintOverride[] => {
    const files = `app/${folder}/${'*/'.repeat(depth - 1)}*`
    const above = { regex: `^(\\.\\./){${depth}}(${barred.join('|')})(/|$)`, message }
    const inRooms = ['core', 'phone'].includes(folder) ? [] : [preferences]
    return [
      { files: [files], rules: barring(above, ...inRooms) },
      { files: [`${files}.test.*`], rules: barring(above) },
    ]
  })
}

const barring = (...patterns: { regex: string; message: string }[]): OxlintOverride['rules'] => ({
  'no-restricted-imports': ['error', { patterns }],
})

export default defineConfig({
  plugins: ['import', 'typescript', 'react', 'unicorn', 'oxc'],
  categories: { correctness: 'error' },
  rules: {
    'import/no-cycle': 'error',
    // A type written as `import('…').Name` would slip past the floors.
    'typescript/consistent-type-imports': ['error', { disallowTypeAnnotations: true }],
    'react/exhaustive-deps': 'off',
    'unicorn/no-useless-spread': 'off',
    'no-console': 'off',
  },
  ignorePatterns: ['dist', 'app/public'],
  overrides: floors.flatMap((floor, level) => (level ? floor.flatMap((name) => rulesOf(name, level)) : [])),
})
