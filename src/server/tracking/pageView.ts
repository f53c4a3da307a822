import { getTicket } from '@/app/ticket'
import type { Address } from '@/runtime/address'
import type { NavigationKind } from '@/runtime/pages'
import { useTrackStore } from '@/store/track'
import { md5 } from '@/utils/md5'
import { setBigData } from './marks'

/** Pages whose every view has an id of its own, with the name that is mixed into it. */
const routerList = {
  'pages/index/index': 'index',
  'pages/inquiry/chat': 'chat',
  'pages/order/medicine/index': 'medicine',
  'pages/tabbar/message': 'message',
}

/** Before each navigation: the requests of the next page belong to a new view. */
export function setBigIdForPage({ route }: Pick<Address, 'route'>, kind: NavigationKind): void {
  const counted = Object.entries(routerList).find(([page]) => route.includes(page))
  if (counted) useTrackStore().bigDataLogId = md5(Date.now() + getTicket() + counted[1])

  if (kind === 'navigateBack') return
  if (route === 'pages/index/index') setBigData('index-start-up')
  else if (route === 'pages/inquiry/quickOrder/choiceDoctor') setBigData('quick-choice-doctor')
}
