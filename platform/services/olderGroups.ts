/*
 * Shows control groups in the older gateway's shape and takes applications to redesignate
 * customers for a product. The group is looked up through `needGroup` with the calling user in all
 * three routes. The replies are put together from the stores on the spot, and nothing is kept
 * here.
 */
import { holdsWord, needTexts } from '../fields'
import { applyToRedesignate } from '../groups/applications'
import { byInitial } from '../initials'
import { need, older, type Fields, type Routes } from '../service'
import { olderAreaId } from '../stores/areas'
import { holdingOf, needGroup } from '../stores/controlGroups'
import { addressOf, needCustomer, type Customer } from '../stores/customers'

/** The stand-in's areas end at the district: a store's street stands for its town. */
const townOf = ({ street }: Customer) => `${street.replace(/\d.*/, '')}街道`

/** The older gateway shows the same control groups. */
export const routes: Routes = {
  'GET /api_customers/CustomerControlGroup/GetControlGroupCustomerList': older(({ query, user }) => [
    needGroup(query.controlGroupId, user!).customerIds.map(needCustomer).map(one => ({ Name: one.name, Address: addressOf(one), Phone: one.phone })),
  ]),
  'POST /api_customers/EmployeeCustomer/GetCustomerControlByGroup': older(({ body, user }) => {
    const { GroupId, ProductId } = need(body, 'GroupId', 'ProductId')
    const { CustomerName, TownName, AreaId } = body as Fields
    const group = needGroup(GroupId, user!)
    const members = group.customerIds.map(needCustomer)
    // All three conditions must hold. The town is compared through `townOf`, the same function
    // that names the towns in `AreaList`, so a town picked there finds its customers: a street
    // 人民路12号 is cut at the first digit and gives 人民路街道.
    const found = members.filter(one =>
      holdsWord(CustomerName, one.name, one.contact, one.phone) && holdsWord(TownName, townOf(one)) && holdsWord(AreaId, olderAreaId(one.area)),
    )
    // Customers are grouped under their initial. `IsPicked` tells whether the customer is among
    // the rights of the group's holding for this product; with no holding it is false.
    const CustomerList = byInitial(found).map(([PinYinTitle, customers]) => ({
      PinYinTitle,
      OutCustomerInfoPinYinDtoList: customers.map(one => ({
        Id: one.id, CustomerName: one.name, Address: addressOf(one), Contact: one.contact, Phone: one.phone,
        IsPicked: !!holdingOf(group, ProductId)?.rights.some(({ customerId }) => customerId === one.id),
      })),
    }))
    // Built from all members and not from `found`, so the choices don't shrink once a filter is
    // set. The Set and the `===` below compare area objects by identity, so customers of one
    // district must share the same object.
    const AreaList = [...new Set(members.map(({ area }) => area))].map(area => ({
      AreaId: olderAreaId(area),
      AreaName: area.name,
      TowrnAreaList: [...new Set(members.filter(one => one.area === area).map(townOf))].map(AreaName => ({ AreaName })),
    }))
    return [{ CustomerList, AreaList }]
  }),
  'POST /api_customers/EmployeeCustomer/ResubCustomerGoods': older(({ body, user }) => {
    const { GroupId, ProductId, Reason } = need(body, 'GroupId', 'ProductId', 'Reason')
    applyToRedesignate(user!, needGroup(GroupId, user!), ProductId, needTexts(body, 'CustomerIds'), Reason)
  }),
}
