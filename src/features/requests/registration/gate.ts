import type { Question } from '@/core/feedback/dialog'
import type { Registration } from '../records'

type Likeness = Pick<Registration, 'similarCustomerCount' | 'isViewSimilarCustomers'>

/** Only such a registration can be rejected. */
export const hasSimilar = ({ similarCustomerCount }: Likeness) => (similarCustomerCount ?? 0) > 0

/** Nothing is done about a registration until the customers who look like it have been seen. */
export const mustLookFirst = (registration: Likeness) => hasSimilar(registration) && registration.isViewSimilarCustomers !== true

export const passQuestion = (registration: Likeness): Question | undefined =>
  hasSimilar(registration) ? { title: '', message: `存在${registration.similarCustomerCount}个相似客户\n审核通过后将纳入后台监控中`, confirmText: '继续' } : undefined
