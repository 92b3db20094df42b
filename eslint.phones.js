/** What the oldest phones that the build names (web view 88, iOS 15.4) don't know, and the build can't make up for. */
const tooYoung = [
  [/\bcolor-mix\(/g, 'Older phones drop a rule with color-mix: take a token, or opacity.'],
  [/\bstructuredClone\b/g, 'Older phones have no structuredClone.'],
  [/:inert="(?![^"]*\|\| undefined")/g, 'Older phones would get inert="false", which counts as inert: end it with "|| undefined".'],
]

/** Lets a rule that reads only the text read a style sheet. */
export const plainText = {
  meta: { name: 'plain-text' },
  parse: text => ({
    type: 'Program', body: [], tokens: [], comments: [], range: [0, text.length], loc: { start: { line: 1, column: 0 }, end: { line: 1, column: 0 } },
  }),
}

export default {
  meta: { type: 'problem', schema: [] },

  create: context => ({
    Program() {
      for (const [pattern, message] of tooYoung) {
        for (const { index } of context.sourceCode.text.matchAll(pattern)) context.report({ loc: context.sourceCode.getLocFromIndex(index), message })
      }
    },
  }),
}
