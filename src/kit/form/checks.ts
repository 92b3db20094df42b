import type { FieldRule, FormInstance } from 'vant'
import { nextTick } from 'vue'
import type { FormRule } from './items'

/** The rules of a field, whatever its value is. */
export type FieldRules = FormRule<never> | FormRule<never>[]

/** The first rule that the value breaks. False is a box that is not ticked, or, as one option of several, an answer. */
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
  // A value that was written just now reaches its row first.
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

/** Whether all these forms are filled in well. They are checked in turn: the first that is not shows its messages. */
export async function isFilledIn(...forms: ({ validateForm: () => Promise<void> } | null)[]): Promise<boolean> {
  try {
    for (const form of forms) await form?.validateForm()
    return true
  } catch {
    return false
  }
}
