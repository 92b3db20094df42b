import { inject } from 'vue'
import { pageKey } from './stack'

/** The element for everything that lies over the page. Inside a row of a list, it would be cut off. */
export function usePageLayer(): string {
  const page = inject(pageKey, undefined)
  return page ? `[data-page="${page.id}"]` : 'body'
}
