import { longId } from '../records'

/** A part of the organisation: a region, a province, an area, or an office at the headquarters. */
export interface Department {
  id: string
  name: string
  parentId?: string
}

interface Tree {
  [name: string]: Tree
}

const organisation: Tree = {
  华东大区: {
    浙江省区: { 杭州一片区: {}, 杭州二片区: {}, 宁波片区: {}, 浙江省区消化组: {}, 温州台州丽水基层医疗联合推广片区: {} },
    江苏省区: { 南京片区: {}, 苏州片区: {} },
    上海省区: {},
  },
  华南大区: { 广东省区: { 广州片区: {} } },
  财务中心: {},
  信息技术部: {},
}

export const departments: Department[] = []

function plant(tree: Tree, parentId?: string) {
  for (const [name, children] of Object.entries(tree)) {
    const id = longId(64, departments.length + 1)
    departments.push({ id, name, parentId })
    plant(children, id)
  }
}
plant(organisation)

export const departmentById = (id: unknown) => departments.find(department => department.id === id)

/** For seeds. */
export const departmentNamed = (name: string) => departments.find(department => department.name === name)!

/** From the top down to the department itself. */
export function pathTo(id: string | undefined): Department[] {
  const department = departmentById(id)
  return department ? [...pathTo(department.parentId), department] : []
}

/** Whether a department is the other one, or lies somewhere under it. */
export const isWithin = (id: string, outerId: unknown) => pathTo(id).some(department => department.id === outerId)

/** The province that a department lies in; one above or beside the provinces stands for itself. */
export const provinceOf = (id: string) => pathTo(id).find(({ name }) => name.endsWith('省区')) ?? departmentById(id)!
