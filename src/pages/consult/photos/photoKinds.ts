import { findFailed, STILL_SENDING, wanted, type Obstacle } from '@/components/pictures/obstacles'
import type { PictureList } from '@/components/pictures/usePictures'
import type { PictureField, PictureGroup } from '@/server/types/inquiry'

/** A kind of picture that a doctor may ask for. */
export interface PhotoKind {
  /** names it in events */
  type: number
  field: PictureField
  part: 'tongue' | 'face'
  /** one picture, which a new one replaces */
  single?: boolean
  /** what the patient reads when a required picture is missing */
  missing: string
  /** asks whether to send a picture that is hard to read */
  doubt?: string
}

export const photoKinds: readonly PhotoKind[] = [
  { type: 1, field: 'tonguePicture', part: 'tongue', single: true, ...wanted.tongue },
  { type: 2, field: 'tongueBottom', part: 'tongue', single: true, ...wanted.tongueBottom },
  { type: 3, field: 'facePicture', part: 'face', single: true, ...wanted.face },
  { type: 4, field: 'clinicalHistory', part: 'face', missing: '请添加历史病历' },
  { type: 5, field: 'prescPicture', part: 'face', missing: '请添加患处照片' },
]

/** A kind, what this consultation wants of it, and the patient's pictures. */
export interface PhotoGroup {
  kind: PhotoKind
  setting: Partial<PictureGroup>
  list: PictureList
}

const isMissing = ({ setting, list }: PhotoGroup) =>
  setting.required && !list.pictures.some(({ type }) => type !== 5)
const isDoubtful = ({ kind, list }: PhotoGroup) => kind.doubt && list.pictures.some(({ type }) => type !== 0)

/** The first obstacle. Tongue and face come first: the doctor can't do without them. */
export function findObstacle(groups: readonly PhotoGroup[]): Obstacle<PhotoGroup> | undefined {
  if (groups.some(({ list }) => list.busy)) return { fault: STILL_SENDING }
  const singles = groups.filter(({ kind }) => kind.single)
  const missing = singles.find(isMissing)
  if (missing) return { fault: missing.kind.missing }
  const group = singles.find(isDoubtful)
  if (group?.kind.doubt) return { doubt: group.kind.doubt, group }
  const absent = groups.find(isMissing)
  return absent ? { fault: absent.kind.missing } : findFailed(groups.map(({ list }) => list))
}
