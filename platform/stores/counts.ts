import type { PostName } from '../../src/core/session/roles'
import type { Salesman } from './salesmen'

/** What waits for a salesman, as the home screen counts it. */
interface Waiting {
  visitTasks?: number
  orderTasks?: number
  awaitPay?: number
  awaitExwarehouse?: number
  awaitReceiving?: number
  afterSale?: number
  guaranteed?: number
  collected?: number
  chats?: number
}

/** A service that comes to hold such records counts them itself; its numbers then go from here. */
const waiting: Partial<Record<PostName, Waiting>> = {
  推广经理: { visitTasks: 3, orderTasks: 2, awaitPay: 3, awaitExwarehouse: 2, awaitReceiving: 5, afterSale: 1, guaranteed: 2, collected: 4, chats: 1 },
  片区经理: { visitTasks: 4, awaitPay: 18, awaitExwarehouse: 9, awaitReceiving: 26, afterSale: 3 },
  省区经理: { visitTasks: 1, awaitPay: 120, awaitExwarehouse: 64, awaitReceiving: 208, afterSale: 12 },
  消化经理: { visitTasks: 2 },
}

export const waitingFor = ({ postName }: Salesman): Waiting => waiting[postName as PostName] ?? {}
