/*
 * Decides which customers can be ticked in a list, and what is asked before they are bound.
 */
import { BindingType, type BindableCustomer } from './records'

export const REBIND_QUESTION = '您选择的客户包含已绑定消化经理的客户，是否重新绑定？'

type Flags = Pick<BindableCustomer, 'isChoose' | 'isCoreCustomer' | 'isBindMedicalAssistant' | 'isMedicalAssistant'>

/**
 * To view is never to choose. Unbinding from a manager takes any `isChoose` but 0 or none; binding
 * insists on 1, so 2 can be released but not bound.
 */
export function mayChoose(type: BindingType, isAssistant: boolean, customer: Flags): boolean {
  if (type === BindingType.view) return false
  if (type === BindingType.unbind) return isAssistant || !!customer.isChoose
  const suitsManager = !!customer.isCoreCustomer && (!customer.isBindMedicalAssistant || !!customer.isMedicalAssistant)
  return customer.isChoose === 1 && (isAssistant || suitsManager)
}

export function bindQuestion(isAssistant: boolean, customers: readonly Pick<BindableCustomer, 'salesmanName'>[]): string {
  if (isAssistant) return '您确定要将选中客户绑定给该医护助理吗？'
  return customers.some(({ salesmanName }) => salesmanName) ? REBIND_QUESTION : '您确定要将选中客户绑定给该消化经理吗？'
}
