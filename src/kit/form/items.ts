import type { ButtonProps, FieldProps } from 'vant'
import type { StyleValue } from 'vue'
import type { IconName } from '../icons'
import type { CalendarOption, PickerOption } from './popups'

/**
 * A form as data: the record of values, which the controls change directly, the fields in their order, their rules, and the
 * buttons below. `T` is the type of the record of values. A screen may change any of this at any time, if it is `reactive`.
 */
export interface FormSchema<T extends object> {
  formData: T
  formFields?: FormFieldItem<T>[]
  formRules?: FormRules<T>
  operations?: FormOperationItem[]
}

export type FormFieldItem<T extends object = Record<string, unknown>> =
  | TextFieldItem<T>
  | CheckboxItem<T>
  | CheckboxGroupItem<T>
  | RadioItem<T>
  | CustomFieldItem<T>
  | PopupFieldItem<T>

interface AnyFieldItem<T> {
  /** The key of the field's value. The names of its slots begin with it. */
  field: keyof T & string
  label?: string
  /** Shows the required mark, even if no rule requires the value. */
  required?: boolean
  disabled?: boolean
  pickeroption?: PickerOption
  calendaroption?: CalendarOption
}

/** These are passed to the UI library's input row. */
export const rowKeys = [
  'readonly', 'maxlength', 'size', 'border', 'colon', 'center', 'clearable', 'clickable', 'autofocus', 'showWordLimit', 'error',
  'errorMessage', 'formatter', 'formatTrigger', 'labelClass', 'inputAlign', 'errorMessageAlign', 'autosize', 'rows', 'autocomplete',
  'inputmode',
] as const satisfies (keyof FieldProps)[]

type Handed<P, K extends keyof P> = { [Key in K]?: P[Key] }
type Heard<Item> = (event: Event, item: Item) => void

export interface TextFieldItem<T extends object = Record<string, unknown>>
  extends AnyFieldItem<T>, Handed<FieldProps, (typeof rowKeys)[number] | 'isLink' | 'labelWidth' | 'labelAlign'> {
  type: 'text' | 'tel' | 'digit' | 'number' | 'textarea' | 'password'
  /** The label, when absent. */
  placeholder?: string
  /** The label takes the whole row, the input stands under it. */
  isOpenWrap?: boolean
  leftIcon?: IconName
  rightIcon?: IconName
  /** Shows the "_label" slot in place of the label, or a head that can hide the input. */
  isShowLabel?: boolean
  isFold?: boolean
  /** What the head says for a filled and for an empty field; an empty text shows nothing. */
  fulllabel?: string
  notwritelabel?: string
  isShowButton?: boolean
  isShowExtra?: boolean
  /** Runs after each change, when the record of values has the new value. */
  input?: (value: string, item: TextFieldItem<T>) => void
  focus?: Heard<TextFieldItem<T>>
  blur?: Heard<TextFieldItem<T>>
  clear?: Heard<TextFieldItem<T>>
  click?: Heard<TextFieldItem<T>>
  clickInput?: Heard<TextFieldItem<T>>
  clickLeftIcon?: Heard<TextFieldItem<T>>
  clickRightIcon?: Heard<TextFieldItem<T>>
}

/** A row whose value isn't typed: a tap opens its picker or its calendar. */
export function dateField<T extends object>(item: Omit<TextFieldItem<T>, 'type'>): TextFieldItem<T> {
  return { type: 'text', readonly: true, clickable: true, isLink: true, click: openPopup, ...item }
}

function openPopup(_: Event, { pickeroption, calendaroption }: Pick<TextFieldItem, 'pickeroption' | 'calendaroption'>) {
  const popup = pickeroption ?? calendaroption
  if (popup) popup.isshow = true
}

export type OptionValue = string | number | boolean

interface ChoiceLooks {
  shape?: 'round' | 'square'
  /** A tap on the text does not choose. */
  labelDisabled?: boolean
  labelPosition?: 'left' | 'right'
  iconSize?: string | number
  checkedColor?: string
}

/** An option may set these for its own box or mark. They replace those of the item. */
export const choiceKeys = ['shape', 'labelDisabled', 'labelPosition', 'iconSize', 'checkedColor'] as const

interface ChoiceItem<T> extends AnyFieldItem<T>, ChoiceLooks {
  direction?: 'vertical' | 'horizontal'
  isShowIconSlot?: boolean
}

