import { standIn } from '../outsidePages'
import { records } from '../records'
import { need, ok, type Routes } from '../service'
import { customerNamed, needCustomer } from '../stores/customers'

/** Yuan for one customer in a month. */
const CAP = 4000

/** What the sister project has paid out this month, by customer. */
const paid = records(() => new Map([[customerNamed('益民大药房').id, 4260], [customerNamed('康宁诊所').id, 380]]))

export const routes: Routes = {
  'GET /query/person/customer/check-apply-amount': ({ query }) => {
    const { id } = needCustomer(need(query, 'customerId').customerId)
    return ok({ isLimit: (paid.current.get(id) ?? 0) > CAP })
  },
  'GET /outside/priceMatch': standIn({ title: '买贵就赔', text: '在这里选择订单、上传资料，查看规则与申请记录。', ends: [['关闭', 'shopClose']] }),
}
