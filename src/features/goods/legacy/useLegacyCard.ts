/*
 * Lets a card subscribe to an arrival notice, cancel it, or go on to the missing licence. Both
 * subscription paths write their result into the record through a reactive proxy, then tell the
 * caller. The record is fetched anew through `product` at each use, while `askedLast` is shared by
 * all cards.
 */
import { reactive } from 'vue'
import { explain } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { Enum_CollectType } from '../records'
import { askForLicence } from './licence'
import { readMarks, removeMark, setMark } from './marks'
import type { LegacyGoods } from './records'

const { Subscribe } = Enum_CollectType

/** Only the card that was tapped last leads on. */
let askedLast: { drop(): void } | undefined

/** What the older cards can be asked to do. How a subscription stands they write into the record, where their list reads it. */
export function useLegacyCard(product: () => LegacyGoods, answered: { SubNotice(): void; CancelSub?(): void }) {
  const host = useHost()
  const record = () => reactive(product())
  const consummation = useLastChoice(askForLicence)
  return { SubNotice, CancelSub, refArrivalNotices, goConsummate }

  function refArrivalNotices(isOn: boolean) {
    // Only a flag that the record already has is set; none is added.
    for (const field of ['ArrivalNotice', 'ArrivalNotices'] as const) if (field in record()) record()[field] = isOn
  }

  function note(subId: string | false) {
    record().subId = subId
    refArrivalNotices(!!subId)
  }

  async function SubNotice() {
    // An empty id leaves the record as it was, yet the caller is told once the write has settled.
    await setMark(host, product(), Subscribe, { done: subId => subId && note(subId) })
    answered.SubNotice()
  }

  async function CancelSub() {
    if (!product().subId) {
      const found = await readMarks(host, product().Id)
      if (!found.success) return explain(found)
      note(found.data[Subscribe] ?? false)
    }
    // Read again, since `note` may just have filled it in. Where no mark was found it is false,
    // and the caller isn't told.
    const ids = product().subId
    if (!ids) return
    await removeMark(host, ids, { done: isGone => (isGone ? note(false) : refArrivalNotices(false)) })
    answered.CancelSub?.()
  }

  function goConsummate(businessCode?: string) {
    if (askedLast !== consummation) askedLast?.drop()
    askedLast = consummation
    return consummation.run(businessCode)
  }
}
