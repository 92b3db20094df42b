import type { Host } from '@/core/screen/host'

/** What the two applications' claims differ in. */
interface Variant {
  detailTitle: string
  /** The wizard takes the place of the detail, and the result that of the wizard. Otherwise each lies over the one before. */
  replaces: boolean
  /** A photo is sent with `url` beside `fileUrl`. */
  doublesAddress: boolean
}

export const variants: Record<Host['app'], Variant> = {
  main: { detailTitle: '详情', replaces: true, doublesAddress: false },
  framework: { detailTitle: '赔付详情', replaces: false, doublesAddress: true },
}
