/** What patients may say with one tap, by the stars that they give, and the kind of review that it makes. */
const good = { type: '0', tags: ['回答很及时', '回答很专业', '讲解很细致', '态度很好'] }
const fair = { type: '1', tags: ['回答及时', '回答专业', '讲解细致', '态度好'] }
const poor = { type: '2', tags: ['回答不够及时', '回答不够专业', '讲解不够细致', '态度不够好'] }

/** 0 stars: the patient hasn't chosen yet. */
export const praiseFor = (stars: number) => [good, poor, poor, fair, fair, good][stars]

const EXCELLENT = 50

/** Encourages whoever has begun to write. What matters most stands between "#" and "#". */
export function hintFor(length: number): string {
  if (length <= 10) return ''
  return length < EXCELLENT ? `再写#${EXCELLENT - length}#个字，可入选优质评价` : '有机会入选优质评价'
}
