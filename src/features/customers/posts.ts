/*
 * Decides by the user's post what is offered to him among the customers. may looks a matter up in
 * one table, and ownPost supplies the post of the session.
 */
import { postName, type PostName } from '@/core/session/roles'
import { auth } from '@/core/session/session'

const managers: PostName[] = ['大区经理', '省区经理', '片区经理']

/** Who is offered what among the customers. Each matter has its own idea of a manager. */
const postsThat = {
  register: ['推广经理'],
  chooseSearchField: ['推广经理', '消化经理', '医护助理'],
  editList: managers,
  closeTogether: ['片区经理'],
  transferTogether: ['省区经理', '片区经理'],
  filterBySalesman: managers,
  filterByBinding: ['大区经理', '省区经理'],
  seeSalesmanOnCard: [...managers, '副省区经理'],
  leaveDocumentsToOthers: ['消化经理', '消化大区经理'],
  seePeople: managers,
  seeChain: ['推广经理', '消化经理'],
  planVisits: ['消化经理'],
} satisfies Record<string, PostName[]>

export type Matter = keyof typeof postsThat

/**
 * An undefined post matches no name, so nothing is offered to it.
 */
export const may = (post: PostName | undefined, matter: Matter) => postsThat[matter].some(name => name === post)

export const ownPost = () => postName(auth.getPost())
