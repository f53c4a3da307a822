/*
 * Answers the name of a picture with an SVG string. Small builders fix the words, tone or shape
 * and return a function that waits for a width and height; a table maps file names to such
 * functions. A request reads the size out of the name, looks up the full name and then the part
 * before the first "!", and calls what it finds; a name without an entry still gets a neutral
 * picture. The builders must stand above the table, which calls them while the module loads.
 */
import { certificate, certificateNames } from './certificate.ts'
import { example } from './examples.ts'
import { emblem, glyph, type Glyph } from './glyphs.ts'
import { medicalRecord } from './medicalRecord.ts'
import { couponPackage } from './pasteFestival.ts'
import { figure } from './portrait.ts'
import { emptyState, landscape, pageTop, steps } from './scenes.ts'
import { bounty, summer } from './summer.ts'
import { colours, gradient, place, svg, text, type Tone } from './svg.ts'
import { consultingRoom } from './videoPicture.ts'

/**
 * Whatever is special to a picture is bound when the table is built; only the size comes with the
 * request. A function that takes fewer arguments fits too, which is how pictures of a fixed size
 * get in.
 */
type Drawing = (width: number, height: number) => string

/**
 * The drawing is a finished string, and only its place and size wait for the call. So one result
 * can serve several names and sizes, as flame does.
 */
const fit =
  (drawing: string): Drawing =>
  (width, height) => {
    // The shorter side decides, so that nothing is stretched or cut, and the rest is split evenly:
    // at 122 by 100 the drawing is 100 wide and starts at 11, 0.
    const size = Math.min(width, height)
    return svg(width, height, place(drawing, (width - size) / 2, (height - size) / 2, size))
  }

/** A talk by phone, and its kind. No doctor's face: the patient has just chosen a doctor of their own. */
const consultation =
  (sign: Glyph, tone: Tone): Drawing =>
  (width, height) => {
    // Bars in place of written words, each 7 high and 17 below the last: the left bubble's two lie
    // at 73 and 90, the right one's at 119 and 136.
    const lines = (x: number, y: number, lengths: number[], colour: string) =>
      lengths
        .map(
          (length, row) =>
            `<rect x="${x}" y="${y + row * 17}" width="${length}" height="7" rx="3.5" fill="${colour}"/>`,
        )
        .join('')
    // Drawn in its own coordinates, with the phone's middle at x = 200. The order is the painting
    // order: the shadow lies under the phone, the white screen on the phone, the sign on the
    // screen, and each bubble comes before its bars.
    const talk = [
      `<ellipse cx="200" cy="212" rx="92" ry="9" fill="${colours[tone]}" opacity=".16"/>`,
      `<rect x="146" y="22" width="108" height="190" rx="18" fill="${colours[tone]}"/>`,
      `<rect x="153" y="29" width="94" height="176" rx="12" fill="#fff"/>`,
      `<rect x="184" y="35" width="32" height="5" rx="2.5" fill="${colours[`${tone}Soft`]}"/>`,
      place(emblem(sign, tone), 168, 84, 64),
      `<path d="M44 58h78a14 14 0 0 1 14 14v34a14 14 0 0 1-14 14H66l-16 13v-13h-6a14 14 0 0 1-14-14V72a14 14 0 0 1 14-14z" fill="#fff"/>`,
      lines(48, 73, [66, 48], colours[`${tone}Soft`]),
      `<path d="M278 104h78a14 14 0 0 1 14 14v34a14 14 0 0 1-14 14h-6v13l-16-13h-56a14 14 0 0 1-14-14v-34a14 14 0 0 1 14-14z" fill="${colours[tone]}" opacity=".9"/>`,
      lines(282, 119, [70, 44], '#ffffffb0'),
    ].join('')
    // The scale is height * 0.78 / 200, so the phone's middle at 200 lands height * 0.78 to the
    // right of the shift, which is just width / 2. At 1125 by 630 the shift is 71.1 and the scaled
    // middle 491.4, together 562.5. A change to one 0.78 must be made to all of them, or the talk
    // leaves the middle.
    return svg(
      width,
      height,
      `${landscape(width, height, tone, sign)}<g transform="translate(${width / 2 - height * 0.78} 0) scale(${(height * 0.78) / 200})">${talk}</g>`,
    )
  }

