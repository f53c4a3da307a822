import { reactive } from 'vue'
import { openPage } from '@/app/openPage'
import type { CardPurchase } from './card'
import { useLogin } from '@/components/login/useLogin'
import { usePage } from '@/runtime/hooks'
import type { ConsultType } from '@/server/types/consult'

/** Leads from a doctor's card to the purchase of a service: a page for videos, a sheet for the others. */
export function useCardPurchase() {
  const page = usePage()
  const requireLogin = useLogin()
  /** for the buy sheet */
  const sheet = reactive({ show: false, doctorId: '', serviceType: 'charge' as ConsultType, pageTitle: '' })

  function buy({ doctorId, type }: CardPurchase): void {
    if (!requireLogin()) return
    if (type === 'video') {
      void openPage('pages/doctorDetail/buyVideoService', { doctorId, chatAB: '' })
      return
    }
    // With a title, the sheet gives the bar back in white: that fits only a page that has scrolled.
    const isScrolled = page.bar.background === '#ffffff'
    const pageTitle = isScrolled ? page.bar.title : ''
    Object.assign(sheet, { show: true, doctorId: String(doctorId), serviceType: type, pageTitle })
  }

  return { sheet, buy }
}
