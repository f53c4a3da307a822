/*
 * Returns buy, which passes its checks in a fixed order: a chosen plaster, a login, the clinic's
 * answer, and a patient who is still here with the same wish. Only then does it close the sheet
 * and open the talk. Every earlier stop gives false.
 */
import type { Ref } from 'vue'
import { openPage } from '@/app/openPage'
import { useLogin } from '@/components/login/useLogin'
import { showToast } from '@/runtime/feedback'
import type { Routes } from '@/runtime/route'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import type { ClinicRecord } from '@/runtime/use/useRecord'
import { useWayOn } from '@/runtime/use/useWayOn'
import { plastersApi } from '@/server/endpoints/plasters'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { PlasterCampaign } from '@/server/types/plaster'
import type { PlasterChoice } from './usePlasterChoice'

/** Leads to the talk in which the chosen plaster is bought, if it can be had. Says whether the patient goes there. */
export function usePlasterPurchase(
  { activityId: activityName, fromShare = '', source = '' }: Routes['pages/active/25sanfu'],
  campaign: ClinicRecord<PlasterCampaign>,
  choice: PlasterChoice,
  isChoosing: Ref<boolean>,
) {
  const requireLogin = useLogin(() => campaign.load())
  const { isHere } = useWayOn()
  const latest = useLatest()
  const mask = useMask(6000)

  // The open sheet is part of the wish: closing it during the check turns 'a1,2,true' into
  // 'a1,2,false', which calls the purchase off just as another number of copies does.
  const wish = () => [choice.chosen?.secretId, choice.copies, isChoosing.value].join()

  return async function buy(): Promise<boolean> {
    const { chosen, copies: numberOfCopies } = choice
    if (!chosen) showToast({ title: '请先选择产品' })
    if (!chosen || !requireLogin()) return false
    const plaster = { secretPrescId: chosen.secretId, doctorId: campaign.data?.doctorId ?? '' }
    const wanted = wish()
    const check = http.get(plastersApi.herbPlasterBuyCheck, { activityName, ...plaster })
    const mayBuy = await mask.during(latest(check)).catch(showRefusal)
    // Whoever has left or chosen anew meanwhile has given it up.
    if (mayBuy === undefined || !(await isHere()) || wish() !== wanted) return false
    // An undefined answer has ended above without a word; this toast is for a clinic that did
    // answer, and said no.
    if (!mayBuy) {
      showToast({ title: '该产品暂时无法购买' })
      return false
    }
    // Has to come after the comparison of wishes, because closing the sheet changes the wish
    // itself.
    isChoosing.value = false
    await openPage('pages/secret/fakeChat', { ...plaster, numberOfCopies, fromShare, defNo: 1, source })
    return true
  }
}
