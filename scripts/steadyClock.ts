import type { Plugin } from 'vite'

/**
 * Vue drops an event that seems older than its listener, and reads both times from the phone's clock. After that was set back,
 * many buttons would be dead until it has caught up. So Vue gets the time of the page, which never goes back.
 */
export const steadyClock: Plugin = {
  name: 'steady-clock',
  transform: (code, id) => (id.includes('/@vue/runtime-dom/') ? code.replaceAll('Date.now()', 'performance.now()') : undefined),
}
