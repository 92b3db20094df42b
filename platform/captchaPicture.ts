import { crc32, deflateSync } from 'node:zlib'

/** The ten digits, each three dots wide and five high, a row in each octal place. */
const glyphs = ['75557', '26227', '71747', '71717', '55711', '74717', '74757', '71122', '75757', '75717']
const DOT = 5
const HEIGHT = 44
const CELL = 27

function chunk(type: string, content: Buffer) {
  const named = Buffer.concat([Buffer.from(type), content])
  const [length, check] = [Buffer.alloc(4), Buffer.alloc(4)]
  length.writeUInt32BE(content.length)
  check.writeUInt32BE(crc32(named))
  return Buffer.concat([length, named, check])
}

/** The digits as a grey PNG. Another seed makes them stand otherwise. */
export function captchaPicture(digits: string, seed: number): Buffer {
  const width = digits.length * CELL
  const isInk = (x: number, y: number) => {
    const place = Math.floor(x / CELL)
    const [column, row] = [Math.floor(((x % CELL) - 6) / DOT), Math.floor((y - 3 - ((seed * 5 + place * 7) % 13)) / DOT)]
    return column >= 0 && column < 3 && (Number(glyphs[Number(digits[place])]![row] ?? 0) >> (2 - column)) & 1
  }
  // Each row begins with its filter: none.
  const rows = Array.from({ length: HEIGHT }, (_, y) => [0, ...Array.from({ length: width }, (_, x) => (isInk(x, y) ? 60 : 235))])
  const header = Buffer.from([0, 0, 0, width, 0, 0, 0, HEIGHT, 8, 0, 0, 0, 0])
  const signature = Buffer.from('89504e470d0a1a0a', 'hex')
  return Buffer.concat([signature, chunk('IHDR', header), chunk('IDAT', deflateSync(Buffer.from(rows.flat()))), chunk('IEND', Buffer.alloc(0))])
}
