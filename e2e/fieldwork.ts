import type { Phone } from './phone'
import { pickPhoto, toast } from './steps'

/** What the walks of sittings and patrols do alike. */

export const tab = ({ top }: Phone, name: string) => top.getByRole('tab', { name, exact: true }).tap()

export async function sign(phone: Phone, word: string) {
  await pickPhoto(phone.top.getByText('拍照'))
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
