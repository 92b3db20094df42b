import { filled } from '@/core/values/filled'
import type { CreatedBy } from '../records'

/** "李晓梅 | 杭州一片区(推广经理)" */
export const applicantOf = ({ createByName, createByDepartmentName, createByPostName }: Partial<CreatedBy>) =>
  filled`${createByName} | ${createByDepartmentName}(${createByPostName})`
