import type { GroupRef } from './records'

/** Takes any record of a group, also one of the older gateway. */
export function groupRefOf(group: unknown): GroupRef {
  const { id, Id, name, ControlGroupName, createTime } = (group ?? {}) as Record<string, string | null | undefined>
  return { id: id ?? Id ?? '', name: name ?? ControlGroupName ?? '', createTime: createTime ?? undefined }
}
