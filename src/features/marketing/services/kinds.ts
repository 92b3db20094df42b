/*
 * Ties each collect type to its title, its switches and its commit endpoint, and converts between
 * record and form: `emptyForm` and `formOf` make a form, `bodyOf` makes the body to send.
 */
import { marketingServiceEndpoints } from './endpoints'
import { CollectType, type ServiceFormData, type ServiceRecord } from './records'

/** What the two services differ in. */
export const kinds = {
  [CollectType.collection]: {
    text: '病例处方收集', hasDoctor: false, hasArrows: true, remarkHead: { fulllabel: '', notwritelabel: '' },
    endpoint: marketingServiceEndpoints.COMMIT_CASE_PRESCRIPTION,
  },
  [CollectType.expert]: {
    text: '专家坐诊活动', hasDoctor: true, hasArrows: false, remarkHead: {},
    endpoint: marketingServiceEndpoints.COMMIT_EXPERT_SIT_IN,
  },
}

export const kindTabs = Object.values(CollectType).map(value => ({ value, text: kinds[value].text }))

/**
 * Spreading `false` adds nothing, so `medicalizeName` is a key only for a kind with a doctor.
 */
export const emptyForm = (type: CollectType): ServiceFormData => ({
  customerName: '', customerId: '', ...(kinds[type].hasDoctor && { medicalizeName: '' }),
  collectTime: '', collectShape: '', remark: '', imgUrl: '', imgUrls: [],
})

export const formOf = (record: ServiceRecord): ServiceFormData => ({ ...record, imgUrls: record.imgUrl ? [{ url: record.imgUrl }] : [] })

/**
 * The picture list wins over `imgUrl`: once it is emptied, '' is sent.
 */
export const bodyOf = (form: ServiceFormData): ServiceFormData => ({ ...form, imgUrl: form.imgUrls[0]?.url ?? '' })
