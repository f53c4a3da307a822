import { activityLinkApi } from '@/server/endpoints/activityLink'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { area } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** The app's name for whoever helps patients to find a doctor of herbal pastes. */
const PASTE_TRIAGE = 'PASTE_TRIAGE_DOCTOR'

/** What scanned codes and links from outside lead to, and a partner clinic's edition. */
export default area(clinic => {
  clinic.post(doctorConsultApi.qrAuthPage, ({ body }) => {
    const { doctorId, cloudOrganId } = body
    if (doctorId) return { path: 'pages/doctorDetail/newDoctorDetail', query: `doctorId=${doctorId}` }
    return { path: cloudOrganId ? 'pages/cloudOrgan/index' : 'pages/index/index', query: '' }
  })
  clinic.post(doctorConsultApi.doctorWorkWXQr, ({ query, state, visitor }) => {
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
  clinic.get(activityLinkApi.getPoster, () => ({
    posterUrl: pictureOf('poster', '添加健康顾问', 750, 1200),
    backgroundColor: '#fff1ed',
  }))
  clinic.get(activityLinkApi.mpCouponNavigator, () => ({ pageUrl: '/pages/personal/couponList' }))
  clinic.get(homeSearchApi.accountPhoneCheck, ({ account }) => ({ needPhone: !account.phoneNumber }))
})
