const digits = '零一二三四五六七八九'
const units = ['', '十', '百', '千', '万', '十', '百', '千', '亿', '十', '百', '千', '万', '十', '百', '千', '亿']

/** Steps that turn "every digit with its unit" into what people say. */
const spoken: [RegExp, string][] = [
  [/零[千百十]/g, '零'],
  [/零+/g, '零'],
  [/零([亿万])/g, '$1'],
  [/亿万/g, '亿'],
  [/零$/, ''],
  [/^一十/, '十'],
]

/** A whole number in Chinese numerals: 105 is 一百零五. No screen uses it. */
export function toChinesNum(number: number): string {
  if (!number) return '零'
  const figures = [...String(number)]
  const written = figures.map((figure, place) => digits.charAt(Number(figure)) + units[figures.length - 1 - place]).join('')
  return spoken.reduce((text, [pattern, words]) => text.replace(pattern, words), written)
}
