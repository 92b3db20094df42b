/** One of the platform's field staff. */
export interface Salesman {
  /** His id among the staff: what customers, orders and requests know him by. */
  id: string
  /** The id of his login account, which is another number. */
  userId: string
  name: string
  phone: string
  password: string
  /** The role id, as the app's role table has it. */
  post: string
  postName: string
  departmentId: string
  idCard: string
  bankNum: string
  /** The day he joined. */
  inTime: string
  /** False while the initial password must still be changed. */
  hasChangedPassword: boolean
  isEnable: boolean
  /** His account is being closed. */
  isLeaving: boolean
  /** When his account was closed. */
  closedAt?: string
  /** A 店小二: an account that keeps a department's customers while they have no salesman. */
  isLeader?: boolean
  /** How many customers he may have; any number when absent. */
  customerLimit?: number
  /** Of a medical assistant: his probation is over. */
  isRegular?: boolean
}
