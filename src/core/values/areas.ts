/** Where something lies, by name. A city without districts has no `county`. */
export interface AreaNames {
  province: string
  city: string
  county: string
}

/** One of the platform's areas. Name and id are one record, so that they can only change together. */
export interface Area extends AreaNames {
  id: string
}

/** As the user picks it: a city that is its own province is named once. */
export const areaName = ({ province, city, county }: AreaNames) => (province === city ? '' : province) + city + county

/** As the platform writes it. */
export const wholeAreaName = ({ province, city, county }: AreaNames) => province + city + county

/** The area of exactly these three names. */
export const areaCalled = <A extends AreaNames>(areas: readonly A[], { province, city, county }: AreaNames) =>
  areas.find(area => area.province === province && area.city === city && area.county === county)

/**
 * The area that a map means, which doesn't always call things what the platform does. A province may have two districts
 * of one name, so the one that fits in all three names comes first.
 */
export function closestArea<A extends AreaNames>(areas: readonly A[], names: AreaNames): A | undefined {
  const isNear = ({ province, city, county }: A) => province === names.province && (county === names.county || city === names.city)
  return areaCalled(areas, names) ?? areas.find(isNear)
}
