/*
 * Checks which stretches of a line `highlight` marks, and that no text gets lost around them.
 */
import { expect, it } from 'vitest'
import { highlight } from './segments'

it.each([
  ['every occurrence', '买3件减3元', ['3'], '买[3]件减[3]元'],
  ['the earlier word wins', 'ABC', ['AB', 'BC'], '[AB]C'],
  ['words and text are plain text', '<b>(a.b)</b>', ['.', '('], '<b>[(]a[.]b)</b>'],
  ['an empty word claims nothing', '康宁诊所', ['', '诊所'], '康宁[诊所]'],
  ['an empty line shows nothing', '', ['a'], ''],
])('%s', (_, content, strongs, shown) => {
  // Brackets stand for the look, so one text shows both the segments' order and their marks.
  const line = highlight(content, strongs)
  expect(line.map(({ text, look }) => (look ? `[${text}]` : text)).join('')).toBe(shown)
})
