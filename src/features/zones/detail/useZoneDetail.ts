/*
 * Loads what the detail page of zone goods shows, and derives its countdown state and rule text.
 * The product, the activities and the judgement are separate records. The activities supply the
 * instant that the clock runs to, and when it is reached the product and activities are reloaded
 * together. Changes of the product data are checked for reasons against buying, one of which leads
 * back off the page.
 */
import { computed, ref, watch } from 'vue'
import { toast } from '@/core/feedback/toast'
import { confirmed, explained, mapResult } from '@/core/requests/results'
import { pause } from '@/core/screen/pause'
import { useHost } from '@/core/screen/useHost'
import { useLeaveOnFailure } from '@/core/screen/useLeaveOnFailure'
import { useRecord } from '@/core/screen/useRecord'
import { askDetail } from '../askDetail'
import { zoneEndpoints } from '../endpoints'
import { CONDITIONS_UNMET, Countdown, type DetailParams } from '../records'
import { useClock } from '../useClock'
import type { Clocks } from './offer'

const { GOODS_ACTIVITIES, JUDGEMENT } = zoneEndpoints
const REFUSAL_SHOWN_MS = 2_000

/** The goods, their activities and the conditions that aren't met, asked for side by side. */
export function useZoneDetail({ goodsId, RuleText, IsOpenPreActivity, activeIsBegin, countdownType }: DetailParams) {
  const host = useHost()
  const judgement = useRecord(() => host.ask(JUDGEMENT, { activityGoodsId: goodsId }))
  const product = useRecord(() => askDetail(host, goodsId).then(confirmed).then(explained()))
  const activities = useRecord(getGoodsActivity)
  useLeaveOnFailure(product)
  watch(() => product.data, tellWhatIsAgainst)

  /** What the zone counted down to, until the goods' own start has come and outdated it. */
  const zoneCountdown = ref(countdownType)
  // Only a countdown to the start yields an instant. For the other kinds the clock gets undefined,
  // and so never triggers these reloads.
  const start = useClock(() => (activities.data?.countdownType === Countdown.toStart ? activities.data.endsAt : undefined), () => {
    zoneCountdown.value = undefined
    return [product.reload(), activities.reload()]
  })
  const clocks = computed((): Clocks => ({
    IsOpenPreActivity, activeIsBegin, countdownType: zoneCountdown.value, ownCountdownType: activities.data?.countdownType,
  }))
  // A text handed over by the zone wins. The judgement's text counts only when its Type is 4.
  const ruleText = computed(() => RuleText || (judgement.data?.Type === CONDITIONS_UNMET ? judgement.data.RuleText : undefined))

  return { product, activities, start, clocks, ruleText }

  async function getGoodsActivity() {
    const answer = await host.ask(GOODS_ACTIVITIES, { GoodsSkuId: goodsId }).then(explained())
    return mapResult(answer, data => ({
      all: data?.GoodsActivities ?? [],
      countdownType: data?.Countdown?.countdownType,
      endsAt: data?.Countdown?.TotalMilliseconds ? Date.now() + data.Countdown.TotalMilliseconds : undefined,
    }))
  }

  async function tellWhatIsAgainst() {
    if (product.data?.IsOutBusinessScope && host.isOnTop()) toast('该商品已超出您的经营范围\n无法购买')
    if (!product.data?.IsNotBuyOfControl) return
    toast('该商品暂不可购买', REFUSAL_SHOWN_MS)
    // The page stays for the 2,000 ms given to the toast, so that the refusal can be read before
    // going back.
    await host.waitFor(pause(REFUSAL_SHOWN_MS))
    host.back()
  }
}
