/*
 * Chooses the tracking fields that go with a request, from the page in front and the path of the
 * request. `eventTracking` looks up the page's route in `rules`, and where the rule lists the
 * request, its `fields` function builds the result from the track store and the page's query. The
 * store holds what earlier taps and navigations noted, so the same request can yield different
 * values later. A request that no rule covers gets an empty object.
 */
import { topPage, type Page } from '@/runtime/pages'
import type { Route } from '@/runtime/route'
import { useTrackStore } from '@/store/track'

/** What the clinic learns from a request about the way that led the patient to it. */
export interface TrackingFields {
  bigDataLogId?: string
  bigDataTrackPath?: string
  bigdataAreaType?: string
  bigDataClickPath?: string
  bigDataEnterType?: string
}

type Track = ReturnType<typeof useTrackStore>
type Query = Page['query']

/**
 * A rule holds for its own page alone: `duty/duty` gets a path from `appointmentInfo`, and nothing
 * when another page sends it.
 */
interface Rule {
  /** paths after "/patientApi/" */
  requests: string[]
  /**
   * A function, so that store and query are read at the time of the request and not when the table
   * is built.
   */
  fields: (track: Track, query: Query) => TrackingFields
}

const pageView = (track: Track): TrackingFields => ({ bigDataLogId: track.bigDataLogId })

const purchase = (track: Track): TrackingFields => ({
  bigDataTrackPath: track.buyInquiry,
  bigdataAreaType: track.buyInquiryArea,
  bigDataClickPath: track.bigDataClickPath,
})

/** By the route of the page in front. */
const rules: Partial<Record<Route, Rule>> = {
  'pages/tabbar/message': { requests: ['chat/selectDoctor'], fields: pageView },
  'pages/inquiry/chat': {
    requests: ['chat/inquiryBlank', 'chat/chatOnlinePage', 'chat/chatMessageList'],
    fields: pageView,
  },
  'pages/order/medicine/index': {
    requests: ['buyHerb/baseInfo', 'buyHerb/herbChoose', 'buyHerb/fee'],
    fields: pageView,
  },
  'pages/doctorDetail/newDoctorDetail': {
    requests: ['doctor/getDoctorInfo'],
    // The path here is how the patient reached the doctor (`doctorDetail`), while the purchase
    // pages send `buyInquiry`.
    fields: track => ({
      bigDataTrackPath: track.doctorDetail,
      bigDataClickPath: track.bigDataClickPath,
    }),
  },
  'pages/doctorDetail/buyService': {
    requests: [
      'consult/consultPay',
      'consult/consultActivityPay',
      'buyInquiry/getBuyConsultPageInfo',
      'buyInquiry/getActivityBuyConsultPageInfo',
    ],
    fields: purchase,
  },
  'pages/ask/buyAsk': { requests: ['question/followUpPay', 'question/buyingQuestionInfo'], fields: purchase },
  'pages/inquiry/quickOrder/aiGuidance': {
    requests: [
      'aiGuidance/choosePatient',
      'quickConsult/createQuickConsultOrder',
      'quickConsult/quickConsultOrder',
    ],
    // Both values come from the page's own address; a parameter missing there leaves its field
    // undefined, with no fallback to the store.
    fields: (_, query) => ({
      bigDataTrackPath: query.bigDataTrackPath,
      bigDataEnterType: query.bigDataEnterType,
    }),
  },
  'pages/order/appointment/appointmentInfo': {
    requests: ['duty/duty'],
    fields: track => ({ bigDataTrackPath: track.buyInquiry }),
  },
  'pages/order/appointment/appointmentConfirm': {
    requests: ['duty/appointmentPay', 'duty/appointmentPayPage'],
    fields: track => ({ bigDataTrackPath: track.buyInquiry, bigdataAreaType: track.buyInquiryArea }),
  },
  'pages/doctorPackage/video': {
    requests: ['shortVideo/recordVideo'],
    fields: (_, query) => ({ bigDataTrackPath: query.bigDataTrackPath }),
  },
  'pages/secret/fakeChat': {
    requests: ['secretPresc/chatPageInfo', 'secretPresc/submit'],
    // `||` lets an empty parameter, too, fall back to what the store noted.
    fields: (track, query) => ({ bigDataTrackPath: query.bigDataTrackPath || track.fakeChat }),
  },
  'pages/videoChat/detail/buyService': {
    requests: ['video/order/getVideoOrderBuyInfo', 'consult/videoPay'],
    fields: track => ({ bigDataTrackPath: track.buyInquiry }),
  },
}

/** The fields for a request of the page in front. A field without a value takes the caller's away. */
export function eventTracking(request: string): TrackingFields {
  // `bigData/pageCompleted` is answered before the page is looked up, so it gets the view's id on
  // any route, and even with no page in front.
  const track = useTrackStore()
  if (request === 'bigData/pageCompleted') return pageView(track)
  const page = topPage()
  if (!page) return {}
  const rule = rules[page.route]
  return rule?.requests.includes(request) ? rule.fields(track, page.query) : {}
}
