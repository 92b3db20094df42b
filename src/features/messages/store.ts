import { shallowRef } from 'vue'
import { DISPOSE_BY_CODE } from '@/core/requests/endpoints'
import type { Host } from '@/core/screen/host'
import { auth, expiringStorage } from '@/core/session/session'
import { shell } from '@/shell/current'
import { messagesEndpoints } from './endpoints'
import { MessagesType, type MessageDocument, type MessageTypeList, type SalesmanMessage } from './records'

/**
 * The salesman's messages. The server hands them out, but only the document on this phone knows which were read. Every
 * function works for the user of the session; what it answers is reactive in a template or a `computed`.
 */

const FILE = 'fs://business/data.json'
const STORAGE_KEY = 'msgListBusiness'
const WHOLE_LIST = 99_999_999
const BYTES_PER_MB = 1_048_576
const DEFAULT_MAX_MB = 1

const storageData = shallowRef<MessageDocument>(getContent())
let contentMaxSize: number | undefined
let saving = Promise.resolve()

const myLists = () => listsOf(auth.getUserId())

/** All messages of a kind, read or not. */
export const messageCount = (messagesType: MessagesType) => myLists().find(kind => kind.messagesType === messagesType)?.count ?? 0

/** Over both kinds. */
export const unreadCount = () => myLists().reduce((sum, kind) => sum + kind.unreadCount, 0)

export const isUnread = ({ id }: SalesmanMessage) => myLists().some(({ list }) => list.some(message => message.id === id && !message.isRead))

type LocalQuery = { pageindex: number; pagesize: number } & ({ messagesType: MessagesType } | { isHomeMsg: true })

/** One page of a kind, newest first; for the home screen, of the unread ones: service messages, then policy messages. */
export function localFetch({ pageindex, pagesize, ...wanted }: LocalQuery): { data: SalesmanMessage[] } {
  const found =
    'isHomeMsg' in wanted
      ? myLists().flatMap(({ list }) => list.filter(({ isRead }) => !isRead))
      : (myLists().find(({ messagesType }) => messagesType === wanted.messagesType)?.list ?? [])
  return { data: found.slice((pageindex - 1) * pagesize, pageindex * pagesize) }
}

/** Brings in what the server has; false when it could not be reached, and nothing has changed. */
export async function fetchRemoteData(host: Host): Promise<boolean> {
  const userId = auth.getUserId()
  const [answer, maxMb] = await Promise.all([
    host.ask(messagesEndpoints.SALESMAN_MESSAGE_LIST, { pageIndex: 1, pageSize: WHOLE_LIST }),
    contentMaxSize ?? readMaxSize(host),
  ])
  if (answer.success && userId) syncStoreMsgList(userId, answer.data ?? [], maxMb)
  return answer.success
}

export function changeMsgReadStatus(id: string, messagesType: number) {
  const userId = auth.getUserId()
  const kind = myLists().find(kind => kind.messagesType === messagesType)
  if (!userId || !kind?.list.some(message => message.id === id && !message.isRead)) return
  const read = kind.list.map(message => (message.id === id ? { ...message, isRead: true } : message))
  const lists = myLists().map(other => (other === kind ? counted(kind.messagesType, read) : other))
  writeContent({ ...storageData.value, [userId]: lists })
}

function syncStoreMsgList(userId: string, batch: SalesmanMessage[], maxMb: number) {
  if (!batch.length) return
  const lists = listsOf(userId).map(({ messagesType, list }) =>
    counted(messagesType, merge(batch.filter(message => message.messagesType === messagesType), list)),
  )
  const all = { ...storageData.value, [userId]: lists }
  writeContent(sizeInMb(all) > maxMb ? halved(all) : all)
}

/** The answer's messages in its order, then the older ones that it no longer holds. What was read stays read. */
function merge(batch: SalesmanMessage[], held: SalesmanMessage[]): SalesmanMessage[] {
  const read = new Set(held.filter(({ isRead }) => isRead).map(({ id }) => id))
  const merged = new Map<string, SalesmanMessage>()
  for (const message of [...batch, ...held]) {
    if (!merged.has(message.id)) merged.set(message.id, read.has(message.id) ? { ...message, isRead: true } : message)
  }
  return [...merged.values()]
}

/** Everyone keeps the newer half of his messages. */
const halved = (all: MessageDocument): MessageDocument =>
  Object.fromEntries(
    Object.entries(all).map(([userId, lists]) => [
      userId,
      lists.map(({ messagesType, list }) => counted(messagesType, list.slice(0, Math.ceil(list.length / 2)))),
    ]),
  )

const counted = (messagesType: MessagesType, list: SalesmanMessage[]): MessageTypeList => ({
  list,
  messagesType,
  count: list.length,
  unreadCount: list.filter(({ isRead }) => !isRead).length,
})

const listsOf = (userId = ''): MessageTypeList[] =>
  storageData.value[userId] ?? [counted(MessagesType.service, []), counted(MessagesType.policy, [])]

/** Without the read marks: a list would otherwise be halved because of them, and what the server then hands out again would be unread. */
const sizeInMb = (all: MessageDocument) =>
  new TextEncoder().encode(JSON.stringify(all, (key, value: unknown) => (key === 'isRead' ? undefined : value))).length / BYTES_PER_MB

async function readMaxSize(host: Host): Promise<number> {
  const { success, data } = await host.ask(DISPOSE_BY_CODE, { code: 'MsgMaxSize' })
  if (success) contentMaxSize = Number(data) || DEFAULT_MAX_MB
  return contentMaxSize ?? DEFAULT_MAX_MB
}

function getContent(): MessageDocument {
  const content = shell().present ? parsed(shell().readFile(FILE)) : expiringStorage.get(STORAGE_KEY)
  return typeof content === 'object' && content !== null && !Array.isArray(content) ? (content as MessageDocument) : {}
}

/** One write after the other: two at once would mix in the file, or leave the older one there. */
function writeContent(all: MessageDocument) {
  storageData.value = all
  saving = saving.then(() => save(all))
}

async function save(all: MessageDocument) {
  try {
    if (shell().present) await shell().writeFile(FILE, JSON.stringify(all))
    else expiringStorage.set(STORAGE_KEY, all)
  } catch (error) {
    console.warn('The messages could not be saved', error)
  }
}

function parsed(text = ''): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
