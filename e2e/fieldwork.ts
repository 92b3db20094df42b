import type { Locator } from 'playwright-core'
import { PIXEL, type Phone } from './phone'

/** What the walks of sittings and patrols do alike. */

export const tab = ({ top }: Phone, name: string) => top.getByRole('tab', { name, exact: true }).tap()
export const toast = ({ page }: Phone, text: string) => page.locator('.toast', { hasText: text }).waitFor()

export async function addPhoto({ page }: Phone, place: Locator) {
  const choosing = page.waitForEvent('filechooser')
  await place.tap()
  await (await choosing).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: PIXEL })
}

export async function sign(phone: Phone, word: string) {
  await addPhoto(phone, phone.top.getByText('拍照'))
  await phone.button(new RegExp(`^去${word}`)).tap()
  await toast(phone, `${word}成功`)
}

/** Confirms the wheels where they open. */
export async function pickTimes(phone: Phone, ...rows: string[]) {
  for (const row of rows) {
    await phone.top.getByText(row, { exact: true }).first().tap()
    await phone.button('确认').tap()
    await phone.button('确认').waitFor({ state: 'hidden' })
  }
}
