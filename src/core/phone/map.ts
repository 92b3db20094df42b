import { shell } from '@/shell/current'
import { addJs } from '../outside/addJs'
import { outsideAddress } from '../outside/outsideAddress'
import { settings } from '../settings'

/** Starts the phone's map module, so that the first map is there at once. Without one, maps are drawn by the page. */
export function bMapInit() {
  const map = shell().module('map')
  map?.call('setAgreePrivacy', { agree: true })
  map?.call('start', {}, result => {
    if ((result as { status?: boolean } | undefined)?.status) console.info('百度地图初始化')
  })
}

/** The script with which pages draw maps. Undefined where no map service is set up. */
export function loadWebMap(): Promise<void> | undefined {
  const query = { v: '3.0', ak: settings.mapKey, services: '', t: '20220816154130' }
  const script = settings.mapKey && outsideAddress(`${settings.mapUrl}/getscript`, query, ['https:'])
  return script ? addJs(script) : undefined
}
