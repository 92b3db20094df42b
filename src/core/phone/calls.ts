import { shell } from '@/shell/current'

/** Phones a number, once the user has confirmed it. */
export const _call = (phone: string) => shell().call(phone)
