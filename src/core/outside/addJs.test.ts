import { expect, it, vi } from 'vitest'
import { addJs } from './addJs'

it('loads a script once, and again after a failure', async () => {
  const added = vi.spyOn(document.body, 'append').mockImplementation(() => {})
  const answer = (event: string) => (added.mock.lastCall![0] as HTMLScriptElement).dispatchEvent(new Event(event))

  const first = addJs('https://map.example/api')
  expect(addJs('https://map.example/api')).toBe(first)
  answer('error')
  await expect(first).rejects.toThrow()

  const second = addJs('https://map.example/api')
  answer('load')
  await second
  await addJs('https://map.example/api')
  expect(added).toHaveBeenCalledTimes(2)
})
