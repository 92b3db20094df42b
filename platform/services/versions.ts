/*
 * Answers the two version queries with fixed numbers and serves a placeholder package.
 */
import { anonymous, need, ok, type Routes } from '../service'

/** The latest version of the app. */
export const routes: Routes = {
  'GET /query/system/appversionupdateinfo/latest-enable-info': anonymous(({ query, headers }) => {
    need(query, 'appType', 'deviceType')
    // The link uses the request's own Host header, so the download comes back to whichever address
    // the caller reached.
    return ok({ version: '2.7.54', upgradeUrl: `http://${headers.host}/download/newest.apk`, description: '下单更快了<br>修复已知问题' })
  }),
  'GET /query/system/clientversion': ({ query }) => {
    need(query, 'enumClientType')
    return ok({ currVersion: '2.7.54', minVersion: '2.7.0' })
  },
  'GET /download/newest.apk': () => ({ type: 'application/vnd.android.package-archive', body: Buffer.from('package') }),
}
