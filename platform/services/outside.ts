import { waitingFor } from '../stores/counts'
import { customerNamed } from '../stores/customers'
import { salesmen } from '../stores/salesmen'
import { need, page, type Routes } from '../service'

/** How a page of another maker ends: it tells the app by an event of the phone. */
type End = [text: string, event: string, value?: object]

interface OutsidePage {
  title: string
  text: string
  ends?: End[]
}

/** A plain page that shows what it was opened with, secrets left out, and can end as the real one does. */
const standIn = ({ title, text, ends = [] }: OutsidePage) => () =>
  page(`<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>
  body{margin:0;padding:48px 24px;font:16px/1.6 system-ui,sans-serif;color:#1b2430}
  dl{display:grid;grid-template-columns:auto 1fr;gap:4px 12px;font-size:14px;color:#4f5b69}dd{margin:0;overflow-wrap:anywhere}
  button{display:block;width:100%;min-height:44px;margin-top:12px;border:0;border-radius:22px;background:#0f6eea;color:#fff;font:inherit}
</style>
<h1>${title}</h1><p>${text}</p><dl></dl><div></div>
<script>
  const [route, query] = location.hash ? location.hash.slice(2).split('?') : ['', location.search]
  const given = [...new URLSearchParams(query)].map(([name, value]) => [name, /token|sign|^s$/i.test(name) ? (value ? '已收到' : '缺少') : value])
  const add = (place, tag, text) => document.querySelector(place).appendChild(Object.assign(document.createElement(tag), { textContent: text }))
  for (const [name, value] of route ? [['页面', route], ...given] : given) {
    add('dl', 'dt', name)
    add('dl', 'dd', value)
  }
  for (const [text, event, value] of ${JSON.stringify(ends)}) {
    add('div', 'button', text).onclick = () => (window.phoneShell ? phoneShell.send(event, value) : window.close())
  }
</script>`)

const registered = (type: string, customerId?: string) => ({ type, customerId })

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

  'POST /outside/webChat/v20210827/webChat/getUserIdSessionList/N00000000001': ({ query, body }) => {
    need(query, 'sig')
    const { userId } = need(body, '_time', 'userId')
    const salesman = salesmen.current.find(({ id }) => id === userId)
    return { body: { code: 200, list: [{ undealCount: (salesman && waitingFor(salesman).chats) ?? 0 }] } }
  },
}
