/*
 * Turns the tracking id of a tapped element into notes in the track store, which later requests
 * can send along. `trackData` maps each id to the store fields it sets, and `setBigData` merges
 * them into the store. Entries with a `specialArea` also send a report to the clinic.
 */
import { useTrackStore } from '@/store/track'
import { reportsApi } from '../endpoints/reports'
import { http } from '../http'

type Track = ReturnType<typeof useTrackStore>['$state']

/**
 * A field left out keeps its value in the store, while an empty string clears it:
 * `inquiry-goDoctorDetail` wipes `doctorDetail` and leaves `buyInquiry` alone.
 */
interface Mark extends Partial<Track> {
  /** an area of the home page that reports its taps: its number at the clinic */
  specialArea?: string
}

/**
 * An area counts both as the way to the doctor's page and as the area of a purchase, so both
 * fields get the same name.
 */
const section = (name: string): Mark => ({ buyInquiryArea: name, doctorDetail: name })

/** What a tap on a marked element says about the patient's way, by the element's tracking id. */
const trackData: Record<string, Mark> = {
  'index-search-bar': { doctorDetail: 'indexSearch' },
  'index-find-experience': { doctorDetail: 'indexRecommend' },
  'index-quwenzhen': { doctorDetail: 'indexHeader' },
  'index-department-list': { doctorDetail: 'indexDepartment' },
  'index-screen-department': { doctorDetail: 'indexSearch' },
  'index-screen-other': { doctorDetail: 'indexSelect' },
  'index-start-up': { doctorDetail: 'indexDoctorList', buyInquiry: 'indexDoctorList' },
  'search-history': { doctorDetail: 'indexSearch' },
  'search-experience': { doctorDetail: 'searchRecommend' },
  'search-doctorList-experience': { doctorDetail: 'doctorListRecommend' },
  'search-screen-synthesize': { doctorDetail: 'indexSelect' },
  'search-screen-other': { doctorDetail: 'indexSelect' },
  'quick-choice-doctor': { doctorDetail: 'quickConsultDoctorList' },
  'inquiry-goDoctorDetail': { doctorDetail: '' },

  'doctor-section-quickReply': section('quickSpecialArea'),
  'doctor-section-volunteerClinic': section('freeSpecialArea'),
  'doctor-section-firstClass': section('professionSpecialArea'),
  'doctor-section-famousDoctors': section('professionSpecialArea'),
  'index-doctorArea2-quickReply': { ...section('quickSpecialArea'), specialArea: '1' },
  'index-doctorArea2-volunteerClinic': { ...section('freeSpecialArea'), specialArea: '2' },
  'index-doctorArea2-firstClass': { ...section('professionSpecialArea'), specialArea: '3' },

  'new-doctor-detail-desc': { buyInquiry: 'doctorDetail' },
  'experience-doctorService': { buyInquiry: 'recommendDetail' },
  'index-doctor-item-index': { buyInquiry: 'indexDoctorList' },
  'index-doctor-item-search': { buyInquiry: 'doctorList' },
  'inquiry-goAsk': { buyInquiry: 'dialog' },
  'inquiry-footerBuy-questionTo': { buyInquiry: 'dialog' },

  'index-doctor-item-qualityFlag': { doctorDetail: 'selectedDoctor', bigDataClickPath: 'selectedDoctor' },
  'search-carefully-list': { bigDataClickPath: 'selectedDoctor' },
  'search-carefully-none': { bigDataClickPath: '' },

  'fakeChat-ShareMsg': { fakeChat: 'secretPrescShareMsg' },
  'fakeChat-doctorDetail': { fakeChat: 'doctorDetail' },
  'fakeChat-QrCode': { fakeChat: 'secretPrescQrCode' },
}

/** Notes where the patient comes from. An unknown id changes nothing. */
export function setBigData(id: string): void {
  // `hasOwn` keeps inherited names such as `constructor` from passing as entries; they end as
  // `{}`. `specialArea` is split off because it is no field of the store:
  // `index-doctorArea2-firstClass` patches two fields and leaves "3" for the report.
  const { specialArea, ...marks } = (Object.hasOwn(trackData, id) && trackData[id]) || {}
  useTrackStore().$patch(marks)
  if (specialArea) {
    // Nobody waits for the report; the store is already patched when it is sent.
    http.get(reportsApi.specialAreaButtonClick, {
      bigDataTrackPath: 'indexHeader',
      specialAreaType: specialArea,
    })
  }
}
