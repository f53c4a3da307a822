/*
 * Draws a sample hospital record as an SVG of the asked size: a fixed table of rows becomes lines
 * of text on a sheet, and rows whose label has an entry in the marks get a frame.
 */
import { colours, svg, text } from './svg.ts'

const rows: [label: string, value: string][] = [
  ['姓名', '王小明'],
  ['性别', '男'],
  ['年龄', '46岁'],
  ['科别', '内科'],
  ['主诉', '反复胃脘胀痛半年'],
  ['诊断', '慢性胃炎'],
  ['处理', '口服药物，两周后复诊'],
]
/** What the clinic must be able to read, with its number on the sheet. */
const marks: Partial<Record<string, string>> = { 姓名: '患者信息', 诊断: '医生诊断' }

/** A hospital's record as the clinic wants to see it. */
export function medicalRecord(width: number, height: number): string {
  const line = ([label, value]: [string, string], at: number) => {
    // Rows are 90 apart, so the seventh sits at 840, above the stamp, whose top is at 878.
    const y = 300 + at * 90
    const mark = marks[label]
    const frame = mark
      ? `<rect x="90" y="${y - 50}" width="570" height="74" rx="12" fill="none" stroke="${colours.brand}" stroke-width="4"/>${text(mark, 640, y, { size: 28, colour: colours.brand, weight: 600, anchor: 'end' })}`
      : ''
    return `${frame}${text(`${label}：${value}`, 110, y, { size: 34 })}<path d="M110 ${y + 30}h530" stroke="#e5dfdc" stroke-width="2"/>`
  }
  // Everything is placed on 750 by 1100 and scaled per axis, so another ratio stretches the sheet:
  // 375 by 1100 halves only the width.
  return svg(
    width,
    height,
    `<g transform="scale(${width / 750} ${height / 1100})"><path fill="#fff" d="M0 0h750v1100H0z"/><rect x="50" y="60" width="650" height="980" rx="16" fill="#fffdfb" stroke="#d9d0cc" stroke-width="3"/>${text('医院门诊病历', 375, 180, { size: 50, weight: 700, anchor: 'middle' })}${rows.map(line).join('')}${text('医生签名：李医生', 640, 970, { size: 32, anchor: 'end' })}<circle cx="200" cy="940" r="62" fill="none" stroke="${colours.brand}" stroke-width="5" opacity=".8"/>${text('医院章', 200, 952, { size: 32, colour: colours.brand, anchor: 'middle' })}</g>`,
  )
}
