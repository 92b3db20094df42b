import { decodeForm, encodeForm } from '../requests/bodies'
import type { Params } from '../pages/screens'

/** The part of the sub-app's address that names a page. Both applications write it, the sub-app reads its first page from it. */
export const writeRoute = (path: string, params: Params = {}) => `#${path}?${encodeForm(params)}`

export function readRoute(hash: string): { path: string; params: Params } {
  const [path = '', query = ''] = hash.slice(1).split(/\?(.*)/s)
  return { path, params: decodeForm(query) }
}
