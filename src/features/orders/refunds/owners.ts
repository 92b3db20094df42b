import type { ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import type { PageRequest } from '@/core/screen/usePagedList'
import { orderEndpoints as endpoints } from '../endpoints'
import { goodsBlocks, groupGoods, materialBlocks, type Block } from '../goods/groups'
import type { OrderGoods, OrderGoodsLine } from '../goods/records'
import { materialPicture, type Row } from '../goods/rows'
import type { RefundSummary } from './records'

/** Whose order is refunded: a customer's, or the salesman's own of materials. */
export type RefundOwner = 'customer' | 'material'

interface RefundFacts {
  askPage(host: Host, page: PageRequest, customerId?: string): Promise<ApiResult<RefundSummary[] | null>>
  empty: string
  /** Whether the list loads anew when he comes back to it. */
  isRenewed: boolean
  /** Where a card says whether all was refunded, or a part. */
  extentAt: 'status' | 'foot'
  open(host: Host, refund: RefundSummary): void
  title: string
  /** Whether it says under its status who has ordered. */
  namesBuyer: boolean
  pictureOf(line: OrderGoodsLine): Row['picture']
  blocksOf(goods: OrderGoods, buyerType: number): Block[]
  orderScreen: 'OrderDetails' | 'MaterialOrderDetails'
}

/** There is one list and one detail for both. This is all in which they differ. */
export const refundOwners: Record<RefundOwner, RefundFacts> = {
  customer: {
    askPage: (host, page, CustomerId) => host.ask(endpoints.PAY_ORDER_SUB_RETURN_LIST, { CustomerId, orderPayStatus: 5, terminalType: 2, ...page }),
    empty: '还没有退款订单哦～',
    isRenewed: false,
    extentAt: 'status',
    open: (host, { id, mulitCustomerOrderId }) => host.open('RefoundDetail', { id, mulitCustomerOrderId }),
    title: '退款详情',
    namesBuyer: true,
    pictureOf: product => ({ product }),
    blocksOf: (goods, buyerType) => goodsBlocks(groupGoods(goods), 'refund', buyerType),
    orderScreen: 'OrderDetails',
  },
  material: {
    askPage: (host, { pageIndex, pageSize }) =>
      host.ask(endpoints.MATERIAL_RETURN_LIST, { Pageindex: pageIndex, Pagesize: pageSize, orderPayStatus: 5, TerminalType: 2 }),
    empty: '还没有退款/售后订单哦～',
    isRenewed: true,
    extentAt: 'foot',
    open: (host, { id, isReturnBank }) => host.open('MaterialRefoundDetail', { id, isReturnBank }),
    title: '退款详情1',
    namesBuyer: false,
    pictureOf: materialPicture,
    blocksOf: ({ materialList }) => materialBlocks({ materialList }),
    orderScreen: 'MaterialOrderDetails',
  },
}
