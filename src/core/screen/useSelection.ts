import { computed, reactive, shallowRef } from 'vue'

interface Choosable<T> {
  readonly rows: readonly T[]
  readonly id: (row: T) => PropertyKey
}

export interface Selection<T> {
  /** The chosen rows, as the list has them now. */
  readonly rows: readonly T[]
  /** Whether every row of the list is chosen, except those that may not be. */
  readonly all: boolean
  has: (row: T) => boolean
  mayChoose: (row: T) => boolean
  toggle: (row: T) => void
  /** Chooses all rows of the list, or none if all were chosen. Rows that were chosen in another search stay chosen. */
  toggleAll: () => void
  clear: () => void
}

export interface RowSelection<T> extends Selection<T> {
  /** Also chooses these, except those that may not be. */
  add: (rows: readonly T[]) => void
  drop: (rows: readonly T[]) => void
}

/**
 * The rows that the user has ticked. They are known by id: a list that loads again, or finds others, loses none. A row
 * that comes back as one that may not be chosen any more is dropped. With a limit of one, a tick moves to the row that is
 * tapped; with a higher one, no more can be chosen once it is reached.
 */
export function useSelection<T>(list: Choosable<T>, isFit: (row: T) => boolean = () => true, limit = Infinity): RowSelection<T> {
  const ticked = shallowRef(new Map<PropertyKey, T>())
  const choosable = computed(() => list.rows.filter(isFit))
  const rows = computed(() => {
    const held = new Map(list.rows.map(row => [list.id(row), row]))
    return [...ticked.value].map(([id, row]) => held.get(id) ?? row).filter(isFit)
  })
  const chosen = computed(() => new Set(rows.value.map(list.id)))
  const has = (row: T) => chosen.value.has(list.id(row))
  const all = computed(() => choosable.value.length > 0 && choosable.value.every(has))
  const hasRoom = computed(() => limit === 1 || rows.value.length < limit)
  const mayChoose = (row: T) => isFit(row) && (hasRoom.value || has(row))
  const add = (more: readonly T[]) => choose([...rows.value, ...more.filter(isFit)])

  return reactive({ rows, all, has, mayChoose, add, drop, toggle, toggleAll, clear: () => choose([]) }) as RowSelection<T>

  function drop(some: readonly T[]) {
    const gone = new Set(some.map(list.id))
    choose(rows.value.filter(row => !gone.has(list.id(row))))
  }

  function toggle(row: T) {
    if (has(row)) drop([row])
    else if (mayChoose(row)) choose(limit === 1 ? [row] : [...rows.value, row])
  }

  function toggleAll() {
    const held = new Set(list.rows.map(list.id))
    choose(all.value ? rows.value.filter(row => !held.has(list.id(row))) : [...rows.value, ...choosable.value])
  }

  function choose(wanted: readonly T[]) {
    ticked.value = new Map(wanted.map(row => [list.id(row), row]))
  }
}
