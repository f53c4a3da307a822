/*
 * Draws a person as SVG, with face, hair and clothes chosen by name, sex, age and role. The dice
 * made from name and sex travel through the whole figure inside `Face`: colours and measures
 * first, then the hairstyle, the clothes, the features and the glasses. The order of these calls
 * matters, since a draw added or moved may change those after it. Each helper returns markup for
 * one layer, and `bust` joins the layers from back to front; the other pictures add a frame, and
 * two of them a ground.
 */
import { dice, type Dice } from './dice.ts'

export interface Person {
  /** The same name gives the same face. */
  name: string
  sex: 'female' | 'male'
  age: number
  /** Doctors wear a white coat. */
  role: 'doctor' | 'patient'
}

interface Face {
  luck: Dice
  skin: (typeof skins)[number]
  hair: string
  isOld: boolean
  /** half the width at the temples, and at the jaw */
  width: number
  jaw: number
  /**
   * A height on the drawing, counted downwards, while the two above are half widths.
   */
  chin: number
}

const grounds = [
  ['#fdf1ea', '#f7d9cb'],
  ['#f1f5ee', '#d5e3d1'],
  ['#eef4f7', '#cddde7'],
  ['#f8f2e7', '#eadcc0'],
  ['#f6f0f5', '#e0d2e1'],
  ['#edf5f3', '#cae1dc'],
]
/**
 * `shade` is the shadow on the neck, `line` draws ears, nose and wrinkles and also a man's mouth,
 * and `lip` is for a woman's.
 */
const skins = [
  { face: '#fce0cc', shade: '#f1c5a8', line: '#cf9576', lip: '#d97b70' },
  { face: '#f8d5bb', shade: '#e9b897', line: '#c08463', lip: '#cf7064' },
  { face: '#f3cbac', shade: '#e1ad89', line: '#b37757', lip: '#c2665b' },
]
const shirts = ['#8fa9c4', '#d8a79c', '#9db8a3', '#b3a7c4', '#e0c294', '#86a3ad', '#c58f9b', '#6d8496']

/** A head-and-shoulders portrait on a square of 200. */
export const portrait = (person: Person): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">${ground(person)}<circle cx="100" cy="100" r="80" fill="#fff" opacity=".4"/>${bust(person)}</svg>`

/** The same to fill the upper part of a card, with room for words above the head. */
export const widePortrait = (person: Person): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-38 -24 275 220">${ground(person)}${bust(person)}</svg>`

/**
 * Has dice of its own, made from the name alone, so the background takes no draws from the figure.
 * The path runs from -40 to 240 across and from -40 to 200 down, enough for the square and for the
 * wide view, which spans -38 to 237.
 */
function ground({ name }: Person): string {
  const [light, deep] = dice(name).pick(grounds)
  return `<linearGradient id="g" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient><path fill="url(#g)" d="M-40-40h280v240H-40z"/>`
}

/** The same as a picture without a ground. */
export const figure = (person: Person): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">${bust(person)}</svg>`

/** The person alone, without a ground. */
export function bust({ name, sex, age, role }: Person): string {
  // Age and role aren't part of the seed, but they choose the lists and layers further on, so a
  // birthday can change the hair.
  const luck = dice(`${name} ${sex}`)
  const isMan = sex === 'male'
  const face: Face = {
    luck,
    skin: luck.pick(skins),
    hair: hairColour(luck, age),
    isOld: age >= 58,
    width: isMan ? luck.between(29, 31.5) : luck.between(27.5, 29.5),
    jaw: isMan ? luck.between(20, 24) : luck.between(16, 19),
    chin: luck.between(124, 128),
  }
  // The picked style is called at once with the finished face. Without the default, a style that
  // has no `back` would print the word undefined into the markup.
  const { back = '', front } = luck.pick(isMan ? menStyles(age) : womenStyles(age))(face)
  // The scale of 1.14 with a shift of -14 keeps the middle in place, as 100 * 1.14 - 14 = 100, and
  // the shoulders' lower edge at 200 lands at 201. Hair and head are moved down by 7, the clothes
  // are not. Glasses come last, to lie over hair and eyes.
  return [
    '<g transform="matrix(1.14 0 0 1.14 -14 -27)">',
    `<g transform="translate(0 7)">${back}</g>`,
    role === 'doctor' ? coat(face, isMan) : plainClothes(face),
    '<g transform="translate(0 7)">',
    head(face),
    features(face, isMan, age),
    front,
    luck.chance(age > 45 ? 0.5 : 0.35) ? glasses(face) : '',
    '</g></g>',
  ].join('')
}

