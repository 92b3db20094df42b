/*
 * Mounts KvnForm on reactive records, types, taps and blurs as a user would, and compares the
 * record, the messages and the buttons with what is expected. The tests go through `show`, which
 * attaches the form to the page and returns helpers that search it anew at each call. Records and
 * items stay in the tests' hands, so they can change after mounting and the form has to follow.
 * Descriptions that must not compile stand in `mistakes`.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { isFilledIn } from './checks'
import type { FormFieldItem, FormOperationItem, FormSchema } from './items'
import KvnForm from './KvnForm.vue'
import type { PickerOption } from './popups'

// Forms are attached to the shared page. If one stayed there, the document-wide search for
// `.van-picker__confirm` could find the picker of an earlier test.
enableAutoUnmount(afterEach)

interface Patient {
  name?: string
  height?: string | number
  gender?: number
  symptoms?: string[]
  agreed?: boolean
  history?: string
}

/**
 * The values are numbers here and strings in `symptoms`, so a choice that is stored as the wrong
 * kind shows up in `toEqual`.
 */
const genders = [{ label: '女', value: 2 }, { label: '男', value: 1 }]
const symptoms = [{ label: '胃胀', value: '1' }, { label: '反酸', value: '2' }, { label: '口苦', value: '3' }]

function show(schema: FormSchema<Patient>, disabled = false) {
  const form = mount(KvnForm<Patient>, { props: { ...schema, disabled }, attachTo: document.body })
  return {
    form,
    // The text must match exactly; when no choice has it, `find` gives undefined and the call
    // throws.
    choose: (text: string) => form.findAll('[role=radio], [role=checkbox]').find(choice => choice.text() === text)!.trigger('click'),
    messages: () => form.findAll('.van-field__error-message').map(message => message.text()),
    // Runs the form's `validateForm` and turns its rejection into false, so messages appear as a
    // side effect.
    isValid: () => isFilledIn(form.vm),
  }
}

test('a form refuses what is missing, field by field, and holds the values in their own kinds once they are there', async () => {
  const formData = reactive<Patient>({})
  const ask = (message: string) => ({ required: true, message })
  const { form, choose, messages, isValid } = show({
    formData,
    formFields: [
      { field: 'name', type: 'text' },
      { field: 'height', type: 'number' },
      { field: 'gender', type: 'radio', options: genders },
      { field: 'symptoms', type: 'checkbox', isCheckBoxGroup: true, max: 2, options: symptoms },
      { field: 'agreed', label: '同意', type: 'checkbox' },
    ],
    formRules: { name: ask('姓名'), height: ask('身高'), gender: ask('性别'), symptoms: ask('症状'), agreed: ask('同意') },
  })
  expect(await isValid()).toBe(false)
  // One message for each field, in the order of the fields. The single box counts as missing while
  // it isn't ticked.
  expect(messages()).toEqual(['姓名', '身高', '性别', '症状', '同意'])

  const [name, height] = form.findAll('input')
  await name!.setValue('李梅')
  // A number field drops the letter while it is typed into: "16a5.5" becomes "165.5", still a
  // string.
  await height!.setValue('16a5.5')
  // With `max: 2`, 胃胀 and 口苦 use up the places, so the later tap on 反酸 is refused and the list
  // stays ['1', '3'].
  for (const choice of ['女', '胃胀', '口苦', '反酸', '同意']) await choose(choice)
  // The messages must go as soon as the values change, before the next check.
  expect(messages()).toEqual([])
  expect(await isValid()).toBe(true)
  expect(formData).toEqual({ name: '李梅', height: '165.5', gender: 2, symptoms: ['1', '3'], agreed: true })
})

test('what is entered outlives new fields and options that come late', async () => {
  const formData = reactive<Patient>({ gender: 1 })
  // `as const` keeps the type as the literal 'radio'; a plain string would fit no kind of field.
  const gender = { field: 'gender', type: 'radio' } as const
  const { form } = show({ formData, formFields: [{ field: 'name', type: 'text' }, { ...gender, options: [] }] })
  const input = form.find('input')
  await input.setValue('李')
  // The new field goes in front, so the name field moves from first to second place. It is a
  // textarea, so `find('input')` still means the name.
  await form.setProps({ formFields: [{ field: 'history', type: 'textarea' }, { field: 'name', type: 'text' }, { ...gender, options: genders }] })
  // The same element, not an equal one: a rebuilt input would lose the focus and the cursor.
  expect(form.find('input').element).toBe(input.element)
  expect(formData).toEqual({ name: '李', gender: 1 })
  // Gender 1 was stored while there were no options; the mark appears once they arrive.
  expect(form.find('[role=radio][aria-checked=true]').text()).toBe('男')
})

test('a change is stored before its handler runs; what is only shown stays as the server sent it', async () => {
  const formData = reactive<Patient>({ height: 170 })
  // The check sits inside the handler because afterwards the record would hold '171' whichever
  // came first.
  const input = vi.fn(() => expect(formData.height).toBe('171'))
  const { form } = show({ formData, formFields: [{ field: 'height', type: 'number', input }] })
  // Mounting must not turn the number 170 into the string '170'.
  expect(formData.height).toBe(170)
  await form.find('input').setValue('171')
  expect(input).toHaveBeenCalledExactlyOnceWith('171', expect.objectContaining({ field: 'height' }))
})

