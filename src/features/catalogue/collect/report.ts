/*
 * Describes the form for reporting new goods as data: its blank state, its fields and its rules,
 * all keyed by the same field names. Numbers stay text throughout, and are tidied when a field is
 * left.
 */
import { formatPriceText } from '@/core/values/money'
import type { FormFieldItem, FormRules } from '@/kit/form/items'
import type { NewGoodsReport } from '../records'

export type ReportForm = NewGoodsReport & { ImgList: (string | { url: string })[] }

export const blankReport = (): ReportForm =>
  ({ Name: '', Specification: '', SupplyPrice: '', MonthlySales: '', Manufacturer: '', RetailPrice: '', ImgList: [] })

/**
 * Empty text is handed back before format sees it, so a field left blank stays blank instead of
 * turning into "0".
 */
const onLeaving = (format: (text: string) => string) =>
  ({ type: 'number', formatTrigger: 'onBlur', formatter: (text: string) => text && format(text) }) as const
const price = onLeaving(formatPriceText)
/**
 * "12.7" becomes "12". What is no number becomes "0", which the rule for positive numbers then
 * refuses.
 */
const wholePart = onLeaving(text => String(Math.trunc(Number(text)) || 0))

const labelled = (field: keyof NewGoodsReport, label: string) => ({ field, label, placeholder: `请输入${label}` })

export const formFields: FormFieldItem<ReportForm>[] = [
  { ...labelled('Name', '药品名称'), type: 'text' },
  { ...labelled('Specification', '药品规格'), type: 'text' },
  { ...labelled('SupplyPrice', '药品供货价'), ...price },
  { ...labelled('MonthlySales', '药品月销量'), ...wholePart },
  { ...labelled('Manufacturer', '生产厂家'), type: 'text' },
  { ...labelled('RetailPrice', '药品零售价'), ...price },
  { field: 'ImgList', type: 'custom' },
]

/** An empty field is only marked. */
const required = { required: true, message: '' }
/**
 * Empty text passes here, so RetailPrice may be left out; where a field must be filled, required
 * sees to that.
 */
const positive = { validator: (text: string) => !text || Number(text) > 0, message: '请输入大于0的数值' }

export const formRules: FormRules<ReportForm> = {
  Name: required,
  Specification: required,
  SupplyPrice: [required, positive],
  MonthlySales: [required, positive],
  RetailPrice: positive,
}
