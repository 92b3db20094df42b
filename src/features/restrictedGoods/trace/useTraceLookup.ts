/*
 * Runs the lookup of trace codes together with its captcha dialog, for both apps. A query with a
 * code looks for the box; one without only tries the captcha. When a query is refused for want of
 * a captcha, its code waits in `continueCode` until the dialog is confirmed, and then the query
 * runs again. A box that is found is shown in place in the main app, and elsewhere kept in memory
 * for the detail screen.
 */
import { reactive, ref, shallowRef } from 'vue'
import { toast } from '@/core/feedback/toast'
import { noConnection } from '@/core/requests/failures'
import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { useNewest } from '@/core/screen/useNewest'
import { auth } from '@/core/session/session'
import { outcomeOf } from './codes'
import { CUSTOMER_REGISTER_CAPTCHA, FIND_BY_CAPTCHA } from './endpoints'
import { forgetPass, keepResult, storedPass, storePass } from './kept'
import type { TraceResult } from './records'

const WRONG_CAPTCHA = '验证码有误，请重新输入'

/**
 * Queries for trace codes, each with its captcha. The main app's older lookup stores no pass, asks for a captcha only
 * after a refusal, names the device, and shows its result in place.
 */
export function useTraceLookup() {
  const host = useHost()
  const newest = useNewest()
  const isOlder = host.app === 'main'
  const stored = isOlder ? undefined : storedPass()

  // Without a stored pass there is nothing to spread, and both fields start empty.
  const pass = reactive({ captchaId: '', captchaCode: '', ...stored })
  const captchaShow = ref(false)
  const captchaPicture = ref('')
  const hasDetail = ref(true)
  const resultInPlace = shallowRef<TraceResult>()
  /** The code whose query waits for the captcha. */
  let continueCode = ''

  const query = useLastChoice((host, code: string, isJustSolved: boolean = false) => (code ? find(host, code, isJustSolved) : checkCaptcha(host)))
  // No code is waiting yet, so confirming this first dialog only checks the captcha.
  if (!isOlder && !stored) askForCaptcha()

  return reactive({ isOlder, pass, captchaShow, captchaPicture, hasDetail, resultInPlace, query, getCaptcha, confirmCaptcha })

  async function getCaptcha() {
    const answer = await newest(() => host.ask(CUSTOMER_REGISTER_CAPTCHA))
    // On a failure the former picture and its id both stay, so they still belong together.
    if (!answer?.success || !answer.data?.captchaBase64) return
    captchaPicture.value = `data:image/png;base64,${answer.data.captchaBase64}`
    pass.captchaId = answer.data.captchaId
  }

  function askForCaptcha() {
    pass.captchaCode = ''
    captchaShow.value = true
    void getCaptcha()
  }

  function confirmCaptcha() {
    captchaShow.value = false
    // The code goes along as an argument, so it can be cleared right after; another refusal in
    // `find` sets it anew.
    void query.run(continueCode, true)
    continueCode = ''
  }

  async function checkCaptcha(host: Host) {
    const outcome = outcomeOf(await host.ask(FIND_BY_CAPTCHA, { code: '', ...pass }))
    if (outcome === 'wantsCaptcha') {
      toast(WRONG_CAPTCHA)
      askForCaptcha()
    } else if (outcome === 'unanswered') {
      toast(noConnection)
      // Picture and typed text are left alone, so the same captcha can be confirmed again.
      captchaShow.value = true
    } else {
      storePass(pass)
      toast('验证成功，请继续查询')
    }
  }

  async function find(host: Host, code: string, isJustSolved: boolean) {
    // The time in milliseconds is part of it, so the value changes from query to query.
    const deviceId = isOlder ? `${auth.getSetSalesmanID() ?? ''}${Date.now()}` : undefined
    const answer = await host.ask(FIND_BY_CAPTCHA, { code, ...pass, deviceId })
    const outcome = outcomeOf(answer)
    if (outcome === 'unanswered') return toast(noConnection)
    if (outcome === 'wantsCaptcha') {
      // Only a captcha that was just typed is called wrong; a refused pass from storage simply
      // brings up the dialog.
      if (isJustSolved) toast(WRONG_CAPTCHA)
      if (!isOlder) forgetPass()
      continueCode = code
      return askForCaptcha()
    }

    // Also where the try right after the dialog had no answer: else he would solve another for the next box.
    if (!isOlder && pass.captchaCode) storePass(pass)
    if (!answer.success) explain(answer)
    // If the answer has no code, the queried one stands in, because `resultFor` later finds the
    // result by its code.
    const found = answer.success && answer.data && { ...answer.data, code: answer.data.code || code }
    hasDetail.value = !!found
    if (!found) return
    if (isOlder) return void (resultInPlace.value = found)
    // This has to come before the screen opens, which is given only the code.
    keepResult(found)
    host.open('SearchSymDetail', { code: found.code })
  }
}
