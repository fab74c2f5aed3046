/** The colours of one hour of the day. Every scene is painted in one of them, which keeps the pictures a family. */
export interface Light {
  /**
   * Colours from the top of the sky down to the horizon. The entries below hold three or four, so
   * code must not count on a fixed number.
   */
  sky: string[]
  sun: string
  cloud: string
  /** Land from the horizon to the viewer. */
  land: [string, string, string]
  sea: [string, string]
  /**
   * Rain strokes take this colour as well.
   */
  glint: string
  /** Windows, lanterns and lamps. */
  lamp: string
  /**
   * Set only for dusk and night, the two lights that the festival scene asks for.
   */
  dark: boolean
}

/**
 * The entries are shared objects: the hills function compares them by identity to choose its
 * greens, so hand them on without copying or changing them. With satisfies, each entry is checked
 * against Light while its key stays known to the compiler.
 */
export const lights = {
  dawn: {
    sky: ['#5f86cf', '#a9b4e4', '#fbcfc0', '#ffe9cf'],
    sun: '#fff3dc',
    cloud: '#ffe3d8',
    land: ['#a7aed6', '#6f86b8', '#3d5a8c'],
    sea: ['#f2c4bb', '#5479b4'],
    glint: '#fff0dc',
    lamp: '#ffdf9e',
    dark: false,
  },
  day: {
    sky: ['#2f94e6', '#7cc6f6', '#d9f3fb'],
    sun: '#ffffff',
    cloud: '#ffffff',
    land: ['#9fd0dc', '#4fae9c', '#1f7f78'],
    sea: ['#86dbe2', '#1778bd'],
    glint: '#ffffff',
    lamp: '#fff3c4',
    dark: false,
  },
  golden: {
    sky: ['#4f74c4', '#f0a58f', '#ffc875', '#ffe7ae'],
    sun: '#fff4cf',
    cloud: '#ffd9b0',
    land: ['#d79a8c', '#8d6a86', '#46456f'],
    sea: ['#ffc98a', '#4a5f9e'],
    glint: '#ffedc2',
    lamp: '#ffe08a',
    dark: false,
  },
  dusk: {
    sky: ['#2c2f6b', '#7a4f98', '#e9798a', '#ffb98a'],
    sun: '#ffe2b8',
    cloud: '#d98aa6',
    land: ['#8b5f96', '#54407c', '#2b2757'],
    sea: ['#e98a8f', '#38306e'],
    glint: '#ffd0a6',
    lamp: '#ffd37a',
    dark: true,
  },
  night: {
    sky: ['#0b1a45', '#1d3b78', '#3e6aa6'],
    sun: '#f7f3dc',
    cloud: '#33558f',
    land: ['#2c4f86', '#1b3768', '#0e2148'],
    sea: ['#3a68a3', '#0f2652'],
    glint: '#cfe2f5',
    lamp: '#ffd978',
    dark: true,
  },
  grey: {
    sky: ['#5f7c98', '#93adc0', '#cddbe0'],
    sun: '#eef4f4',
    cloud: '#b9cad4',
    land: ['#93aab6', '#5b7f8e', '#34586a'],
    sea: ['#a9c3cc', '#3f6b85'],
    glint: '#eaf3f4',
    lamp: '#ffe2a0',
    dark: false,
  },
} satisfies Record<string, Light>

/**
 * Follows the keys above, so a new entry becomes a valid Hour without a change here.
 */
export type Hour = keyof typeof lights
