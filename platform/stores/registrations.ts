import { records } from '../records'
import { areaNamed } from './areas'
import { customerId, customers, customerTypes, type Customer } from './customers'
import { pendingOf } from './requests'

export type NewStore = Pick<Customer, 'id' | 'name' | 'type' | 'area' | 'street' | 'contact' | 'phone' | 'businessLicenseNo'> & Partial<Customer>

/** What a store's registration says beyond its customer record. */
export interface Papers {
  address?: string
  medicalEstablishmentNo?: string
  pharmaceuticalTradingNo?: string
  customerSecondApparatusType?: number
  secondApparatusScopeList?: string[]
  secondApparatusNo?: string
  isHasFood?: boolean
  foodBusinessLincense?: string[]
  foodBusinessLincenseNo?: string
  isHasChineseMedicineDrink?: boolean
}

export const registeredPapers = records(() => new Map<string, Papers>())

export function papersOf({ id, type, businessLicenseNo, licences = [] }: NewStore): Papers {
  const isMedical = [1, 2, 4, 32, 64].includes(type)
  const no = licences.find(({ name }) => name !== '营业执照')?.no ?? `浙${businessLicenseNo.slice(-9)}`
  const usual = isMedical ? { medicalEstablishmentNo: no, isHasChineseMedicineDrink: true } : { pharmaceuticalTradingNo: no, customerSecondApparatusType: 1 }
  return registeredPapers.current.get(id) ?? usual
}

/** A store of another division. It becomes a customer here once it is authorised. */
export interface ForeignStore extends NewStore {
  /** Why it can't be. */
  refusal?: string
}

const foreign = (number: number, name: string, type: number, particulars: Partial<ForeignStore> = {}): ForeignStore => ({
  id: customerId(9_000 + number),
  name,
  type,
  area: areaNamed('武侯区'),
  street: `武侯祠大街${number * 12}号`,
  contact: ['冯医生', '唐桂英', '邓国强'][number % 3]!,
  phone: `1360000000${number}`,
  businessLicenseNo: `91510107MA6000000${number}`,
  businessNature: 1,
  isEnable: true,
  ...particulars,
})

export const foreignStores = records(() => [
  foreign(1, '锦江同仁诊所', customerTypes.诊所),
  foreign(2, '锦江同仁大药房', customerTypes.单体药店, { refusal: '该客户已由其他业务员服务，<b>保护期内</b>不可授权' }),
  foreign(3, '锦江同仁中医馆', customerTypes.诊所, { isEnable: false }),
])

/** All stores that the platform knows, in whichever division. */
export const knownStores = (): ForeignStore[] => [...foreignStores.current, ...customers.current]

/** These and the ones that wait for review: no new store may share a name or a number with them. */
export const takenStores = (): NewStore[] =>
  [...knownStores(), ...pendingOf('KHZC').map(request => ({ businessLicenseNo: '', ...request.case.customer }) as NewStore)]

const issued = records(() => ({ count: 0 }))
export const newStoreId = () => customerId(5_000 + ++issued.current.count)
