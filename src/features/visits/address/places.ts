import { fix, searchInCity, type Place, type Point, type Spot } from '@/core/phone/map'
import type { AddressInfo, AddressParams } from './records'

export const FOUND_AT_MOST = 20

/** Where the picker opens. Words that find nothing open it on their city. */
export async function startPoint({ lon, lat, city, search }: AddressParams): Promise<Point | undefined> {
  if (Number(lon) && Number(lat)) return { longitude: Number(lon), latitude: Number(lat) }
  if (!city || !search) return fix('10m')
  const firstFound = async (words: string) => (await searchInCity(city, words, FOUND_AT_MOST))?.[0]
  return (await firstFound(search)) ?? firstFound(city)
}

/** All rows of one list carry the area of one place: the map's centre, or the first that was found. */
export const rowsOf = (spots: Spot[], { province, city, county }: Place): AddressInfo[] =>
  spots.map(({ name, address, latitude, longitude }) => ({ name, address, province, city, county, lat: latitude, lon: longitude }))
