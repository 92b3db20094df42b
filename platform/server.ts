/*
 * Answers HTTP requests as Vite middleware, from one route table built when the module loads.
 * `platform` picks the handler and leaves foreign paths to the next middleware. `serve` then reads
 * the request into a `Call`, records it and applies a fault if one is set, and `answer` checks the
 * session, runs the handler and turns errors into replies.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Connect } from 'vite'
import { decodeForm } from '../src/core/requests/bodies'
import { asKnownToReads, controlRoutes, faultFor, recordCall } from './control'
import { salesmanOf } from './stores/salesmen'
import { fail, readBody, Refusal, write, type Call, type Fields, type Handler, type Reply, type Routes } from './service'

/** Every service: the `routes` of each file in that folder. */
const services = Object.values(import.meta.glob<Routes>(['./services/*.ts', '!./services/*.test.ts'], { eager: true, import: 'routes' }))

/** Paths below these need a session, unless their route is marked `anonymous`. */
const needsLogin = /^\/(query|usecase|api|PersonQuery|(client)?api_\w*)\//i

const routes = new Map<string, Handler>()
for (const [key, handler] of [...services, controlRoutes].flatMap(service => Object.entries(service))) {
  const [method = '', path = ''] = key.split(' ')
  // Only the path is lowered, as `platform` lowers it for the lookup; the method in a key must be
  // in capitals.
  const route = `${method} ${path.toLowerCase()}`
  // Thrown on loading, so a clash stops the start instead of hiding a handler. Keys that differ
  // only in letter case clash too.
  if (routes.has(route)) throw new Error(`Two services answer ${key}`)
  routes.set(route, handler)
}

/** A service answers one path, or all below a first segment: "GET /storage/*". */
const handlerOf = (method = '', path: string) => routes.get(`${method} ${path}`) ?? routes.get(`${method} /${path.split('/')[1]}/*`)

/** The platform's server, stood in for. */
export const platform: Connect.NextHandleFunction = (request, response, next) => {
  const { pathname, search } = new URL(request.url ?? '/', 'http://local')
  const handler = handlerOf(request.method, pathname.toLowerCase())
  // An unknown path below a login prefix goes on to `serve` and ends as a 404 in JSON.
  if (!handler && !needsLogin.test(pathname)) return next()
  // Catches what fails outside the handler, such as a body that is not valid JSON.
  serve(request, response, pathname, search, handler).catch(() => write(response, { status: 400, body: fail('请求无法读取', 400).body }))
}

async function serve(request: IncomingMessage, response: ServerResponse, path: string, search: string, handler?: Handler) {
  const call: Call = {
    method: request.method ?? 'GET',
    path,
    query: caseBlind(decodeForm(search)),
    body: await readBody(request),
    headers: request.headers,
    user: salesmanOf(request.headers.authorization),
  }
  // Control calls leave before recording and faults, so they neither show up among the calls nor
  // get delayed. The handler exists here, since `platform` passes on such a path without one.
  if (path.startsWith('/__platform/')) return write(response, await handler!(call))

  recordCall(call)
  const fault = faultFor(path)
  if (fault?.delay) await new Promise(resolve => setTimeout(resolve, fault.delay))
  // A fault's reply takes the place of the handler, which then doesn't run and changes nothing. A
  // fault with just a delay still lets it run.
  write(response, fault?.reply ?? asKnownToReads(call, await answer(call, handler)))
}

async function answer(call: Call, handler?: Handler): Promise<Reply> {
  if (!handler) return { status: 404, body: fail(`没有这个服务：${call.method} ${call.path}`, 404).body }
  if (needsLogin.test(call.path) && !handler.isAnonymous && !call.user) return { status: 401, body: fail('登录已失效', 401).body }
  try {
    return await handler(call)
  } catch (error) {
    // A refusal goes out with HTTP status 200; the failure shows in the body alone.
    if (error instanceof Refusal) return fail(error.message, error.code)
    console.error(error)
    return { status: 500, body: fail('服务器异常', 500).body }
  }
}

function caseBlind(fields: Fields): Fields {
  // Reading `pageIndex` also finds `PageIndex`. Listing the keys still shows them as they were
  // sent.
  return new Proxy(fields, {
    get: (target, name) => {
      const key = Object.keys(target).find(key => key.toLowerCase() === String(name).toLowerCase())
      return key === undefined ? undefined : target[key]
    },
  })
}
