import { inject } from 'vue'
import { pageKey } from './stack'

/** Where what lies over the page is put: straight into its layer, since a row of a list would cut it off. */
export function usePageLayer(): string {
  const page = inject(pageKey, undefined)
  return page ? `[data-page="${page.id}"]` : 'body'
}
