import { inject, type InjectionKey } from 'vue'
import type { AppEventName, AppEvents } from './bus'
import type { Endpoint } from '../requests/endpoints'
import type { Params, Transition } from '../pages/screens'
import type { ApiResult } from '../requests/results'

/**
 * What a screen may ask of the application that shows it. A host belongs to one page: a late timer or answer of a page
 * that is gone never moves somebody else's.
 */
export interface Host {
  readonly app: 'main' | 'framework'

  /** Never rejects: a failed request answers with `success` false and the reason, which the user has been told. */
  get<T = unknown>(endpoint: Endpoint, query?: object): Promise<ApiResult<T>>
  post<T = unknown>(endpoint: Endpoint, body?: object): Promise<ApiResult<T>>
  put<T = unknown>(endpoint: Endpoint, body?: object): Promise<ApiResult<T>>
  del<T = unknown>(endpoint: Endpoint, query?: object): Promise<ApiResult<T>>

  /** Opens a screen by its name, in whichever application has it. */
  open(screen: string, params?: Params, how?: OpenHow): void
  /** Opens a picker; resolves with its answer, or with undefined when the user leaves without one. */
  choose<T>(picker: string, params?: Params): Promise<T | undefined>
  /** The picker's side of `choose`: hands the answer over and closes the page. */
  answer(value: unknown): void
  /** Closes the page. Nothing happens unless it is on top. */
  back(how?: { refresh?: boolean; pages?: number }): void

  /** Tells the screens of the main app, from either application. */
  announce<N extends AppEventName>(event: N, payload: AppEvents[N]): void
  /** Listens until the screen is gone. */
  on<N extends AppEventName>(event: N, handler: (payload: AppEvents[N]) => void): void
  /** Runs when a back with refresh uncovers the page. */
  onReshow(reload: () => void): void
}

export interface OpenHow {
  anim?: Transition
  /** Takes the place of the page on top. */
  replace?: boolean
  /** A new page even where the same one is open. */
  fresh?: boolean
  /** Also closes the pages of these screens. */
  closing?: string[]
  /** Which application shows it, where both have the screen; the present one when absent. */
  app?: Host['app']
}

export const hostKey: InjectionKey<Host> = Symbol('host')

export function useHost(): Host {
  const host = inject(hostKey)
  if (!host) throw new Error('useHost() is for components inside a page')
  return host
}
