/*
 * Describes requests for the cart, activity goods, collection marks and certificates, each with
 * the types of its input and answer. They are only definitions.
 */
import { read, write } from '@/core/requests/endpoints'

const collect = '/api_customer/CustomerCollect'

/**
 * `IsAdd` admits nothing but false. `UNMARK` takes the ids of marks, which `MARKS` finds by the id
 * of the goods, so the lookup has to come first.
 */
export const legacyEndpoints = {
  ADD_OR_UPDATE_CART: write<
    { ProductSKUId: string; Count: number; IsAdd: false; ActivityId?: string; SourceGoodsSkuId?: string; IsPrice?: boolean },
    { Amount: number; CountData?: { ProductCount: number } | null }
  >(
    '/api_order/ShoppingCarts/AddOrUpdateCart',
  ),
  ACTIVITY_GOODS: read<{ Id: string }, { IsSpecial?: boolean; SpecialAreaId?: string | null; ActiveGoodsIds?: string }[] | null>(
    '/api_customers/Customer/GetControlActiveGoodsIds',
  ),
  MARK: write<{ CollectType: number; CollectingBusinessId: string; CollectionPrice?: number }, string | null>(`${collect}/Create`),
  MARKS: read<{ collectingBusinessId: string }, { Id: string; CollectType: number }[] | null>(`${collect}/IsCollect`),
  UNMARK: write<{ ids: string }, boolean>(`${collect}/PhysicalDeleteBatch`, { by: 'delete' }),
  CERTIFICATE: read<{ businessCode?: string }, string>('/api_goods/GoodsSku/GetCertificateByBusinessCope', { quiet: true }),
}
