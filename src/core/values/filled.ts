/** For a template that puts the server's fields together: one that is missing or null leaves a gap, not its name. */
export const filled = (texts: TemplateStringsArray, ...fields: (string | number | null | undefined)[]) =>
  texts.map((text, place) => `${text}${fields[place] ?? ''}`).join('')
