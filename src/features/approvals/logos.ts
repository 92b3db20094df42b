/*
 * Gives each request code an icon and a colour. Besides the approval kinds, the table holds the
 * finer codes that cards put in place of their kind, such as CXZD for a group change or KTDJKX for
 * a regional one. It is partial, so a lookup may yield undefined.
 */
import type { IconName } from '@/kit/icons'

/**
 * The closed set lets the compiler catch a misspelt colour in the table.
 */
type Colour = 'icon-blue' | 'icon-green' | 'icon-orange' | 'icon-teal' | 'icon-violet' | 'bad'

/** A picture for each of the codes by which requests are listed. */
export const logos: Partial<Record<string, [IconName, Colour]>> = {
  KHZC: ['store', 'icon-blue'],
  CGSQ: ['shield', 'icon-green'],
  MDZY: ['share', 'icon-violet'],
  TCKH: ['chart', 'icon-orange'],
  LSBD: ['copy', 'icon-teal'],
  SYBD: ['truck', 'icon-blue'],
  MDZBJRZXZ: ['file', 'icon-teal'],

  KTZH: ['user', 'icon-green'],
  GBZH: ['leave', 'bad'],
  XHBD: ['users', 'icon-blue'],
  XHJB: ['users', 'bad'],
  YHZLKTZH: ['medical', 'icon-green'],
  YHZLGBZH: ['leave', 'icon-orange'],
  YHZLZZ: ['star', 'icon-orange'],
  YHZLBD: ['medical', 'icon-blue'],
  YHZLJB: ['medical', 'bad'],
  YWYTK: ['wallet', 'icon-orange'],

  JXSYH: ['coupon', 'bad'],
  LFDTSP: ['task', 'icon-teal'],
  PZKX: ['pill', 'icon-violet'],
  CXZD: ['pill', 'icon-violet'],
  TCCY: ['minus', 'icon-orange'],
  JSQZ: ['delete', 'bad'],
  DJKX: ['location', 'icon-orange'],
  KTDJKX: ['location', 'icon-green'],
  JCDJKX: ['location', 'bad'],
  XZSPDJKX: ['goods', 'icon-orange'],
}
