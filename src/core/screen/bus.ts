import { getCurrentScope, onScopeDispose } from 'vue'

/** The events that screens tell each other about. A feature adds its own in its `events.ts`. */
export interface AppEvents {
  homeChangeTab: { activeTab: number; animation?: boolean; params?: Record<string, unknown> }
  /** Nobody hears it. Write through `cartWrites.ts`, which every card and badge follows; `markCartOutdated` makes an open cart load anew. */
  homeChangeCar: unknown
  /** Nobody hears it. Announce `orderChanged` with the order's id: lists, details and the home screen's counts follow that. */
  refreshOrderList: unknown
  refreshOrderDetail: unknown
  /** Nobody hears it. A list takes the keyword from `SearchControl` itself, by its model and its `search` event. */
  updateSearchKeyword: unknown
}

export type AppEventName = keyof AppEvents
type Handler = (payload: never) => void

const handlers = new Map<string, Set<Handler>>()

export const bus = {
  emit<N extends AppEventName>(name: N, payload: AppEvents[N]) {
    for (const handler of [...(handlers.get(name) ?? [])]) (handler as (payload: AppEvents[N]) => void)(payload)
  },

  /** Listens until the screen is gone, or until the returned function is called. */
  on<N extends AppEventName>(name: N, handler: (payload: AppEvents[N]) => void): () => void {
    const listeners = handlers.get(name) ?? new Set()
    handlers.set(name, listeners.add(handler))
    const stop = () => void listeners.delete(handler)
    if (getCurrentScope()) onScopeDispose(stop)
    return stop
  },
}
