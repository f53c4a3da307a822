import { watch } from 'vue'
import { openPage } from '@/app/openPage'
import { useBus } from '@/runtime/use/useBus'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { getPlatformConfig } from '@/server/placement'
import { showRefusal } from '@/server/reply'
import type { Express } from '@/server/types/buyHerb'
import { isQuickCourier } from '../quickCourier'
import type { PlanItem } from './plan'
import type { BuyEvents } from './useBuyEvents'
import type { BuyPlan } from './useBuyPlan'
import type { HerbAlerts } from './useHerbAlerts'
import type { Receiver } from './useReceiver'

interface Surroundings {
  diagnosisId: string
  receiver: Receiver
  buyPlan: BuyPlan
  events: BuyEvents
  alerts: HerbAlerts
}

/** A courier who waits until the patient's address has a place on the map. */
interface Wanted {
  /** the prescription that they are to bring */
  id: string
  postCompany: string
}

/**
 * Who brings the medicine. Some couriers want an address with a place on the map: where the clinic doesn't find it by
 * itself, the patient completes it on another page.
 */
export function useCourier({ diagnosisId, receiver, buyPlan, events, alerts }: Surroundings) {
  const { plan, choose } = buyPlan
  const { addressInfo } = receiver
  const latest = useLatest()
  const mask = useMask(20_000)

  /** The clinic looks up the places of addresses for this doctor's patients. */
  let looksUpPlaces = false
  async function loadSetting(): Promise<void> {
    type Doctors = { auto_trans_address_coordinate: { doctorId?: string[] }[] }
    const location = { '725e9f51931d4536a5e9cd077f49c362': 'auto_trans_address_coordinate' } as const
    const settings = await getPlatformConfig<Doctors>(location).catch(() => undefined)
    const doctors = settings?.auto_trans_address_coordinate?.[0]?.doctorId
    looksUpPlaces = Boolean(doctors?.includes(plan.value?.doctorInfo?.doctorId ?? ''))
  }
  watch(plan, loadSetting, { once: true })

  let wanted: Wanted | undefined
  let hasNewAddress = false
  useBus('CHANGE_ADDRESS', () => {
    hasNewAddress = true
  })

  async function takeCourier(item: PlanItem, courier: Express): Promise<void> {
    const { postCompany, postCompanyName, mustConfirmGeo } = courier
    const { diagnosisId: id } = item
    if (isQuickCourier(postCompany)) events.tookQuickExpress(item, postCompanyName)
    const hasPlace = !mustConfirmGeo || (await findPlace())
    if (hasPlace) await choose({ [id]: { postCompany } })
    else if (hasPlace === false) askForPlace(postCompanyName, { id, postCompany })
  }

  /** Whether the clinic knows the address's place now; nothing when it didn't answer. */
  async function findPlace(): Promise<boolean | undefined> {
    const { addrId: addressId } = addressInfo.value
    if (!looksUpPlaces || !addressId) return false
    const asked = http.post(herbPurchaseApi.autoSetAddressCoordinate, { addressId })
    return mask.during(latest(asked)).then(Boolean, reason => void showRefusal(reason))
  }

  function askForPlace(name: string, courier: Wanted): void {
    const complete = () => {
      wanted = courier
      hasNewAddress = false
      alerts.close()
      const { addrId, addressTitle = '', city, areaId, areaPathList } = addressInfo.value
      void openPage('pages/address/addressSearch', {
        diagnosisId,
        patientId: plan.value?.personId ?? '',
        addressId: addrId,
        keyword: addressTitle,
        cityName: city,
        adcode: areaId,
        areaPathList: String(areaPathList ?? ''),
      })
    }
    alerts.show({
      type: 'PerfectAddress',
      text: `${name}需要填写精准地址才可配送，请您先完善地址信息`,
      cancel: { text: '取消', run: alerts.close },
      confirm: { text: '去完善', run: complete },
    })
  }

  /** The patient is back: yields the courier that they get if their address is complete now. */
  function takeWanted(): Wanted | undefined {
    const courier = hasNewAddress ? wanted : undefined
    wanted = undefined
    return courier
  }

  return { takeCourier, takeWanted }
}

export type Courier = ReturnType<typeof useCourier>
