import { circle } from '@/kit/icons'

/** The front of an identity card, with the portrait, and its back, with the emblem. */
export type CardSide = 'zm' | 'bm'

/** A paper in outline on a ground of 104 by 64: its sheet, its lines, and what stands on it in colour. */
interface Sample {
  sheet: string
  lines: string
  mark: string
}

const wide = 'M4 2h96v60H4z'
const upright = 'M29 2h46v60H29z'
const card = 'M11 5h82a4 4 0 0 1 4 4v46a4 4 0 0 1-4 4H11a4 4 0 0 1-4-4V9a4 4 0 0 1 4-4z'
const seal = (x: number, y: number, r = 7) => circle(x, y, r) + circle(x, y, 1.5)

const licence = { sheet: wide, lines: 'M9 7h86v50H9zM36 23h32M17 33h28M17 41h36M17 49h22M59 33h28', mark: circle(52, 14, 4) + seal(79, 46) }
const certificate = { sheet: upright, lines: 'M33 6h38v52H33zM42 15h20M39 25h26M39 32h26M39 39h14', mark: seal(61, 48, 6) }
const letter = { sheet: upright, lines: 'M44 11h16M40 21h29M35 28h34M35 35h34M35 42h14', mark: seal(63, 50, 6) }
const table = { sheet: upright, lines: 'M42 10h20M35 17h34v27H35zM35 26h34M35 35h34M46 17v27', mark: seal(63, 51, 6) }
const seals = { sheet: upright, lines: 'M42 10h20M35 36h34M35 56h34', mark: `${seal(43, 25, 6)}${seal(61, 25, 6)}M38 41h10v10H38z${seal(61, 46, 6)}` }

const sides: Record<CardSide, Sample> = {
  zm: { sheet: card, lines: 'M16 17h22M16 26h32M16 35h38M16 50h72', mark: `${circle(77, 22, 6)}M66 41c1-7 5-10 11-10s10 3 11 10z` },
  bm: { sheet: card, lines: 'M44 17h40M44 27h44M30 43h44M30 51h52', mark: seal(24, 22, 9) },
}

const samples: Record<string, Sample> = {
  营业执照: licence,
  药品经营许可证: licence,
  医疗机构执业许可证: licence,
  医疗器械经营许可证: licence,
  食品经营许可证: licence,
  GSP证书: certificate,
  第二类医疗器械经营备案凭证: certificate,
  开票信息或开户许可证: certificate,
  企业年度报告: table,
  质量体系调查表: table,
  印章印模备案: seals,
  采购委托书: letter,
  采购人员: letter,
}

export const sampleOf = (name: string, side?: CardSide): Sample | undefined => (side ? sides[side] : samples[name])

/** What the purchaser's pictures show, in the order of their places. */
export const purchaserPictures = { zm: '身份证人像面', bm: '身份证国徽面', attorney: '委托书' }
