const KEY = 'approvalType'

/** The kind last chosen in the picker, for whoever opens the list without naming one. */
export const lastKind = () => localStorage.getItem(KEY) ?? ''
export const rememberKind = (code: string) => localStorage.setItem(KEY, code)
