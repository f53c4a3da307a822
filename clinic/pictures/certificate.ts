/*
 * Draws certificates as SVG strings from a table of titles and lines. The picture names come from
 * the same table, so an entry added there gets both a name and a drawing, and fixed.ts takes the
 * names over into its own list.
 */
import { emblem } from './glyphs.ts'
import { gradient, place, svg, text } from './svg.ts'

/** What an authority has given the clinic, its doctors or its work: by name of its picture. */
const certificates: Record<string, [title: string, ...lines: string[]]> = {
  practice: ['医疗机构执业许可证', '机构名称：澄明中医互联网医院', '诊疗科目：中医科', '有效期至 2031年06月'],
  business: ['营业执照', '名称：青禾中医科技有限公司', '类型：有限责任公司', '经营范围：互联网医疗服务'],
  medicine: [
    '互联网药品信息服务资格证书',
    '单位：青禾中医科技有限公司',
    '服务性质：非经营性',
    '有效期至 2030年03月',
  ],
  food: ['食品经营许可证', '经营者：青禾中医科技有限公司', '项目：预包装食品销售', '有效期至 2029年11月'],
  qualification: ['医师资格证书', '类别：中医', '医师上线前，平台逐一核对原件'],
  doctor: ['医师执业证书', '执业范围：中医专业', '执业地点：澄明中医互联网医院'],
  honour: ['年度中医服务示范单位', '授予青禾中医', '二〇二五年十二月'],
  trust: ['患者信赖互联网医院', '授予青禾中医', '二〇二六年五月'],
}

export const certificateNames = Object.keys(certificates).map(name => `certificate-${name}.png`)

/** A sheet with a border, a sign and a red seal; its words are made up. */
export function certificate(file: string): string {
  // Undoes what certificateNames adds: "certificate-food.png" becomes "food", and the g flag is
  // needed to cut both ends in one call. A file without an entry shows its own name as the title,
  // with no lines below.
  const [title, ...lines] = certificates[file.replace(/^certificate-|\.png$/g, '')] ?? [file]
  // Rows stand 40 apart from 216, so three of them end at 296.
  const rows = lines.map((line, row) =>
    text(line, 300, 216 + row * 40, { size: 22, colour: '#6b5a48', anchor: 'middle' }),
  )
  return svg(
    600,
    400,
    [
      gradient('g', '#fffdf6', '#fbf0da'),
      '<path fill="url(#g)" d="M0 0h600v400H0z"/>',
      '<path d="M18 18h564v364H18z" fill="none" stroke="#c99a4e" stroke-width="6"/>',
      '<path d="M30 30h540v340H30z" fill="none" stroke="#e3c48e" stroke-width="2"/>',
      place(emblem('sprout', 'gold'), 268, 44, 64),
      text(title, 300, 158, { size: 34, colour: '#7a4a17', weight: 700, anchor: 'middle' }),
      ...rows,
      '<g opacity=".72" stroke="#c9302c" fill="none"><circle cx="496" cy="306" r="40" stroke-width="4"/><path d="m496 284 6 14 15 1-12 10 4 15-13-8-13 8 4-15-12-10 15-1z" fill="#c9302c" stroke="none"/></g>',
    ].join(''),
  )
}
