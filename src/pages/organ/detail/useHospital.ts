import { computed, reactive, ref, watch } from 'vue'
import { globalData } from '@/app/globalData'
import { hospitalGlimpses } from '@/components/hospital/hospitalGlimpses'
import { useRecord } from '@/runtime/use/useRecord'
import { hospitalsApi } from '@/server/endpoints/hospitals'
import { http } from '@/server/http'
import { filled } from '@/utils/text'

/** A hospital, its departments, and the best doctors of the chosen one. */
export function useHospital(organId: string) {
  /** id of the quick filter that holds; empty for none */
  const filter = ref('')
  /** name of the chosen key department */
  const chosenKey = ref('')

  const local = JSON.stringify(globalData.local)
  const fastFilterLabel = () => (filter.value ? [filter.value] : [])

  const detail = useRecord(async () => filled(await http.post(hospitalsApi.organDetail, { organId, local })))
  const info = computed(() => detail.data ?? hospitalGlimpses.of(organId))
  const name = computed(() => info.value?.organName ?? '')

  const departments = useRecord(() =>
    http.post(hospitalsApi.office, { organId, fastFilterLabel: fastFilterLabel() }),
  )
  watch(filter, async () => {
    chosenKey.value = ''
    await departments.load()
    // Those of the former filter would be taken for those of this one.
    if (departments.failed) departments.data = undefined
  })

  const keyDepartments = computed(() => departments.data?.keyOfficeList ?? [])
  const keyDepartment = computed(() => chosenKey.value || (keyDepartments.value[0]?.name ?? ''))

  const doctors = useRecord(
    async () => {
      const { result } =
        (await http.post(hospitalsApi.topDoctor, {
          query: `${name.value} ${keyDepartment.value}`,
          part: '0',
          onlyOrgan: '1',
          organId,
          topDoctorKnown: departments.data ? 1 : 0,
          local,
          fastFilterLabel: fastFilterLabel(),
        })) ?? {}
      return result ?? []
    },
    { of: () => (departments.loading || !info.value ? undefined : `${filter.value} ${keyDepartment.value}`) },
  )

  return reactive({
    detail,
    info,
    name,
    filter,
    departments,
    keyDepartments,
    keyDepartment,
    chooseKey: (name: string) => (chosenKey.value = name),
    doctors,
  })
}
