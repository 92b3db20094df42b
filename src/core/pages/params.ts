/** Params reach the sub-app through its address, as texts. A row's `props` makes them what the screen expects. */

export const asFlag = (param: unknown) => param === true || param === 'true' || param === 1 || param === '1'

/** A list with one member may arrive as that member alone. */
export const asTexts = (param: unknown): string[] => [param ?? []].flat().map(String)

/** Undefined where there is none. */
export function asNumber(param: unknown): number | undefined {
  const number = param === '' || param === null ? NaN : Number(param)
  return Number.isNaN(number) ? undefined : number
}
