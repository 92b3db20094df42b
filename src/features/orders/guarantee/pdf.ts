import { ossUpload } from '@/core/phone/upload'
import type { Host } from '@/core/screen/host'
import { renderBlock } from '@/core/phone/renderBlock'

/** A4, in points. */
const PAGE_WIDTH = 595.28
const PAGE_HEIGHT = 841.89
/** Heights are scaled by a width that is three points less, as in all agreements stored so far. */
const SCALED_WIDTH = 592.28

/** The block is laid out as on paper, whatever phone makes the file. */
const paper = { width: '640px', padding: '24px' }

/** How a picture of so many pixels is laid over pages: each holds all of it, moved up by the pages before. */
export function paginate(width: number, height: number) {
  const pageHeight = (width / SCALED_WIDTH) * PAGE_HEIGHT
  const pages = Math.max(1, Math.ceil(height / pageHeight))
  return {
    imageWidth: PAGE_WIDTH,
    imageHeight: (SCALED_WIDTH / width) * height,
    positions: Array.from({ length: pages }, (_, page) => 0 - page * PAGE_HEIGHT),
  }
}

/** A block of the screen as a PDF file. */
export async function getPdf(block: HTMLElement, name: string): Promise<File> {
  const [canvas, { jsPDF }] = await Promise.all([renderBlock(block, paper), import('jspdf')])
  const image = canvas.toDataURL('image/jpeg', 1)
  const { imageWidth, imageHeight, positions } = paginate(canvas.width, canvas.height)

  const pdf = new jsPDF('portrait', 'pt', 'a4')
  positions.forEach((position, page) => {
    if (page) pdf.addPage()
    pdf.addImage(image, 'JPEG', 0, position, imageWidth, imageHeight)
  })
  return new File([pdf.output('blob')], `${name}.pdf`, { type: 'application/pdf' })
}

/** Stores the file and gives its address; none once the user has been told why not. */
export const putFile = (host: Host, file: File) => ossUpload(host, file, { bucket: 'kvn-basedata', isPdf: true })
