import { computed } from 'vue'
import type { FormFieldItem, FormRules } from './items'

/** What each control of a form is given. */
export interface FieldControl<T extends object, Item extends FormFieldItem<T>> {
  formData: T
  fieldItem: Item
  formRules?: FormRules<T>
  /** The whole form is read-only. */
  disabled?: boolean
}

/** The field's entry in the record of values. `changed` is called when a new value is stored. */
export function useFieldValue<V>(control: { formData: object; fieldItem: { field: string } }, changed: (value: V) => void = () => {}) {
  return computed<V>({
    get: () => (control.formData as Record<string, V>)[control.fieldItem.field]!,
    set(value) {
      ;(control.formData as Record<string, V>)[control.fieldItem.field] = value
      changed(value)
    },
  })
}
