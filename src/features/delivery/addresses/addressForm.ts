/*
 * Lets one address form serve two apps. The texts, lengths and permissions that differ sit in a
 * table keyed by the host app, while the blank form and the final check are shared. The list of
 * fields feeds both the check and the `needed` lists, so a field added there counts in each of
 * them.
 */
import { complaintOf } from '@/core/feedback/checks'
import type { Host } from '@/core/screen/host'
import { areaName, wholeAreaName, type AreaNames } from '@/core/values/areas'
import type { EmptyType } from '@/kit/states/KvnEmptyControl.vue'
import type { AddressForm } from './records'

interface Variant {
  empty: { type: EmptyType; text: string }
  mayDelete: boolean
  titles: { new: string; edit: string }
  receiverLabel: string
  receiverLength?: number
  phoneLength: number
  street: { placeholder: string; rows: number; showWordLimit?: boolean }
  mayClearArea: boolean
  nameOf: (area: AreaNames) => string
  button: string
  /** The button waits for these. */
  needed: (keyof AddressForm)[]
}

/**
 * isDefault stays out, since its false would count as missing where these fields are tested for
 * truth.
 */
const fields: (keyof AddressForm)[] = ['receivingMan', 'areaId', 'areaName', 'address', 'phone']

/** The main app keeps the addresses for materials, the sub-app for reprinted bills. They are the same ones. */
export const variants: Record<Host['app'], Variant> = {
  main: {
    empty: { type: 'noData', text: '暂无收货地址....' },
    mayDelete: false,
    titles: { new: '收货地址', edit: '收货地址' },
    receiverLabel: '收货人',
    phoneLength: 20,
    street: { placeholder: '街道、门牌号等', rows: 3, showWordLimit: true },
    mayClearArea: false,
    nameOf: wholeAreaName,
    button: '保存并使用',
    needed: fields,
  },
  framework: {
    empty: { type: 'order', text: '暂无数据' },
    mayDelete: true,
    titles: { new: '新建收货地址', edit: '编辑收货地址' },
    receiverLabel: '收 货 人',
    receiverLength: 50,
    phoneLength: 11,
    street: { placeholder: '如街道、门牌号、小区、乡镇、 村等', rows: 1 },
    mayClearArea: true,
    nameOf: areaName,
    button: '保存',
    needed: fields.filter(field => field !== 'phone'),
  },
}

/**
 * A function, so that each form gets an object of its own to edit.
 */
export const blankAddress = (): AddressForm => ({ areaId: '', areaName: '', address: '', receivingMan: '', phone: '', isDefault: false })

/**
 * Completeness comes before the pattern, so an empty phone is reported as missing and not as
 * wrong. That also holds in the sub-app, whose button doesn't wait for the phone.
 */
export const addressFault = (form: AddressForm) =>
  complaintOf([
    [fields.every(field => form[field]), '请完善收货信息'],
    [/^1[3-9]\d{9}$/.test(form.phone), '手机号码有误!'],
  ])
