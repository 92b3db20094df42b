import { mapResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import type { WriteHow } from '@/core/screen/writes'
import { legacyEndpoints } from './endpoints'
import type { LegacyGoods } from './records'

const { MARK, MARKS, UNMARK } = legacyEndpoints

/** Goods are collected, or their arrival is subscribed to, by a mark. These are the marks' ids, by `Enum_CollectType`. */
export type Marks = Partial<Record<number, string>>

/** If there are several marks of a kind, the first one counts. */
export const readMarks = async (host: Host, collectingBusinessId: string) =>
  mapResult(await host.ask(MARKS, { collectingBusinessId }), (marks): Marks =>
    Object.fromEntries((marks ?? []).map(({ CollectType, Id }) => [CollectType, Id]).reverse()))

export const setMark = (host: Host, { Id, PriceLimit }: Pick<LegacyGoods, 'Id' | 'PriceLimit'>, CollectType: number, how: WriteHow<string | null>) =>
  host.write(MARK, { CollectType, CollectingBusinessId: Id, CollectionPrice: PriceLimit }, { subject: `${CollectType} ${Id}`, locksNothing: true, ...how })

export const removeMark = (host: Host, ids: string, how: WriteHow<boolean>) => host.write(UNMARK, { ids }, { repeatable: true, locksNothing: true, ...how })
