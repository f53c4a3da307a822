/*
 * Builds the articles that patients read, as rows of a doctor's list in `articleRows` and as a
 * full text by id in `articleWith`. The text of a doctor's own article is put together when it is
 * opened: a word of the title picks a template from `bodies`, and `subjectOf` fills it from the
 * doctor's fields. The festival text is the same for every doctor, and those in `care` belong to
 * none. The two functions share no state of their own, so the id must carry both kind and doctor
 * from the list to the article.
 */
import type { Article, ArticleRow } from '@/server/types/article'
import { voiceAddress } from '../chat/sound.ts'
import type { State } from '../clinic.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { fieldOf } from './departments.ts'
import { hospitalOf, type Doctor } from './doctor.ts'
import { articlesOf } from './writings.ts'

/** What patients read of their doctors and of the clinic. */

interface Subject {
  disease: string
  /** how it feels, and how it does afterwards */
  complaint: string
  /**
   * Used by the text for `CASE` alone. Like `complaint` and `advice` it should come without a full
   * stop, since the sections add their own punctuation.
   */
  outcome: string
  /** how the doctor treats it, and what helps at home */
  method: string
  advice: string
}

type Section = [heading: string, ...paragraphs: string[]]

/**
 * These are both the keys of `bodies` and pieces of titles: `articleWith` looks for them in the
 * title letter for letter.
 */
const WHY = '总是好不了'
const CURE = '断根'
const FOOD = '尽量少吃'
const CASE = '三个月'
const MISTAKES = '五个误区'

/** By a word of the title. */
const bodies: Record<string, (subject: Subject) => Section[]> = {
  [WHY]: ({ disease, complaint, method, advice }) => [
    [
      '先别急着换药',
      `“${complaint}”，这样的话我每天都会听到。很多朋友换过好几种药，每次好几天，又回到老样子。问题往往不在药，而在没有分清自己属于哪一种。`,
    ],
    [
      '同一个名字，不同的原因',
      `同样是${disease}，有人怕冷、喜欢喝热水，有人口干、脾气急，还有人整天没力气。前者要温，后者要清，最后一种要补。方向反了，越治越重。`,
      `我在门诊常用的思路是${method}，但先用哪一步，要看舌苔和脉象。`,
    ],
    ['自己能做的', `${advice}。坚持两周，再看看症状有没有变化，记下来告诉医生，比任何形容词都有用。`],
  ],
  [CURE]: ({ disease, complaint, method, advice }) => [
    [
      '我的回答',
      `${disease}能不能断根，取决于它为什么来。由劳累、饮食引起的，把原因去掉，多数人可以很久不犯；与体质、年龄有关的，目标是少犯、轻犯，不影响过日子。`,
    ],
    [
      '为什么会反复',
      `症状消失，不等于身体已经恢复。“${complaint}”刚有好转就停药、熬夜，是最常见的复发原因。`,
      `${method}需要时间，通常要在症状消失以后再巩固两到四周。`,
    ],
    ['怎样守住疗效', `${advice}。换季前后提前复诊一次，往往比发作了再治省心得多。`],
  ],
  [FOOD]: ({ disease, advice }) => [
    [
      '一、冰的',
      `冷饮、刚从冰箱拿出来的水果，会让本来就弱的脾胃更吃力。${disease}的朋友，请先放到常温再吃。`,
    ],
    ['二、太油太辣的', '火锅、烧烤不是一口都不能碰，一周不超过一次，吃到七分饱就停。'],
    ['三、睡前那一顿', '夜宵让身体在该休息的时候加班。实在饿，可以喝小半碗温热的小米粥。'],
    ['比忌口更要紧的', `${advice}。吃得规律、吃得高兴，比一张长长的禁忌清单更有用。`],
  ],
  [CASE]: ({ disease, complaint, outcome, method, advice }) => [
    [
      '第一个月：把觉睡好',
      `她说：“${complaint}。”检查做了不少，都没有大问题。我们没有急着加药，先约定每晚十一点前关灯。`,
    ],
    [
      '第二个月：慢慢调',
      `睡稳以后，才开始${method}。方子前后调整了三次，药味越来越少。她也开始记录每天的变化。`,
      `这期间反复过一回，是因为连着加了一周的班。${disease}就是这样，它会提醒您该歇一歇了。`,
    ],
    ['第三个月：学会照顾自己', `复诊时她说：“${outcome}。”我请她记住一句话：${advice}。`],
    ['写在最后', '为保护隐私，文中的细节做了改动。每个人的情况不同，请不要照搬他人的方子。'],
  ],
  [MISTAKES]: ({ disease, method, advice }) => [
    ['误区一：忍一忍就过去了', `${disease}越早处理越简单。症状超过两周，就该看看医生。`],
    ['误区二：别人的方子我也能用', '同病不同人。邻居吃好了的药，可能正好与您的体质相反。'],
    ['误区三：中药没有副作用', '是药三分毒。正在吃的西药、保健品，请一样不少地告诉医生。'],
    ['误区四：见好就收', `${method}讲究善后。是停药还是减量，请听医生的安排。`],
    ['误区五：只靠吃药', `${advice}。生活习惯不改，再好的药也只能帮一半的忙。`],
  ],
}

