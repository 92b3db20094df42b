import { computed, reactive, ref, watch } from 'vue'
import { toast } from '@/core/feedback/toast'
import { useHost } from '@/core/screen/useHost'
import type { MessagesType, SalesmanMessage } from './records'
import { fetchRemoteData, localFetch, messageCount } from './store'

const PAGE_SIZE = 10

/**
 * The messages of a kind, page by page. They are on the phone and show at once; the server is asked for news at the
 * start and on a refresh.
 */
export function useMessageList(messagesType: () => MessagesType) {
  const host = useHost()
  const pages = ref(1)
  const news = ref<'asked' | 'here' | 'failed'>('asked')
  const count = computed(() => messageCount(messagesType()))
  const rows = computed(() => localFetch({ messagesType: messagesType(), pageindex: 1, pagesize: pages.value * PAGE_SIZE }).data)

  watch(messagesType, () => (pages.value = 1))
  void load()
  return reactive({
    rows,
    id: (message: SalesmanMessage) => message.id,
    loading: computed(() => (news.value === 'asked' ? 'reload' : undefined)),
    failed: computed(() => !count.value && news.value === 'failed'),
    finished: computed(() => rows.value.length === count.value && (count.value > 0 || news.value === 'here')),
    more,
    refresh,
  })

  async function load(): Promise<boolean> {
    news.value = 'asked'
    const isReached = await fetchRemoteData(host)
    news.value = isReached ? 'here' : 'failed'
    return isReached
  }

  async function more() {
    if (rows.value.length < count.value) pages.value++
    // A short list is always at its end, and would ask for ever.
    else if (!count.value && news.value === 'failed') await load()
  }

  async function refresh() {
    if (!(await load())) return
    pages.value = 1
    if (host.isOnTop()) toast('刷新成功')
  }
}
