/*
 * Drives the message store through its exported functions against a fake host that answers from
 * the mutable `server` object, which tests change between fetches. The store reads its saved
 * document while its module loads, so every test imports it through `startApp`, and a second
 * `startApp` stands for a restart that keeps only what was saved. Without a shell on `window` the
 * document lies in localStorage.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { auth, clearStoredSession } from '@/core/session/session'
import { recordingShell } from '@/shell/recording'
import type { SalesmanMessage } from './records'

const server = { messages: [] as Partial<SalesmanMessage>[], reached: true, MsgMaxSize: '' }

const host = fakeHost(path => {
  const data = path.endsWith('dispose-by-code') ? server.MsgMaxSize : server.messages
  return server.reached ? succeeded(structuredClone(data)) : failed()
})

/** The store as it is after the app was started anew on the same phone. */
const startApp = () => {
  // The store holds its document, the size limit and the write queue in module variables. Without
  // the reset the import would hand back the same instance, and nothing would be read from storage
  // again.
  vi.resetModules()
  return import('./store')
}

const message = (id: number, more?: Partial<SalesmanMessage>) => ({ id: String(id), messagesType: 1, title: `消息 ${id}`, ...more })
const messages = (count: number, more?: Partial<SalesmanMessage>) => Array.from({ length: count }, (_, place) => message(place + 1, more))
const firstPage = { messagesType: 1, pageindex: 1, pagesize: 10 } as const
const ids = ({ data }: { data: SalesmanMessage[] }) => data.map(({ id }) => Number(id))

beforeEach(() => {
  delete window.phoneShell
  localStorage.clear()
  auth.setUserId('li')
  Object.assign(server, { messages: messages(25), reached: true, MsgMaxSize: '' })
})

it('pages through a list, and leaves out what is neither a service nor a policy message', async () => {
  const store = await startApp()
  server.messages.push(message(90, { messagesType: 2 }), message(91, { messagesType: 3 }))
  await store.fetchRemoteData(host)

  // Page 3 is `slice(20, 30)` of 25 messages, hence 5; page 4 starts past the end and is simply
  // empty.
  expect([1, 2, 3, 4].map(pageindex => store.localFetch({ ...firstPage, pageindex }).data.length)).toEqual([10, 10, 5, 0])
  expect([store.messageCount(1), store.messageCount(3), store.unreadCount()]).toEqual([25, 1, 26])
})

it('keeps each message once, and what was read stays read, over further fetches and a restart', async () => {
  let store = await startApp()
  await store.fetchRemoteData(host)
  store.changeMsgReadStatus('2', 1)
  // The second call finds no unread message with this id and returns early, so the count falls by
  // one only, from 25 to 24.
  store.changeMsgReadStatus('2', 1)
  expect(store.unreadCount()).toBe(24)

  store = await startApp()
  // A new message, a changed one, and an old one that the server has dropped.
  server.messages = [message(26), ...messages(24, { title: '已更正' })]
  await store.fetchRemoteData(host)
  await store.fetchRemoteData(host)

  expect([store.messageCount(1), store.unreadCount()]).toEqual([26, 25])
  // The answer's order comes first, then what only the phone still holds: 26, 1 to 24, and the
  // dropped 25 last.
  expect(ids(store.localFetch({ ...firstPage, pagesize: 99 }))).toEqual([26, ...messages(25).map(({ id }) => Number(id))])
  expect(store.localFetch(firstPage).data[2]).toMatchObject({ id: '2', isRead: true, title: '已更正' })
})

it('keeps the messages in a file of the phone', async () => {
  const files = new Map<string, string>()
  const phone = recordingShell()
  phone.readFile = path => files.get(path)
  phone.writeFile = async (path, text) => void files.set(path, text)
  window.phoneShell = phone
  let store = await startApp()
  await store.fetchRemoteData(host)
  store.changeMsgReadStatus('3', 1)

  store = await startApp()
  expect([[...files.keys()], store.messageCount(1), store.unreadCount()]).toEqual([['fs://business/data.json'], 25, 24])
})

