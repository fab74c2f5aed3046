/** Decodes a picture ahead, so that it paints at once where it is first shown. */
export async function warmUp(address: string, limit = 2000) {
  const picture = new Image()
  picture.src = address
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeOut = new Promise<void>((done) => {
    timer = setTimeout(() => {
      console.debug('欢迎图预解码超时，继续启动')
      done()
    }, limit)
  })
  const decoded = picture.decode().catch((error) => console.debug(`欢迎图预解码失败: ${error}`))
  await Promise.race([decoded, timeOut])
  clearTimeout(timer)
}