/**
 * Tested from the oldest down, so each line covers only its own band: 59 falls to the third, 60 to
 * the second.
 */
function hairColour(luck: Dice, age: number): string {
  if (age >= 70) return luck.pick(['#d9d7d6', '#c9c6c5'])
  if (age >= 60) return luck.pick(['#8d8a8b', '#a5a1a1', '#6d6869'])
  if (age >= 52) return luck.pick(['#4b4546', '#5c5657', '#3a3435'])
  return luck.pick(['#2b2527', '#352b2a', '#40312c', '#251f24'])
}

/**
 * The handles of the upper curve lie at 38 but lift the skull only to 48.5. In the same way the
 * lowest point ends half a unit above `chin`, at 125.5 for 126.
 */
function head({ skin, width: w, jaw: j, chin }: Face): string {
  const [left, right] = [100 - w, 100 + w]
  return [
    // ears
    `<path fill="${skin.face}" d="M${left + 2} 82q-9-5-8 5 1 10 9 11zM${right - 2} 82q9-5 8 5-1 10-9 11z"/>`,
    `<path fill="none" stroke="${skin.line}" stroke-width="1.2" stroke-linecap="round" opacity=".6" d="M${left - 2} 86q-1 4 2 6M${right + 2} 86q1 4-2 6"/>`,
    `<path fill="${skin.face}" d="M${left} 80C${left} 38 ${right} 38 ${right} 80C${right} 98 ${100 + j + 3} 110 ${100 + j * 0.6} ${chin - 6}Q100 ${chin + 5} ${100 - j * 0.6} ${chin - 6}C${100 - j - 3} 110 ${left} 98 ${left} 80z"/>`,
  ].join('')
}

function features({ luck, skin, isOld, hair }: Face, isMan: boolean, age: number): string {
  // Half the distance between the eyes. The range stays near 13, because the lenses of the glasses
  // have fixed middles at 87 and 113.
  const apart = luck.between(11.8, 13.4)
  const eyes = luck.pick(['round', 'long', 'smiling'])
  const eye = (x: number, side: number) => {
    if (eyes === 'smiling') {
      return `<path fill="none" stroke="#3b2e2c" stroke-width="2.2" stroke-linecap="round" d="M${x - 4.4} 88.5q4.4-4.6 8.8 0"/>`
    }
    const height = eyes === 'round' ? 3.2 : 2.7
    // `side` is -1 for the left eye and 1 for the right, so the lash points outwards. It is joined
    // to the path of the lid and shares its stroke.
    const lash = isMan ? '' : `M${x + side * 4.6} 86.4l${side * 1.8}-1.5`
    return [
      `<ellipse cx="${x}" cy="88" rx="2.7" ry="${height}" fill="#3b2e2c"/><circle cx="${x + 0.9}" cy="86.8" r=".9" fill="#fff"/>`,
      `<path fill="none" stroke="#3b2e2c" stroke-width="1.3" stroke-linecap="round" d="M${x - 4.6} 86.6q4.6-3.6 9.2 0${lash}"/>`,
    ].join('')
  }
  // Brows follow the hair up to 65 and turn grey from 66, whatever colour the hair has by then.
  const brow = isOld && age >= 66 ? '#a8a2a1' : hair
  const lift = luck.between(-1, 1)
  const thick = isMan ? luck.between(2.2, 3) : luck.between(1.4, 1.9)
  const brows = [-1, 1]
    .map(side => `M${100 + side * (apart - 5)} ${79 + lift / 2}q${side * 5}-3 ${side * 11} ${-0.4 - lift}`)
    .join('')
  const lip = isMan ? skin.line : skin.lip
  const mouth = luck.pick([
    `<path fill="none" stroke="${lip}" stroke-width="2.2" stroke-linecap="round" d="M92.5 108.5q7.5 6 15 0"/>`,
    `<path fill="#fff" stroke="${lip}" stroke-width="1.8" stroke-linejoin="round" d="M92 107.5q8 2.4 16 0-2 7.5-8 7.5t-8-7.5z"/>`,
    `<path fill="none" stroke="${lip}" stroke-width="2.4" stroke-linecap="round" d="M94 109.5q6 3.6 12 0"/>`,
  ])
  const lines = `M${100 - apart - 9} 92q-2 1-3 3M${100 + apart + 9} 92q2 1 3 3M88 103q-2.5 3-2.5 6M112 103q2.5 3 2.5 6`
  return [
    `<g fill="#f08f7d" opacity="${isMan ? 0.16 : 0.28}"><ellipse cx="${100 - apart - 4}" cy="99" rx="6" ry="4"/><ellipse cx="${100 + apart + 4}" cy="99" rx="6" ry="4"/></g>`,
    `<g class="eyes">${eye(100 - apart, -1)}${eye(100 + apart, 1)}</g>`,
    `<path fill="none" stroke="${brow}" stroke-width="${thick}" stroke-linecap="round" opacity=".85" d="${brows}"/>`,
    `<path fill="none" stroke="${skin.line}" stroke-width="1.5" stroke-linecap="round" d="M99 92q-3 7-1.5 8.6 1.5 1.2 4 .3"/>`,
    `<g class="mouth">${mouth}</g>`,
    isOld
      ? `<path fill="none" stroke="${skin.line}" stroke-linecap="round" opacity=".55" d="${lines}"/>`
      : '',
  ].join('')
}

