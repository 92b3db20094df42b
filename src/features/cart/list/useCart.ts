import { computed, onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import { toast } from '@/core/feedback/toast'
import { onResume } from '@/core/phone/resume'
import { explain } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useAction } from '@/core/screen/useAction'
import { useNewest } from '@/core/screen/useNewest'
import { isSecondLook, useUpToDate } from '@/core/screen/useUpToDate'
import { beforeSessionEnds } from '@/core/session/sessionEnd'
import { ActivityType } from '@/features/goods/activities/records'
import { countVarieties } from '@/features/goods/buying/cartCount'
import { clearGoods, writeQuantity } from '@/features/goods/buying/cartWrites'
import { expectQuantities, knownQuantity, quantityIn, varietiesIn, type CartKey } from '@/features/goods/buying/quantities'
import { cartEndpoints } from '../endpoints'
import { owners, type Owner } from '../owners'
import { GroupKind, type CartGroup, type CartLine, type LogisticsFee } from '../records'
import { idsOf, isAllChosen, nothingChosen, takeExchangeGoods, tickGroups, tickLine, tickNew, withAll } from '../rules/choice'
import { limitNotice, quantityToSend } from '../rules/quantity'
import { calcMoney, isInvalid, linesOf, type Choice } from '../rules/tally'

/** A quantity's mask stays until the answer is there, or the request has given up. */
const UNTIL_ANSWERED_MS = 120_000
/** A timer can't wait much longer, and no cart stays open so long. */
const DAY_MS = 86_400_000

export type Cart = ReturnType<typeof useCart>

/** The groups with other lines. What is left without any goes too. */
const changeLines = (groups: readonly CartGroup[], change: (line: CartLine) => CartLine | never[]): CartGroup[] =>
  groups
    .map(group => ({
      ...group,
      activityInfos: (group.activityInfos ?? [])
        .map(entry => ({ ...entry, commodityInfos: (entry.commodityInfos ?? []).flatMap(change) }))
        .filter(entry => entry.commodityInfos.length),
    }))
    .filter(group => group.activityInfos.length)

interface LoadHow {
  /** What isn't ticked stays so, unless more of it was added elsewhere: for loads that nobody has asked for. */
  keepsChoice: boolean
}

interface LeftCart {
  owner: Owner
  customerId: string
  groups: CartGroup[]
  loadedAt: number
  choice: Choice
  unanswered: Map<string, number>
  seen: Map<string, number>
}

/** A cart that was left for one of its goods. These may take its place, and lead on to a new page of the same cart. */
let leftForGoods: LeftCart | undefined
beforeSessionEnds(() => (leftForGoods = undefined))

function takeLeftCart(owner: Owner, customerId: string) {
  const left = leftForGoods
  if (left?.owner !== owner || left.customerId !== customerId) return
  leftForGoods = undefined
  return left
}

