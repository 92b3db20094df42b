import { shell } from '@/shell/current'

/** Starts the phone's map module, so that the first map is there at once. Without one, maps are drawn by the page. */
export function bMapInit() {
  const map = shell().module('map')
  map?.call('setAgreePrivacy', { agree: true })
  map?.call('start', {}, result => {
    if ((result as { status?: boolean } | undefined)?.status) console.info('百度地图初始化')
  })
}
