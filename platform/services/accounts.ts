/*
 * Looks up, registers and binds the login accounts of customers. The handlers check the input and
 * choose the reply, while the account store holds the records. An expected failure comes back as a
 * `fail` envelope.
 */
import { fail, need, ok, type Routes } from '../service'
import { accountOf, accountsOf, addAccount, needAccount, refusalOf, registerAccount } from '../stores/accounts'
import { areaNameOf, needCustomer } from '../stores/customers'

const MAX_SUB_ACCOUNTS = 2

/** The logins of the customers. */
export const routes: Routes = {
  'GET /query/person/customer/account': ({ query }) => {
    const account = accountOf(need(query, 'account').account)
    return account ? ok(account) : fail('账号不存在')
  },
  'GET /query/person/customer/account/send-sms-code': ({ query }) =>
    (accountOf(need(query, 'phonenumber', 'divisionId').phonenumber) ? fail('该手机号已注册') : ok(true)),
  'POST /usecase/person/customer/account/register': ({ body }) => {
    // `registerSource` must be present, though it is not used further.
    const { accountName, contactsName, code } = need(body, 'accountName', 'contactsName', 'code', 'registerSource')
    const refusal = refusalOf(accountName, code)
    return refusal ? fail(refusal) : ok(registerAccount(accountName, contactsName))
  },

  'GET /query/person/customer/account/by-customer-id': ({ query }) => {
    const customer = needCustomer(query.customerId)
    return ok({
      customerName: customer.name,
      legalPerson: customer.contact,
      receivingAreaFullName: areaNameOf(customer),
      receivingAddress: customer.street,
      customerAccounts: accountsOf(customer),
      maxSubAccount: MAX_SUB_ACCOUNTS,
    })
  },
  'POST /usecase/person/customer/bind-customer-account': ({ body }) => {
    const { customerId, accountId } = need(body, 'customerId', 'accountId')
    const [customer, account] = [needCustomer(customerId), needAccount(accountId)]
    const held = accountsOf(customer)
    // Tested before the limit, so that a repeated binding gets its own message even when the store
    // is full.
    if (held.some(({ id }) => id === account.id)) return fail('该账号已绑定此门店')
    // The limit leaves room for one account besides the sub-accounts: with 2 held a third is
    // added, with 3 held the next is refused.
    if (held.length > MAX_SUB_ACCOUNTS) return fail('门店账号数量已达上限')
    addAccount(customer, account)
    return ok(true)
  },
}
