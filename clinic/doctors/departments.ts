import type { DepartmentNode } from '@/store/search'
import { pictureOf } from '../pictures/addresses.ts'
import { medicine, type Field } from './seed/medicine.ts'

const twoDigits = (number: number) => String(number).padStart(2, '0')

/** A field of a department, with the ids under which the app knows it and its diseases. */
interface FieldEntry extends Field {
  name: string
  id: string
  department: string
  departmentId: string
  /** ids by name */
  diseaseIds: Record<string, string>
}

const fields: FieldEntry[] = Object.entries(medicine).flatMap(([department, its], number) =>
  Object.entries(its).map(([name, field], place) => {
    const id = `${number + 1}${twoDigits(place + 1)}`
    const diseaseIds = Object.keys(field.diseases).map((disease, at) => [disease, id + twoDigits(at + 1)])
    return {
      ...field,
      name,
      id,
      department,
      departmentId: `${number + 1}`,
      diseaseIds: Object.fromEntries(diseaseIds),
    }
  }),
)
const byName = new Map(fields.map(field => [field.name, field]))

/** What is known of the field with this name. */
export function fieldOf(name: string): FieldEntry {
  const field = byName.get(name)
  if (!field) throw new Error(`There is no field ${name}.`)
  return field
}

/** The department that a word names, or one of its fields or diseases. */
export const departmentFor = (word: string): FieldEntry | undefined =>
  fields.find(field => field.department === word || field.name === word || word in field.diseases)

export const fieldNames = fields.map(({ name }) => name)
export const departmentNames = Object.keys(medicine)
export const diseaseNames = fields.flatMap(({ diseases }) => Object.keys(diseases))

const node = (depId: string, depLabel: string, leaf?: DepartmentNode[]): DepartmentNode => ({
  it: { depId, depLabel, depImg: pictureOf('sign', depLabel) },
  leaf,
})

export const departmentTree: DepartmentNode[] = departmentNames.map(department => {
  const its = fields.filter(field => field.department === department)
  return node(
    its[0].departmentId,
    department,
    its.map(({ id, name }) => node(id, name)),
  )
})

/** What a field is about: "脾胃病" for 脾胃病科. */
export const topicOf = (field: string): string => field.replace(/(?<=..)(科|门诊)$/, '')

/** The kinds of diseases bear the names of the fields that treat them. */
export const diseaseTree: DepartmentNode[] = fields.map(({ id, name, diseaseIds }) =>
  node(
    `${id}00`,
    topicOf(name),
    Object.entries(diseaseIds).map(([disease, diseaseId]) => node(diseaseId, disease)),
  ),
)

/** The names of the fields, or of the diseases, that an id of their tree stands for: one, or all of a kind. */
export function namesUnder(tree: DepartmentNode[], id: string): string[] {
  for (const { it, leaf = [] } of tree) {
    const found = it.depId === id ? leaf : leaf.filter(({ it }) => it.depId === id)
    if (found.length) return found.map(({ it }) => it.depLabel)
  }
  return []
}
