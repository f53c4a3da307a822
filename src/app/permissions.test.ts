/*
 * Checks the answers for iOS, the answers for Android and the one-time hint, each against a
 * simulated phone whose permissions are set first. The hint is answered through the list of open
 * modals.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { feedback } from '@/runtime/feedback'
import { storage } from '@/runtime/storage'
import { globalData } from './globalData'
import { requestAndroid, requestIOS, showPermissionHint } from './permissions'

const CAMERA = 'android.permission.CAMERA'

function set(permissions: Parameters<NonNullable<typeof window.phone>['set']>[0]['permissions']) {
  window.phone?.set({ permissions })
}

beforeEach(() => {
  storage.clear()
  globalData.isIos = false
})

describe('permissions', () => {
  // Calendar gives null even when refused, because its undecided list also holds the refused
  // status. Push knows no null: status 0 reads as 0, everything else as 1.
  it.each([
    ['camera', 1, 0, null],
    ['album', 1, 0, null],
    ['record', 1, 0, null],
    ['location', 1, 0, null],
    ['contact', 1, 0, null],
    ['calendar', 1, null, null],
    ['push', 1, 0, 0],
  ] as const)('of iOS for %s: allowed %s, refused %s, undecided %s', async (kind, granted, denied, ask) => {
    set({ [kind]: 'granted' })
    expect(await requestIOS(kind)).toBe(granted)
    set({ [kind]: 'denied' })
    expect(await requestIOS(kind)).toBe(denied)
    set({ [kind]: 'ask' })
    expect(await requestIOS(kind)).toBe(ask)
  })

  it('tell a phone that hides its place from all apps', async () => {
    set({ location: 'granted', locationServices: 'denied' })
    expect(await requestIOS('location')).toBe(2)
    // Put back by hand, since beforeEach resets the storage and isIos but not the phone.
    set({ locationServices: 'granted' })
  })

  it('of Android are asked for, and never reject', async () => {
    set({ camera: 'granted' })
    expect(await requestAndroid(CAMERA)).toBe(1)
    set({ camera: 'denied' })
    expect(await requestAndroid(CAMERA)).toBe(-1)
    // A failed question resolves with the failure record instead of throwing.
    expect(await requestAndroid('android.permission.UNKNOWN')).toMatchObject({ code: expect.any(Number) })
  })

  it('are explained on Android until the patient has agreed once', async () => {
    const refused = showPermissionHint()
    // The modal is already listed, as showPermissionHint runs up to it before its first await. A
    // refusal stores nothing, so the next call asks again.
    feedback.modals[0].answer({ confirm: false, cancel: true })
    expect(await refused).toBe(false)

    const agreed = showPermissionHint('为什么')
    expect(feedback.modals[0].question.content).toBe('为什么')
    feedback.modals[0].answer({ confirm: true, cancel: false })
    expect(await agreed).toBe(true)
    // The agreement is stored by now, so this call returns before any modal opens.
    expect(await showPermissionHint()).toBe(true)
    expect(feedback.modals).toHaveLength(0)
  })
})
