/** A line of the talk in which an agreed prescription is sold. */
export interface FakeChatMessage {
  /** "doctor" or "patient"; the clinic's own lines stand on the doctor's side */
  from: string
  /** "pic": the content is the address of a picture */
  type?: string
  content: string
}

/** A doctor's agreed prescription, with all that a patient has to confirm before buying it. */
export interface SecretPrescChatPage {
  secretPresc?: {
    secretPresId: string
    secretPresVersion?: string | number
    /** The patient's earlier orders of such prescriptions can be seen. */
    showBtn?: boolean
    orderNumber?: number
    /** The doctor no longer sells it. */
    delFlag?: boolean | number
    /** 0: the doctor can be asked */
    delFlagBtnType?: number
  }
  patient?: Partial<AgreedPatient>
  doctor?: { doctorId: string; doctorName?: string; doctorHeadURL?: string }
  /** the first line, where there is no list */
  fakeMessage?: string
  fakeMessageList?: FakeChatMessage[]
  /** follow once the patient has confirmed */
  afterConfirmFakeMessageList?: FakeChatMessage[]
  /** states of the body that forbid the purchase */
  limits?: { limitId: string; limitInfo: string }[]
  /** confirmed diseases, of which the patient must have one */
  bianBingList?: string[]
}

export interface AgreedPatient {
  patientId: string
  nickName: string
  sex: 0 | 1
  sexStr: string
  ageStr: string
  /** There is nobody yet to take it. */
  needFillInfo?: boolean
  changePatientAble?: boolean
  patientMobile?: string
  patientHeadUrl?: string
}

export interface SecretPrescQuestion {
  secretPrescId: string
  patientId: string
  doctorId: string
  secretPrescSource: string | number
  sex?: 0 | 1
}

export interface SecretPrescSubmit {
  doctorId: string
  secretPrescId: string
  secretPrescVersion?: string | number
  secretPrescSource: string | number
  patientId: string
  /** whom the page was opened for */
  urlPatientId: string
  confirmLimits: string[]
  /** The patient came by a shared link. */
  sharing: boolean
}