const WARNING = '本文用于健康科普，不能代替诊断和治疗。症状加重或出现急症，请立即前往就近医院。'

/**
 * The warning is added here, so that each text that passes through ends with it. The first string
 * of a section becomes its heading and the rest its paragraphs.
 */
const markup = (sections: Section[]): string =>
  [
    ...sections.flatMap(([heading, ...paragraphs]) => [
      `<h3>${heading}</h3>`,
      ...paragraphs.map(paragraph => `<p>${paragraph}</p>`),
    ]),
    `<p><small>${WARNING}</small></p>`,
  ].join('')

const pictured = (title: string, sections: Section[]) =>
  `<p><img src="${pictureOf('cover', title)}" alt=""></p>${markup(sections)}`

function subjectOf({ fields }: Doctor, disease: string): Subject {
  const known = fields.map(fieldOf)
  // A disease that none of the doctor's fields lists falls back to the first field for method and
  // advice, and to general phrases for complaint and outcome. The doctor needs at least one field:
  // with none, reading `field.diseases` throws.
  const field = known.find(({ diseases }) => disease in diseases) ?? known[0]
  const [complaint, outcome] = field.diseases[disease] ?? ['总是反反复复', '好多了']
  return { disease, complaint, outcome, method: field.method, advice: field.advice }
}

const FESTIVAL = 4
const festival = {
  title: '冬季进补，膏方怎么吃才对',
  summary: '不是越贵越好，也不是人人都该补。开膏方之前，先弄清这三件事。',
  sections: [
    ['先看能不能补', '感冒、腹胀、舌苔厚腻的时候，先把这些调好，再开膏方。否则补进去的都成了负担。'],
    ['一人一方', '膏方通常由二三十味药组成，要根据您的体质、旧病和正在吃的药来搭配，别人的膏方不能分着吃。'],
    [
      '怎么吃',
      '早晚各一勺，用温水化开，饭前半小时服。遇到感冒、腹泻，先停几天。开封后放冰箱冷藏，用干净的勺子取。',
    ],
  ] satisfies Section[],
}

/** Articles that the clinic recommends to everybody, by id. */
const care: Record<string, { title: string; summary: string; sections: Section[] }> = {
  care1: {
    title: '中药怎么煎，药效才好',
    summary: '冷水浸泡半小时，先大火后小火。',
    sections: [
      ['浸泡', '用砂锅或不锈钢锅，冷水没过药材两指，泡半小时。不要用铁锅和铝锅，药材也不必淘洗。'],
      ['煎煮', '大火烧开后转小火，第一煎二十五分钟，第二煎二十分钟。两次的药汁混在一起，分早晚两次喝。'],
      ['特殊的药', '标着“先煎”“后下”“包煎”的小包，请按说明单独处理。拿不准时，在对话里问问药师。'],
    ],
  },
  care2: {
    title: '服药期间的饮食宜忌',
    summary: '生冷、辛辣、浓茶都先放一放。',
    sections: [
      ['少吃', '冰饮、生冷瓜果、辛辣和油炸食物会影响脾胃吸收药物。浓茶和咖啡与中药至少间隔一小时。'],
      ['可以多吃', '粥、蒸菜、当季的熟蔬菜。胃口不好时少量多餐，不必勉强进补。'],
      ['与西药同服', '请间隔半小时到一小时，并把正在吃的药告诉医生。'],
    ],
  },
  care3: {
    title: '睡不好，试试这样按一按',
    summary: '神门、三阴交，每晚各按三分钟。',
    sections: [
      ['神门', '手腕横纹靠小指一侧的凹陷处。用拇指轻轻按揉，有酸胀感就好。'],
      ['三阴交', '脚内踝尖向上四横指，骨头后缘。孕妇请不要按这里。'],
      ['什么时候按', '睡前一小时，关掉手机，每个穴位三分钟，配合慢慢呼吸。连续三周仍睡不好，请找医生看看。'],
    ],
  },
}

