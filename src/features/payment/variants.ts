import type { Host } from '@/core/screen/host'
import { settings } from '@/core/settings'

interface Variant {
  /** Whether the instalments are asked for with the pay type. */
  namesPayTypeInLedger: boolean
  /** Whether a top-up may choose between instalments and the whole sum. */
  choosesPayMode: boolean
  /** What the main button says while no way is chosen. */
  idleButton: string
  /** Under which number the payment mini programs know the application. */
  platformType: number
  /** Whether pages are left by the opener's `go`. If not, the way back is one page, or from a reprint to the list of reprints. */
  followsGo: boolean
  /** Whether postage, top-ups and first-business papers end on result pages of their own. */
  hasResultsByPayType: boolean
  /** Whether the page of a paid order shows banners, and knows orders that were only submitted. */
  hasBanners: boolean
  /** What the result of a reprint that is only mailed says. */
  mailingNote: string
  /** Whether that page keeps its text while the payment is unconfirmed. */
  notesUnconfirmed: boolean
  /** Whether the card limits stand under a tab for each payment app. */
  hasLimitTabs: boolean
}

/** Both applications have the cashier and its pages. This is all in which they differ. */
export const variants: Record<Host['app'], Variant> = {
  framework: {
    namesPayTypeInLedger: true,
    choosesPayMode: true,
    idleButton: '立即支付',
    platformType: 2,
    followsGo: true,
    hasResultsByPayType: true,
    hasBanners: false,
    mailingNote: '',
    notesUnconfirmed: true,
    hasLimitTabs: false,
  },
  main: {
    namesPayTypeInLedger: false,
    choosesPayMode: false,
    idleButton: '请选择支付方式',
    platformType: settings.environmentType === 'v2' ? 15 : 2,
    followsGo: false,
    hasResultsByPayType: false,
    hasBanners: true,
    mailingNote: '预计需要1-3个工作日内进行邮寄',
    notesUnconfirmed: false,
    hasLimitTabs: true,
  },
}
