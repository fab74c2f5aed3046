/** The device's midnight at which the day of this time begins, or that of so many days later. */
export const dayOf = (time: Date, later = 0) =>
  new Date(time.getFullYear(), time.getMonth(), time.getDate() + later)

export const isSameDay = (a: Date, b: Date) => +dayOf(a) === +dayOf(b)

export const isToday = (time: Date) => isSameDay(time, new Date())
