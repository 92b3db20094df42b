import { expiringStorage } from '@/core/session/session'
import type { CaptchaPass, TraceResult } from './records'

const PASS_KEY = 'symCaptcha'

export const storedPass = () => expiringStorage.get(PASS_KEY) as CaptchaPass | undefined
export const storePass = (pass: CaptchaPass) => expiringStorage.set(PASS_KEY, pass)
export const forgetPass = () => expiringStorage.remove(PASS_KEY)

/** The newest result of the sub-app. It names buyers, so it stays out of the address, and goes with the frame. */
let found: TraceResult | undefined

export const keepResult = (result: TraceResult) => void (found = result)
export const resultFor = (code?: string) => (found?.code === code ? found : undefined)
