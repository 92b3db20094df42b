import { reactive } from 'vue'
import { toast } from '@/core/feedback/toast'
import { explain } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useNewest } from '@/core/screen/useNewest'
import { readsCatchUp } from '@/core/screen/useUpToDate'
import { invoiceEndpoints } from '../endpoints'
import { TOO_LITTLE_PAID } from '../invoiceChoice'
import { InvoiceType, type StoredTitles } from '../records'
import { draftOf, type TitleForm } from './titleForm'
import { firstRefusal, type TitleUse } from './titleUses'

export interface Titles extends TitleForm {
  /** How the loading of the stored titles stands. */
  state: 'loading' | 'ready' | 'failed'
}

/** A customer's titles in the title sheet. Nothing of one customer is ever seen, or sent, under the next. */
export function useTitles(use: TitleUse, complete = (stored: StoredTitles) => stored) {
  const host = useHost()
  const titles = reactive<Titles>({ type: InvoiceType.plain, draft: draftOf(), disabledEditInvoice: false, state: 'loading' })
  const newestTitles = useNewest()
  const newestAudits = useNewest()
  let owner: string | undefined

  return { titles, load, passes }

  function load(customerId: string, audited: { customerId: string; orderId?: string } = { customerId }) {
    if (customerId !== owner) Object.assign(titles, { draft: draftOf(), stored: undefined, audits: undefined })
    owner = customerId
    void loadTitles(customerId)
    void newestAudits(() => host.ask(invoiceEndpoints.CUSTOMER_INVOICE_AUDIT, audited)).then(answer => {
      if (answer?.success) titles.audits = answer.data ?? undefined
    })
  }

  async function loadTitles(customerId: string) {
    const before = JSON.stringify(titles.draft)
    if (!titles.stored) titles.state = 'loading'
    // He may just have changed them, perhaps with another order's invoice.
    const answer = await newestTitles(() => readsCatchUp().then(() => host.ask(invoiceEndpoints.SEARCH_CUSTOMER_ORDERINVOICEINFO, { customerId })))
    if (!answer) return
    if (answer.success) {
      titles.stored = complete(answer.data ?? {})
      // What was typed while the answer was on its way stays.
      if (JSON.stringify(titles.draft) === before) titles.draft = draftOf(titles.stored)
    } else explain(answer, '获取发票信息失败')
    titles.state = titles.stored ? 'ready' : 'failed'
  }

  /** Whether the chosen title may be sent. If not, the user is told why. */
  function passes(): boolean {
    const refusal = firstRefusal(use, titles)
    if (refusal === TOO_LITTLE_PAID) titles.type = InvoiceType.plain
    if (refusal) toast(refusal)
    return !refusal
  }
}
