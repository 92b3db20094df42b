/*
 * Compares the stored post's id with two roles; without a stored post, both answer false.
 */
import { EmployeePost } from './roles'
import { auth } from './session'

export const isPromotionManager = () => auth.getPost() === EmployeePost.推广经理
export const isProvincialManager = () => auth.getPost() === EmployeePost.省区经理
