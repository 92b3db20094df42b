import { ProcessAuditType as type } from '@/features/requests/kinds'

export const NOT_JOINING = { title: '注册门店', note: '（暂不加入专销组申请）' }

interface ApplyKind {
  code: string
  title: string
  note?: string
  logo?: string
  /** What the list asks for. The bare numbers have no code of their own. */
  numbers: number[]
}

/** What the chooser offers, in its order. */
export const applyKinds: ApplyKind[] = [
  { code: 'KHZCSQ', title: '客户注册申请', logo: 'KHZC', numbers: [type.KHZC, 22] },
  { code: 'GBZH', title: '关闭账号申请', numbers: [type.GBZH, type.YHZLGBZH] },
  { code: 'MDZY', title: '客户转移申请', numbers: [type.MDZY] },
  { code: 'LSBD', title: '连锁门店绑定申请', numbers: [type.LSBD] },
  { code: 'XHBD', title: '消化经理绑定申请', numbers: [type.XHBD] },
  { code: 'XHJB', title: '消化经理解绑申请', numbers: [type.XHJB] },
  { code: 'DJKX', title: '区域专销申请', numbers: [type.KTDJKX, type.JCDJKX, 26, 27] },
  { code: 'YHZLZZ', title: '医护助理转正申请', numbers: [type.YHZLZZ] },
  { code: 'YHZLBD', title: '医护助理绑定客户申请', numbers: [type.YHZLBD] },
  { code: 'YHZLJB', title: '医护助理解绑客户申请', numbers: [type.YHZLJB] },
  { code: 'TCKH', title: '统筹客户申请', numbers: [type.TCKH] },
  { code: 'MDZBJRZXZ', ...NOT_JOINING, numbers: [type.MDZBJRZXZ] },
  { code: 'JXSYH', title: '经销商优惠申请', numbers: [type.JXSYH] },
  { code: 'YWYTK', title: '业务员申请退款', numbers: [type.YWYTK] },
  { code: 'SYBD', title: '商业绑定申请', numbers: [type.SYBD] },
]

const numbers: Partial<Record<string, number>> = type

/** None for a code that the app doesn't know. */
export const numbersOf = (code = '') => applyKinds.find(kind => kind.code === code)?.numbers ?? (numbers[code] ? [numbers[code]] : [])
