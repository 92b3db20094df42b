/*
 * Serves a salesman's own case notes: a paged list, a single case, and one route that both creates
 * and edits. Submitted fields pass through contentOf, which also shapes the two seeded cases, so
 * stored records have one form. Reading and editing go through casesOf, which filters by owner; a
 * case written by someone else is therefore refused in the same words as one that doesn't exist.
 */
import { textsOf } from '../fields'
import { longId, records } from '../records'
import { need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { salesmanNamed, type Salesman } from '../stores/salesmen'
import { daysAgo, now } from '../times'

const optional = ['height', 'weight', 'phone', 'address', 'presentIllness', 'pastIllness', 'checPhysical', 'westernDiagnostics']

/** A form leaves an empty list out: a case that names no pictures has none. */
function contentOf(body: Fields) {
  const given = need(body, 'patientName', 'gender', 'age', 'mainSuit', 'tcmDiagnosis', 'therapeuticRegimen', 'drugThinking')
  // An optional field left out becomes an empty string, so an edit without a phone clears the
  // phone stored before.
  const rest = Object.fromEntries(optional.map(name => [name, String(body[name] ?? '')]))
  // The derived fields stand after the spreads so that they win: a gender sent as '2' is stored as
  // the number 2, with 女 beside it.
  return { ...rest, ...given, gender: Number(given.gender), genderText: Number(given.gender) === 1 ? '男' : '女', imageUrlList: textsOf(body.imageUrlList) }
}

const sample = {
  patientName: '张小雨', gender: 2, age: '6.5', height: '118', weight: '21', phone: '13700000001', address: '杭州市西湖区文三路100号',
  mainSuit: '反复咳嗽两周，夜间加重', checPhysical: '咽红，双肺呼吸音粗', tcmDiagnosis: '咳嗽（风热犯肺证）', westernDiagnostics: '急性支气管炎',
  therapeuticRegimen: '穴位贴敷五天，配合口服止咳糖浆', drugThinking: '疏风清热，宣肺止咳', imageUrlList: ['/papers/copy.svg', '/papers/permit.svg'],
}

const cases = records(() =>
  ['王建国', '李晓梅'].map((salesman, place) => ({
    id: longId(29, place + 1), salesmanId: salesmanNamed(salesman).id, createTime: daysAgo(8), ...contentOf(sample),
  })),
)

const casesOf = ({ id }: Salesman) => cases.current.filter(({ salesmanId }) => salesmanId === id)

function needCase(id: unknown, user: Salesman) {
  const found = casesOf(user).find(one => one.id === id)
  if (!found) throw new Refusal('病例不存在')
  return found
}

/** Classic cases, each known to whoever wrote it down. */
export const routes: Routes = {
  'GET /query/expandbusiness/classiccase/list': ({ query, user }) => paged(casesOf(user!), query),
  'GET /query/expandbusiness/classiccase/detail': ({ query, user }) => ok(needCase(query.id, user!)),
  'POST /usecase/expandbusiness/classiccase/edit': ({ body, user }) => {
    const fields = (body ?? {}) as Fields
    const content = contentOf(fields)
    // An edit changes the stored record in place and keeps its id, salesmanId and createTime,
    // since contentOf returns none of these. A new case goes to the front, numbered by the count:
    // after the two seeded ones comes 3. That numbering relies on cases not being removed.
    if (fields.id) Object.assign(needCase(fields.id, user!), content)
    else cases.current.unshift({ id: longId(29, cases.current.length + 1), salesmanId: user!.id, createTime: now(), ...content })
    return ok(true)
  },
}
