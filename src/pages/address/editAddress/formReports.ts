/*
 * Reports the opening of the address form, the clicks on it and a finished save, all with the same
 * origin and patient. The origin is worked out once, on opening, so later reports keep it whatever
 * becomes of the page stack.
 */
import type { Routes } from '@/runtime/route'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { PRE_PAGE } from '@/app/constants'
import { getCurrentPages } from '@/runtime/pages'

const ofList = { addressListEdit: PRE_PAGE.editAdressList, addressListAdd: PRE_PAGE.addAdressList }

/** From where the patient came to the form. */
function originOf({ fromPage, sensorEntry = '', addressId }: Routes['pages/address/editAddress']): string {
  // Comes first, so an order's detail page outranks the entry that the link names.
  if (fromPage === 'orderDetail') return '购药订单详情页修改地址'
  if (sensorEntry in ofList) return ofList[sensorEntry as keyof typeof ofList]
  // The last page is the form, so this is the one under it; with no page there, the origin stays
  // empty.
  const below = getCurrentPages().at(-2)?.route
  if (below === 'pages/order/medicine/index') {
    return addressId ? PRE_PAGE.medicalEditAddress : PRE_PAGE.medicalAddAddress
  }
  if (below === 'pages/address/addressList') {
    return addressId ? PRE_PAGE.editAdressList : PRE_PAGE.addAdressList
  }
  return ''
}

/** Reports what the patient does on the form. Opening it is the first. */
export function formReports(query: Routes['pages/address/editAddress']) {
  const common = { edit_address_page_prefix: originOf(query), outpatient_id: query.patientId ?? '' }
  sensorTrack(SENSOR_EVENT.EDIT_ADDRESS_PAGE_NEW, common)
  return {
    click(edit_address_page_click_area: string) {
      sensorTrack('edit_address_page_click', { ...common, edit_address_page_click_area })
    },
    save(isDefault: boolean, isOnMap: boolean) {
      sensorTrack('edit_address_page_click_done', {
        ...common,
        if_default_address: isDefault ? '是' : '否',
        if_latitude_and_longitude_address: isOnMap ? '是' : '否',
      })
    },
  }
}
