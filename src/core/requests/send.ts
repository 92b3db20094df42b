import { encodeForm, encodeQuery } from './bodies'
import { auth } from '../session/session'
import { settings } from '../settings'
import { addressOf, isOwnService, isWebChat, type App } from './services'

export type Method = 'get' | 'post' | 'put' | 'delete'

export interface Request {
  app: App
  method: Method
  path: string
  query?: object
  body?: unknown
  /** How a record body is written; a list always goes as JSON, files always as multipart. */
  encoding?: 'form' | 'json'
  /** If the answer has begun to arrive by then, it gets the same time once more. */
  timeoutMs?: number
  /** The session token to send, where it isn't the present one; null for none. */
  token?: string | null
  keepalive?: boolean
}

export interface Answer {
  /** Absent when no answer came. */
  status?: number
  /** The decoded JSON; absent when the body wasn't JSON. */
  body?: unknown
  /** The session token that the request carried. */
  token?: string
}

/** Sends one request. It never rejects: where no answer comes, it resolves without a status. */
export async function send(request: Request): Promise<Answer> {
  const { app, method, path, query, body, encoding = 'json', timeoutMs, token: session = auth.getToken() } = request
  const address = withQuery(addressOf(path, app), query)
  const token = session && isOwnService(address) ? session : undefined
  const headers: Record<string, string> = {}
  if (token) headers.Authorization = `Bearer ${token}`
  if (isWebChat(address)) headers.Authorization = webChatAccount(body)

  const patience = new AbortController()
  const startLimit = () => timeoutMs && setTimeout(() => patience.abort(), timeoutMs)
  let limit = startLimit()
  try {
    const answer = await fetch(address, {
      method: method.toUpperCase(),
      headers,
      body: encodeBody(body, encoding, headers),
      // The browser would keep the answers on its disk, the login's token among them.
      cache: 'no-store',
      signal: patience.signal,
      keepalive: request.keepalive,
    })
    clearTimeout(limit)
    limit = startLimit()
    return { status: answer.status, body: parse(await answer.text()), token }
  } catch {
    return { token }
  } finally {
    clearTimeout(limit)
  }
}

function withQuery(address: string, query?: object): string {
  const text = query ? encodeQuery(query) : ''
  return text ? `${address}${address.includes('?') ? '&' : '?'}${text}` : address
}

function encodeBody(body: unknown, encoding: 'form' | 'json', headers: Record<string, string>): BodyInit | undefined {
  if (body === undefined || body === null) return undefined
  if (body instanceof FormData) return body
  if (encoding === 'form' && !Array.isArray(body)) {
    headers['Content-Type'] = 'application/x-www-form-urlencoded'
    return encodeForm(body as object)
  }
  headers['Content-Type'] = 'application/json;charset=utf-8'
  return JSON.stringify(body)
}

/** The web chat needs the platform's account, and the same time as in the body. */
const webChatAccount = (body: unknown) => btoa(encodeURI(`${settings.webChatAccount}:${(body as { _time?: string })._time}`))

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
