import type { GroupMemberRecord, JointControlUnit, MemberPage } from '../records'

/** A member, with what the page that brought him said of his unit. */
export type Member = GroupMemberRecord & Omit<JointControlUnit, 'member'>

/** What counts as one holder: the stores of a joint unit, or a member who is in none. */
export interface Unit {
  key: string
  jointControlId?: string
  commCount: number
  members: Member[]
}

export const membersOf = (page: MemberPage | null): Member[] =>
  (page?.groupCustomer ?? []).flatMap(({ member, ...unit }) => (member ?? []).map(one => ({ ...one, ...unit })))

/** The joint units first, the greatest id at the head; then the others as they came. */
export function unitsOf(members: readonly Member[]): Unit[] {
  const units = new Map<string, Unit>()
  for (const member of members) {
    const jointControlId = member.jointControlId || undefined
    const key = jointControlId ? `unit ${jointControlId}` : member.customerId
    const unit = units.get(key) ?? { key, jointControlId, commCount: member.commCount ?? 0, members: [] }
    unit.members.push(member)
    units.set(key, unit)
  }
  return [...units.values()].sort(({ jointControlId: one = '' }, { jointControlId: other = '' }) => Number(one < other) - Number(one > other))
}
