import { shallowRef, type Component } from 'vue'
import type { ScreenRow } from './screens'

const TIME_LIMIT_MS = 30_000

const loaded = new WeakMap<ScreenRow, Component>()

/** A screen's code: fetched on first use, at once from then on. */
export function useScreenCode(row: ScreenRow) {
  const component = shallowRef(loaded.get(row))
  const failed = shallowRef(false)
  const reloadedMark = `reloadedFor${row.name ?? row.path}`
  if (!component.value) void load()
  return { component, failed, load }

  async function load() {
    failed.value = false
    const limit = setTimeout(() => (failed.value = true), TIME_LIMIT_MS)
    try {
      const code = (await row.load()).default
      loaded.set(row, code)
      component.value = code
      failed.value = false
      sessionStorage.removeItem(reloadedMark)
    } catch (error) {
      console.error('Screen code failed to load', row.name ?? row.path, error)
      if (await reloadOnce(reloadedMark)) return
      failed.value = true
    } finally {
      clearTimeout(limit)
    }
  }
}

/**
 * A page that was opened before a new build was put in place asks for code that is gone; loading the page again finds
 * the new one. At most once for a screen, and only while the page itself can be had.
 */
async function reloadOnce(mark: string): Promise<boolean> {
  if (sessionStorage.getItem(mark)) return false
  const answers = await fetch(location.pathname, { method: 'HEAD', cache: 'no-store' }).then(answer => answer.ok, () => false)
  if (!answers) return false
  sessionStorage.setItem(mark, '1')
  location.reload()
  return true
}
