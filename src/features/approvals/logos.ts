import type { IconName } from '@/kit/icons'

type Colour = 'brand' | 'good' | 'warn' | 'bad' | 'icon-teal' | 'icon-violet'

/** A picture for each of the codes by which requests are listed. */
export const logos: Partial<Record<string, [IconName, Colour]>> = {
  KHZC: ['store', 'brand'],
  CGSQ: ['shield', 'good'],
  MDZY: ['share', 'icon-violet'],
  TCKH: ['chart', 'warn'],
  LSBD: ['copy', 'icon-teal'],
  SYBD: ['truck', 'brand'],
  MDZBJRZXZ: ['file', 'icon-teal'],

  KTZH: ['user', 'good'],
  GBZH: ['leave', 'bad'],
  XHBD: ['users', 'brand'],
  XHJB: ['users', 'bad'],
  YHZLKTZH: ['medical', 'good'],
  YHZLGBZH: ['leave', 'warn'],
  YHZLZZ: ['star', 'warn'],
  YHZLBD: ['medical', 'brand'],
  YHZLJB: ['medical', 'bad'],
  YWYTK: ['wallet', 'warn'],

  JXSYH: ['coupon', 'bad'],
  LFDTSP: ['task', 'icon-teal'],
  PZKX: ['pill', 'icon-violet'],
  CXZD: ['pill', 'icon-violet'],
  TCCY: ['minus', 'warn'],
  JSQZ: ['delete', 'bad'],
  DJKX: ['location', 'warn'],
  KTDJKX: ['location', 'good'],
  JCDJKX: ['location', 'bad'],
  XZSPDJKX: ['goods', 'warn'],
}
