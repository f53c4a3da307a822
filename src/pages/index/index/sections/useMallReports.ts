import { watch, type Ref } from 'vue'
import { GUIDANCE2_EXPOSURE, WELLNESS_EXPOSURE, WELLNESS_LEFT_SLIDE } from '@/analytics/events'
import { sensorTrack, type Properties } from '@/analytics/sensor'
import { useExposures } from '@/app/useExposures'
import { soldCount } from '@/components/mall/openGoods'
import { onShow } from '@/runtime/hooks'
import { observe, type Margins } from '@/runtime/layout'
import type { MallEntrance } from '@/server/types/home'
import type { MallGoods } from '@/server/types/mall'

type Place = Readonly<Ref<HTMLElement | null>>

const aboutFourth = (goods: MallGoods): Properties => ({
  top4_product_id: goods.id,
  top4_product_name: goods.title,
  top4_product_price: Number(goods.price),
  top4_product_sales: soldCount(goods),
  top4_product_activity_label: goods.activityLabels,
  top4_product_label: goods.commodityLabels,
})

/** Tells what patients see of the mall's section: it, and that they slide its row of goods, once for each visit. */
export function useMallReports(section: Place, row: Place, mall: () => MallEntrance) {
  const goods = () => mall().commodityList ?? []

  const told = new Set<string>()
  onShow(() => told.clear())

  /** Once the patient sees what `find` gives. */
  function tell(
    event: string,
    find: () => Element | null | undefined,
    margins: Margins,
    about: () => Properties,
  ) {
    watch(
      find,
      (element, _, onCleanup) => {
        if (!element) return
        const stop = observe(element, margins, isSeen => {
          if (!isSeen || told.has(event)) return
          told.add(event)
          sensorTrack(event, about())
        })
        onCleanup(stop)
      },
      { immediate: true, flush: 'post' },
    )
  }

  tell(
    WELLNESS_EXPOSURE,
    () => section.value,
    { bottom: -300 },
    () => ({
      product_id: goods().map(({ id }) => id),
      product_name: goods().map(({ title }) => title),
    }),
  )
  tell(
    GUIDANCE2_EXPOSURE,
    () => (mall().unpaidGuidanceOrderInfo?.showType === 2 ? section.value : undefined),
    { bottom: -300 },
    () => ({}),
  )
  useExposures(
    row,
    goods,
    ({ id, title }, index) =>
      sensorTrack('homepage_product_exposure', {
        homepage_product_id: id,
        homepage_product_name: title,
        homepage_product_sort: index + 1,
      }),
    { right: 40 },
  )

  /** The patient slides the row: as soon as the fourth has come well into sight. A row of four can't be slid that far. */
  function slid(): void {
    const fourth = row.value?.children[3]
    if (told.has(WELLNESS_LEFT_SLIDE) || !row.value || !fourth || goods().length <= 4) return
    if (fourth.getBoundingClientRect().left > row.value.getBoundingClientRect().right - 140) return
    told.add(WELLNESS_LEFT_SLIDE)
    sensorTrack(WELLNESS_LEFT_SLIDE, aboutFourth(goods()[3]))
  }

  return { slid }
}
