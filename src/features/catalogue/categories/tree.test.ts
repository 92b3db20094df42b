/*
 * Checks how a category id becomes a position, what is listed there, and where a move leads from
 * it. Ids serve as names throughout: positionOf turns one into a position, and layoutOf turns the
 * position that comes out back into its chosen id. One tree has a strip and the other has none,
 * since the two take different branches in nextCategory.
 */
import { expect, test } from 'vitest'
import type { CategoryNode } from '../records'
import { layoutOf, nextCategory, nextMaterialClass, positionOf, type Move } from './tree'

const node = (id: string, ...children: CategoryNode[]): CategoryNode => ({ id, name: id, children })
/**
 * The children under A1 and A2 are what give this tree its strip. B goes one level less deep, so a
 * shallower branch is tried as well.
 */
const three = [node('A', node('A1', node('A1a'), node('A1b')), node('A2', node('A2a'))), node('B', node('B1'))]
const two = [node('A', node('A1'), node('A2')), node('B', node('B1'))]
const trees = { three, two }

test.each([
  ['three', 'A', 2, '全部 A1 A2', '全部'],
  ['three', 'A1b', 2, '全部 A1 A2', '全部 A1a A1b'],
  ['three', 'B1', 2, '全部 B1', '全部'],
  ['two', 'A2', 0, 'A B', '全部 A1 A2'],
] as const)('a tree of %s levels at %s', (levels, id, inStrip, inSideBar, inTabs) => {
  const { firstCategory, sideBar, tabs, chosen } = layoutOf(trees[levels], positionOf(trees[levels], id)!)
  const names = (nodes: readonly CategoryNode[]) => nodes.map(({ name }) => name).join(' ')
  // chosen must be the id that was looked up, so the two functions are checked as inverses: A1b in
  // three levels is first 0, second 1, third 2.
  expect([firstCategory.length, names(sideBar), names(tabs), chosen?.id]).toEqual([inStrip, inSideBar, inTabs, id])
})

function after(levels: keyof typeof trees, id: string, move: Move, goodsSeen = true) {
  const next = nextCategory(trees[levels], positionOf(trees[levels], id)!, move, goodsSeen)
  // 'reload' and undefined pass through as they are, so a table can expect them beside ids.
  return typeof next === 'object' ? layoutOf(trees[levels], next).chosen?.id : next
}

test.each([
  ['three', 'A', 'B', 'reload'],
  ['three', 'A1', 'A2', 'A'],
  ['three', 'A1a', 'A1b', 'A1'],
  ['three', 'A1b', 'A2', 'A1a'],
  ['three', 'A2', 'B', 'A1'],
  ['three', 'A2a', 'B', 'A2'],
  ['three', 'B', 'A', 'A'],
  ['two', 'A', 'B', 'reload'],
  ['two', 'A1', 'A2', 'A'],
  ['two', 'A2', 'B', 'A1'],
  ['two', 'B', 'A', 'A'],
] as const)('in %s levels %s goes on to %s, and back to %s', (levels, id, forward, back) => {
  expect((['forward', 'back'] as const).map(way => after(levels, id, { way, mode: 'manual' }))).toEqual([forward, back])
})

test('moves out of empty categories come to an end', () => {
  const forward: Move = { way: 'forward', mode: 'auto' }
  // Without goods seen, B ends the round in both trees. B1 is a tab in a tree without a strip,
  // where third > 0 is enough to begin anew, hence A.
  expect([after('three', 'B', forward, false), after('two', 'B', forward, false), after('two', 'B1', forward, false)]).toEqual([undefined, undefined, 'A'])
  expect(after('three', 'A', { way: 'back', mode: 'auto' })).toBeUndefined()
})

test.each<[from: string, way: Move['way'], mode: Move['mode'], lastDrag: Move['way'] | undefined, goodsSeen: boolean, to: string | undefined]>([
  ['A', 'forward', 'manual', 'forward', true, 'B'],
  ['A1', 'forward', 'manual', 'forward', true, 'A2'],
  ['A2', 'forward', 'manual', 'forward', true, 'B'],
  ['B1', 'forward', 'manual', 'forward', true, 'A'],
  ['A', 'back', 'manual', 'back', true, 'reload'],
  ['B', 'back', 'manual', 'back', true, 'A'],
  ['A1', 'back', 'manual', 'back', true, 'A'],
  // Out of an empty one, before any drag.
  ['A', 'forward', 'auto', undefined, true, 'B'],
  ['B', 'forward', 'auto', undefined, true, undefined],
  ['A1', 'forward', 'auto', undefined, true, undefined],
  // After one, also where a tap has led there.
  ['A1', 'forward', 'auto', 'forward', true, 'A2'],
  ['A2', 'forward', 'auto', 'back', true, 'A1'],
  ['A', 'back', 'auto', 'back', true, undefined],
  ['B', 'forward', 'auto', 'forward', true, 'A'],
  ['B', 'forward', 'auto', 'forward', false, undefined],
])('among materials, from %s %s (%s, last drag %s, goods seen %s) leads to %s', (from, way, mode, lastDrag, goodsSeen, to) => {
  // A move by itself takes its way from lastDrag: from A2, with forward asked but back dragged
  // last, it leads to A1.
  const next = nextMaterialClass(two, positionOf(two, from)!, { way, mode }, goodsSeen, lastDrag)
  expect(typeof next === 'object' ? layoutOf(two, next).chosen?.id : next).toBe(to)
})
