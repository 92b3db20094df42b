import { reactive } from 'vue'
import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { useHost } from '@/core/screen/useHost'
import { useLastChoice } from '@/core/screen/useLastChoice'
import { Enum_CollectType } from '../records'
import { legacyEndpoints } from './endpoints'
import type { LegacyGoods } from './records'

const { CERTIFICATE, SUBSCRIBE, SUBSCRIPTIONS, UNSUBSCRIBE } = legacyEndpoints

const certificates: Record<string, string> = { 1: '药品经营许可证', 2: '第二类医疗器械经营备案凭证', 3: '医疗器械经营许可证' }

/** Of all cards, only the one that was tapped last leads on. */
let askedLast: { drop(): void } | undefined

/** What the older cards can be asked to do. How a subscription stands they write into the record, where their list reads it. */
export function useLegacyCard(product: () => LegacyGoods, answered: { SubNotice(): void; CancelSub?(): void }) {
  const host = useHost()
  const record = () => reactive(product())
  const consummation = useLastChoice(askForLicence)
  return { SubNotice, CancelSub, refArrivalNotices, goConsummate }

  function refArrivalNotices(isOn: boolean) {
    for (const field of ['ArrivalNotice', 'ArrivalNotices'] as const) if (field in record()) record()[field] = isOn
  }

  function note(subId: string | false) {
    record().subId = subId
    refArrivalNotices(!!subId)
  }

  async function SubNotice() {
    const { Id, PriceLimit } = product()
    const subscription = { CollectType: Enum_CollectType.Subscribe, CollectingBusinessId: Id, CollectionPrice: PriceLimit }
    await host.write(SUBSCRIBE, subscription, { subject: Id, done: subId => subId && note(subId) })
    answered.SubNotice()
  }

  async function CancelSub() {
    if (!product().subId) {
      const found = await host.ask(SUBSCRIPTIONS, { collectingBusinessId: product().Id })
      if (!found.success) return explain(found)
      note(found.data?.find(({ CollectType }) => CollectType === Enum_CollectType.Subscribe)?.Id ?? false)
    }
    const ids = product().subId
    if (!ids) return
    await host.write(UNSUBSCRIBE, { ids }, { repeatable: true, done: isGone => (isGone ? note(false) : refArrivalNotices(false)) })
    answered.CancelSub?.()
  }

  function goConsummate(businessCode?: string) {
    if (askedLast !== consummation) askedLast?.drop()
    askedLast = consummation
    return consummation.run(businessCode)
  }
}

/** Names the licence that the customer lacks for a business scope, and leads to his papers. */
async function askForLicence(host: Host, businessCode?: string) {
  const answer = await host.ask(CERTIFICATE, { businessCode })
  if (!answer.success) return host.open('FirstOrderVerify', { type: '' })
  const message = `你需要提交包含${certificates[answer.data] ?? '食品经营许可证'}，才可以购买商品`
  if (await host.confirm({ message, confirmText: '去完善' })) host.open('FirstOrderVerify', { type: answer.data })
}
