/*
 * Hands out keys for shared document links and serves blank templates, both through small
 * factories that turn a few settings into a handler.
 */
import { fail, need, ok, type Handler, type Routes } from '../service'

const keyFor = (...types: string[]): Handler => ({ query }) => {
  const { id, type } = need(query, 'id', 'type')
  // The key is the base64 of type and id, such as `0:12`, with `+/=` added, so it must be
  // percent-encoded when put in a URL.
  return types.includes(type) ? ok(`${btoa(`${type}:${id}`)}+/=`) : fail('资料类型不正确')
}

/**
 * The body is HTML under Word's content type, which Word opens as a document.
 */
const template = (title: string): Handler => () => ({ type: 'application/msword', body: Buffer.from(`<meta charset="utf-8"><h1>${title}</h1>`) })

/** Documents to download: the keys of shared links, and the templates that customers fill in. */
export const routes: Routes = {
  'GET /query/aftersale/paper-first-auth-manage/data-download-jump-link-param-encrypt': keyFor('0', '1'),
  'GET /query/aftersale/papertempfirstauth/data-download-jump-link-param-encrypt': keyFor('2'),

  'GET /outside/templates/Template/newgsp2.7.11.doc': template('GSP证书缺失说明'),
  'GET /outside/templates/Template/newwts2.7.11.doc': template('委托书'),
  'GET /outside/templates/Template/fswts.doc': template('分室委托书'),
}
