/**
 * Re-encodes a picture as JPEG to fit a number of bytes. `fitTo` first lowers the scale until the
 * lowest quality fits, then halves its way to a higher quality at that scale. Each try draws the
 * decoded original, so losses don't add up.
 */
const LOWEST_QUALITY = 0.6
const HIGHEST_QUALITY = 0.95
const QUALITY_STEPS = 4

export async function shrink(file: Blob, targetBytes: number): Promise<Blob> {
  const picture = await createImageBitmap(file)
  return fitTo(targetBytes, (scale, quality) => draw(picture, scale, quality))
}

/** Licences must stay readable: below this quality, the picture gets fewer pixels instead. */
export async function fitTo(targetBytes: number, encode: (scale: number, quality: number) => Promise<Blob>): Promise<Blob> {
  let scale = 1
  let best = await encode(scale, LOWEST_QUALITY)
  // Below this scale it gives up, and the result may exceed the target.
  while (best.size > targetBytes && scale > 0.05) {
    // Bytes grow roughly with the area, hence the root: 360,000 for a target of 100,000 gives
    // 0.53. The cap of 0.9 keeps each round shrinking noticeably.
    scale *= Math.min(0.9, Math.sqrt(targetBytes / best.size))
    best = await encode(scale, LOWEST_QUALITY)
  }
  let [low, high] = [LOWEST_QUALITY, HIGHEST_QUALITY]
  for (let step = 0; step < QUALITY_STEPS; step++) {
    const quality = (low + high) / 2
    const tried = await encode(scale, quality)
    // `best` is always the try at quality `low`.
    if (tried.size > targetBytes) high = quality
    else [best, low] = [tried, quality]
  }
  return best
}

async function draw(picture: ImageBitmap, scale: number, quality: number): Promise<Blob> {
  const width = Math.round(picture.width * scale)
  const height = Math.round(picture.height * scale)
  const options = { type: 'image/jpeg', quality }
  // A worker has no `document`, so it depends on this branch.
  if (typeof OffscreenCanvas !== 'undefined') {
    const canvas = new OffscreenCanvas(width, height)
    paint(canvas.getContext('2d'))
    return canvas.convertToBlob(options)
  }
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  paint(canvas.getContext('2d'))
  return new Promise((resolve, reject) => canvas.toBlob(blob => (blob ? resolve(blob) : reject(new Error('Nothing drawn'))), options.type, quality))

  /** JPEG has no transparency: what was see-through becomes white. */
  function paint(context: CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D | null) {
    if (!context) throw new Error('No canvas')
    context.fillStyle = '#fff'
    context.fillRect(0, 0, width, height)
    context.drawImage(picture, 0, 0, width, height)
  }
}
