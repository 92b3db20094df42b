import type { Host } from '../screen/host'

export enum PhoneKind {
  any,
  mobile,
  landline,
}

const phones: Record<PhoneKind, RegExp> = {
  [PhoneKind.any]: /^(0?1\d{10}|(\d{3,4}-)?\d{7,8})$/,
  [PhoneKind.mobile]: /^0?1\d{10}$/,
  [PhoneKind.landline]: /^(\d{3,4}-)?\d{7,8}$/,
}

export const ValidatePhone = (phone: string, kind = PhoneKind.mobile) => phones[kind].test(phone)
export const ValidatePassword = (password: string) => /^[A-Za-z\d]{8,16}$/.test(password)
export const ValidateTaxpayerNo = (taxpayerNo: string) => /^(?!0+$)[A-Z\d]{7,20}$/.test(taxpayerNo)

/** The text without any white space, and without the invisible marks that phones copy with a number. */
export const replaceBlank = (text: string) => text.replace(/[\s\p{Cf}]/gu, '')

const specials: Record<Host['app'], RegExp> = {
  main: /[/\\|^?%&:*<>"$。“”？：]/g,
  // All ASCII punctuation but the backslash.
  framework: /[!-/:-@[\]^_`{-~]/g,
}

/** Cleans names, addresses and numbers while they are typed. The two applications refuse different characters. */
export const replaceBlankAndSpecial = (text: string, app: Host['app'] = 'main') => replaceBlank(text).replace(specials[app], '')
