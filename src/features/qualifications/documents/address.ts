/*
 * Makes an empty mailing address and judges whether one is complete and its phone number well
 * formed.
 */
import type { Check } from '@/core/feedback/checks'
import type { MailingAddress } from './records'

/**
 * A function, so that each form gets an object of its own to write into.
 */
export const blankAddress = (): MailingAddress => ({ receiver: '', receiverPhone: '', addressAreaId: '', addressAreaName: '', addressDetailed: '' })

export const isFilled = ({ receiver, receiverPhone, addressAreaId, addressDetailed }: MailingAddress) =>
  !!(receiver && receiverPhone && addressAreaId && addressDetailed)

/**
 * Each condition comes with the message for when it fails. A receiver of spaces alone counts as
 * missing, and a number needs 11 digits, the second from 3 to 9: 12800000000 fails.
 */
export const addressChecks = ({ receiver, receiverPhone, addressAreaName, addressDetailed }: MailingAddress): Check[] => [
  [receiver.trim() && receiverPhone && addressAreaName && addressDetailed, '请完善地址信息'],
  [/^1[3-9]\d{9}$/.test(receiverPhone), '手机号码有误!'],
]
