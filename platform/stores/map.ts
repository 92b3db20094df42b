/*
 * Measures short distances on a flat map and makes up an address for any point from a small table
 * of streets. Points are plain degrees; metres come in only through the width of a degree, which
 * metresBetween and beside share, so that moving a point and measuring the move agree.
 */
import { records } from '../records'
import { areaNamed } from './areas'

export interface MapPoint {
  lng: number
  lat: number
}

const METRES_PER_DEGREE = 111_195

/** The stand-in's map knows a few streets. */
export const streets = (
  [
    ['西湖区', '文三路', 120.1303, 30.2794],
    ['武侯区', '武侯祠大街', 104.0494, 30.6484],
    ['南京市鼓楼区', '中山北路', 118.7765, 32.0724],
    ['徐州市鼓楼区', '中山北路', 117.1922, 34.2944],
    ['海淀区', '莲花池东路', 116.3314, 39.8974],
    ['天河区', '体育西路', 113.3213, 23.1371],
    ['福田区', '深南大道', 114.0579, 22.5431],
    ['武昌区', '中南路', 114.3322, 30.5378],
  ] as const
).map(([district, street, lng, lat]) => ({ area: areaNamed(district), street, lng, lat }))

/** Where the phone stands until it is moved: in the first street, among the seeded stores. */
export const home: MapPoint = { lng: streets[0]!.lng, lat: streets[0]!.lat }
export const phonePosition = records(() => home)

/**
 * A degree of longitude shrinks with the cosine of the latitude: at 60° it is half as wide as at
 * the equator, about 55,600 metres.
 */
const widthAt = (lat: number) => Math.cos((lat * Math.PI) / 180) * METRES_PER_DEGREE

export const metresBetween = (from: MapPoint, to: MapPoint) => Math.hypot((to.lng - from.lng) * widthAt(from.lat), (to.lat - from.lat) * METRES_PER_DEGREE)

/** The point so many metres east and north. */
export const beside = ({ lng, lat }: MapPoint, east: number, north: number): MapPoint => ({
  lng: Number((lng + east / widthAt(lat)).toFixed(6)),
  lat: Number((lat + north / METRES_PER_DEGREE).toFixed(6)),
})

export function addressAt(point: MapPoint) {
  const distanceTo = ({ lng, lat }: MapPoint) => Math.hypot(point.lng - lng, point.lat - lat)
  // Compares in degrees, which is enough to pick a street; on a tie the earlier one in the table
  // stays.
  const nearest = streets.reduce((best, street) => (distanceTo(street) < distanceTo(best) ? street : best))
  const { area, street } = nearest
  // Runs from 18 to 917: on the street's own point it is 18号, and 0.001 degrees away 18 + 20 gives
  // 38号.
  const streetNumber = `${18 + (Math.round(distanceTo(nearest) * 20_000) % 900)}号`
  return {
    address: area.fullName + street + streetNumber,
    addressComponents: { province: area.province, city: area.city, district: area.county, street, streetNumber },
  }
}
