import { reactive, watch } from 'vue'
import { codeCheck, passes, phoneCheck } from '@/core/feedback/checks'
import { confirmed, explain, succeeded, type ApiResult, type Failure } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { accountEndpoints, type Account } from './endpoints'

export const UNREGISTERED = '手机号未注册，请前往注册'

interface Entries {
  phone: string
  name: string
  code: string
}

/** A service that keeps customers' accounts. */
export interface AccountService {
  /** Null where the number has none. */
  find(phone: string): Promise<ApiResult<Account | null>>
  sendCode(phone: string): Promise<ApiResult>
  register(entries: Entries): Promise<ApiResult<Account>>
}

/** A broken server and a session that has ended say nothing about the number. */
const isRefusal = ({ lost, code }: Failure) => !lost && !['500', '60001', '10005', '401', '403'].includes(String(code))

export const platformAccounts = (host: Host): AccountService => ({
  async find(account) {
    const answer = await host.ask(accountEndpoints.ACCOUNT, { account })
    return !answer.success && isRefusal(answer) ? succeeded(null) : confirmed(answer)
  },
  sendCode: phonenumber => host.ask(accountEndpoints.SEND_CODE, { phonenumber, divisionId: auth.getDivisionId() }),
  register: async ({ name, phone, code }) =>
    confirmed(await host.holdStill(host.ask(accountEndpoints.REGISTER, { contactsName: name, accountName: phone, code, registerSource: '1' }))),
})

/** A customer's account: found by its phone number, or registered with the code from an SMS. Once known, it stays until the number is edited. */
export function useAccount(service: AccountService) {
  const form = reactive({
    phone: '',
    name: '',
    code: '',
    /** The service has said so of the number as it stands now. */
    isUnregistered: false,
    known: undefined as Account | undefined,
    lookUp,
    register,
    sendCode: (): Promise<ApiResult> => service.sendCode(form.phone),
  })
  /** The number whose registration went unanswered. A number has one account at most, so looking it up settles the doubt without a question. */
  let unanswered = ''

  watch(() => form.phone, () => Object.assign(form, { isUnregistered: false, known: undefined }), { flush: 'sync' })
  return form

  async function lookUp(): Promise<Account | undefined> {
    const { phone } = form
    if (!passes(phoneCheck(phone))) return
    const answer = await service.find(phone)
    if (form.phone !== phone) return
    if (!answer.success) return void explain(answer)
    form.isUnregistered = !answer.data
    return (form.known = answer.data ?? undefined)
  }

  async function register(): Promise<Account | undefined> {
    if (form.known) return form.known
    const { phone, name, code } = form
    if (!passes(phoneCheck(phone), codeCheck(code))) return
    if (phone === unanswered) {
      const found = await service.find(phone)
      if (form.phone !== phone) return
      if (!found.success) return void explain(found)
      if (found.data) return (form.known = found.data)
    }
    const answer = await service.register({ phone, name, code })
    if (answer.success) return (form.known = answer.data)
    if (answer.lost) unanswered = phone
    explain(answer, '注册失败')
  }
}
export type AccountForm = ReturnType<typeof useAccount>
