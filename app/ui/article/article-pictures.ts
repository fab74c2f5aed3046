import { fieldText, firstText, isFields, parseJson } from '../../core/server/fields.ts'

const covers = ['miCover43', 'miCover11', 'miCover169']
const addresses = ['url', 'picUrl', 'picture', 'img', 'image', 'src', 'mmNewCover', 'miCover']

/** The three pictures of a gallery row: its covers if there are three, else the first of its own pictures. */
export function galleryPictures(item: Record<string, unknown>): string[] {
  const three = covers.map((key) => fieldText(item[key]))
  return three.every(Boolean) ? three : pictureUrls(item.pictures).slice(0, 3)
}

/** Servers send a list, its JSON text, or addresses between commas. */
function pictureUrls(value: unknown): string[] {
  if (Array.isArray(value)) return value.map(pictureUrl).filter(Boolean)
  const text = fieldText(value)
  if (text.startsWith('[')) return pictureUrls(parseJson(text))
  return text.split(',').map(fieldText).filter(Boolean)
}

function pictureUrl(element: unknown) {
  return isFields(element) ? firstText(addresses.map((key) => element[key])) : fieldText(element)
}
