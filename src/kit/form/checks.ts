import type { FieldRule, FormInstance } from 'vant'
import { nextTick } from 'vue'
import type { FormRule } from './items'

/** The rules of a field, whatever its value is. */
export type FieldRules = FormRule<never> | FormRule<never>[]

/** The first rule that the value breaks. For a checkbox, false means "not filled in"; for a choice, it is an answer. */
export const brokenRule = (value: unknown, rules: FieldRules = [], isOption = false): FormRule<never> | undefined =>
  [rules].flat().find(
    ({ required, pattern, validator }) =>
      (required && isEmpty(value) && !(isOption && value === false)) || (pattern && !pattern.test(String(value))) || validator?.(value as never) === false,
  )

const isEmpty = (value: unknown) => (Array.isArray(value) ? !value.length : !value && value !== 0)

export const asksForValue = (rules: FieldRules = []) => [rules].flat().some(rule => rule.required)

/** A field's rules as the UI library's input row takes them. */
export function rowRules(value: () => unknown, rules: () => FieldRules | undefined, isOption = false): FieldRule[] {
  const broken = () => brokenRule(value(), rules(), isOption)
  return [{ validator: () => !broken(), message: () => broken()!.message }]
}

/** Checks every row; rejects when one fails, with the first of these brought into sight. */
export async function checkRows(form: FormInstance) {
  // Waits until values that were written just now have reached their rows.
  await nextTick()
  try {
    await form.validate()
  } catch (failures) {
    await nextTick()
    const message = (form.$el as HTMLElement).querySelector('.van-field__error-message')
    message?.closest('.van-field')?.scrollIntoView({ block: 'center' })
    throw failures
  }
}

/** Whether all these forms are filled in correctly. They are checked one after the other, up to the first that isn't, which shows its messages. */
export async function isFilledIn(...forms: ({ validateForm: () => Promise<void> } | null)[]): Promise<boolean> {
  try {
    for (const form of forms) await form?.validateForm()
    return true
  } catch {
    return false
  }
}
