/*
 * Builds what the festival shows a reader before and after buying a package of coupons. A single
 * status, worked out from the stage of the sale and the reader's coupons, decides the text, the
 * button and the pictures. The boards and rules are the same for everybody and are built once,
 * when the module loads; the rest is read from the state on each call.
 */
import type {
  FestivalSection,
  PackageRules,
  PasteReservation,
  PasteReserveSuccess,
  ReservationStatus,
} from '@/server/types/pasteFestival'
import type { State } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { introductionFilm } from '../doctors/films.ts'
import type { Account } from '../people/accounts.ts'
import { patientsOf } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { boardHeight, FILM } from '../pictures/pasteFestival.ts'
import { boards } from './boards.ts'
import { VALUE } from './coupons.ts'
import {
  couponsLeft,
  DAYS,
  hasFreeConsultation,
  hostOf,
  isOnSale,
  PRICE,
  reservationStatus,
} from './packages.ts'

/**
 * 0 to 3 belong to the sale: nothing bought, all coupons unused, some used, none left. Once it
 * ends, 1, 2 and 3 turn into 4, 5 and 6, and 0 turns into 7.
 */
const texts: Record<ReservationStatus, string> = {
  [-1]: '本次膏方节已结束\n感谢您的参与',
  0: `${PRICE}元预订券包，抵扣<b>${VALUE}元</b>膏方费用`,
  1: '已预订成功\n膏方抵扣券等您使用',
  2: '已使用部分抵扣券\n继续调理，更见效果',
  3: '抵扣券已全部使用，可再次预订',
  4: '预订已结束\n您的膏方抵扣券仍可使用',
  5: '预订已结束\n剩余的抵扣券仍可使用',
  6: '预订已结束\n您的抵扣券已全部使用',
  7: '预订已结束\n您仍可以请医生开膏方',
}

/**
 * The sum and the days follow their constants, here 300 + 200 + 100 + 30 = 630 yuan and 90 days.
 * The number of coupons is written out, so it has to be changed by hand along with `amounts`.
 */
const activityRule: PackageRules = [
  ['预订时间：即日起至活动结束，售完为止。', `使用时间：购买后${DAYS}天内。`],
  [`券包含4张膏方抵扣券，共${VALUE}元。`, '每笔膏方订单可用1张抵扣券，并可与1张其他购药券叠加。'],
  ['仅限预订的医生开具的膏方。', '不适用于饮片、颗粒等其他剂型。'],
  ['在“我的-优惠券”中查看券的金额和有效期。'],
  ['4张券都未使用时，可在有效期内申请退款。', '已使用任意一张券后不再退款。'],
]

const activityDetailList: FestivalSection[] = boards.map((board, index) => ({
  index,
  name: board.tab,
  tagUrl: pictureOf('festivalTab', board.tab),
  tagSelectedUrl: pictureOf('festivalTab', `*${board.tab}`),
  detailItemList: [
    {
      itemUrl: pictureOf('festivalBoard', board.title, 750, boardHeight(board)),
      type: board.hasFilm ? 2 : 1,
      ...(board.hasFilm && { videoUrl: introductionFilm, videoPosition: FILM.top / 2 }),
    },
  ],
}))

/** What the offer of another package says of its time. */
function timeLeft(state: State): string {
  // Being on sale takes both the stage and a package left. With none left, the stage `sale` gets
  // the same words as `afterSale`.
  if (isOnSale(state)) return `预订价${PRICE}元，本次膏方节还剩12天`
  return state.pastePackages.stage === 'over' ? '本次膏方节已结束' : '本次膏方节的预订已结束'
}

/**
 * Undefined for a guest, and for an account without patients.
 */
const patientIdOf = (state: State, account?: Account) => account && patientsOf(state, account)[0]?.patientId
const button = (words: string) => pictureOf('festivalButton', words, 622, 108)
const consultButton = button('去问诊')
const packagePicture = pictureOf('couponPackage', '券包', 686, 350)

/** What a link says: the doctor, and whether a free consultation belongs to the package. */
interface Link {
  doctorId: string
  isFree: boolean
}

/** The festival's page for one doctor, and for whoever reads it. */
export function reservationPage(
  state: State,
  account: Account | undefined,
  { doctorId, isFree }: Link,
): PasteReservation {
  // Goes first, because it refuses a doctor who can't be consulted before the page is put
  // together.
  const host = hostOf(state, doctorId)
  const { doctorHeadUrl, organName, ...doctor } = briefOf(state, host)
  const status = reservationStatus(state, account, doctorId)
  // A purchase is offered to whoever has bought nothing or has used everything up. With coupons
  // left, statuses 1 and 2, the button leads to the doctor even while the sale goes on.
  const isForSale = status === 0 || status === 3
  const wayOn = isForSale ? button(`${PRICE}元 立即预订`) : consultButton
  // Counted from the coupons themselves, even when `pasteReservations` dictates the status, so the
  // two can differ.
  const left = account ? couponsLeft(state, account, doctorId) : 0
  return {
    doctorId,
    doctorName: doctor.doctorName,
    doctorTitle: doctor.doctorTitle,
    doctorAvatarUrl: doctorHeadUrl,
    organ: organName,
    patientId: patientIdOf(state, account),
    status,
    showText: texts[status] + (isForSale && isFree ? '\n再送一次图文问诊' : ''),
    backGroundImgUrl: pictureOf('festivalHead', '全民膏方节', 750, 720),
    ...(isForSale ? { reserveButtonImgUrl: wayOn } : { consultButtonImgUrl: wayOn }),
    ...(isForSale ? { reserveBottomButtonImgUrl: wayOn } : { consultBottomButtonImgUrl: wayOn }),
    couponPackageImgUrl: [-1, 6, 7].includes(status) ? '' : packagePicture,
    activityTipImgUrl: isForSale ? pictureOf('festivalTip', `${DAYS}天内有效，未使用可退`, 622, 60) : '',
    remainCouponText: isForSale ? `仅剩${state.pastePackages.left}份` : left ? `剩${left}张券` : '',
    activityEndTimeText: status >= 0 && status <= 3 ? '还剩12天' : '',
    popUpActivityEndTimeText: timeLeft(state),
    activityDetailList,
    activityRule,
  }
}

/** What somebody reads who has just bought a package. */
export function successPage(state: State, account: Account, { doctorId, isFree }: Link): PasteReserveSuccess {
  const { name } = hostOf(state, doctorId)
  // Only paste coupons count. A package just bought with a free consultation puts five coupons in
  // the account, yet this gives 4; the consultation gets its own label below.
  const left = couponsLeft(state, account, doctorId)
  const owned = left
    ? `您有<b>${left}张</b>膏方抵扣券，可用于${name}医生开具的膏方`
    : '您还没有可用的膏方抵扣券'
  return {
    doctorId,
    patientId: patientIdOf(state, account),
    reserveSuccessImgUrl: packagePicture,
    showText: state.pastePackages.stage === 'over' ? `本次膏方节已结束\n${owned}` : owned,
    consultButtonImgUrl: consultButton,
    freeConsultLabelText: isFree && hasFreeConsultation(state, account, doctorId) ? '本次问诊免费' : '',
    popUpActivityEndTimeText: timeLeft(state),
    activityRule,
    showWeComQrCode: true,
    weComQrCodeUrl: pictureOf('code', `${name}医生助理`),
  }
}
