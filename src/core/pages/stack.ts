import { computed, getCurrentScope, inject, onScopeDispose, ref, shallowReactive, watch, type InjectionKey } from 'vue'
import { loading } from '../feedback/loading'
import type { Params, ScreenRow, Transition } from './screens'

/** How long a page takes to arrive and to leave. */
export const TRANSITION_MS = 300

/** One open page. Each has an id of its own: the same screen with other params is another page. */
export interface PageEntry {
  readonly id: number
  /** The name under which it was opened. */
  readonly href: string
  readonly screen: ScreenRow
  /** The params, kept by reference. */
  attrs: Params
  /** How many of its writes have no answer yet. Meanwhile it takes no taps and no typing. */
  writes: number
  readonly anim: Transition
  /** Lies over the page that asked for it, which stays in sight. */
  readonly overlay: boolean
  /** Hidden pages that are not kept are made afresh when uncovered. */
  readonly kept: boolean
  readonly hooks: Map<PageHook, Set<() => void>>
  /** Gives the answer to the page that opened this one as a picker; undefined when this page closes without one. */
  readonly settle?: (answer: unknown) => void
}

/**
 * `init`: an open brings the page back to the top. `beforeHide`: it is about to be covered. `beforeRemove`: a back with
 * refresh closes it. `beforeReshow`: a back with refresh uncovers it.
 */
export type PageHook = 'init' | 'beforeHide' | 'beforeRemove' | 'beforeReshow'

export interface NewPage {
  href: string
  screen: ScreenRow
  attrs?: Params
  anim?: Transition
  overlay?: boolean
  kept?: boolean
  settle?: (answer: unknown) => void
}

/** The open pages of an application, the last one on top. Each application has its own rules for opening pages. */
export function createPageStack() {
  const entries = shallowReactive<PageEntry[]>([])
  const top = computed(() => entries.at(-1))
  /** Whether the page on top has arrived over the others or was uncovered. */
  const direction = ref<'forward' | 'back'>('forward')
  let lastId = 0
  // A mask belongs to the page that is waiting.
  watch(top, loading.hide, { flush: 'sync' })

  return { entries, top, direction, push, replaceTop, bringForward, remove, back, clear }

  function push({ href, screen, attrs = {}, anim = 'pageIn', overlay = false, kept = true, settle }: NewPage): PageEntry {
    const entry = shallowReactive({
      id: ++lastId, href, screen, attrs, writes: 0, anim, overlay, kept, settle, hooks: new Map<PageHook, Set<() => void>>(),
    })
    putOnTop(entry)
    return entry
  }

  /** The new page takes the place of the one on top. */
  function replaceTop(page: NewPage): PageEntry {
    const replaced = top.value
    const entry = push(page)
    if (replaced) remove(replaced)
    return entry
  }

  /** Moves an open page to the top as it is; only its params change. */
  function bringForward(entry: PageEntry, attrs: Params) {
    entry.attrs = attrs
    if (top.value !== entry) {
      entries.splice(entries.indexOf(entry), 1)
      putOnTop(entry)
    }
    run(entry, 'init')
  }

  function putOnTop(entry: PageEntry) {
    run(top.value, 'beforeHide')
    entries.push(entry)
    direction.value = 'forward'
  }

  function remove(...gone: PageEntry[]) {
    for (const entry of gone) {
      const place = entries.indexOf(entry)
      if (place < 0) continue
      if (entry === top.value) direction.value = 'back'
      entries.splice(place, 1)
      entry.settle?.(undefined)
    }
  }

  /** Closes pages from the top; the first one always stays. */
  function back(count = 1, refresh = false) {
    const gone = entries.slice(Math.max(1, entries.length - count))
    if (!gone.length) return
    if (refresh) run(gone[0], 'beforeRemove')
    remove(...gone)
    if (refresh) run(top.value, 'beforeReshow')
  }

  function clear() {
    remove(...entries)
  }

  function run(entry: PageEntry | undefined, hook: PageHook) {
    for (const handler of [...(entry?.hooks.get(hook) ?? [])]) handler()
  }
}

export type PageStack = ReturnType<typeof createPageStack>

export const pageKey: InjectionKey<PageEntry> = Symbol('page')

/** Runs the handler at one of the page's turning points, until the component is gone. */
export function onPage(hook: PageHook, handler: () => void) {
  const page = inject(pageKey)
  if (page) listen(page, hook, handler)
}

export function listen(page: PageEntry, hook: PageHook, handler: () => void) {
  const handlers = page.hooks.get(hook) ?? new Set()
  page.hooks.set(hook, handlers.add(handler))
  if (getCurrentScope()) onScopeDispose(() => handlers.delete(handler))
}
