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
  timeoutMs?: number
  /** Goes without the session token, whoever's host it is. */
  anonymous?: boolean
}

export interface Answer {
  /** Absent when no answer came. */
  status?: number
  /** The decoded JSON; absent when the body was none. */
  body?: unknown
  /** The session token that the request carried. */
  token?: string
}

/** Sends one request. It never rejects: no answer is an answer without a status. */
export async function send({ app, method, path, query, body, encoding = 'json', timeoutMs, anonymous }: Request): Promise<Answer> {
  const address = withQuery(addressOf(path, app), query)
  const token = !anonymous && isOwnService(address) ? auth.getToken() : undefined
  const headers: Record<string, string> = {}
  if (token) headers.Authorization = `Bearer ${token}`
  if (isWebChat(address)) headers.Authorization = webChatAccount(body)

  const patience = new AbortController()
  const limit = timeoutMs && setTimeout(() => patience.abort(), timeoutMs)
  try {
    const answer = await fetch(address, {
      method: method.toUpperCase(),
      headers,
      body: encodeBody(body, encoding, headers),
      signal: patience.signal,
    })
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

/** The web chat wants the platform's account there and the time that the body names. */
const webChatAccount = (body: unknown) => btoa(encodeURIComponent(`${settings.webChatAccount}:${(body as { _time?: string })._time}`))

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
