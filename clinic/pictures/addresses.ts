import { notice, offer, ticket } from './autumn.ts'
import { code, poster } from './code.ts'
import { example } from './examples.ts'
import { assortment, badge, goods, ribbon, topic } from './goods.ts'
import {
  couponPackage,
  festivalBoard,
  festivalButton,
  festivalHead,
  festivalTab,
  festivalTip,
} from './pasteFestival.ts'
import type { Person } from './portrait.ts'
import {
  announcement,
  banner,
  campaign,
  cover,
  evening,
  ground,
  heading,
  hospital,
  invoice,
  masthead,
  pennant,
  sign,
} from './scenes.ts'
import { advice, plaster, summer } from './summer.ts'

/** Pictures that need only a name; most of them also come in another size. */
export const scenes = {
  hospital,
  cover,
  announcement,
  banner,
  campaign,
  ground,
  heading,
  sign,
  evening,
  masthead,
  pennant,
  example,
  invoice,
  code,
  poster,
  goods,
  topic,
  assortment,
  badge,
  ribbon,
  notice,
  offer,
  summer,
  plaster,
  advice,
  ticket,
  couponPackage,
  festivalBoard,
  festivalButton,
  festivalHead,
  festivalTab,
  festivalTip,
}

/** Where a portrait lies. A doctor keeps the face as long as the name, sex and age stay. */
export const portraitOf = ({ name, sex, age, role }: Person) =>
  `/_pictures/portrait/${role}-${sex}-${age}-${encodeURIComponent(name)}.svg`

/** The same as a large picture, whose address names its size. */
export const widePortraitOf = (person: Person) =>
  portraitOf(person).replace('/portrait/', '/wide/').replace('.svg', '!750!600.svg')

/** The same person without a ground, to stand on a page's own. */
export const figureOf = (person: Person) => portraitOf(person).replace('portrait', 'figure')

/** Where the picture of a hospital, an article or product, an invitation, a title, a department, a pennant, an example or a code lies. */
export const pictureOf = (kind: keyof typeof scenes, name: string, width?: number, height?: number) =>
  `/_pictures/${kind}/${encodeURIComponent(name)}${width && height ? `!${width}!${height}` : ''}.svg`
