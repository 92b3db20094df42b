import type { CategoryNode } from '../records'

/**
 * A place in the tree: in the strip of the first level, in the side bar, and among the children of the side bar's entry,
 * where 0 is "全部". A tree of three levels has a "全部" at the head of its side bar too; one of two has no strip.
 */
export interface Position {
  first: number
  second: number
  third: number
}

export const START: Position = { first: 0, second: 0, third: 0 }

type Tree = readonly CategoryNode[]

const childrenOf = (node?: CategoryNode) => node?.children ?? []

export const hasThirdLevel = (tree: Tree) => tree.some(first => childrenOf(first).some(second => childrenOf(second).length > 0))

/** The entry that stands for the node as a whole. */
const allOf = (node: CategoryNode): CategoryNode => ({ ...node, name: '全部', children: [] })

/** What strip, side bar and tabs list at a position, and the category that it means. */
export function layoutOf(tree: Tree, { first, second, third }: Position) {
  const firstCategory = hasThirdLevel(tree) ? tree : []
  const top = firstCategory[first]
  const sideBar = top ? [allOf(top), ...childrenOf(top)] : tree
  const entry = sideBar[second]
  const node = top && !second ? top : entry
  return { firstCategory, sideBar, node, tabs: entry ? [allOf(entry), ...childrenOf(entry)] : [], chosen: third ? childrenOf(entry)[third - 1] : node }
}

export function positionOf(tree: Tree, id?: string): Position | undefined {
  for (let first = 0; first < (hasThirdLevel(tree) ? tree.length : 1); first++) {
    for (const [second, entry] of layoutOf(tree, { ...START, first }).sideBar.entries()) {
      const third = [entry, ...childrenOf(entry)].findIndex(node => node.id === id)
      if (third >= 0) return { first, second, third }
    }
  }
  return undefined
}

/** Past the list's end or its top: by the finger, or by itself out of an empty category. */
export interface Move {
  way: 'forward' | 'back'
  mode: 'manual' | 'auto'
}

/**
 * Where a move leads; undefined where it stays. From a "全部" it goes on at the same level, not down into what was just
 * listed. Past the last category it begins anew, unless no goods were seen: an empty catalogue would go round for ever.
 */
export function nextCategory(tree: Tree, at: Position, { way, mode }: Move, goodsSeen: boolean): Position | 'reload' | undefined {
  const { first, second, third } = at
  if (way === 'back') {
    if (third) return { ...at, third: third - 1 }
    if (second) return { ...at, second: second - 1 }
    if (first) return { ...at, first: first - 1 }
    return mode === 'manual' ? 'reload' : undefined
  }

  const { firstCategory, sideBar, tabs } = layoutOf(tree, at)
  const hasStrip = firstCategory.length > 0
  if (third && third < tabs.length - 1) return { ...at, third: third + 1 }
  if ((second || !hasStrip) && second < sideBar.length - 1) return { first, second: second + 1, third: 0 }
  if (first < firstCategory.length - 1) return { ...START, first: first + 1 }
  return goodsSeen || (!hasStrip && third > 0) ? START : undefined
}

/** Among materials, an empty class passes on the way of the last drag, however long ago. Before any, only a whole class does, and not the last. */
export function nextMaterialClass(tree: Tree, at: Position, move: Move, goodsSeen: boolean, lastDrag?: Move['way']): ReturnType<typeof nextCategory> {
  if (move.mode === 'manual') return nextCategory(tree, at, move, true)
  if (lastDrag) return nextCategory(tree, at, { way: lastDrag, mode: 'auto' }, goodsSeen)
  return at.third ? undefined : nextCategory(tree, at, { way: 'forward', mode: 'auto' }, false)
}