function glasses({ luck, width }: Face): string {
  const colour = luck.pick(['#4a4145', '#7b5a45', '#8f8f96', '#2f3b4a'])
  const lens = luck.pick([
    (x: number) => `<circle cx="${x}" cy="88.5" r="9.6"/>`,
    (x: number) => `<rect x="${x - 10.5}" y="81.5" width="21" height="14" rx="5"/>`,
  ])
  // The arms end one unit outside the head: with a width of 29 the left one runs from 77 to 70,
  // the temple being at 71.
  return `<g fill="#fff" fill-opacity=".18" stroke="${colour}" stroke-width="1.6">${lens(87)}${lens(113)}<path fill="none" d="M97 87q3-2 6 0M${77} 86l${23 - width - 1}-1M${123} 86l${width - 22}-1"/></g>`
}

// Clothes

const shoulders = 'M18 200c2-34 20-46 52-53l12-6h36l12 6c32 7 50 19 52 53z'

function neck({ skin }: Face): string {
  return `<path fill="${skin.face}" d="M86 110h28v34q-14 18-28 0z"/><path fill="${skin.shade}" d="M86 110h28v26q-14 11-28 0z"/>`
}

function coat(face: Face, isMan: boolean): string {
  const { luck } = face
  const shirt = luck.pick(shirts)
  const collar = luck.pick(['tie', 'open', 'stand'])
  // Picked even where no tie is shown, so the number of draws before the next choice is the same
  // for each collar.
  const tie = luck.pick(['#b4574a', '#4c6a8a', '#5f7d68', '#7a5c86'])
  // All three collars are built and one is taken by its key. For a woman `tie` means a plain
  // neckline in the shirt's colour.
  const inner = {
    tie: isMan
      ? `<path fill="#f4f7fa" d="M78 148l22 52 22-52-8-6-14 14-14-14z"/><path fill="${tie}" d="M95 157h10l-2 7 5 36h-16l5-36z"/>`
      : `<path fill="${shirt}" d="M80 146l20 54 20-54-6-2q-14 16-28 0z"/>`,
    open: `<path fill="${shirt}" d="M78 147l22 53 22-53-7-5-15 18-15-18z"/><path fill="#fff" opacity=".35" d="M85 142l15 18-9 8-13-21zM115 142l-15 18 9 8 13-21z"/>`,
    stand: `<path fill="${shirt}" d="M86 143q14 16 28 0l6 5-20 52-20-52z"/><path fill="none" stroke="#fff" stroke-width="1.6" stroke-linecap="round" opacity=".7" d="M100 154v34M96 163h8M96 174h8"/>`,
  }[collar]
  const extra = luck.pick([
    '',
    '<path fill="none" stroke="#5d7080" stroke-width="2.8" stroke-linecap="round" d="M80 145c-7 10-9 22-8 36M120 145c7 10 9 20 8 31"/><path fill="none" stroke="#8fa0ac" stroke-width="2" stroke-linecap="round" d="M68 189q1-7 4-8 3 1 4 8"/><circle cx="128" cy="181" r="5" fill="#dfe6eb" stroke="#5d7080" stroke-width="2"/>',
    '<rect x="130" y="176" width="24" height="12" rx="2" fill="#fff" stroke="#dfe6eb"/><path stroke="#f86d51" stroke-width="2" d="M134 180h7"/><path stroke="#c5d0d8" stroke-width="1.6" d="M134 184h16"/>',
  ])
  return [
    `<path fill="#fff" d="${shoulders}"/><path fill="#e9eff3" d="M18 200c1-14 6-24 14-31 4 10 4 20 3 31zM182 200c-1-14-6-24-14-31-4 10-4 20-3 31z"/>`,
    neck(face),
    inner,
    '<path fill="#fff" stroke="#dbe4ea" stroke-width="1.4" stroke-linejoin="round" d="M82 146l-12 7-4 15 12 3-6 6 28 23zM118 146l12 7 4 15-12 3 6 6-28 23z"/>',
    extra,
  ].join('')
}

