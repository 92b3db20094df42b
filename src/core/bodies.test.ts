/*
 * Checks that transFirstToUpper renames keys in place at every depth, while values and plain array
 * items stay as they are.
 */
import { expect, it } from 'vitest'
import { transFirstToUpper } from './bodies'

it('spells a record as the older gateway does, down to its nested rows', () => {
  const record = { name: '李晓梅', Age: 30, store: { city: '成都' }, rows: [{ id: 1 }, 'id'] }
  expect(transFirstToUpper(record)).toBe(record)
  expect(record).toEqual({ Name: '李晓梅', Age: 30, Store: { City: '成都' }, Rows: [{ Id: 1 }, 'id'] })
})
