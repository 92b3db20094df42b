import { addJs } from '../outside/addJs'
import { outsideAddress } from '../outside/outsideAddress'
import { settings } from '../settings'

/** What the app uses of the map service's script. */
export interface WebMapScript {
  Point: new (lng: number, lat: number) => WebPoint
  Map: new (box: HTMLElement) => WebMap
  Marker: new (point: WebPoint) => object
  /** The radius is in metres. With `enableMassClear: false`, the circle stays after `clearOverlays`. */
  Circle: new (centre: WebPoint, radius: number, look: Record<string, string | number>) => { disableMassClear(): void }
  Geolocation: new () => { getCurrentPosition(answer: (found?: { point?: WebPoint } | null) => void): void }
  Geocoder: new () => {
    getLocation(point: WebPoint, answer: (found?: WebAddress | null) => void): void
    getPoint(address: string, answer: (found?: WebPoint | null) => void, city: string): void
  }
  /** Shows what it finds on a map, or hands over what it finds in a city. */
  LocalSearch: new (where: WebMap | string, options: ShowsOnMap | HandsOver) => { search(text: string): void }
}

interface ShowsOnMap {
  renderOptions: { map: WebMap }
}

interface HandsOver {
  pageCapacity: number
  onSearchComplete(found?: { getCurrentNumPois(): number; getPoi(place: number): WebSpot } | null): void
}

export interface WebSpot {
  title: string
  address: string
  point: WebPoint
}

export interface WebPoint {
  lng: number
  lat: number
}

export interface WebMap {
  centerAndZoom(point: WebPoint, zoom: number): void
  getCenter(): WebPoint
  getZoom(): number
  addOverlay(marker: object): void
  clearOverlays(): void
  /** In metres. */
  getDistance(from: WebPoint, to: WebPoint): number
  disableDragging(): void
  enableScrollWheelZoom(): void
  addEventListener(event: 'dragend' | 'zoomend', handler: () => void): void
}

interface WebAddress {
  address: string
  addressComponents: Record<'province' | 'city' | 'district' | 'street' | 'streetNumber', string>
  surroundingPois?: WebSpot[]
}

/** The script with which pages draw maps. Undefined where no map service is set up, or it can't be reached. */
export async function loadWebMap(): Promise<WebMapScript | undefined> {
  const query = { v: '3.0', ak: settings.mapKey, services: '', t: '20220816154130' }
  // Code from another host comes by https alone; a bare path is the local platform's.
  const protocols = /^\/\w/.test(settings.mapUrl) ? undefined : ['https:']
  const script = settings.mapKey && outsideAddress(`${settings.mapUrl}/getscript`, query, protocols)
  if (!script) return undefined
  await addJs(script).catch(() => {})
  return (window as { BMap?: WebMapScript }).BMap
}
