import { createHash } from 'node:crypto'
import { escaped, plainPage } from '../outsidePages'
import { records } from '../records'
import { need, Refusal, type Call, type Routes } from '../service'
import { salesmanNamed } from '../stores/salesmen'

const ACCOUNT = 'N00000000001'
const SECRET = 'local'

/** The chat trusts the platform's account by a header, and a signature over the same time. */
function needAccount({ query, body, headers }: Call) {
  const { sig } = need(query, 'sig')
  const { _time } = need(body, '_time')
  const isSigned = sig === createHash('md5').update(ACCOUNT + SECRET + _time).digest('hex').toUpperCase()
  if (!isSigned || headers.authorization !== btoa(`${ACCOUNT}:${_time}`)) throw new Refusal('账号验证失败', 401)
}

/** What the customer service has answered. The chat knows a salesman by his login's id. */
const answers = records(() => [{ userId: salesmanNamed('李晓梅').userId, text: '您咨询的发票已经寄出，请注意查收。', isRead: false }])
const answersTo = (id: string) => answers.current.filter(({ userId }) => userId === id)

/** Stands in for the outside web-chat service. */
export const routes: Routes = {
  [`POST /outside/webChat/v20210827/webChat/getUserIdSessionList/${ACCOUNT}`]: call => {
    needAccount(call)
    const { userId } = need(call.body, 'userId')
    return { body: { code: 200, list: [{ undealCount: answersTo(userId).filter(({ isRead }) => !isRead).length }] } }
  },
  'GET /outside/webChat/wapchat.html': ({ query }) => {
    need(query, 'accessId', 'fromUrl', 'language')
    const { urlTitle, clientId, otherParams, customField } = need(query, 'urlTitle', 'clientId', 'otherParams', 'customField')
    const { nickName } = JSON.parse(otherParams) as { nickName: string }
    const { 事业部名称: division = '' } = JSON.parse(customField) as Record<string, string | undefined>
    const his = answersTo(clientId)
    for (const answer of his) answer.isRead = true
    const lines = [`${division}${nickName || '访客'}，您好！`, ...his.map(({ text }) => text)]
    return plainPage(urlTitle, lines.map(line => `<p>${escaped(line)}</p>`).join(''))
  },
}
