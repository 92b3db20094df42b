import { shallowRef, type Component } from 'vue'
import type { ScreenRow } from './screens'

const TIME_LIMIT_MS = 30_000
const RELOADED_FOR = 'reloadedFor'

const loaded = new WeakMap<ScreenRow, Component>()

/** A screen's code: fetched on first use, at once from then on. */
export function useScreenCode(row: ScreenRow) {
  const component = shallowRef(loaded.get(row))
  const failed = shallowRef(false)
  if (!component.value) void load()
  return { component, failed, load }

  async function load() {
    failed.value = false
    const limit = setTimeout(() => (failed.value = true), TIME_LIMIT_MS)
    try {
      component.value = await fetchCode(row)
    } catch (error) {
      console.error('Screen code failed to load', row.name ?? row.path, error)
      failed.value = true
    } finally {
      clearTimeout(limit)
    }
  }
}

/** A lost connection gets a second try. Where a new build has taken the place of this one, starting again finds it, once for each screen. */
async function fetchCode(row: ScreenRow): Promise<Component> {
  const screen = row.name ?? row.path ?? ''
  const { default: code } = await row.load().catch(() => row.load()).catch(async error => {
    if (sessionStorage.getItem(RELOADED_FOR) === screen || !(await isReplaced())) throw error
    sessionStorage.setItem(RELOADED_FOR, screen)
    location.reload()
    return new Promise<never>(() => {})
  })
  if (sessionStorage.getItem(RELOADED_FOR) === screen) sessionStorage.removeItem(RELOADED_FOR)
  loaded.set(row, code)
  return code
}

/** The page is to be had, and starts with another script than this one did. */
async function isReplaced() {
  const script = document.querySelector('script[type=module][src]')?.getAttribute('src') ?? ''
  const page = await fetch(location.pathname, { cache: 'no-store' }).then(answer => (answer.ok ? answer.text() : '')).catch(() => '')
  return page.includes('type="module"') && !page.includes(script)
}
