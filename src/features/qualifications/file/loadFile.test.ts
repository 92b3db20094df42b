/*
 * Checks which requests a load makes for each source, in what order, and that one refused part
 * fails the whole. The stub host records the last segment of each path and picks its answer by it.
 */
import { expect, it } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { loadFile } from './loadFile'

function hostThatFails(failing = '') {
  const asked: string[] = []
  const ask = async ({ path }: { path: string }) => {
    asked.push(path.split('/').at(-1)!)
    return asked.at(-1) === failing ? failed() : succeeded({})
  }
  return { asked, host: { ask } as unknown as Host }
}

// Sources are compared strictly, so the string '20' matches neither number and gets the same mix
// as undefined.
it.each([
  [20, 'basic-information', 'certificates'],
  [21, 'rel-basic-information', 'relcertificates'],
  ['20', 'rel-basic-information', 'certificates'],
  [undefined, 'rel-basic-information', 'certificates'],
])('type %j loads %s, then %s, once', async (type, basic, certificates) => {
  const { host, asked } = hostThatFails()
  expect((await loadFile(host, '82', type)).success).toBe(true)
  expect(asked).toEqual([basic, 'auth-status', certificates])
})

it.each(['basic-information', 'auth-status', 'certificates'])('has no file without %s', async part => {
  expect((await loadFile(hostThatFails(part).host, '82', 20)).success).toBe(false)
})
