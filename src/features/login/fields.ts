/** Enter leads to the next field of the form; from the last one it sends it. */
export function enterGoesOn(press: KeyboardEvent) {
  const field = press.target
  if (!(field instanceof HTMLInputElement) || press.isComposing) return
  const fields = [...field.form!.querySelectorAll('input')].filter(({ offsetParent }) => offsetParent)
  const next = fields[fields.indexOf(field) + 1]
  if (!next) return
  press.preventDefault()
  next.focus()
}

/** What stands in the field is overwritten by the next key. */
export function selectText({ target }: FocusEvent) {
  if (target instanceof HTMLInputElement) target.select()
}
