import type { Properties } from './sensor'

const sale = '预定期'
const season = '预定结束，活动期'

const scenes: Partial<Record<number, [scene: string, isUsed: '是' | '否' | '无']>> = {
  [-1]: ['活动结束后', '无'],
  0: [`${sale}-未预定`, '无'],
  1: [`${sale}-已预订-有抵扣券`, '否'],
  2: [`${sale}-已预订-有抵扣券`, '是'],
  3: [`${sale}-已预订-无抵扣券`, '是'],
  4: [`${season}-已预订-有抵扣券`, '否'],
  5: [`${season}-已预订-有抵扣券`, '是'],
  6: [`${season}-已预订-无抵扣券`, '无'],
  7: ['预定结束，未预定', '无'],
}

/** How far a patient is with the festival of herbal pastes, by `ReservationStatus`, as events tell it. */
export function getScene(status: number): Properties {
  const [ointment_scene, if_coupon_package_use] = scenes[status] ?? []
  return { ointment_scene, if_coupon_package_use }
}