/**
 * `articleWith` reads these prefixes back, so they must change together with its pattern.
 */
const festivalId = ({ doctorId }: Doctor) => `paste-${doctorId}`
const linkId = ({ doctorId }: Doctor) => `link-${doctorId}`
const recommendsLink = ({ served }: Doctor) => served > 10_000

/** `site` is the clinic's own address: some doctors recommend a page of it. */
export function articleRows(doctor: Doctor, site: string): ArticleRow[] {
  // `articleWith` makes the same `mediaType` test, so that a row left out here can't be opened
  // there by its id either.
  const own = articlesOf(doctor)
    .filter(({ mediaType }) => mediaType === 0)
    .map(({ id, title = '', summary, createTime }) => ({
      articleId: id,
      title,
      summary,
      articleType: '原创',
      dateShow: createTime,
      isHref: '0',
    }))
  const { title, summary } = festival
  return [
    ...(doctor.pasteCoupon ? [{ articleId: festivalId(doctor), title, summary, articleType: '膏方节' }] : []),
    ...own,
    ...(recommendsLink(doctor)
      ? [
          {
            articleId: linkId(doctor),
            title: '拿到中药以后',
            articleType: '推荐',
            isHref: '1',
            content: linkTo(site),
          },
        ]
      : []),
  ]
}

/**
 * With `isHref` '1' the content is this address instead of markup, in the list's row as well as in
 * the article.
 */
const linkTo = (site: string) => `${site}/vidozeravuro/how-to-use.html`

/** The article with this id; nothing when there is none. */
export function articleWith(state: State, articleId: string, site: string): Article | undefined {
  const common = care[articleId]
  if (common) {
    const { title, summary, sections } = common
    const articleInfo = { title, summary, articleContent: pictured(title, sections), readCount: 26_830 }
    return { isHref: '0', articleInfo, authorInfo: { name: '青禾中医药师团队', organName: '青禾中医' } }
  }
  // 'a-d1-3' gives 'a' and 'd1', 'paste-d1' gives 'paste' and 'd1'. The doctor's id is matched as
  // short as possible so that a number at the end is dropped; an id that itself ended in a hyphen
  // and digits would lose them. With no match `doctorId` is undefined and no doctor is found.
  const [, kind, doctorId] = /^(a|paste|link)-(.+?)(?:-\d+)?$/.exec(articleId) ?? []
  const doctor = state.doctors[doctorId]
  if (!doctor) return
  const authorInfo = { name: doctor.name, organName: hospitalOf(state, doctor).name }
  if (kind === 'link')
    return { isHref: '1', articleInfo: { title: '拿到中药以后', articleContent: linkTo(site) } }
  if (kind === 'paste') {
    const { title, summary, sections } = festival
    const articleContent = markup(sections)
    return {
      isHref: '0',
      articleInfo: { title, summary, articleContent, readCount: 1280, articleSource: FESTIVAL },
      authorInfo,
    }
  }
  // The pattern dropped the number, so the whole id is compared here.
  const row = articlesOf(doctor).find(({ id, mediaType }) => id === articleId && mediaType === 0)
  const title = row?.title ?? ''
  // The first key of `bodies` found in the title decides. A title with none of the five words has
  // no text, and the article counts as not found.
  const body = Object.keys(bodies).find(word => title.includes(word))
  if (!row || !body) return
  // A title such as '湿疹能断根吗' yields 湿疹 when it is among the doctor's diseases; a title that names
  // none of them gets the first. Where one name contains another, the earlier in the list wins.
  const disease = doctor.diseases.find(disease => title.includes(disease)) ?? doctor.diseases[0]
  return {
    isHref: '0',
    articleInfo: {
      title,
      summary: row.summary,
      articleContent: pictured(title, bodies[body](subjectOf(doctor, disease))),
      readCount: row.readCount,
      ...(body === CURE ? { audioFileUrl: voiceAddress(20), audioLength: 20_000 } : {}),
    },
    authorInfo,
  }
}
