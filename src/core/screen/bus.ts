import { getCurrentScope, onScopeDispose } from 'vue'

/** The events that screens tell each other about. A feature adds its own by declaration merging. */
export interface AppEvents {
  homeChangeTab: { activeTab: number; animation?: boolean; params?: Record<string, unknown> }
  homeChangeCar: unknown
  refreshOrderList: unknown
  refreshOrderDetail: unknown
  updateSearchKeyword: unknown
}

export type AppEventName = keyof AppEvents
type Handler = (payload: never) => void

const handlers = new Map<string, Set<Handler>>()

export const bus = {
  emit<N extends AppEventName>(name: N, payload: AppEvents[N]) {
    for (const handler of [...(handlers.get(name) ?? [])]) (handler as (payload: AppEvents[N]) => void)(payload)
  },

  /** Ends with the screen that listens; the answer ends it earlier. */
  on<N extends AppEventName>(name: N, handler: (payload: AppEvents[N]) => void): () => void {
    const listeners = handlers.get(name) ?? new Set()
    handlers.set(name, listeners.add(handler))
    const stop = () => void listeners.delete(handler)
    if (getCurrentScope()) onScopeDispose(stop)
    return stop
  },
}
