/*
 * Answers the addresses under /outside with simple pages, each made from a title, a text and,
 * where the page can end, the label, event name and data of each ending.
 */
import { standIn } from '../outsidePages'
import { customerNamed } from '../stores/customers'
import type { Routes } from '../service'

/**
 * The second argument goes out as customerId either way: the word success after an application, a
 * real id once the store exists.
 */
const registered = (type: string, customerId?: string) => ({ type, customerId })

/**
 * The pages are made once, while the module loads, so 春晖门诊部 has to be in the store by then.
 */
export const routes: Routes = {
  'GET /outside/firstCamp/': standIn({
    title: '首营系统',
    text: '客户在这里注册、提交首营资料。',
    ends: [
      ['提交注册申请', 'firstCampInfo_submit', registered('registCustomer', 'success')],
      ['门店已建立', 'firstCampInfo_submit', registered('registCustomer', customerNamed('春晖门诊部').id)],
      ['提交多分室', 'firstCampInfo_submit', registered('registBranchRoom')],
    ],
  }),
  'GET /outside/linkAi': standIn({ title: '智能客服', text: '有什么可以帮您？', ends: [['关闭', 'closeLinkAi']] }),
  'GET /outside/poct/saler.html': standIn({ title: 'POCT快检', text: '快检项目与订单在这里处理。', ends: [['完成', 'poct']] }),
  'GET /outside/granules': standIn({ title: '中药颗粒', text: '中药颗粒的商品与订单在这里处理。', ends: [['完成', 'closeChnMedicinePageEvt']] }),
  'GET /outside/profiles/vdn2/': standIn({ title: '资料下载', text: '首营资料在这里打包下载。' }),
  'GET /outside/activity': standIn({ title: '活动详情', text: '活动规则以页面公布为准。' }),
}
