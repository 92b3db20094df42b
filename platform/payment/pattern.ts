import { createHash } from 'node:crypto'

const SIDE = 29
const corners = [[0, 0], [SIDE - 7, 0], [0, SIDE - 7]] as const

/** A picture that looks like the QR code of a text, as a data address. It can't be scanned: no phone could reach this server. */
export function patternOf(text: string): string {
  const noise = createHash('shake256', { outputLength: SIDE * SIDE }).update(text).digest()
  const squares = [...noise].map((byte, place) => {
    const [x, y] = [place % SIDE, Math.floor(place / SIDE)]
    const ring = Math.min(...corners.map(([left, top]) => Math.max(Math.abs(x - left - 3), Math.abs(y - top - 3))))
    const isDark = ring > 4 ? byte % 2 : ring !== 2 && ring !== 4
    return isDark ? `M${x} ${y}h1v1h-1z` : ''
  })
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${SIDE} ${SIDE}" shape-rendering="crispEdges"><path d="${squares.join('')}"/></svg>`
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`
}