/** How warmly patients recommend a doctor, in a wreath. */
const score =
  (points: string): Drawing =>
  (width, height) => {
    // Leaves of the left half only, on an ellipse around 0, 0. As y grows downwards in SVG, 100
    // degrees is near the bottom, at about -12, 33, and 210 degrees is up on the left, at about
    // -59, -17. The radii are plain pixels that do not follow the size; the scores in the table
    // are all listed at 231 by 84.
    const leaves = [100, 122, 144, 166, 188, 210].map(degrees => {
      const turn = (degrees * Math.PI) / 180
      const [x, y] = [Math.cos(turn) * 68, Math.sin(turn) * 34]
      return `<ellipse cx="${x}" cy="${y}" rx="11" ry="5" transform="rotate(${degrees * 0.9 - 62} ${x} ${y})"/>`
    })
    // A side of -1 mirrors the leaves. The shift stands before the scale, so the mirror axis is
    // the middle of the picture and not its left edge.
    const branch = (side: 1 | -1) =>
      `<g fill="url(#g)" transform="translate(${width / 2} ${height * 0.48}) scale(${side} 1)">${leaves.join('')}</g>`
    return svg(
      width,
      height,
      [
        gradient('g', '#f0c578', '#d0923c'),
        branch(1),
        branch(-1),
        text(points, width / 2, height * 0.68, {
          size: height * 0.6,
          colour: '#a9691b',
          weight: 700,
          anchor: 'middle',
        }),
      ].join(''),
    )
  }

/**
 * The letters take 0.72 of the height unless the words would then be too wide, counting each
 * character as wide as the font size. "安心保障" at 158 by 39 gets 28.08 from the height, as the width
 * would allow 35.55; "NEW" at 68 by 36 gets 20.4 from the width, as 25.92 would be too much.
 */
const label =
  (words: string, tone: Tone): Drawing =>
  (width, height) =>
    svg(
      width,
      height,
      `<rect width="${width}" height="${height}" rx="${height * 0.3}" fill="${colours[`${tone}Soft`]}"/>${text(words, width / 2, height * 0.76, { size: Math.min(height * 0.72, (width * 0.9) / words.length), colour: colours[tone], weight: 600, anchor: 'middle' })}`,
    )

/** A ribbon with a place in a ranking. */
const ribbon =
  (from: string, to: string, number: string): Drawing =>
  (width, height) =>
    svg(
      width,
      height,
      `${gradient('g', from, to)}<path fill="url(#g)" d="M0 0h${width}v${height}l-${width / 2}-${height * 0.18}L0 ${height}z"/>${text(number, width / 2, height * 0.56, { size: height * 0.44, colour: '#fff', weight: 700, anchor: 'middle' })}`,
    )

/**
 * Both ends have the same grey and differ only in opacity, from left to right: 0 to 0.8 fades in,
 * 0.8 to 0 fades out.
 */
const line =
  (from: number, to: number): Drawing =>
  (width, height) =>
    svg(
      width,
      height,
      `<linearGradient id="g"><stop stop-color="${colours.grey}" stop-opacity="${from}"/><stop offset="1" stop-color="${colours.grey}" stop-opacity="${to}"/></linearGradient><rect y="${height / 2 - 1}" width="${width}" height="2" fill="url(#g)"/>`,
    )

/**
 * Lines are broken by hand, because SVG text does not wrap by itself. Each entry takes an equal
 * share of the picture's height, so one more makes all of them lower.
 */
const explanation: [title: string, lines: string[]][] = [
  [
    '什么是推荐分',
    [
      '推荐分反映患者对医生的整体认可程度，',
      '满分为 5.0 分，分值越高，越多患者愿意',
      '把这位医生推荐给家人和朋友。',
    ],
  ],
  [
    '推荐分怎么来',
    [
      '每次问诊结束后，患者可以从疗效、态度',
      '和回复速度三个方面评价医生。',
      '推荐分由近一年的真实评价综合得出。',
    ],
  ],
  [
    '哪些评价会计入',
    ['只有完成问诊的患者才能评价。', '重复的、与就诊无关的评价不会计入。', '近期的评价所占的比重更大。'],
  ],
  [
    '如何参考推荐分',
    ['推荐分仅供您选择医生时参考。', '请同时留意医生的擅长方向和出诊时间，', '选择最适合自己病情的医生。'],
  ],
]

