/**
 * A picture of one block of the screen, including what is scrolled out of sight. `style` applies to the picture alone. The
 * renderer is fetched at the first call, and understands only plain colours. Rejects if it can't be fetched or can't draw.
 */
export async function renderBlock(block: HTMLElement, style: Partial<CSSStyleDeclaration> = {}, scale = 2): Promise<HTMLCanvasElement> {
  const { default: html2canvas } = await import('html2canvas')
  // The renderer copies the whole page first. Only the block, the elements around it and the styles are needed. Some styles stand in the body.
  const isNeeded = (element: Element) =>
    element.contains(block) || block.contains(element) || document.head.contains(element) || element.matches('link[rel=stylesheet]')
  const sheets = loadedSheets(document)
  let isStyled = true
  const picture = await html2canvas(block, {
    scale,
    logging: false,
    useCORS: true,
    ignoreElements: element => !isNeeded(element),
    onclone(page, copy) {
      isStyled = loadedSheets(page) >= sheets
      // In the copy, the page's opening animation would run again, and WebKit would draw the picture distorted.
      page.head.append(Object.assign(page.createElement('style'), { textContent: '* { animation: none !important; transition: none !important }' }))
      Object.assign(copy.style, style)
    },
  })
  // The copy loads the style sheets again, and would be drawn without them if that fails.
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
