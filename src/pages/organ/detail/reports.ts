/*
 * Reports a visit to a hospital's page in two ways: a hit for the clinic's own counts, only when
 * the page below is one of the known sources, and a sensor event in every case. Both are built
 * from the same hospital record, the event also from the page's query and the key departments.
 * Nothing here remembers an earlier call, so a second call reports the visit again.
 */
import { countHitInFull } from '@/analytics/clicks'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { globalData } from '@/app/globalData'
import { getCurrentPages } from '@/runtime/pages'
import type { Routes } from '@/runtime/route'
import type { HospitalDepartments, HospitalDetail } from '@/server/types/hospital'

/** How the clinic's counts call the pages from which patients come. */
const trackPaths: Partial<Record<string, string>> = {
  'pages/organ/index': 'hospitalListPage',
  'pages/home/search/search': 'doctorList',
  'pages/organInfo/rank': 'topHospitalPage',
  'pages/organInfo/rankSubject': 'topSpecialHospitalPage',
}

/** Tells once what the patient sees of a hospital, and from where they came. */
export function countHospital(
  query: Routes['pages/organ/detail'],
  hospital: HospitalDetail,
  { keyOfficeList = [] }: HospitalDepartments = {},
): void {
  // The last entry of the page stack is the current page, the one before it led here. With a
  // single page the lookup falls to an empty route, and no hit is sent.
  const bigDataTrackPath = trackPaths[getCurrentPages().at(-2)?.route ?? '']
  if (bigDataTrackPath) {
    countHitInFull({
      targetId: hospital.organId,
      bigDataTrackPath,
      projectId: 'hospitalDetailPageAccess',
      bigDataEnterType: globalData.bigDataEnterType,
    })
  }

  const { organRankInfo = [], selectedRegionalRelationship: related } = hospital
  // A facade flag of 1, as number or text, outranks whatever grade the record carries.
  const isTop = Number(hospital.photoFacade) === 1
  const grade = isTop ? '三甲' : hospital.organGrade
  sensorTrack(SENSOR_EVENT.HISPITAL_DETAILS, {
    hospital_details_referrer: query.refferArea ?? '',
    if_search_hospital: Boolean(query.keyword),
    keyword_hospital: query.keyword ?? '',
    hospital_details_name: hospital.organName,
    hospital_details_labe: [Number(hospital.publicOrgan) === 1 && '公立', grade].filter(Boolean),
    hospital_details_list: [
      ...new Set(organRankInfo.map(({ rankLabel, name = '' }) => `${rankLabel}-${name}`)),
    ],
    hospital_details_address: hospital.organArea ?? '',
    distance_from_current_patient: hospital.distance ?? '',
    hospital_details_number: hospital.doctorCount ?? 0,
    hospital_details_departments_number: hospital.departmentCount ?? 0,
    if_key_specialty: Boolean(hospital.importantDepartment),
    key_specialty_number: keyOfficeList.length,
    if_to_screen_area: query.selectArea ?? '',
    selected_regional_relationship: related === undefined ? 'C' : related ? 'A' : 'B',
  })
}
