/*
 * Sells the summer plasters: it seeds the range, the state of the sale and the page's pictures,
 * then answers for the page, the check before buying and the buyers' comments. The page and the
 * check read the clinic's state anew at each request, so a changed sale or range shows at once.
 * Both may call checkPlaster, the page only when the sale is over, the check for the one plaster
 * that is wanted.
 */
import { plastersApi } from '@/server/endpoints/plasters'
import { area } from '../clinic.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { checkPlaster, plasterRange } from '../herbs/plasters.ts'
import { pictureOf, portraitOf } from '../pictures/addresses.ts'

/** Prescribes for whoever comes without a doctor's invitation. */
const PRESCRIBER = 'd1'

/**
 * The day has no year, because getHerbPlasterCommentList puts one before it. Keep the days before
 * September, or a comment could be dated in the future.
 */
const voices: [name: string, sex: 'male' | 'female', age: number, day: string, content: string][] = [
  ['周', 'female', 58, '08-14', '老慢支十几年了，去年贴完三伏，冬天只咳了两回。今年早早就订上了。'],
  ['何', 'male', 36, '08-09', '给孩子贴的，皮肤有点红，按说明两小时就取下来了，第二天没事。'],
  ['郑', 'female', 44, '07-28', '过敏性鼻炎，贴到末伏，早上起来喷嚏明显少了。包装也很方便，撕开就能贴。'],
  ['冯', 'male', 67, '07-21', '膝盖怕冷，空调房里坐不住。贴着热乎乎的，比往年舒服。'],
  ['邓', 'female', 29, '07-16', '第一次用，客服提醒了忌口和贴多久，很细心。'],
]

/**
 * Each title and its lines are joined with '·' into the text of one picture. The order here is the
 * order of the pictures, and the position becomes the id.
 */
const details = {
  冬病夏治正当时: ['三伏天阳气最盛，毛孔打开', '此时贴敷穴位，温阳散寒', '把冬天爱犯的老毛病提前调理'],
  哪些朋友适合贴: ['久咳气喘、反复感冒', '鼻敏感、遇冷打喷嚏', '胃寒腹泻、关节冷痛'],
  三步轻松贴: ['清洁皮肤，撕开药贴', '对准说明书上的穴位贴好', '成人4至6小时，儿童1至2小时'],
  这些情况请先问医生: ['孕期、哺乳期或正在发热', '皮肤破损，或对胶布过敏', '灼痛、起泡时请马上取下'],
}

/** Herbal plasters for the hottest weeks of summer, also on a doctor's invitation. */
export default area(clinic => {
  clinic.seed('plasters', plasterRange)
  clinic.seed('plasterSale', () => ({ isOver: false, soldOut: [] }))
  // @force another button to buy plasters: {"placements": {"355d84fb85f84824951497533c08b154": [{"buy_btn": "/_pictures/campaign/立即抢购!702!88.svg"}]}}
  clinic.seed('placements', () => ({
    '297eb795e07b45a0aa0c2cc1c7fc2fba': [{ person: '已有12000+人使用' }],
    '9c6e480b12de49e4ba1a20a6ddc09aae': Object.entries(details).map(([title, lines], id) => ({
      id,
      img: pictureOf('advice', [title, ...lines].join('·'), 750, 430),
    })),
    '810ee3f53d6041c0bb2c5b91ff28d283': [
      { head_img: pictureOf('summer', '三伏贴·冬病夏治，三伏正当时') },
      // @force the head picture of a group: pages/active/25sanfu?doctorId=d1&activityId=sanfu&groupBuyId=family
      { head_img: pictureOf('summer', '三伏贴拼团·和家人一起贴，更划算'), groupBuyId: 'family' },
    ],
  }))
  // @force the code on a doctor's poster of plasters: pages/active/25sanfu?scene=plaster
  clinic.seed('qrCodes', () => ({ plaster: 'doctorId=d1&activityId=sanfu&source=doctorPoster' }))

  clinic.get(plastersApi.getHerbPlasterPage, ({ query, visitor, state }) => {
    // While the sale runs this is skipped, so nothing that checkPlaster objects to keeps the page
    // from loading.
    if (state.plasterSale.isOver) checkPlaster(state)
    // An empty doctorId counts as none. PRESCRIBER then fills the doctor's fields, while
    // showDoctorInfo stays false.
    const doctor = doctorOf(state, query.doctorId || PRESCRIBER)
    return {
      doctorId: doctor.doctorId,
      doctorName: doctor.name,
      doctorHeadUrl: portrait(doctor),
      showDoctorInfo: Boolean(query.doctorId),
      showOriginalPrice: true,
      title: '古法三伏贴，一份三贴：初伏、中伏、末伏各一贴',
      expressTimeText: '48小时内发货',
      personId: visitor?.personId,
      plasterList: Object.values(state.plasters).map((its, index) => ({
        secretId: its.secretPrescId,
        name: its.secretPrescName,
        imgUrl: its.secretPrescPic,
        realPrice: its.price,
        originalPrice: its.formerPrice,
        buyNumLimit: its.limit,
        defaultSelected: index === 0,
      })),
    }
  })

  clinic.get(plastersApi.herbPlasterBuyCheck, ({ account, query, state }) => {
    // The result isn't used, so checkPlaster can stop a purchase only by throwing. The answer
    // itself just says whether there is an account.
    checkPlaster(state, query.secretPrescId)
    return Boolean(account)
  })

  clinic.get(plastersApi.getHerbPlasterCommentList, () => {
    const now = new Date()
    // getMonth counts from 0, so below 8 means January to August. A request in June 2025 gets
    // 2024, one in September 2025 gets 2025.
    const lastSummer = now.getFullYear() - (now.getMonth() < 8 ? 1 : 0)
    return voices.map(([name, sex, age, day, content]) => ({
      headUrl: portraitOf({ name, sex, age, role: 'patient' }),
      time: `${lastSummer}-${day}`,
      content,
    }))
  })
})
