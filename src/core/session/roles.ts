/** The salesmen's roles and their ids. Ids are texts: most are beyond what a number holds exactly. */
export const EmployeePost = {
  财务岗: '1000000000000000000',
  推广经理: '2000000000000000000',
  片区经理: '3000000000000000000',
  省区经理: '4000000000000000000',
  大区经理: '5000000000000000000',
  职能部门: '5',
  医护助理: '7000000000000000000',
  消化经理: '7000302204590751744',
  消化大区经理: '7000302291572228096',
  副省区经理: '7105741697321009152',
} as const

export type PostName = keyof typeof EmployeePost

/** The name of a role, as `auth.getPost()` or a record of the server gives it. */
export const postName = (id: string | number | null | undefined): PostName | undefined =>
  (Object.keys(EmployeePost) as PostName[]).find(name => EmployeePost[name] === String(id))
