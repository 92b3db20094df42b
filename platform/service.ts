import type { IncomingMessage, ServerResponse } from 'node:http'
import { decodeForm, listed, place } from '../src/core/requests/bodies'
import type { Salesman } from './salesman'

/** One request as a service sees it. Query keys are found whatever their letter case. */
export interface Call {
  method: string
  path: string
  query: Fields
  body: unknown
  headers: IncomingMessage['headers']
  /** Who asks; absent on the paths that need no login. */
  user?: Salesman
}

/** Where the caller has reached the platform: the beginning of the addresses that it hands out. */
export const originOf = ({ headers }: Call) => `http://${headers.host}`

export type Fields = Record<string, unknown>

export interface Reply {
  status?: number
  /** The media type of a file's content. */
  type?: string
  body: unknown
}

export interface Handler {
  (call: Call): Reply | Promise<Reply>
  isAnonymous?: true
}

/** Marks a route that answers without a session. */
export const anonymous = (handler: Handler): Handler => Object.assign((call: Call) => handler(call), { isAnonymous: true as const })

/** "GET /query/…" → what answers there. Paths are compared without regard to letter case. */
export type Routes = Record<string, Handler>

export const ok = (data: unknown = null, count?: number): Reply => ({ body: { success: true, code: 0, msg: '', data, count } })
export const fail = (msg: string, code = 10_001): Reply => ({ body: { success: false, code, msg, data: null } })

/** The older gateway's envelope. */
export const legacyOk = (Data: unknown = null, Count?: number): Reply => ({ body: { IsSuccess: true, Msg: '', Data, Count } })
export const legacyFail = (Msg: string): Reply => ({ body: { IsSuccess: false, Msg, Data: null } })

export const page = (html: string): Reply => ({ body: html })

/** Thrown by a handler for a request that the real server refuses. */
export class Refusal extends Error {
  constructor(message: string, readonly code?: number) {
    super(message)
  }
}

/** A route of the older gateway, which refuses in its own envelope. */
export const older = (answer: (call: Call) => [data?: unknown, count?: number] | void): Handler => call => {
  try {
    return legacyOk(...(answer(call) ?? []))
  } catch (error) {
    if (error instanceof Refusal) return legacyFail(error.message)
    throw error
  }
}

/** The fields of the body or the query that a service can't do without. */
export function need<K extends string>(fields: unknown, ...names: K[]): Record<K, string> {
  const given = (fields ?? {}) as Fields
  const missing = names.filter(name => given[name] === undefined || given[name] === '')
  if (missing.length) throw new Refusal(`缺少参数：${missing.join('、')}`)
  return Object.fromEntries(names.map(name => [name, String(given[name])])) as Record<K, string>
}

/** One page of a list, as `pageIndex` and `pageSize` ask for it. */
export function paged<T>(rows: T[], { pageIndex = 1, pageSize = 10 }: { pageIndex?: unknown; pageSize?: unknown }): Reply {
  const start = (Number(pageIndex) - 1) * Number(pageSize)
  return ok(rows.slice(start, start + Number(pageSize)), rows.length)
}

export async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk as Buffer)
  const bytes = Buffer.concat(chunks)
  const type = request.headers['content-type'] ?? ''
  if (!bytes.length) return undefined
  if (type.includes('json')) return JSON.parse(bytes.toString())
  if (type.includes('multipart')) return readParts(await new Response(bytes, { headers: { 'content-type': type } }).formData())
  return decodeForm(bytes.toString())
}

export class UploadedFile {
  constructor(readonly name: string, readonly type: string, readonly content: Buffer) {}

  /** In the list of requests, the size stands for the content. */
  toJSON() {
    return { name: this.name, type: this.type, size: this.content.length }
  }
}

/** The parts in their order. */
async function readParts(parts: FormData): Promise<unknown> {
  const fields: Fields = Object.create(null)
  for (const [key, part] of parts) {
    place(fields, key, typeof part === 'string' ? part : new UploadedFile(part.name, part.type, Buffer.from(await part.arrayBuffer())))
  }
  return listed(fields)
}

export function write(response: ServerResponse, { status = 200, type, body }: Reply) {
  response.statusCode = status
  if (type) response.setHeader('Content-Type', type)
  if (Buffer.isBuffer(body)) return void response.end(body)
  const isPage = typeof body === 'string'
  response.setHeader('Content-Type', isPage ? 'text/html; charset=utf-8' : 'application/json; charset=utf-8')
  response.end(isPage ? body : JSON.stringify(body ?? null))
}
