export type Picture = {
  width: number
  height: number
  /** `moment` runs from 0 to 1 through an animation; a still picture is its moment 0. */
  draw: (moment: number) => string
  /** Dots for each unit of width; 3 fits the sharpest phones. */
  density?: number
  frames?: number
  /** Frames a second. */
  rate?: number
  /** The seconds for which it stands still after each round: a picture that always moves costs every frame of a page. */
  rest?: number
}

/** File names under the app's public folder; servers may name them too. */
export type Pictures = Record<string, Picture>
