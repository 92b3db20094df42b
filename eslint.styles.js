/** A selector that begins with an element and no class, at the start of a line, where rules stand. */
const bareElement = /^(?!from\b|to\b)[a-z][a-z\d]*(?![\w.-])[^;\n]*[{,]$/gm

export default {
  meta: { type: 'problem', schema: [], messages: { bare: 'Styles go by class: a rule for a bare element also hits the root of a child component.' } },

  create: context => ({
    Program() {
      const { text } = context.sourceCode
      const from = text.indexOf('<style scoped>')
      if (from < 0) return
      for (const { index } of text.slice(from).matchAll(bareElement)) {
        context.report({ loc: context.sourceCode.getLocFromIndex(from + index), messageId: 'bare' })
      }
    },
  }),
}
