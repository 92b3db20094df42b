import type { SalesmanQuery } from '../endpoints'

type Options = readonly { text: string; value: string }[]

export const employeeStatuses: Options = [{ text: '使用中', value: '1' }, { text: '关闭中', value: '2' }, { text: '已关闭', value: '3' }]
export const accountStatuses: Options = [{ text: '启用', value: '1' }, { text: '禁用', value: '0' }]

/** What is marked in the sheet. It is in force from "确定" until "重置", whatever that is. */
export const noFilter = { isInForce: false, postIds: [] as string[], employeeStatuss: [] as string[], accountStatus: [] as string[] }
export type SalesmanFilter = typeof noFilter

/** In the order shown. All of them narrow as little as none. */
function joined(marked: string[], options: Options) {
  const values = options.map(({ value }) => value).filter(value => marked.includes(value))
  return values.length < options.length ? values.join() : ''
}

export const queryOf = (filter: SalesmanFilter, posts: Options): Omit<SalesmanQuery, 'DepartmentId' | 'keyWords'> => ({
  postIds: joined(filter.postIds, posts),
  employeeStatuss: joined(filter.employeeStatuss, employeeStatuses),
  accountStatus: joined(filter.accountStatus, accountStatuses),
})
