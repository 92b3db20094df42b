import type { CaptchaPass, TraceResult } from './records'

const PASS_KEY = 'symCaptcha'

export function storedPass(): CaptchaPass | undefined {
  try {
    const { captchaId, captchaCode } = JSON.parse(localStorage.getItem(PASS_KEY) ?? '') as CaptchaPass
    return { captchaId, captchaCode }
  } catch {
    return undefined
  }
}

export const storePass = (pass: CaptchaPass) => localStorage.setItem(PASS_KEY, JSON.stringify(pass))
export const forgetPass = () => localStorage.removeItem(PASS_KEY)

/** The newest result of the sub-app. It names buyers, so it stays out of the address, and goes with the frame. */
let found: TraceResult | undefined

export const keepResult = (result: TraceResult) => void (found = result)
export const resultFor = (code?: string) => (found?.code === code ? found : undefined)
