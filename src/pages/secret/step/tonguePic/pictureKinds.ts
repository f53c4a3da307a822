import { findFailed, STILL_SENDING, wanted, type Obstacle } from '@/components/pictures/obstacles'
import type { PictureList } from '@/components/pictures/usePictures'

/** Pictures of one kind, and what is said when something is wrong with them. */
export interface PictureGroup {
  label: string
  list: PictureList
  most: number
  missing: string
  doubt?: string
}

export const kinds = {
  tongue: { label: '舌苔照片', most: 1, ...wanted.tongue },
  tongueBottom: { label: '舌底照片', most: 1, ...wanted.tongueBottom },
  face: { label: '面照照片', most: 1, ...wanted.face },
  other: { label: '检查照片', most: 5, missing: '请添加病情相关资料' },
}

/** What is missing comes first. A picture that failed counts as there: the patient has tried. */
export function findObstacle(
  required: readonly PictureGroup[],
  optional: readonly PictureGroup[],
): Obstacle<PictureGroup> | undefined {
  if ([...required, ...optional].some(({ list }) => list.busy)) return { fault: STILL_SENDING }
  const missing = required.find(({ list }) => !list.pictures.length)
  if (missing) return { fault: missing.missing }
  for (const group of required) {
    if (group.doubt && group.list.pictures.some(({ type }) => type !== 0)) {
      return { doubt: group.doubt, group }
    }
  }
  return findFailed(optional.map(({ list }) => list))
}