test('a read-only form has no buttons and takes neither choices nor taps', async () => {
  const formData = reactive<Patient>({ gender: 1, symptoms: [] })
  const click = vi.fn()
  const { form, choose } = show(
    {
      formData,
      formFields: [
        { field: 'name', type: 'text', readonly: true, clickable: true, click },
        { field: 'gender', type: 'radio', options: genders },
        { field: 'symptoms', type: 'checkbox', isCheckBoxGroup: true, options: symptoms },
      ],
      operations: [{ text: '提交' }],
    },
    true,
  )
  // Neither tap may change the record: gender stays 1 and the list stays empty.
  await choose('女')
  await choose('胃胀')
  // The first row is the name field, whose own `click` must keep silent although it is
  // `clickable`.
  await form.find('.van-field').trigger('click')
  expect(formData).toEqual({ gender: 1, symptoms: [] })
  expect(click).not.toHaveBeenCalled()
  expect(form.find('footer').exists()).toBe(false)
})

test.each<[what: string, operations: FormOperationItem[], buttons: string[] | undefined]>([
  ['shown unless it says otherwise', [{ text: '保存' }, { text: '提交', isShow: true }, { text: '删除', isShow: false }], ['保存', '提交']],
  ['shown by a function that knows the place', [{ text: '保存', isShow: (_, index) => index > 0 }, { text: '提交', isShow: (_, index) => index > 0 }], ['提交']],
  ['no footer without buttons', [{ text: '删除', isShow: false }], undefined],
])('buttons: %s', (_, operations, buttons) => {
  const { form } = show({ formData: {}, operations })
  // A missing footer reads as undefined, which tells it apart from a footer with an empty list of
  // buttons.
  expect(form.find('footer').exists() ? form.findAll('footer button').map(button => button.text()) : undefined).toEqual(buttons)
})

test('a head tells whether a folded text is filled, and unfolds it without tapping the row', async () => {
  const click = vi.fn()
  // The item is reactive because unfolding changes its `isFold`, and the head has to show that.
  const item = reactive<FormFieldItem<Patient>>({ field: 'history', label: '既往史', type: 'textarea', isOpenWrap: true, isShowLabel: true, isFold: true, click })
  const formData = reactive<Patient>({})
  const { form } = show({ formData, formFields: [item] })
  const head = form.find('[aria-expanded]')
  expect([head.text(), head.attributes('aria-expanded')]).toEqual(['既往史未填写', 'false'])
  formData.history = '无'
  // `trigger` waits for the next tick, so the new text and the unfolding are both drawn when the
  // head is read again.
  await head.trigger('click')
  expect([head.text(), head.attributes('aria-expanded')]).toEqual(['既往史已填写', 'true'])
  expect(click).not.toHaveBeenCalled()
})

// Only the answer true keeps the popup open; a handler that returns nothing closes it.
test.each([[true, true], [undefined, false]])('a picker whose confirm answers %s: open is %s', async (answer, isOpen) => {
  const confirm = vi.fn((_: Date) => answer)
  const pickeroption = reactive<PickerOption>({ type: 'date', default: new Date(2026, 4, 10, 9), confirm })
  show({ formData: {}, formFields: [{ field: 'history', pickeroption }] })
  // The field has no type and so no row to tap; the screen opens the picker through its option.
  pickeroption.isshow = true
  await nextTick()
  document.querySelector<HTMLElement>('.van-picker__confirm')!.click()
  await nextTick()
  await nextTick()
  // The picker opened on 9 o'clock, but a 'date' picker answers with the start of the day.
  expect(confirm).toHaveBeenCalledExactlyOnceWith(new Date(2026, 4, 10))
  expect(pickeroption.isshow).toBe(isOpen)
})

// Checked by the compiler: a description that makes no form is an error.
export const mistakes: FormFieldItem<Patient>[] = [
  // @ts-expect-error no such kind of field
  { field: 'name', type: 'txt' },
  // @ts-expect-error no options
  { field: 'gender', type: 'radio' },
  // @ts-expect-error no options
  { field: 'symptoms', type: 'checkbox', isCheckBoxGroup: true },
  // @ts-expect-error no such value
  { field: 'nmae', type: 'text' },
  // @ts-expect-error neither a row nor a popup
  { field: 'name' },
]

test('what is stored is shown whole, and stays as it is until it is typed into', async () => {
  // Each value breaks its field's limits: 13 characters with a dash against 11 digits, 10
  // characters with a space against 5, and two decimals against one.
  const stored = { name: '0571-88881234', history: '武侯区 人民南路四段', height: 165.55 }
  const formData = reactive<Patient>({ name: stored.name, height: stored.height })
  const { form } = show({
    formData,
    formFields: [
      { field: 'name', type: 'digit', maxlength: 11 },
      { field: 'history', type: 'text', maxlength: 5, formatter: text => text.replace(/ /g, '') },
      { field: 'height', type: 'number', formatTrigger: 'onBlur', formatter: text => Number(text).toFixed(1) },
    ],
  })
  // Written after mounting, so that a value which arrives late is covered too.
  formData.history = stored.history
  await nextTick()
  const inputs = form.findAll('input')
  // Focus and blur without typing must not format or cut anything, not even in the field with the
  // 'onBlur' formatter.
  for (const input of inputs) for (const event of ['focus', 'blur']) await input.trigger(event)
  expect(formData).toEqual(stored)
  expect(inputs.map(({ element }) => element.value)).toEqual([stored.name, stored.history, '165.55'])

  for (const [at, typed] of ['138 0000 0001', '高新区 天府大道', '170.2.6'].entries()) {
    await inputs[at]!.setValue(typed)
    await inputs[at]!.trigger('blur')
  }
  // The first loses its spaces. The second loses its space and is cut to five characters. The
  // third drops its second dot to become 170.26, which `toFixed(1)` rounds to '170.3' on blur.
  expect(formData).toEqual({ name: '13800000001', history: '高新区天府', height: '170.3' })
})
