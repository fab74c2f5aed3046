/** The colours that things keep at any hour. */
export const paint = {
  coral: '#ff7a5c',
  rose: '#f2587a',
  sun: '#ffc44d',
  leaf: '#2aa876',
  teal: '#17a3a5',
  blue: '#2f7de1',
  navy: '#1d2f5c',
  cream: '#fff6e6',
  sand: '#f3cf98',
  wood: '#a9683f',
}

export const bright = [paint.coral, paint.sun, paint.teal, paint.rose, paint.blue, paint.leaf]
