import { strSimilarity2Number } from '@/core/values/similarity'

export type TitleDifference = 'small' | 'large'

/** How far a typed title is from the store's name: large above so many per cent of the longer one. */
export function titleDifference(storeName: string, title: string, largeAbove: number): TitleDifference | undefined {
  const distance = strSimilarity2Number(storeName, title)
  if (!distance) return undefined
  return distance * 100 > largeAbove * Math.max(storeName.length, title.length) ? 'large' : 'small'
}