function plainClothes(face: Face): string {
  const colour = face.luck.pick(shirts)
  // The third cut is a high collar in the shirt's colour, so it has to be painted after the neck.
  const cut = face.luck.pick([
    `<path fill="none" stroke="#fff" stroke-width="4" opacity=".5" d="M80 148q20 24 40 0"/>`,
    `<path fill="#fff" opacity=".85" d="M84 143l16 19-12 10-12-22zM116 143l-16 19 12 10 12-22z"/>`,
    `<path fill="${colour}" d="M83 138q17 12 34 0l2 12q-19 16-38 0z"/><path fill="none" stroke="#000" opacity=".12" stroke-width="1.5" d="M82 149q18 14 36 0"/>`,
  ])
  return `<path fill="${colour}" d="${shoulders}"/><path fill="#000" opacity=".06" d="M18 200c1-14 6-24 14-31 5 10 6 20 5 31zM182 200c-1-14-6-24-14-31-5 10-6 20-5 31z"/>${neck(face)}${cut}`
}

// Hair. `back` lies behind the shoulders, `front` over the forehead.

interface Hair {
  back?: string
  front: string
}

type Style = (face: Face) => Hair

const shine = (d: string) =>
  `<path fill="none" stroke="#fff" stroke-width="2.2" stroke-linecap="round" opacity=".15" d="${d}"/>`

/** The hair from ear to ear: `volume` lifts the crown, `hairline` runs back from the right ear to the left one. */
function crown(
  { hair, width }: Face,
  volume: number,
  hairline: (left: number, right: number) => string,
): string {
  const [left, right] = [100 - width, 100 + width]
  // More volume gives a smaller number and so a taller crown: 11 puts it at 34 and 0 at 45, both
  // above the skull's own top at 48.5.
  const top = 45 - volume
  // `hairline` goes on from the right ear and has to leave its last command open, because the
  // point at the left ear is written right after it. It therefore ends with an `L`, or with the
  // handles of a curve whose end point is still due.
  return `<path fill="${hair}" d="M${left - 2} 87C${left - 6} 58 ${left + 6} ${top} 100 ${top}S${right + 6} 58 ${right + 2} 87L${right - 1.5} 85${hairline(left, right)} ${left + 1.5} 85z"/>`
}

const sideParting: Style = face => ({
  front:
    crown(
      face,
      10,
      (l, r) => `C${r - 2} 75 ${r - 4} 69 ${r - 7} 65C112 68 94 64 85 53C83 60 ${l + 9} 65 ${l + 5} 67L`,
    ) + shine('M90 44q14-5 25 4'),
})

const crewCut: Style = face => ({
  front: crown(
    face,
    3,
    (l, r) => `L${r - 3} 68Q${r - 5} 58 ${r - 13} 58Q100 54 ${l + 13} 58Q${l + 5} 58 ${l + 3} 68L`,
  ),
})

