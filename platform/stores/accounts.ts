import { records } from '../records'
import { Refusal } from '../service'
import { customers, type Customer } from './customers'
import { DEMO_SMS_CODE } from './salesmen'

/** A customer's login at the shop, named by a mobile number. Each store has its contact's, and may be given more. */
export interface Account {
  id: string
  accountName: string
  contactsName: string
}

const accountFor = (accountName: string, contactsName: string): Account => ({ id: `87000000${accountName}`, accountName, contactsName })
const firstAccountOf = ({ phone, contact }: Customer) => accountFor(phone, contact)

/** Those that were registered by themselves. The seed has no store yet. */
const registered = records(() => [accountFor('13700000000', '周医生')])
const added = records((): { customerId: string; account: Account }[] => [])

const allAccounts = () => [...registered.current, ...customers.current.map(firstAccountOf)]

export const accountOf = (phone: unknown) => allAccounts().find(({ accountName }) => accountName === phone)
export const accountById = (id: unknown) => allAccounts().find(account => account.id === id)

export function needAccount(id: unknown): Account {
  const account = accountById(id)
  if (!account) throw new Refusal('账号不存在')
  return account
}

/** Why the number can't be registered with that code. */
export const refusalOf = (phone: string, code: string) => (accountOf(phone) ? '该手机号已注册' : code === DEMO_SMS_CODE ? undefined : '验证码错误')

export function registerAccount(phone: string, name: string): Account {
  const account = accountFor(phone, name)
  registered.current.push(account)
  return account
}

export const accountsOf = (customer: Customer) => [
  firstAccountOf(customer),
  ...added.current.filter(({ customerId }) => customerId === customer.id).map(({ account }) => account),
]

export const addAccount = ({ id }: Customer, account: Account) => void added.current.push({ customerId: id, account })

export const storesOf = ({ id }: Account) => customers.current.filter(customer => accountsOf(customer).some(account => account.id === id))
