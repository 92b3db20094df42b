export const BindingType = { bind: 1, unbind: 2, view: 3 } as const
export type BindingType = (typeof BindingType)[keyof typeof BindingType]

/** A customer in the lists of a digestion manager or a medical assistant. Some of them call his id `id`. */
export interface BindableCustomer {
  id?: string | null
  customerId: string
  customerName: string
  address?: string | null
  isEnable: boolean
  /** His digestion manager. */
  salesmanName?: string | null
  isChoose?: number
  isCoreCustomer?: boolean
  isBindMedicalAssistant?: boolean
  /** His assistant is no obstacle to a digestion manager. */
  isMedicalAssistant?: boolean
}

/** A customer as the check before a binding has found him. */
export interface VerifiedCustomer {
  customerId: string
  customerName: string
  isEnable: boolean
  isBind: boolean
  digestionName?: string | null
  address?: string | null
  isExistAudit: boolean
}

export interface DigestionManager {
  salesmanId: string
  digestionName: string
  phone: string
  fullName: string
}

export interface MedicalAssistant {
  id: string
  name: string
  departmentName: string
}
