import { read } from '@/core/requests/endpoints'
import type { SpecialDrugGoods } from './records'

/** All of them at once, each with what his intention order holds of it. */
export const SPECIAL_GOODS = read<{ customerId: string }, SpecialDrugGoods[] | null>('/query/commodity/psychiatric-anesthesia-commodities')
