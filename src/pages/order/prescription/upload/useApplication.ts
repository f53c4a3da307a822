import { computed, reactive, watch } from 'vue'
import { blankForm } from '@/components/patient/patientForm'
import { askWhosePictures } from '@/components/pictures/askWhosePictures'
import { postPicture } from '@/components/pictures/postPicture'
import { usePictures } from '@/components/pictures/usePictures'
import { useDraft } from '@/runtime/use/useDraft'
import { useMask } from '@/runtime/use/useMask'
import { useRecord } from '@/runtime/use/useRecord'
import { photographedPrescriptionsApi } from '@/server/endpoints/photographedPrescriptions'
import { uploadsApi } from '@/server/endpoints/uploads'
import { http } from '@/server/http'
import { getPrescPatientInfoAPI } from '@/server/prescriptionPatient'
import type { PatientRecord } from '@/store/patient'
import { proposedForm, type HerbForm } from './herbForm'

const fields = ['area', 'disease', 'supplement'] as const

/** What a doctor has to know to take over a prescription from elsewhere, and for whom it is. */
export function useApplication(patientId = '') {
  const told = reactive({
    /** about whom the clinic is asked */
    wantedId: patientId,
    area: '',
    disease: '',
    supplement: '',
    phase: '',
    /** of whom the clinic doesn't know yet */
    person: blankForm(),
    /** missing while the clinic's proposal holds */
    herbForm: undefined as HerbForm | undefined,
    agreed: false,
  })
  // The camera may end the app. Consent is given anew.
  const draft = useDraft('photographed prescription', patientId, told, draft => ({ ...draft, agreed: false }))
  draft.open()

  const info = useRecord(() => getPrescPatientInfoAPI({ patientId: told.wantedId }))
  const offer = useRecord(() =>
    http.get(photographedPrescriptionsApi.getUploadPageInfo, { patientId: told.wantedId }),
  )
  /** whom the page is about */
  const ownerId = computed(() => info.data?.patientVO?.patientId ?? told.wantedId)
  const herbForm = computed(() => told.herbForm ?? proposedForm(offer.data?.prescInfoVOS))

  const photos = usePictures({
    async send(path, follow) {
      const ids = { patientId: ownerId.value, source: 'PrescriptPage', agreement: String(told.agreed) }
      const { type, data } = await postPicture(uploadsApi.uploadPrescImage, path, ids, follow)
      // How well a tongue could be read says nothing of a prescription.
      if (type) throw new Error('The clinic took the picture of a prescription for one of a tongue.')
      return { type: 0, url: data.imgUrl, previewUrl: data.imgUrl }
    },
  })

  const words = () =>
    JSON.stringify([told.area, told.disease, told.supplement, told.phase, told.person, ownerId.value])
  /** Whoever changes nothing leaves without a question. */
  let untouched = ''
  /** by the clinic */
  let filled = { area: '', disease: '', supplement: '' }

  watch(
    () => info.data,
    (data, former) => {
      if (!data) return
      const { patientVO, disease = '', supplement = '' } = data
      const known = { area: patientVO?.patientArea ?? '', disease, supplement }
      // What the patient has written stays, also when it is for somebody else.
      for (const field of fields) if (told[field] === filled[field]) told[field] = known[field]
      filled = known
      if (former && former.patientVO?.patientId !== patientVO?.patientId) told.phase = ''
      photos.openAs(`photographed prescription ${patientId}`)
      untouched ||= words()
    },
  )

  const mask = useMask(20_000)
  async function switchTo(patient: PatientRecord): Promise<void> {
    const former = told.wantedId
    if (patient.patientId === ownerId.value) return
    told.wantedId = patient.patientId
    if (await mask.during(info.load())) {
      void offer.load()
      await askWhosePictures(photos, patient.nickName)
    }
    // Who didn't come isn't whom the page is about.
    else told.wantedId = former
  }

  return {
    told,
    info,
    offer,
    ownerId,
    herbForm,
    photos,
    switchTo,
    isTouched: () => photos.pictures.length > 0 || (untouched !== '' && words() !== untouched),
    /** The clinic has it all, or the patient wants none of it. */
    settle(): void {
      draft.settle()
      photos.settle()
    },
  }
}