const sweptBack: Style = face => ({
  front:
    crown(face, 9, (l, r) => `C${r - 3} 64 ${r - 10} 56 100 55C${l + 10} 56 ${l + 3} 64`) +
    shine('M89 43q11-4 22 0M84 50q16-6 32 0'),
})

const fringe: Style = face => ({
  front:
    crown(face, 9, (l, r) => `L${r - 3} 71Q114 75 108 69Q101 75 93 70Q85 75 ${l + 3} 71L`) +
    shine('M84 50q15-9 31-1'),
})

const receding: Style = face => ({
  front: crown(
    face,
    0,
    (l, r) => `C${r - 2} 72 ${r - 4} 60 ${r - 9} 52Q108 49 100 55Q92 49 ${l + 9} 52C${l + 4} 60 ${l + 2} 72`,
  ),
})

const bald: Style = ({ hair, width }) => {
  const tuft = (side: number) => {
    // Counts outwards from the temple on either side: with a width of 30 a distance of 7 is 137 on
    // the right and 63 on the left, and a negative distance lies on the head.
    const x = (distance: number) => 100 + side * (width + distance)
    return `M${x(2)} 92C${x(7)} 76 ${x(4)} 60 ${x(-6)} 56C${x(-2)} 66 ${x(-2)} 78 ${x(-1)} 88z`
  }
  return { front: `<path fill="${hair}" d="${tuft(-1)}${tuft(1)}"/>` }
}

/**
 * Checked from the oldest down. From 45 there is no fringe, and from 62 the receding and bald
 * heads come in.
 */
function menStyles(age: number): Style[] {
  if (age >= 62) return [receding, bald, sweptBack, sideParting]
  if (age >= 45) return [sideParting, crewCut, sweptBack]
  return [sideParting, crewCut, fringe, sweptBack]
}

/**
 * The front that `bob`, `long` and `ponytail` share; they differ only in what hangs behind.
 */
const curtain = (face: Face) =>
  crown(face, 11, (l, r) => `C${r - 3} 76 104 72 91 51C87 66 ${l + 6} 72`) + shine('M88 43q14-6 28 4')

const bob: Style = face => ({
  back: `<path fill="${face.hair}" d="M60 122C50 60 62 33 100 33s50 27 40 89q-3 9-12 9H72q-9 0-12-9z"/>`,
  front: curtain(face),
})

const long: Style = face => ({
  back: `<path fill="${face.hair}" d="M54 172C62 130 48 33 100 33s38 97 46 139q-46 16-92 0z"/>`,
  front: curtain(face),
})

/**
 * The knot spans 20 to 46 and lies behind the head, while the swept-back crown starts at 36, so
 * about 16 units of it show above.
 */
const bun: Style = face => ({
  back: `<circle cx="100" cy="33" r="13" fill="${face.hair}"/>`,
  front: sweptBack(face).front,
})

const bangs: Style = face => ({ back: bob(face).back, front: fringe(face).front })

const ponytail: Style = face => ({
  back: `<path fill="${face.hair}" d="M124 62c32 6 26 66 12 98-4-8-9-11-14-9 6-26 5-54 2-89z"/>`,
  front: curtain(face),
})

const curls: Style = face => {
  // Middle and radius of each puff. They stay put whatever the width of the face, and as they lie
  // behind the head only their outer parts show, as a curly edge.
  const puffs = [
    [66, 88, 10],
    [65, 73, 11],
    [71, 58, 12],
    [84, 48, 12],
    [100, 44, 12],
    [116, 48, 12],
    [129, 58, 12],
    [135, 73, 11],
    [134, 88, 10],
  ]
  return {
    back: `<g fill="${face.hair}">${puffs.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}"/>`).join('')}</g>`,
    front: crown(
      face,
      6,
      (l, r) =>
        `Q${r + 1} 68 ${r - 8} 64Q${r - 14} 70 110 62Q100 68 90 62Q${l + 14} 70 ${l + 8} 64Q${l - 1} 68`,
    ),
  }
}

/**
 * Long hair and bangs are dropped from 45, and the ponytail from 60, when curls come in.
 */
function womenStyles(age: number): Style[] {
  if (age >= 60) return [curls, bob, bun]
  if (age >= 45) return [bob, bun, ponytail]
  return [bob, long, bun, bangs, ponytail]
}
