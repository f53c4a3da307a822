/*
 * Pairs each kind in photoKinds with the clinic's setting for it and with a list of the patient's
 * pictures. The groups exist from the start with empty settings. When the record brings its
 * picture settings, the watcher stores them and opens the lists with the values that came along;
 * choose then reads the setting to tell the list how many pictures may be picked.
 */
import { reactive, watch } from 'vue'
import { logTap } from '@/analytics/trackKit'
import { postInquiryPicture } from '@/components/pictures/inquiryPicture'
import { usePictures } from '@/components/pictures/usePictures'
import { showToast } from '@/runtime/feedback'
import type { ClinicRecord } from '@/runtime/use/useRecord'
import type { PatientInquiryInfo } from '@/server/types/inquiry'
import { photoKinds, type PhotoGroup, type PhotoKind } from './photoKinds'

const MOST = 9

/** What a consultation asks pictures of, and those that the patient has given. */
export function usePhotoGroups(record: ClinicRecord<PatientInquiryInfo>, name: string) {
  const pictures = ({ part, single, field }: PhotoKind) =>
    usePictures({
      send: (path, follow) => {
        // Read when a picture is sent, since the record may not be there yet when the lists are
        // made.
        const { patientId = '', doctorId = '' } = record.data ?? {}
        return postInquiryPicture(part, path, { patientId, doctorId }, follow)
      },
      replaces: single,
      staysWhileBusy: field === 'clinicalHistory',
    })
  const groups: PhotoGroup[] = photoKinds.map(kind => reactive({ kind, setting: {}, list: pictures(kind) }))

  watch(
    () => record.data?.consultPicVO?.pictureInfoVO,
    settings => {
      for (const group of settings ? groups : []) {
        const { field } = group.kind
        // A kind that the clinic doesn't mention ends up with nothing but required: false.
        const setting = settings?.find(({ fieldCode }) => fieldCode === field)
        // Nobody can give what the page has no place for.
        group.setting = { ...setting, required: Boolean(setting?.required && setting.photoFillDesc) }
        group.list.openAs(`${name} ${field}`, group.setting.values)
      }
    },
  )

  /** Lets the patient take or choose pictures. */
  function choose({ kind, setting, list }: PhotoGroup): void {
    logTap('open-image-picker-click', { type: kind.type })
    // The next picture replaces a single one, so what is there doesn't count towards the limit.
    const there = kind.single ? 0 : list.pictures.length
    if (there >= MOST) return showToast({ title: `最多上传 ${MOST} 张` })
    void list.choose(setting.limitNum ?? (kind.single ? 1 : MOST))
  }

  return { groups, choose }
}
