/*
 * Turns flags and codes of goods into small coloured tags. Each builder returns a list, empty when
 * its flag is unset, so lists can be spread into one another in drawing order and nothing is left
 * to filter out.
 */
import type { Tone } from '@/kit/texts/KvnTag.vue'
import { healthCareNames, type Goods } from '../records'

export interface GoodsTag {
  text: string
  tone: Tone
}

type Tagged = Omit<Goods, 'id'>
/** No tag, or one: a tag without a text is not drawn. */
const tag = (tone: Tone) => (text: unknown): GoodsTag[] => (text && typeof text === 'string' ? [{ text, tone }] : [])

export const [red, green, blue] = [tag('bad'), tag('good'), tag('brand')]

/**
 * Types 0 and 1 give no tag. From 2 on, the text comes from `names`, and a type without a name
 * there gives none either.
 */
export const insuranceTag = ({ healthCareType = 0 }: Tagged, names = healthCareNames) => green(healthCareType > 1 && names[healthCareType])

export const countryCodeTag = (goods: Tagged) => green(goods.countryCode && '国家码')

export const policyTags = (goods: Tagged) => [
  ...insuranceTag(goods),
  ...blue(goods.isMedicalOverallPlanning && '统筹'),
  ...blue(goods.isMedicalBaseDrug && '基药'),
  ...blue(goods.isMedicalGather && '集采'),
  ...countryCodeTag(goods),
]

export const traceTag = (goods: Tagged) => blue(goods.isHaveTraceableCode && '追溯码')

/**
 * A flag of 3 stands for both classes and gives two tags, one red and one green.
 */
export const labelTags = ({ otcFlag, isConsistentPraise }: Tagged) => [
  ...red((otcFlag === 1 || otcFlag === 3) && '甲类OTC'),
  ...green((otcFlag === 2 || otcFlag === 3) && '乙类OTC'),
  ...blue(isConsistentPraise && '一致性评价'),
]
