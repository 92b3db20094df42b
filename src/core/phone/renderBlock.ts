/**
 * A picture of one block of the screen, all of it, wherever it is scrolled to. `style` lays it out for the picture alone.
 * The renderer is fetched at the first call, and reads plain colours only. Rejects when it can't be had, or can't draw.
 */
export async function renderBlock(block: HTMLElement, style: Partial<CSSStyleDeclaration> = {}, scale = 2): Promise<HTMLCanvasElement> {
  const { default: html2canvas } = await import('html2canvas')
  // The renderer copies the whole page first; what is neither the block, around it nor a style need not go along.
  const isNeeded = (element: Element) => element.contains(block) || block.contains(element) || document.head.contains(element)
  const sheets = loadedSheets(document)
  let isStyled = true
  const picture = await html2canvas(block, {
    scale,
    logging: false,
    useCORS: true,
    ignoreElements: element => !isNeeded(element),
    onclone(page, copy) {
      isStyled = loadedSheets(page) >= sheets
      // The copy of the page would arrive once more, and WebKit moves it on while it is measured: the picture comes out sheared.
      page.head.append(Object.assign(page.createElement('style'), { textContent: '* { animation: none !important; transition: none !important }' }))
      Object.assign(copy.style, style)
    },
  })
  // The copy asks for the style sheets anew, and is drawn also without them.
  if (!isStyled) throw new Error('The styles of the picture could not be had')
  return picture
}

const loadedSheets = ({ styleSheets }: Document) => [...styleSheets].filter(sheet => sheet.href && hasRules(sheet)).length

function hasRules(sheet: CSSStyleSheet) {
  try {
    return sheet.cssRules.length > 0
  } catch {
    return false
  }
}
