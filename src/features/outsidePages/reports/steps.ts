import { encodeQuery } from '@/core/requests/bodies'
import { EmployeePost } from '@/core/session/roles'

/** One page of a report, as it was asked for. */
export interface ReportHistoryEntry {
  /** Ready for the address; that of a first step has `op` behind it. */
  viewlet: string
  /** Whose figures it shows. */
  username: string
}

/** The report server decodes a path twice. */
const encodePath = (path: string) => encodeURI(encodeURIComponent(path))

export const firstViewlet = (pageUrl?: string | null) => `${encodePath(pageUrl?.trim() ?? '')}&op=h5`

export const PURCHASES_VIEWLET = `${encodePath('推广经理/客户近100天控销商品购买数据.cpt')}&op=write`

/** What the first step of that report is called in the history. It is never loaded, and spelt otherwise. */
export const purchasesKey = (post?: string | null) =>
  post === EmployeePost.推广经理 ? `${encodePath('/推广经理/客户近100天专销商品购买数据')}.cpt&op=write` : ''

export function reportAddress(server: string, token: string, { viewlet, username }: ReportHistoryEntry, divisionId?: string | null) {
  const viewer = encodeQuery({ EmployeeID: username, DivisionId: divisionId ?? '' })
  return `${server}/webroot/decision/view/form?${encodeQuery({ token })}&viewlet=${viewlet}&${viewer}`
}

/** The step that a report's message asks for, if it asks for one. */
export function stepIn(message: unknown): ReportHistoryEntry | undefined {
  const { viewlet, EmployeeID } = (message as { params?: Record<string, unknown> | null } | null)?.params ?? {}
  return viewlet && EmployeeID ? { viewlet: String(viewlet), username: String(EmployeeID) } : undefined
}

/** The history after one step back; empty where that leaves the report. A page that came several times counts once. */
export const stepBack = (linkList: readonly ReportHistoryEntry[]) =>
  linkList.filter((step, place) => linkList.findIndex(({ viewlet }) => viewlet === step.viewlet) === place).slice(0, -1)
