/*
 * Declares the zone feature's endpoints, each tying a path to the types of its request and its
 * answer. Nothing is sent from here: callers hand an entry to `host.ask`, which thereby knows what
 * to accept and return.
 */
import { read } from '@/core/requests/endpoints'
import type {
  ActivityQuery, ActivitySettings, ActivityZone, GoodsActivities, GoodsCoupon, ZoneClass, ZoneGoods, ZoneGoodsDetail, ZoneQuery,
} from './records'

/**
 * The paging part shared by both goods lists. Each list intersects it with its own query type, so
 * a field added here becomes required in both requests.
 */
export interface GoodsPageRequest {
  Id: string
  PageNo: number
  PageSize: number
}

const promotion = '/api_promotions/SalesPromotion'
/**
 * `as const` keeps the type at the literal 'post' instead of widening it to string.
 */
const posted = { by: 'post' } as const
/** What only adds to goods: they are shown without it, and nobody is told. */
const extra = { quiet: true }

/**
 * Parameter names differ between entries, as in `Id`, `id`, `activityId` and `goodsId`, so copy
 * them exactly. Except for CHECK_PASSWORD, the answer types admit null, and callers have to handle
 * that even after a success.
 */
export const zoneEndpoints = {
  ZONE: read<{ Id: string; CommandCode: '' }, ActivityZone | null>(`${promotion}/GetCustomerActivitySpecialZoneDto`, posted),
  HAS_PASSWORD: read<{ Id: string }, boolean | null>(`${promotion}/ActivityIsPwd`, posted),
  CHECK_PASSWORD: read<{ Id: string; CommandCode: string }, boolean>(`${promotion}/ActivityVerificationPwd`, posted),
  CLASSES: read<{ Id: string; Type: 1 }, ZoneClass[] | null>(`${promotion}/GetActivityGoodsOperatingClassify`, posted),
  ZONE_GOODS: read<GoodsPageRequest & ZoneQuery, ZoneGoods[] | null>(`${promotion}/GetCustomerActivitySpecialZoneGoods`, posted),

  ACTIVITY: read<{ activityId: string }, ActivitySettings | null>(`${promotion}/GetActivityInfoByActivityId`),
  BRANDS: read<{ acitivityId: string }, { Id: string; Name: string }[] | null>(`${promotion}/GetActivityGoodsBrandById`),
  ACTIVITY_GOODS: read<GoodsPageRequest & ActivityQuery, ZoneGoods[] | null>(`${promotion}/GetCustomerActivityGoodsList`, posted),

  DETAIL: read<{ id: string }, ZoneGoodsDetail | null>('/api_goods/GoodsSku/GetActivityGoodsSkuDetail'),
  JUDGEMENT: read<{ activityGoodsId: string }, { Type?: number; RuleText?: string } | null>('/api_goods/GoodsLive/JudgeByGoodsId', extra),
  GOODS_ACTIVITIES: read<{ GoodsSkuId: string }, GoodsActivities | null>('/api_goods/GoodsSku/GetGoodsActivity'),
  COUPONS: read<{ goodsId: string }, GoodsCoupon[] | null>('/api_coupon/Coupon/GetCoupons', extra),
  PLAY_AUTH: read<{ vid: string }, { PlayAuthToken?: string } | null>('/api_basedata/Aliplay/GetPlayauth'),
}
