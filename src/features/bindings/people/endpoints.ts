/*
 * Declares the requests that bind customers to digestion managers and medical assistants. Four
 * lists of customers differ only in their path, so `customersAt` gives them one query and one row
 * type; the rest find the people, check customers and bind them.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { BindableCustomer, DigestionManager, MedicalAssistant, VerifiedCustomer } from './records'

/**
 * `salesManId` and `saleManId` are two different fields, and the bindings below spell theirs
 * `salesmanId` and `saleManId`: take care not to even them out.
 */
type CustomerQuery = PageRequest & { areaId: string; customerName: string; isEnable?: boolean; salesManId?: string; saleManId?: string; queryType: 0 | 1 }
const customersAt = (path: string) => read<CustomerQuery, BindableCustomer[] | null>(path)

/**
 * A manager is bound to many customers at once, an assistant to one per request.
 */
export const peopleEndpoints = {
  FOR_MANAGER: customersAt('/query/expandbusiness/medicalize/all-customer-infos'),
  OF_MANAGER: customersAt('/query/person/digestionmanager/tobind-customer-list'),
  FOR_ASSISTANT: customersAt('/query/person/medicalassistant/all-customer-infos'),
  OF_ASSISTANT: customersAt('/query/person/processaudit/medical-assistant-bind-customer-detail'),

  MANAGERS: read<PageRequest & { keyWords: string; departmentId?: string }, DigestionManager[] | null>('/query/person/digestionmanager/list'),
  ASSISTANTS: read<PageRequest & { keyWords: string }, MedicalAssistant[] | null>('/query/person/medicalassistant/medical-assistant-list'),

  VERIFY: read<{ customerIds: string[] }, VerifiedCustomer[] | null>('/usecase/person/digestionmanager/verify', { by: 'post' }),
  BIND_MANAGER: write<{ salesmanId: string; customerIds: string[] }, boolean>('/usecase/person/digestionmanager/bind'),
  BIND_ASSISTANT: write<{ saleManId: string; customerId: string }, boolean>('/usecase/person/processaudit/medical-assistant-bind-apply'),
}
