import { anonymous, need, ok, Refusal, type Routes } from '../service'

/** Takes the app's list of the user's writes, and a refused login without a session; what arrived can be read from the list of requests. */
export const routes: Routes = {
  'POST /api/log-record/add-burial-log': anonymous(({ body }) => {
    if (!Array.isArray(body)) throw new Refusal('日志格式错误')
    body.forEach(item => need(item, 'id', 'apiurl'))
    return ok()
  }),
}
