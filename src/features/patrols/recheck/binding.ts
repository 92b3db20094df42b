/*
 * Checks what is entered to bind a recheck card and shapes it for the request. `bindingBody`
 * checks nothing itself, so `bindingChecks` has to come first.
 */
import type { Check } from '@/core/feedback/checks'
import { looksLikeIdCard } from '@/core/values/idCards'
import { urlsOf, type Photo } from '@/kit/pictures/photos'

export interface Binding {
  /** The patient's identity number. */
  card: string
  medicineImageUrl: Photo[]
  paymentImageUrl: Photo[]
}

export type BindingBody = ReturnType<typeof bindingBody>

/** It stands beside the number; the other faults are toasts. */
export const WRONG_NUMBER = '请填写正确的身份证号'

/**
 * The order decides which fault is named; an empty list of pictures has length 0 and fails.
 */
export const bindingChecks = ({ card, medicineImageUrl, paymentImageUrl }: Binding): Check[] => [
  [looksLikeIdCard(card), WRONG_NUMBER],
  [medicineImageUrl.length, '请上传拿药凭证'],
  [paymentImageUrl.length, '请上传支付凭证'],
]

export const bindingBody = (reCheckCardId: string, { card, medicineImageUrl, paymentImageUrl }: Binding) =>
  ({ reCheckCardId, card, medicineImageUrl: urlsOf(medicineImageUrl), paymentImageUrl: urlsOf(paymentImageUrl) })
