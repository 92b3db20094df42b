import { EmployeePost } from '@/core/session/roles'
import { auth } from '@/core/session/session'

/** He owns his groups; the posts above him look at those of their people. */
export const isPromotionManager = () => auth.getPost() === EmployeePost.推广经理
export const isProvincialManager = () => auth.getPost() === EmployeePost.省区经理
