/*
 * Holds the rows of the personal centre and picks those that the current edition shows. The list
 * is built once at import, while the choice is made anew at each call of shownMenu.
 */
import { getCloudOrganId } from '@/app/edition'
import { bankCollaborate } from '@/app/webPages'
import type { IconName } from '@/components/icon/icons'
import { pageAddress, type PageAddress } from '@/runtime/address'
import type { UserCenterHome } from '@/server/types/personal'

/** A row of the personal centre. */
export interface MenuEntry {
  /** also the tapped row's name in events */
  title: string
  icon: IconName
  /** how many there are */
  itemKey?: keyof UserCenterHome &
    ('doctorNum' | 'appointmentNum' | 'herbOrderNum' | 'myCasesNum' | 'patientNum' | 'couponNum')
  /**
   * Whoever opens a row must tell the two forms apart: an address to go to, or a function to call.
   */
  open: PageAddress | (() => unknown)
  /** A partner clinic's edition has no such thing. */
  ownOnly?: true
}

/**
 * The order here is the order handed out. It stays readonly because shownMenu may return this very
 * array, so a change by a caller would reach every later one.
 */
const menuList: readonly MenuEntry[] = [
  { title: '我的医生', icon: 'person', itemKey: 'doctorNum', open: pageAddress('pages/personal/doctorList') },
  {
    title: '我的预约',
    icon: 'calendar',
    itemKey: 'appointmentNum',
    open: pageAddress('pages/personal/myAppointment'),
  },
  {
    title: '购药订单',
    icon: 'bowl',
    itemKey: 'herbOrderNum',
    open: pageAddress('pages/personal/purchaseOrder'),
  },
  {
    title: '我的病历',
    icon: 'sheet',
    itemKey: 'myCasesNum',
    open: pageAddress('pages/personal/myMedicalRecord'),
  },
  {
    title: '我的患者',
    icon: 'people',
    itemKey: 'patientNum',
    open: pageAddress('pages/personal/patientList'),
  },
  {
    title: '我的优惠券',
    icon: 'coupon',
    itemKey: 'couponNum',
    open: pageAddress('pages/personal/couponList'),
    ownOnly: true,
  },
  {
    title: '我的收货地址',
    icon: 'location',
    open: pageAddress('pages/address/addressList', { fromPage: 'myAddress' }),
  },
  { title: '商品订单', icon: 'bag', open: pageAddress('pages/personal/mallOrder'), ownOnly: true },
  { title: '招商合作', icon: 'hospital', open: bankCollaborate, ownOnly: true },
  { title: '账号设置', icon: 'shield', open: pageAddress('pages/account/index') },
  { title: '关于青禾', icon: 'info', open: pageAddress('pages/personal/about') },
]

/**
 * With an organ id the three ownOnly rows drop out, leaving 8 of 11 in a new array; without one
 * the whole list comes back.
 */
export const shownMenu = (): readonly MenuEntry[] =>
  getCloudOrganId() ? menuList.filter(({ ownOnly }) => !ownOnly) : menuList
