import { shallowRef, type Component } from 'vue'
import type { ScreenRow } from './screens'

const TIME_LIMIT_MS = 30_000
const RESTARTED = 'restarted'

const loaded = new WeakMap<ScreenRow, Component>()

/**
 * A screen's code: fetched on first use, at once from then on. Where a new build has taken the place of this one, only a new
 * start finds it. That takes from the user what he has typed on other pages: unless the screen is alone, he says when.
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
    // Once: a cache on the way may go on handing out the old page.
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

/** The page is to be had, and starts with another script than this one did. */
async function isReplaced() {
  const script = document.querySelector('script[type=module][src]')?.getAttribute('src') ?? ''
  const page = await fetch(location.pathname, { cache: 'no-store' }).then(answer => (answer.ok ? answer.text() : '')).catch(() => '')
  return page.includes('type="module"') && !page.includes(script)
}
