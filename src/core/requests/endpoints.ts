import type { Method } from './send'
import type { App } from './services'

/** Where the two applications ask different services for the same thing, it names both. */
type Path = string | { main: string; framework: string }

/** One thing that the server can be asked, with what it takes and what it answers as `data`. */
export interface Endpoint<Input = never, Answer = unknown> {
  readonly path: Path
  readonly method: Method
  /** It changes nothing, by whatever method it goes. */
  readonly isRead: boolean
  /** A failure is not told to the user: it is the caller's business alone. */
  readonly quiet?: boolean
  /** It still goes out when the sub-app's frame is removed under it. For small bodies alone. */
  readonly keepalive?: boolean
  /** For the compiler alone. */
  readonly types?: (input: Input) => Answer
}

interface How {
  by?: Method
  quiet?: boolean
  /** Of a write. */
  keepalive?: boolean
}

/** By GET, unless it says otherwise. */
export const read = <Query = void, Answer = unknown>(path: Path, { by = 'get', quiet }: How = {}): Endpoint<Query, Answer> =>
  ({ path, method: by, isRead: true, quiet })

/** By POST, unless it says otherwise. */
export const write = <Body = void, Answer = unknown>(path: Path, { by = 'post', quiet, keepalive }: How = {}): Endpoint<Body, Answer> =>
  ({ path, method: by, isRead: false, quiet, keepalive })

export const pathIn = (app: App, { path }: Endpoint) => (typeof path === 'string' ? path : path[app])

/** What the platform's administrators have set, each under its `code`. Any feature may ask for some of it. */
export const DISPOSE_BY_CODE = read<{ code: string }, string | null>('/query/system/config/dispose-by-code')
