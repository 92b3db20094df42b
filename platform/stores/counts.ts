import type { PostName } from '../../src/core/session/roles'
import type { Salesman } from './salesmen'

/** What waits for a salesman, as the home screen counts it. */
interface Waiting {
  chats?: number
}

/** A service that comes to hold such records counts them itself; its numbers then go from here. */
const waiting: Partial<Record<PostName, Waiting>> = {
  推广经理: { chats: 1 },
}

export const waitingFor = ({ postName }: Salesman): Waiting => waiting[postName as PostName] ?? {}
