import { ref } from 'vue'
import { toast } from '@/core/feedback/toast'
import { explain } from '@/core/requests/results'
import { useAction } from '@/core/screen/useAction'
import { useHost } from '@/core/screen/useHost'
import { useNewest } from '@/core/screen/useNewest'
import { readMarks, removeMark, setMark, type Marks } from '@/features/goods/legacy/marks'
import { Enum_CollectType } from '@/features/goods/records'
import { shieldLastTap } from '@/kit/pages/secondTap'
import type { ZoneGoodsDetail } from '../records'

const words = { [Enum_CollectType.Goods]: '收藏', [Enum_CollectType.Subscribe]: '订阅' }

/** Whether goods are collected, and their arrival subscribed to. No mark is set while it is unknown whether there is one. */
export function useMarks(goods: Pick<ZoneGoodsDetail, 'Id' | 'PriceLimit'>) {
  const host = useHost()
  const newest = useNewest()
  const collects = ref<Marks>({})
  let isKnown = false
  void load()

  async function load() {
    isKnown = false
    const answer = await newest(() => readMarks(host, goods.Id))
    if (answer?.success) [collects.value, isKnown] = [answer.data, true]
    return answer
  }

  const operateCollect = useAction(async (kind: keyof typeof words) => {
    // The icon keeps its word, and means the opposite as soon as the answer is there.
    shieldLastTap()
    const wasSet = !!collects.value[kind]
    const answer = isKnown ? undefined : await host.waitFor(load())
    if (answer && !answer.success) return explain(answer)

    const id = collects.value[kind]
    const done = (now?: string | null) => {
      collects.value[kind] = now ?? undefined
      toast(`${wasSet ? '取消' : ''}${words[kind]}成功`)
    }
    if (!!id !== wasSet) return done(id)
    const how = { masks: true, unsure: load }
    await (id ? removeMark(host, id, { ...how, done: () => done() }) : setMark(host, goods, kind, { ...how, needsData: true, done }))
  })

  return { collects, operateCollect }
}
