import { randomUUID } from 'node:crypto'
import { escaped, plainPage } from '../outsidePages'
import { records } from '../records'
import { need, ok, type Routes } from '../service'
import { salesmen } from '../stores/salesmen'

const PASSWORD = '246810'
const titles = ['客户维护跟进', '数据统计', '我的提成', '我的奖励', '订单查询', '出勤统计', '中药配方颗粒']
/** What lies under a report's first page, and under that. */
const levels = ['按片区', '按客户']

const tokens = records(() => new Set<string>())
const byLogin = (id: unknown) => salesmen.current.find(({ userId }) => userId === id)

/** A link one level down. It is the app that loads it, on this message. */
function drillDown(path: string, EmployeeID: string) {
  const level = levels.find(name => !path.includes(name))
  if (!level) return ''
  const params = { EmployeeID, viewlet: encodeURI(encodeURIComponent(path.replace(/(\.\w+)?$/, `/${level}$1`))) }
  return `<button onclick="${escaped(`parent.postMessage(${JSON.stringify({ params })}, '*')`)}">${level}查看</button>`
}

export const routes: Routes = {
  /** The back office keeps the paths as they were typed, with blanks around them. */
  'GET /query/system/bi-configuration-division/current-login-pageinfo': ({ query, user }) => {
    const { pageName } = need(query, 'pageName')
    return ok(titles.includes(pageName) ? { pageUrl: ` ${user!.postName}/${pageName}.frm ` } : null)
  },

  /** From here on, the group's report server. */
  'GET /outside/reports/webroot/decision/login/cross/domain': ({ query }) => {
    const { fine_username, fine_password, callback } = need(query, 'fine_username', 'fine_password', 'validity', 'callback')
    const accessToken = byLogin(fine_username) && fine_password === PASSWORD ? randomUUID() : undefined
    if (accessToken) tokens.current.add(accessToken)
    const answer = accessToken ? { status: 'success', accessToken } : { status: 'fail' }
    return { type: 'text/javascript', body: Buffer.from(`${callback.replace(/\W/g, '')}(${JSON.stringify(answer)})`) }
  },
  'GET /outside/reports/webroot/decision/view/form': ({ query }) => {
    if (!tokens.current.has(String(query.token))) return plainPage('报表', '<p>登录已失效</p>')
    if (!query.viewlet) return plainPage('报表', '<p>没有找到模板</p>')
    const { viewlet, EmployeeID } = need(query, 'viewlet', 'EmployeeID', 'DivisionId')
    const path = decodeURIComponent(viewlet)
    return plainPage('报表', `<p>${escaped(path)}</p><p>${escaped(byLogin(EmployeeID)?.name ?? EmployeeID)}</p>${drillDown(path, EmployeeID)}`)
  },
}
