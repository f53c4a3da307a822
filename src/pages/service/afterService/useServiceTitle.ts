import { watch } from 'vue'
import { setNavigationBar } from '@/runtime/bars'
import { usePage } from '@/runtime/hooks'
import type { ClinicRecord } from '@/runtime/use/useRecord'

/** The clinic may call its care by another name. */
export function useServiceTitle(record: ClinicRecord<{ title?: string } | undefined>): void {
  const page = usePage()
  watch(
    () => record.data?.title,
    title => title && setNavigationBar({ title }, page),
  )
}
