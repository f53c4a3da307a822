import { landingApi } from '@/server/endpoints/landing'
import { area } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** The app's name for whoever helps patients to find a doctor of herbal pastes. */
const PASTE_TRIAGE = 'PASTE_TRIAGE_DOCTOR'

/** What scanned codes and links from outside lead to, and a partner clinic's edition. */
export default area(clinic => {
  clinic.post(landingApi.qrAuthPage, ({ body }) => {
    const { doctorId, cloudOrganId } = body
    if (doctorId) return { path: 'pages/doctorDetail/newDoctorDetail', query: `doctorId=${doctorId}` }
    return { path: cloudOrganId ? 'pages/cloudOrgan/index' : 'pages/index/index', query: '' }
  })
  clinic.post(landingApi.doctorWorkWXQr, ({ query, state, visitor }) => {
    const { doctorId = '' } = query
    const doctor = state.doctors[doctorId === PASTE_TRIAGE ? 'coupon' : doctorId]
    return {
      ...(doctor && briefOf(state, doctor)),
      doctorId,
      personId: visitor?.personId,
      userId: 'xiaohe',
      qrURL: pictureOf('code', '扫码添加助理'),
      hasWeComRelation: false,
    }
  })
  clinic.get(landingApi.getPoster, () => ({
    posterUrl: pictureOf('poster', '添加健康顾问', 750, 1200),
    backgroundColor: '#fff1ed',
  }))
  clinic.get(landingApi.mpCouponNavigator, () => ({ pageUrl: '/pages/personal/couponList' }))
  clinic.get(landingApi.accountPhoneCheck, ({ account }) => ({ needPhone: !account.phoneNumber }))
})
