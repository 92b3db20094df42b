import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { phoneOf, phoneScreen, PIXEL, type Phone } from './phone'

/** What the walks of several rooms look for and do alike. */

export const text = (within: Pick<Locator, 'getByText'>, words: string) => within.getByText(words, { exact: true })
export const photos = (within: Locator) => within.getByRole('button', { name: /^查看第/ })
/** Of the home screen's menu. */
export const menuEntry = ({ top }: Phone, name: string) => top.locator('.panel').getByRole('button', { name })
/** Waits until the main app has said so. */
export const toast = ({ page }: Phone, words: string) => page.locator('.toast', { hasText: words }).waitFor()

/** Taps what asks for a picture, and hands it one. */
export async function pickPhoto(place: Locator, name = 'photo.png') {
  const choosing = place.page().waitForEvent('filechooser')
  await place.tap()
  await (await choosing).setFiles({ name, mimeType: 'image/png', buffer: PIXEL })
}

/** Somebody else's phone, or his own second one, at its login. */
export async function otherPhone({ page }: Phone) {
  const context = await page.context().browser()!.newContext({ ...phoneScreen, baseURL: new URL(page.url()).origin, reducedMotion: 'reduce' })
  const other = phoneOf(await context.newPage())
  await other.page.goto('/')
  return other
}

/** It shows, but takes no tap. */
export const isDead = (spot: Locator) => spot.evaluate(element => {
  if (element.matches(':disabled')) return true
  const { x, y, width, height } = element.getBoundingClientRect()
  return !element.contains(document.elementFromPoint(x + width / 2, y + height / 2))
})

/** What is on its way can't be changed. */
export async function typeInVain(field: Locator) {
  const sent = await field.inputValue()
  await field.pressSequentially('7')
  expect(await field.inputValue()).toBe(sent)
}
