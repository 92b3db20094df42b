import { shell } from '@/shell/current'
import { toast } from '../feedback/toast'
import type { AreaNames } from '../values/areas'
import { _requestPower } from './permissions'
import { loadWebMap, type WebPoint, type WebSpot } from './webMap'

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

/** A shop, a house, a station: what the map knows by name. */
export interface Spot extends Point {
  name: string
  address: string
}

interface ModulePoint {
  lon: number
  lat: number
}

/** What the phone's map module answers, each method its part of it. */
interface ModuleAnswer extends ModulePoint, Partial<Record<'province' | 'city' | 'district' | 'street' | 'streetNumber' | 'address', string>> {
  status?: boolean
  poiList?: { name: string; address: string; coord: ModulePoint }[] | null
  results?: ({ name: string; address: string } & ModulePoint)[] | null
}

/** Indoors a fix may never come. */
const PATIENCE_MS = 15_000

/** Starts the phone's map module, so that the first map is there at once. Without one, maps are drawn by the page. */
export const bMapInit = () => void startModule().then(started => started && console.info('百度地图初始化'))

/** Before it has started, the module answers nothing else. Once it has, this resolves at once. */
function startModule() {
  shell().module('map')?.call('setAgreePrivacy', { agree: true })
  return askModule('start')
}

export const hasMapModule = () => !!shell().module('map')

/** Starts the phone's own map or the map service's script. Resolves with the reason if neither can be had. */
export async function mapFault(): Promise<string | undefined> {
  if (!hasMapModule()) return (await loadWebMap()) ? undefined : '初始化地图失败'
  if (!(await startModule())) return '初始化地图失败'
  return (await askModule('isLocationOn')) ? undefined : '未开启定位功能'
}

export const mayLocate = () => _requestPower('location', '定位权限用于获取当前位置信息')

/**
 * Asks for the permission and finds out where the phone is, with the address. Undefined when the user refuses, or when
 * the position can't be had: then he is told so, while `isWanted`.
 */
export async function locate(isWanted = () => true): Promise<Place | undefined> {
  if (!(await mayLocate())) return undefined
  const point = await fix()
  const place = point && (await placeAt(point))
  if (!place && isWanted()) toast('定位失败')
  return place
}

/** The position alone. The caller asks for the permission before, and tells the user of a failure. A more exact one takes longer. */
export async function fix(accuracy: '10m' | '100m' = '100m'): Promise<Point | undefined> {
  if (hasMapModule()) {
    const found = (await startModule()) && (await askModule('locate', { accuracy, autoStop: true, filter: 1 }))
    return found && fromModule(found)
  }
  const script = await loadWebMap()
  const found = script && (await answerOf<{ point?: WebPoint }>(done => new script.Geolocation().getCurrentPosition(done)))
  return found?.point && fromWeb(found.point)
}

/** The address of a point and what lies around it, by the phone's module or else by the map service. */
export async function lookAround({ longitude, latitude }: Point): Promise<{ place: Place; nearby: Spot[] } | undefined> {
  const found = hasMapModule() ? await askModuleAround({ longitude, latitude }) : await askGeocoder({ longitude, latitude })
  if (!found?.address) return undefined
  const { address, province = '', city = '', district = '', street = '', streetNumber = '', nearby } = found
  return { place: { longitude, latitude, address, province, city, county: district, street: street + streetNumber }, nearby }
}

export const placeAt = async (point: Point) => (await lookAround(point))?.place

/** Where an address lies. */
export async function pointOf(address: string, city = ''): Promise<Point | undefined> {
  if (hasMapModule()) return askModule('pointOf', { city, address }).then(found => found && fromModule(found))
  const script = await loadWebMap()
  const found = script && (await answerOf<WebPoint>(done => new script.Geocoder().getPoint(address, done, city)))
  return found && fromWeb(found)
}

/** The first places that the words find; undefined where the search has failed. */
export async function searchInCity(city: string, keyword: string, pageCapacity: number): Promise<Spot[] | undefined> {
  if (hasMapModule()) {
    const found = await askModule('searchInCity', { city, keyword, pageIndex: 0, pageCapacity })
    return found && (found.results ?? []).map(spot => ({ name: spot.name, address: spot.address, ...fromModule(spot) }))
  }
  const script = await loadWebMap()
  return script && answerOf<Spot[]>(done => {
    new script.LocalSearch(city, {
      pageCapacity,
      onSearchComplete: found => done(found && Array.from({ length: found.getCurrentNumPois() }, (_, place) => spotOf(found.getPoi(place)))),
    }).search(keyword)
  })
}

export const fromModule = ({ lon, lat }: ModulePoint): Point => ({ longitude: lon, latitude: lat })
export const fromWeb = ({ lng, lat }: WebPoint): Point => ({ longitude: lng, latitude: lat })
const spotOf = ({ title, address, point }: WebSpot): Spot => ({ name: title, address, ...fromWeb(point) })

/** Undefined where the module says no, or nothing. */
export async function askModule(method: string, args: Record<string, unknown> = {}): Promise<ModuleAnswer | undefined> {
  const module = shell().module('map')
  const answer = module && (await answerOf<ModuleAnswer>(done => module.call(method, args, result => done(result as ModuleAnswer))))
  return answer?.status ? answer : undefined
}

type Around = Partial<ModuleAnswer> & { nearby: Spot[] }

async function askModuleAround({ longitude, latitude }: Point): Promise<Around | undefined> {
  const found = await askModule('addressOf', { lon: longitude, lat: latitude })
  return found && { ...found, nearby: (found.poiList ?? []).map(({ name, address, coord }) => ({ name, address, ...fromModule(coord) })) }
}

async function askGeocoder({ longitude, latitude }: Point): Promise<Around | undefined> {
  const script = await loadWebMap()
  return script && answerOf<Around>(done =>
    new script.Geocoder().getLocation(new script.Point(longitude, latitude), found =>
      done(found && { ...found.addressComponents, address: found.address, nearby: (found.surroundingPois ?? []).map(spotOf) }),
    ),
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
