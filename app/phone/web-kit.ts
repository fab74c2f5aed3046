/** The engine of Safari, and of every browser on an iPhone. */
export const isWebKit = /Apple/.test(navigator.vendor)

export const isIPhone = /iPhone/.test(navigator.userAgent)