const scoreExplained: Drawing = (width, height) => {
  // At 2799 high the four sections get 699.75 each, of which the last 48 stay empty as a gap. Type
  // sizes and the distances inside a section are fixed, with a third line at 482 from its top.
  const step = height / explanation.length
  const sections = explanation.map(([title, lines], at) => {
    const top = step * at
    const words = lines.map((words, row) =>
      text(words, 120, top + 290 + row * 96, { size: 46, colour: colours.textSecond }),
    )
    return [
      `<rect x="60" y="${top}" width="${width - 120}" height="${step - 48}" rx="36" fill="#fffaf3"/>`,
      place(glyph('medal', 'gold', 4), width - 270, top + 64, 150),
      text(title, 120, top + 160, { size: 56, weight: 700, colour: '#8a5f24' }),
      ...words,
    ].join('')
  })
  return svg(width, height, sections.join(''))
}

const flame = fit(
  `<path fill="#ff7a45" d="M52 4c4 20 34 30 34 60a36 34 0 0 1-72 0c0-14 10-24 14-36 8 4 10 12 11 18 10-10 16-24 13-42z"/><path fill="#ffd08a" d="M50 94c-14-2-20-14-14-26 10-2 12-10 12-16 14 8 20 22 16 32-2 6-8 10-14 10z"/>`,
)

/** The ground of a visit card: white words stand in its dark part, and its edge has the colour that goes on below. */
const cardGround = (isTop: boolean): string => {
  // The two grounds share these colours: the top one ends in the plain colour with which the
  // bottom one begins.
  const [dark, plain] = ['#c23c22', '#f87956']
  const stops = isTop ? [dark, dark, plain] : [plain, plain, dark]
  // The position in the list gives the offset, so the first two stops, being equal, hold one
  // colour down to 0.55, and the change happens only below that.
  const [first, middle, last] = stops.map(
    (colour, at) => `<stop offset="${[0, 0.55, 1][at]}" stop-color="${colour}"/>`,
  )
  // The size is fixed, whatever the name asks for. For the bottom ground the condition yields
  // false, which the filter must take out, or join would write the word "false" into the SVG.
  return svg(
    750,
    400,
    [
      `<linearGradient id="g" x2="0" y2="1">${first}${middle}${last}</linearGradient>`,
      '<rect width="750" height="400" fill="url(#g)"/>',
      isTop &&
        '<g fill="none" stroke="#fff" stroke-opacity=".16" stroke-width="9" stroke-linecap="round"><path d="M92 250V128m0 34c-46 0-70-30-70-78 46 0 70 30 70 78zm0-22c0-44 26-70 76-70 0 44-26 70-76 70zM668 250V118m0 44c-46 0-70-30-70-78 46 0 70 30 70 78zm0-32c0-44 20-66 66-66 0 44-20 66-66 66z"/></g>',
    ]
      .filter(Boolean)
      .join(''),
  )
}