it('writes the file again only when the last write has ended', async () => {
  const writes: (() => void)[] = []
  const phone = recordingShell()
  // A write stays open until its resolver is called, so the test decides when the first one ends.
  phone.writeFile = () => new Promise(resolve => writes.push(resolve))
  window.phoneShell = phone
  const store = await startApp()
  await store.fetchRemoteData(host)
  store.changeMsgReadStatus('3', 1)
  await Promise.resolve()
  expect(writes).toHaveLength(1)
  writes[0]!()
  await vi.waitFor(() => expect(writes).toHaveLength(2))
})

it('gives the home screen the unread messages, service before policy', async () => {
  const store = await startApp()
  server.messages = [...messages(9, { messagesType: 3 }), ...[11, 12, 13, 14].map(id => message(id))]
  await store.fetchRemoteData(host)
  store.changeMsgReadStatus('12', 1)
  // Message 12 is read, so 11, 13 and 14 lead; seven policy messages fill the page of ten, and 8
  // and 9 are left over.
  expect(ids(store.localFetch({ isHomeMsg: true, pageindex: 1, pagesize: 10 }))).toEqual([11, 13, 14, 1, 2, 3, 4, 5, 6, 7])
})

it('shows each user only his own messages, also when an answer comes after he has left', async () => {
  const store = await startApp()
  await store.fetchRemoteData(host)
  store.changeMsgReadStatus('1', 1)

  // The user id is taken when the fetch starts, so this answer is filed under the first user,
  // although another is signed in when it arrives.
  const late = store.fetchRemoteData(host)
  clearStoredSession()
  expect([store.unreadCount(), store.messageCount(1)]).toEqual([0, 0])
  auth.setUserId('wang')
  await late
  expect(store.localFetch(firstPage).data).toEqual([])

  auth.setUserId('li')
  expect([store.unreadCount(), store.messageCount(1)]).toEqual([24, 25])
})

it('keeps what it has when the server cannot be reached', async () => {
  const store = await startApp()
  await store.fetchRemoteData(host)
  server.reached = false
  expect(await store.fetchRemoteData(host)).toBe(false)
  expect(store.messageCount(1)).toBe(25)
})

it.each([
  { limit: '0.002', kept: [5, 1] },
  { limit: '没有', kept: [10, 2] },
])('with a limit of $limit MB, everyone keeps $kept of 10 and 2 messages', async ({ limit, kept }) => {
  server.MsgMaxSize = limit
  const store = await startApp()
  auth.setUserId('wang')
  server.messages = messages(2)
  await store.fetchRemoteData(host)
  auth.setUserId('li')
  // Each 药 takes three bytes in UTF-8, so the contents alone make 3000 bytes, above the 2097 of
  // 0.002 MB. Halving reaches everyone in the document, rounding up: 10 becomes 5, and 2 becomes
  // 1. A limit that is not a number falls back to 1 MB, and nothing is cut.
  server.messages = messages(10, { content: '药'.repeat(100) })
  await store.fetchRemoteData(host)

  const restarted = await startApp()
  const held = ['li', 'wang'].map(user => {
    auth.setUserId(user)
    expect(restarted.unreadCount()).toBe(restarted.messageCount(1))
    return ids(restarted.localFetch(firstPage)).length
  })
  expect(held).toEqual(kept)
})

it('shows no old message as unread again when the list is about to reach the limit', async () => {
  await (await startApp()).fetchRemoteData(host)
  const bytes = new TextEncoder().encode(localStorage.getItem('msgListBusiness')!).length
  // Twenty-five marks of `,"isRead":true` take 350 bytes, more than the 250 to spare. If they
  // counted, the first fetch below would cut the list to 13, and the second would bring the other
  // 12 back as unread.
  server.MsgMaxSize = String((bytes + 250) / 1_048_576)
  // Only a fresh start asks for the limit again; the store keeps the first one it was given.
  const store = await startApp()
  for (const { id } of server.messages) store.changeMsgReadStatus(id!, 1)
  await store.fetchRemoteData(host)
  await store.fetchRemoteData(host)
  const restarted = await startApp()
  expect([restarted.messageCount(1), restarted.unreadCount()]).toEqual([25, 0])
})

it('starts empty over a document that cannot be read', async () => {
  for (const broken of ['{"li":[{"list"', '[1]', '坏了']) {
    localStorage.setItem('msgListBusiness', broken)
    const store = await startApp()
    expect(store.messageCount(1)).toBe(0)
    await store.fetchRemoteData(host)
    expect(store.messageCount(1)).toBe(25)
  }
})
