import { shell } from '@/shell/current'
import { toast } from '../feedback/toast'
import type { AreaNames } from '../values/areas'
import { _requestPower } from './permissions'
import { loadWebMap } from './webMap'

export interface Point {
  longitude: number
  latitude: number
}

/** A point with its address. */
export interface Place extends Point, AreaNames {
  address: string
  /** Street and number alone. */
  street: string
}

/** What the phone's map module answers, each method its part of it. */
interface ModuleAnswer extends Partial<Record<'province' | 'city' | 'district' | 'street' | 'streetNumber' | 'address', string>> {
  status?: boolean
  lon: number
  lat: number
}

/** Indoors a fix may never come. */
const PATIENCE_MS = 15_000

/** Starts the phone's map module, so that the first map is there at once. Without one, maps are drawn by the page. */
export function bMapInit() {
  const map = shell().module('map')
  map?.call('setAgreePrivacy', { agree: true })
  map?.call('start', {}, result => {
    if ((result as { status?: boolean } | undefined)?.status) console.info('百度地图初始化')
  })
}

export const hasMapModule = () => !!shell().module('map')

export const mayLocate = () => _requestPower('location', '定位权限用于获取当前位置信息')

/**
 * Where the phone is: permission, one fix, its address. Undefined when the user refuses, which he knows, or when it can't
 * be had, which he is told while `isWanted`.
 */
export async function locate(isWanted = () => true): Promise<Place | undefined> {
  if (!(await mayLocate())) return undefined
  const point = await fix()
  const place = point && (await placeAt(point))
  if (!place && isWanted()) toast('定位失败')
  return place
}

async function fix(): Promise<Point | undefined> {
  if (hasMapModule()) {
    bMapInit()
    return pointIn(await askModule('locate', { accuracy: '100m', autoStop: true, filter: 1 }))
  }
  const script = await loadWebMap()
  const found = script && (await answerOf<{ point?: { lng: number; lat: number } }>(done => new script.Geolocation().getCurrentPosition(done)))
  return found?.point && { longitude: found.point.lng, latitude: found.point.lat }
}

/** The address of a point, by the phone's module or else by the map service. */
export async function placeAt(point: Point): Promise<Place | undefined> {
  const found = hasMapModule() ? await askModule('addressOf', { lon: point.longitude, lat: point.latitude }) : await askGeocoder(point)
  if (!found?.address) return undefined
  const { address, province = '', city = '', district = '', street = '', streetNumber = '' } = found
  return { longitude: point.longitude, latitude: point.latitude, address, province, city, county: district, street: street + streetNumber }
}

/** Where an address lies. Only the phone's module knows. */
export const pointOf = async (address: string) => pointIn(await askModule('pointOf', { city: '', address }))

const pointIn = (found?: ModuleAnswer): Point | undefined => found && { longitude: found.lon, latitude: found.lat }

async function askModule(method: string, args: Record<string, unknown>): Promise<ModuleAnswer | undefined> {
  const module = shell().module('map')
  const answer = module && (await answerOf<ModuleAnswer>(done => module.call(method, args, result => done(result as ModuleAnswer))))
  return answer?.status ? answer : undefined
}

async function askGeocoder({ longitude, latitude }: Point): Promise<Partial<ModuleAnswer> | undefined> {
  const script = await loadWebMap()
  if (!script) return undefined
  return answerOf(done =>
    new script.Geocoder().getLocation(new script.Point(longitude, latitude), found => done(found && { ...found.addressComponents, address: found.address })),
  )
}

function answerOf<T>(ask: (done: (answer?: T | null) => void) => void): Promise<T | undefined> {
  return new Promise(resolve => {
    const timer = setTimeout(() => resolve(undefined), PATIENCE_MS)
    ask(answer => {
      clearTimeout(timer)
      resolve(answer ?? undefined)
    })
  })
}