/** One box; the value is a flag. */
export interface CheckboxItem<T extends object = Record<string, unknown>> extends ChoiceItem<T> {
  type: 'checkbox'
  isCheckBoxGroup?: false
}

export interface CheckboxOption extends ChoiceLooks {
  label: string
  value: OptionValue
}

/** A box for each option; the value is the list of the checked options' values. */
export interface CheckboxGroupItem<T extends object = Record<string, unknown>> extends ChoiceItem<T> {
  type: 'checkbox'
  isCheckBoxGroup: true
  options: CheckboxOption[]
  /** Most that can be checked; 0 for no limit. */
  max?: number
  change?: (values: OptionValue[]) => void
}

export interface RadioOption extends ChoiceLooks {
  label: string
  value: OptionValue
  disabled?: boolean
}

export interface RadioItem<T extends object = Record<string, unknown>> extends ChoiceItem<T> {
  type: 'radio'
  options: RadioOption[]
  change?: (value: OptionValue) => void
  click?: () => void
}

/** The screen's own content, in the slot that has the field's name. A `FormRow` in it takes part in the checks. */
export interface CustomFieldItem<T extends object = Record<string, unknown>> extends AnyFieldItem<T> {
  type: 'custom'
}

/** Has no row, only a picker or a calendar that the screen opens itself. */
export type PopupFieldItem<T extends object = Record<string, unknown>> = AnyFieldItem<T> & { type?: undefined } & (
    | { pickeroption: PickerOption }
    | { calendaroption: CalendarOption }
  )

export type FormRules<T extends object = Record<string, unknown>> = {
  [Field in keyof T]?: FormRule<T[Field]> | FormRule<T[Field]>[]
}

/**
 * Rules are checked in their order when the screen asks; the message of the first broken one stands under the field until
 * its value changes.
 */
export interface FormRule<V = unknown> {
  /** The value must not be empty. */
  required?: boolean
  pattern?: RegExp
  /** False refuses the value. */
  validator?: (value: V) => boolean
  message: string
}

/** These are passed to the UI library's button. */
export const buttonKeys = [
  'text', 'size', 'color', 'iconPosition', 'tag', 'nativeType', 'block', 'plain', 'square', 'round', 'hairline', 'disabled', 'loading',
  'loadingText', 'loadingType', 'loadingSize',
] as const satisfies (keyof ButtonProps)[]

export interface FormOperationItem extends Handed<ButtonProps, (typeof buttonKeys)[number]> {
  id?: string
  /** Shown, when absent. */
  isShow?: boolean | ((item: FormOperationItem, index: number) => boolean)
  type?: ButtonProps['type'] | 'info'
  icon?: IconName
  className?: string
  style?: StyleValue | ((item: FormOperationItem) => StyleValue)
  click?: () => void
  touchstart?: () => void
}

export function isShown(item: FormOperationItem, index: number): boolean {
  return typeof item.isShow === 'function' ? item.isShow(item, index) : (item.isShow ?? true)
}

/** Style hooks of the form's body and of its footer. */
export interface FormBaseClass {
  form?: Hooks
  footer?: Hooks & {
    /** Stays at the bottom of the screen; true, when absent. */
    isfixfooter?: boolean
  }
}
interface Hooks {
  className?: string
  style?: StyleValue | (() => StyleValue)
}

// The defaults of keys that an item leaves out, where they differ from the UI library's.

export const defaultFormFieldItem = () => ({ labelWidth: '86px', fulllabel: '已填写', notwritelabel: '未填写' })
export const defaultRadioItem = () => ({ direction: 'vertical', iconSize: '20px', checkedColor: 'var(--brand)' }) as const
export const defaultCheckboxItem = () => ({ ...defaultRadioItem(), shape: 'square' }) as const
export const defaultOperationItem = () => ({ type: 'default', loadingSize: '20px' }) as const
export const defaultFormBaseClass = (): FormBaseClass => ({ form: {}, footer: { isfixfooter: true } })

/** Folds the input of a field with `isOpenWrap` and `isShowLabel` away, or shows it again. */
export function toggleTextareaDisplay(item: { isFold?: boolean }) {
  item.isFold = !item.isFold
}

/** The record's entries with one of these keys. */
export function pick<R extends object, K extends keyof R>(record: R, keys: readonly K[]) {
  return Object.fromEntries(keys.filter(key => key in record).map(key => [key, record[key]])) as Partial<Pick<R, K>>
}