/** What the app's fixed pictures show. */
const byName: Partial<Record<string, Drawing>> = {
  // wide grounds
  '522f7560d245a4de8c25c04f042d7ff8_image!1125!192': (width, height) => pageTop(width, height, 'green'),
  'c4a24e95426027f0f23b6fee949551a0_image!1125!711': (width, height) => pageTop(width, height, 'green'),
  'ecedae0b894854ebdff093e6d81882ed_image!1125!330': (width, height) => pageTop(width, height),
  'aa79835eee547c81ad531d271df13534_image!750!546': (width, height) => pageTop(width, height, 'gold'),
  // ways to consult a doctor
  '930901a1ba02cf9f38be0daf45dae555_image!1125!630': consultation('phone', 'green'),
  '8ed52d33b6ecc269dc29f36cef4cbc98_image!1125!630': consultation('chat', 'brand'),
  '3231cc2e6144ddfcc9f35059e5afe3e3_image!1125!630': consultation('video', 'blue'),
  'traditionalPhysicalDiagno_image!1125!630': consultation('spine', 'gold'),
  'c907031a479842174b883113c6d40840_image!686!98': steps.bind(null, [
    ['doctor', '选择医生'],
    ['calendar', '选择时间'],
    ['wallet', '支付预约'],
    ['hospital', '到馆就诊'],
  ]),
  'd28313863896017ee667ac75cad643e4_image!686!98': steps.bind(null, [
    ['doctor', '选择医生'],
    ['phone', '客服联系'],
    ['calendar', '确认时间'],
    ['hospital', '到馆就诊'],
  ]),
  // marks
  '96b7e589a7fe82204499814d682f0ce1_image!126!126': fit(emblem('newPerson')),
  '2ec26dc78788479a3192729c70947e41_image!158!39': label('安心保障', 'green'),
  '645a84be2751532fb6736c20e4c941f5_image!52!52': fit(glyph('close', 'grey', 7)),
  'e894c2367a84ed13550409a8e5bdfcf2_image!56!56': fit(
    `<circle cx="50" cy="50" r="46" fill="${colours.brand}"/><path d="M28 52l16 16 30-34" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/>`,
  ),
  'c1a1018397fb9754c84f73e1090e3c99_image!68!36': label('NEW', 'brand'),
  '5ff9f395db48a6e02fd34b048445ab74_image!28!28': fit(glyph('close', 'grey', 6)),
  // recommendation
  '2f71015ffa1fe59da285251d955b3a9a_image!231!84': score('4.6'),
  '9d4c75459d5b029e195fd07d14ad8688_image!231!84': score('4.7'),
  '0889fef5ae1417a4d762f15c2b7ac013_image!231!84': score('4.8'),
  '0e1e6ec1f9d5da0b1ddb36f20307a826_image!231!84': score('4.9'),
  '30cf015a6b32128d14c11cbf707126c9_image!231!84': score('5.0'),
  '4dd5c7f9aa4f48d3d6f1588eb4884726_image!1125!2799': scoreExplained,
  // chat
  '20980afe95bad69a11da13d327a7a184_image!122!100': fit(emblem('clock', 'gold')),
  '589bb0d33b5ba53206592f8f3304a655_image!120!98': fit(emblem('close', 'grey')),
  '3b577ec6a57560e422faf63d3250d4a3_image!122!100': fit(emblem('video', 'green')),
  '4809527ea860b5bc0802a349dc8f6111_image!122!100': fit(emblem('clock', 'grey')),
  'c153e0743dc57440c136e66d4569157d_image!64!12': line(0, 0.8),
  '5b3169ac293221524a417cab690042d1_image!64!12': line(0.8, 0),
  '17e29a07cedf0aa37984c065a5c0c911_image!24!24': fit(
    `<circle cx="50" cy="50" r="20" fill="${colours.brand}"/>`,
  ),
  'de30c87073aca5ad8b664ff1367cc277_image!150!150': fit(emblem('bell', 'gold')),
  'bfef5f07aca566f8100ab4a2a24f3317_image!100!100': fit(emblem('camera', 'blue')),
  '1ff5efda5ceb9f3aeb014c4ebfd4620f_image!100!100': fit(emblem('chat')),
  'f97147acf190fd98407538bdb458848d_image!150!150': fit(emblem('bowl', 'gold')),
  ...Object.fromEntries(certificateNames.map(name => [name, () => certificate(name)])),
  'herbalPaste1630895541035.png': fit(emblem('bowl', 'gold')),
  'upload1628243189962.png': fit(emblem('up', 'blue')),
  'upload11628246149372.png': fit(emblem('up', 'blue')),
  'dd20c4c512139686f6e8a3015cd3fb58_image!60!60': fit(emblem('sheet')),
  '143c4920e30eda139f4e6f2b90667921_image!60!60': fit(emblem('sheet', 'green')),
  'msgVideo1630549415298.png': fit(
    '<circle cx="50" cy="50" r="48" fill="#2b2523" opacity=".45"/><path d="M40 30l32 20-32 20z" fill="#fff" stroke="#fff" stroke-width="5" stroke-linejoin="round"/>',
  ),
  '86c12368ab424b0872703146a0e58ca8_image!180!66': label('处方笺', 'brand'),
  'eeb58a4c00d54a1c9fd3ca057aa5f419_image!100!128': fit(glyph('sheet', 'grey')),
  // mall
  '1541ea70a13ee3da2d1a5d187f6b4fe4_image!46!64': ribbon('#c9d3dc', '#93a4b3', '2'),
  'a7e9a811fb99fd9e8a5398354ba0bf5b_image!46!64': ribbon('#ffc45c', '#ee8a1d', '1'),
  '542f321889a2c12d660e41c2531ac035_image!46!64': ribbon('#e6b48c', '#bf7c4a', '3'),
  '35dfda7960269cec55f027107e2b6323_image!48!64': ribbon('#d9d2cf', '#a39b98', ''),
  'c7195922788e2e5f1fcafc3cfc874eda_image!24!30': flame,
  '94024f553411a3286597eee19a7856af_image!36!36': flame,
  'a4b94db0b53f952e0de628f472231b78_image!54!54': flame,
  '6e73fd31357e095a7d690da901d4b01a_image!216!198': (width, height) => emptyState('search', width, height),
  // by what the name says
  'paste-package_image': (width, height) => couponPackage('', width, height),
  // Keys without a size are found by the part of the name before the first "!", so one entry
  // serves whatever size is asked for.
  sanfuPlaster_image: (width, height) => summer('三伏贴·冬病夏治，三伏正当时', width, height),
  videoTrial_image: (width, height) => summer('名医面对面·这个夏天，在家就能看医生', width, height),
  memberCoupon_image: (width, height) => bounty('新人专享福利·购药礼金，见面就送', '#ffffff', width, height),
  communityCoupon_image: (width, height) =>
    bounty('社群新人福利·入群有礼，清凉一夏', '#ffac7d', width, height),
  'vc_top.png': () => cardGround(true),
  'vc_bottom.png': () => cardGround(false),
  // The room is a ready string and knows nothing of the size; only svg is told.
  consultingRoom_image: (width, height) => svg(width, height, consultingRoom),
  'medical-record-sample': medicalRecord,
  'tongue-top.png': (width, height) => example('tongueTop', width, height),
  'tongue-bottom.png': (width, height) => example('tongueBottom', width, height),
  'face.png': (width, height) => example('face', width, height),
  'guidance-entry-professor.png': () => figure({ name: '分诊专家', sex: 'male', age: 68, role: 'doctor' }),
  'quick-list-entry.png': () => figure({ name: '值班医生', sex: 'female', age: 34, role: 'doctor' }),
  'no-msg.png': (width, height) => emptyState('chat', width, height),
  'no-data.png': (width, height) => emptyState('sheet', width, height),
  'no-data3.png': (width, height) => emptyState('sheet', width, height),
  'no-video.png': (width, height) => emptyState('video', width, height),
  'wechat.png': fit(
    '<rect width="100" height="100" rx="24" fill="#3cb371"/><path d="M16 42c0-14 12-23 27-23s27 9 27 23-12 23-27 23l-13 7 2-9C22 59 16 52 16 42z" fill="#fff"/><path d="M46 62c2-10 11-17 22-17 12 0 21 8 21 18 0 7-4 12-10 15l1 7-9-5c-14 2-26-6-25-18z" fill="#fff" stroke="#3cb371" stroke-width="4"/>',
  ),
  'alipay.png': fit(
    '<rect width="100" height="100" rx="24" fill="#3f8fe0"/><g fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"><path d="M22 36h56v36H22zM22 50h56M60 62h8"/></g>',
  ),
}

/**
 * Names as the table has them: some with their size, some without.
 */
export const fixedNames = Object.keys(byName)

/** One of the pictures that the app names, in the size that its name asks for, or else a calm ground. */
export function fixedPicture(file: string): string {
  // The first slot is the whole match, which Number turns into NaN and the leading comma skips. A
  // name ending in "!64!12" gives 64 and 12; one without a size counts as 300 by 300.
  const [, width, height] = (/!(\d+)!(\d+)/.exec(file) ?? [0, 300, 300]).map(Number)
  // The full name goes first, so an entry for one exact size wins over one for any size. A picture
  // listed only with its size is not found under another size and falls through to the neutral
  // ones below.
  const drawing = byName[file] ?? byName[file.split('!')[0]]
  // The size is an offer: certificates, card grounds and the two figures take no arguments and
  // keep their own.
  if (drawing) return drawing(width, height)
  // Both sides must be at most 200 for the sprout, so a name without a size, taken as 300 by 300,
  // gets the landscape.
  const isSmall = Math.max(width, height) <= 200
  return isSmall
    ? fit(emblem('sprout', 'green'))(width, height)
    : svg(width, height, landscape(width, height, 'brand', file))
}
