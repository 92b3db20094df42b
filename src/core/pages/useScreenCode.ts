import { shallowRef, type Component } from 'vue'
import type { ScreenRow } from './screens'

const TIME_LIMIT_MS = 30_000
const RESTARTED = 'restarted'

const loaded = new WeakMap<ScreenRow, Component>()

/**
 * A screen's code, which is fetched when the screen is first used. If a new build has replaced this one, the app must start
 * again to find it, and the user would lose what he has typed on other pages. So if other pages are open, he decides when.
 */
export function useScreenCode(row: ScreenRow, isAlone: () => boolean) {
  const component = shallowRef(loaded.get(row))
  const failed = shallowRef<'lost' | 'replaced'>()
  if (!component.value) void load()
  return { component, failed, load }

  async function load() {
    if (failed.value === 'replaced') return location.reload()
    failed.value = undefined
    const limit = setTimeout(() => (failed.value = 'lost'), TIME_LIMIT_MS)
    try {
      component.value = await fetchCode(row)
      sessionStorage.removeItem(RESTARTED)
    } catch (error) {
      console.error('Screen code failed to load', row.name ?? row.path, error)
      failed.value = 'lost'
      void lookForNewBuild()
    } finally {
      clearTimeout(limit)
    }
  }

  async function lookForNewBuild() {
    if (!(await isReplaced()) || component.value) return
    failed.value = 'replaced'
    // Only once, as a cache may still return the old page.
    if (!isAlone() || sessionStorage.getItem(RESTARTED)) return
    sessionStorage.setItem(RESTARTED, '1')
    location.reload()
  }
}

async function fetchCode(row: ScreenRow): Promise<Component> {
  const { default: code } = await row.load()
  loaded.set(row, code)
  return code
}

/** Whether the server now has a page that starts with another script than this one. */
export async function isReplaced() {
  const script = document.querySelector('script[type=module][src]')?.getAttribute('src') ?? ''
  const page = await fetch(location.pathname, { cache: 'no-store' }).then(answer => (answer.ok ? answer.text() : '')).catch(() => '')
  return page.includes('type="module"') && !page.includes(script)
}