/** One cart on the server: what it holds, what is chosen of it, and what that comes to. */
export function useCart(owner: Owner, customerId: string) {
  const host = useHost()
  const newest = useNewest()
  const upToDate = useUpToDate(() => load({ keepsChoice: true }))
  const key: CartKey = { kind: owner, ownerId: customerId }
  const { businessType, hasFreight, clearsAtOnce } = owners[owner]

  const left = takeLeftCart(owner, customerId)
  const loaded = shallowRef(left?.groups)
  /** When it came. What is left of a flash sale counts from then, however late its line is drawn. */
  const loadedAt = ref(left?.loadedAt ?? 0)
  /** Why the last load failed. */
  const failure = ref<string>()
  const logisticsFee = shallowRef<LogisticsFee>({})
  const choice = shallowRef(left?.choice ?? nothingChosen)
  /** In edit mode, the lines that are ticked for deletion. The choice stays as it is meanwhile, and the rule texts with it. */
  const marked = shallowRef<ReadonlySet<string>>()
  /** How often the user has changed what is to be settled. */
  const edits = ref(0)
  const deletions = ref(0)
  const reloads = ref(0)
  /** By goods, the quantity that he has asked for here without an answer. A load that brings no more than that ticks nothing. */
  const unanswered = left?.unanswered ?? new Map<string, number>()
  /** By goods, the quantity that he saw when he last ticked them or left them out. The next load is compared with it, not with the one before. */
  const seen = left?.seen ?? new Map<string, number>()

  const groups = computed(() =>
    changeLines(loaded.value ?? [], line => {
      const buyCount = knownQuantity(key, line.commodityId) ?? line.buyCount
      if (buyCount === line.buyCount) return line
      // What an order took along is gone, also where the load after it fails.
      return buyCount ? { ...line, buyCount } : []
    }),
  )
  const tally = computed(() => calcMoney(groups.value, choice.value))

  /** How it loads when its page is uncovered. */
  let outdated: LoadHow | undefined
  let feeAsked: Promise<void> | undefined
  let flashEnd: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(flashEnd))
  // While a phone sleeps, a timer may stand still.
  onResume(() => flashEnd && awaitFlashEnd())
  host.on('cartOutdated', event => event.customerId === customerId && outdate())
  host.onUncover(() => {
    leftForGoods = undefined
    if (outdated) void reload(outdated)
  })
  // Goods that were added on the page above, and whose answer came after it was left.
  watch(() => varietiesIn(key), (count = 0, before) => {
    const hasGrown = before !== undefined && loaded.value && count > Math.max(before, idsOf(groups.value).length)
    if (hasGrown) outdate()
  })
  void (left ? reload({ keepsChoice: true }) : load())

  return reactive({
    owner,
    customerId,
    groups,
    tally,
    logisticsFee,
    /** The lines don't wait for the thresholds; whoever checks the minimum does. */
    untilFeeIsKnown: () => feeAsked,
    failure,
    loadedAt,
    edits,
    isDeleting: computed(() => deletions.value > 0),
    isLoading: computed(() => !loaded.value && failure.value === undefined),
    /** What has been added elsewhere may not be shown yet. */
    isReloading: computed(() => reloads.value > 0),
    cartCount: computed(() => varietiesIn(key)),
    isEdit: computed(() => !!marked.value),
    load: () => load(),
    reload,
    reloadWhenUncovered,
    leaveForGoods,
    toggleEdit,
    isTicked: ({ commodityId }: CartLine) => (marked.value ?? choice.value.ticked).has(commodityId),
    areTicked,
    tick,
    tickAll,
    changeQuantity: useAction(changeQuantity),
    cancelGoods,
    cancelMarked: useAction(() => cancelGoods()),
  })

  /** True after a success. Everything is chosen then, and nothing is marked for deletion, unless it `keepsChoice` or he has chosen meanwhile. */
  async function load({ keepsChoice }: LoadHow = { keepsChoice: false }) {
    const isUnseen = isSecondLook()
    if (!isUnseen) {
      outdated = undefined
      failure.value = undefined
      if (hasFreight) feeAsked ??= loadFee()
    }
    const note = expectQuantities(key)
    const asOfNow = upToDate.begin()
    const hasChosen = watchChoice()
    const answer = await newest(() => host.ask(cartEndpoints.CART, { customerId, businessType }))
    // After a deletion it loads anew, and must know whether he has chosen meanwhile.
    if (!answer || (isUnseen && (!answer.success || deletions.value))) return false
    // What has left the cart is new if it comes again.
    for (const id of idsOf(loaded.value ?? [])) if (knownQuantity(key, id) === 0) seen.set(id, 0)
    if (!answer.success) {
      explain(answer)
      failure.value = answer.msg
      reloadWhenUncovered()
      return false
    }
    asOfNow()
    const found = changeLines(answer.data ?? [], line => line)
    if (isUnseen && JSON.stringify(found) === JSON.stringify(groups.value)) return true
    keepsChoice ||= hasChosen()
    const before = loaded.value ?? []
    loadedAt.value = Date.now()
    loaded.value = found
    note(linesOf(found).map(({ commodityId: id, buyCount }) => ({ id, buyCount })), { isWhole: true })
    // The next load is compared with what he sees. This answer may be older than his last quantity.
    loaded.value = groups.value
    const inCart = new Map(linesOf(loaded.value).map(({ commodityId, buyCount }) => [commodityId, buyCount]))
    choice.value = keepsChoice ? tickNew(choice.value, groups.value, before, unanswered, seen) : tickGroups(nothingChosen, groups.value, true)
    seen.clear()
    // What has arrived, or has left the cart, needs no answer any more.
    for (const [id, count] of unanswered) if ((inCart.get(id) ?? count) >= count) unanswered.delete(id)
    if (!keepsChoice) marked.value &&= new Set()
    awaitFlashEnd()
    void countVarieties(host, key)
    return true
  }

  /** What it returns tells whether ticks or marks have changed since: an answer may outlast its mask. */
  function watchChoice() {
    const [chosenBefore, markedBefore] = [choice.value, marked.value]
    return () => choice.value !== chosenBefore || marked.value !== markedBefore
  }

  async function loadFee() {
    const answer = await host.ask(cartEndpoints.LOGISTICS_FEE, { customerId })
    logisticsFee.value = (answer.success && answer.data) || {}
    feeAsked = undefined
  }

  function reload(how?: LoadHow) {
    reloads.value++
    return host.waitFor(load(how)).finally(() => reloads.value--)
  }

  /** After a write whose answer was lost, only the server knows what the cart holds. */
  function makeSure() {
    return reload({ keepsChoice: true })
  }

  /** If several reloads are due, one that ticks everything wins. */
  function reloadWhenUncovered({ keepsChoice }: LoadHow = { keepsChoice: true }) {
    outdated = { keepsChoice: keepsChoice && outdated?.keepsChoice !== false }
  }

  /** What is chosen stays so, also if he comes back to a new page. */
  function leaveForGoods() {
    if (loaded.value) leftForGoods = { owner, customerId, groups: loaded.value, loadedAt: loadedAt.value, choice: choice.value, unanswered, seen }
  }

  /** It loads anew: at once, or when its page is uncovered. */
  function outdate(how?: LoadHow) {
    reloadWhenUncovered(how)
    if (host.isOnTop()) void reload(outdated)
  }

  function awaitFlashEnd() {
    clearTimeout(flashEnd)
    const flashLines = linesOf(groups.value.filter(group => !isInvalid(group))).filter(({ activityType }) => activityType === ActivityType.flash)
    const left = Math.min(...flashLines.map(({ totalMilliseconds = 0 }) => (totalMilliseconds > 0 ? totalMilliseconds : Infinity)))
    if (left < DAY_MS) flashEnd = setTimeout(whenFlashEnds, loadedAt.value + left - Date.now())
  }

  function whenFlashEnds() {
    flashEnd = undefined
    outdate({ keepsChoice: false })
  }

  function toggleEdit() {
    edits.value++
    marked.value = marked.value ? undefined : new Set()
    if (!marked.value) tickAll(groups.value, true)
  }

  /** The state of the box over some groups. */
  function areTicked(some: readonly CartGroup[]) {
    if (marked.value) return some.length > 0 && idsOf(some).every(id => marked.value!.has(id))
    const entries = some.flatMap(group => group.activityInfos)
    return isAllChosen(tally.value.entries.filter(({ entry }) => entries.includes(entry)), choice.value)
  }

  function noteChoice(lines: readonly CartLine[]) {
    edits.value++
    for (const { commodityId: id, buyCount } of lines) seen.set(id, quantityIn(key, { id, buyCount }))
  }

  function tick(line: CartLine, isOn: boolean) {
    noteChoice([line])
    if (marked.value) marked.value = withAll(marked.value, [line.commodityId], isOn)
    else choice.value = tickLine(choice.value, line.commodityId, isOn)
  }

  function tickAll(some: readonly CartGroup[], isOn: boolean) {
    noteChoice(linesOf(some))
    if (marked.value) marked.value = withAll(marked.value, idsOf(some), isOn)
    else choice.value = tickGroups(choice.value, some, isOn)
  }

  async function changeQuantity(line: CartLine, asked: number, isStep: boolean) {
    const { commodityId, buyCount, agentPrice, stepNumber } = line
    const { count, notice } = quantityToSend(line, asked)
    if (notice) toast(notice)
    if (count === buyCount) return

    edits.value++
    const change = { countOld: buyCount, countNew: count, isStep, isIncrease: isStep && count > buyCount }
    const request = { commodityId, ...change, price: agentPrice, activityId: activityIdOf(line), operation: stepNumber ?? undefined, businessType }
    unanswered.set(commodityId, Math.max(buyCount, count))
    let isInDoubt = false
    const writing = writeQuantity(host, key, request, {
      unsure() {
        isInDoubt = true
        return makeSure()
      },
      done({ count: inCart, totalNumber: stock, iIsLimitPerOrder }) {
        edits.value++
        seen.delete(commodityId)
        loaded.value = changeLines(loaded.value!, other => (other.commodityId === commodityId ? { ...other, buyCount: inCart, stock } : other))
        if (inCart && line.activityType === ActivityType.tradeIn) choice.value = takeExchangeGoods(choice.value, groups.value)
        if (iIsLimitPerOrder) toast(limitNotice(line) ?? '')
      },
    }).finally(() => isInDoubt || unanswered.delete(commodityId))
    await host.waitFor(writing, UNTIL_ANSWERED_MS)
  }

  /** Empty for goods without an activity, whatever their entry says. */
  function activityIdOf({ commodityId }: CartLine) {
    const entries = groups.value.flatMap(group => (group.activityCommodityInfo?.commodityType === GroupKind.activity ? group.activityInfos : []))
    return entries.find(entry => entry.commodityInfos.some(line => line.commodityId === commodityId))?.activityDetail?.activityId ?? ''
  }

  /** Deletes these goods, or else the marked ones. */
  async function cancelGoods(given?: string[]) {
    const ids = given ?? idsOf(groups.value).filter(id => marked.value?.has(id))
    if (!ids.length) return toast('请选择需要删除的商品')
    edits.value++
    deletions.value++
    const hasChosen = watchChoice()
    await clearGoods(host, key, ids, {
      isAllDel: clearsAtOnce ? !given && areTicked(groups.value) : undefined,
      masks: true,
      unsure: makeSure,
      done() {
        edits.value++
        toast('删除成功')
        if (hasChosen()) return void makeSure()
        marked.value = undefined
        void reload()
      },
    }).finally(() => deletions.value--)
  }
}
