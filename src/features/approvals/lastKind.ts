import { expiringStorage } from '@/core/session/session'

const KEY = 'approvalType'

/** The kind last chosen in the picker, for whoever opens the list without naming one. */
export const lastKind = () => (expiringStorage.get(KEY) ?? '') as string
export const rememberKind = (code: string) => expiringStorage.set(KEY, code)
