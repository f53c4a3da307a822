/*
 * Keeps a patient's selection of hospitals and the paged list that follows from it. A change goes
 * through choose, which replaces the selection and restarts the list; the load then reads the
 * selection anew and brings back rows, total and quick labels. If the list is to start in the
 * patient's province, each load first waits until that is settled.
 */
import { computed, reactive, shallowRef } from 'vue'
import { globalData } from '@/app/globalData'
import { getProvinceList } from '@/app/regions/regions'
import { useDistances } from '@/components/hospital/useDistances'
import { scrollPage } from '@/runtime/layout'
import { storage } from '@/runtime/storage'
import { usePagedList } from '@/runtime/use/usePagedList'
import { hospitalsApi } from '@/server/endpoints/hospitals'
import { http } from '@/server/http'
import type { HospitalLabel, HospitalListItem, HospitalReply } from '@/server/types/hospital'
import { simplifyProvinceName } from '@/utils/text'
import { allHospitals, chooseArea, type HospitalSelection } from './selection'

interface Options {
  /** begins with the hospitals of the patient's province, as soon as that is known */
  startsHere: boolean
  /** the first page of a selection has come */
  counted: (selection: HospitalSelection, reply: HospitalReply) => void
}

/** The hospitals that a patient narrows down. Each change starts the list over, once. */
export function useHospitals({ startsHere, counted }: Options) {
  // A selection is replaced as a whole and never changed in place. The checks below compare by
  // identity and rely on that.
  const selection = shallowRef<HospitalSelection>(allHospitals)
  const labels = shallowRef<readonly HospitalLabel[]>([])
  const beginning = startsHere ? beginHere() : undefined

  const list = usePagedList<HospitalListItem>({
    size: 20,
    id: ({ organId }) => organId,
    async load(pageNo, pageSize) {
      // Without this wait the first request would go out for the whole country, as beginHere sets
      // the province without restarting the list.
      await beginning
      const asked = selection.value
      const { area, label, organLevel, organNature, organClassification } = asked
      const query = {
        query: '',
        pageNo,
        pageSize,
        area,
        fastLabelId: label,
        organLevel,
        organNature,
        organClassification,
        local: JSON.stringify(globalData.local),
        channel: storage.get('channel') ?? '',
      }
      const header = { channel: String(globalData.platformChannel) }
      const reply = (await http.post(hospitalsApi.organList, query, { header })) ?? {}
      // A reply may come after the patient has chosen something else. Its labels would then belong
      // to the former selection, so they are dropped.
      if (asked === selection.value) labels.value = reply.fastFilterLabels ?? []
      if (pageNo === 1) counted(asked, reply)
      return { rows: reply.result ?? [], total: reply.totalNum }
    },
  })
  void list.loadMore()
  useDistances(list)

  async function beginHere(): Promise<void> {
    const here = simplifyProvinceName(globalData.local.province)
    if (!here) return
    const province = (await getProvinceList()).find(({ text }) => simplifyProvinceName(text) === here)
    // Whatever the patient chose while the provinces were loading wins over their own province.
    if (province && selection.value === allHospitals) {
      selection.value = chooseArea(allHospitals, province.value, here)
    }
  }

  function choose(next: HospitalSelection): void {
    // An equal selection keeps the old object, so requests under way still count as current and
    // nothing is reloaded.
    if (JSON.stringify(next) === JSON.stringify(selection.value)) return
    // Has to come before the restart, since load takes its conditions from here.
    selection.value = next
    void scrollPage({ duration: 0 })
    void list.restart()
  }

  /** How the chosen province lies to the patient's own. */
  const selectArea = computed(() => {
    const { areaName } = selection.value
    if (!areaName) return '全国'
    // Looks for the short name within the full one: 广东 lies in 广东省. If the patient's own province
    // is unknown, a chosen one counts as 其他地区.
    return globalData.local.province?.includes(areaName) ? '当前地区' : '其他地区'
  })

  return reactive({ selection, labels, list, selectArea, choose })
}
