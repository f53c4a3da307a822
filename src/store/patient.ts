import { defineStore } from 'pinia'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** The account has a new patient, or one whose record was changed. */
    patientsChanged: () => void
  }
}

/** Who answers for a child under six. */
export interface Guardian {
  idName: string
  idCard: string
  idCardType: number
  /** of a number that is as the clinic gave it */
  encryptedIdCard?: string
}

/** A patient as the clinic's lists have them. One account may look after several. */
export interface PatientRecord {
  patientId: string
  nickName: string
  /** 0: male, 1: female */
  sex: 0 | 1
  sexStr: string
  ageMonths: number
  ageStr: string
  /** for example "1980.05.20" */
  birthday: string
  phoneNumber: string
  /** see `ID_CARD_TYPE` */
  idCardType: number
  /** as it may be shown, with "*" in place of some characters */
  idCard: string
  /** the whole number in the clinic's own protected form */
  encryptedIdCard: string
  /** whether the clinic knows who the patient is */
  certificationFinished: boolean
  headUrl: string
  /** 1: the record is filled in; any other value: it only has its place */
  profileType?: number
  /** codes of province, city and district, joined by "-" */
  areaCode: string
  height: number | string
  weight: number | string
  /** illnesses so far */
  anamnesis: string
  allergicHistory: string
  /** of a child under six */
  guardian?: Guardian
  /** on pages that sell something: whether this patient can be chosen there, and why not */
  buttonStatusVO?: { canSwitch: boolean; toastText: string }
}

/** The patient whom the list has just opened: their form needn't ask for them. */
export const usePatientStore = defineStore('patient', {
  state: () => ({
    patient: undefined as PatientRecord | undefined,
  }),
})
