import { askWindow } from '@/core/phone/windows'
import type { Host } from '@/core/screen/host'
import { shell } from '@/shell/current'
import type { AddressInfo, AddressParams } from './records'

export const ADDRESS_PICKED = 'bmpaddressBack'
export const CITY_PICKED = 'choosemapCity'

const FOLDER = 'bMapAddress'
const pageIn = (folder: string, name: string, params = {}) => ({ name, url: `${folder}/${name}.html`, params })

/** Lets the user choose a place on the map: in the phone's own window, or on a page. Undefined when he leaves without one. */
export async function pickAddress(host: Host, params: AddressParams = {}): Promise<AddressInfo | undefined> {
  if (!shell().present) return host.choose('MapAddress', params)
  if (!host.isOnTop()) return undefined
  return (await askWindow<{ add_info: AddressInfo }>(pageIn(FOLDER, 'mo_bmapaddress', params), ADDRESS_PICKED))?.add_info
}

export const pickCity = (host: Host) => (shell().present ? askCityWindow(FOLDER) : host.choose('MapCityList', {}))

/** `folder` leads from the page that asks to the picker's pages. */
export const askCityWindow = async (folder: string) => (await askWindow<{ city?: string }>(pageIn(folder, 'mo_bmapaddress_citylist'), CITY_PICKED))?.city
