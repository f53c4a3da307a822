/*
 * Checks both roads by which a hot package is installed, and the link to the phone's store.
 * Device, network and files are mocked, while the signature check runs for real against a key pair
 * made here. `publish` sets what the clinic serves, and the tests then count downloads, installs
 * and restarts. What was tried or settled lives in storage, so each test starts with it cleared.
 */
import { generateKeyPairSync, sign } from 'node:crypto'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { storage } from '@/runtime/storage'
import { globalData } from './globalData'
import { settings } from './settings'
import { checkPatchAndUpdate, checkPatchUpdate, openNativeStore } from './updates'

const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
/**
 * `vi.mock` is lifted above the imports, so the objects its factories return must be hoisted with
 * it.
 */
const device = vi.hoisted(() => ({
  resourceVersion: vi.fn(async () => '3.10.24'),
  install: vi.fn(async () => ({ errMsg: 'install:ok' })),
  restart: vi.fn(),
  openURL: vi.fn(async () => undefined),
}))
const network = vi.hoisted(() => ({ downloadFile: vi.fn(), request: vi.fn() }))
vi.mock('@/runtime/device', () => device)
vi.mock('@/runtime/network', () => network)
vi.mock('@/runtime/files', () => ({ openFile: async () => new File(['pages'], 'app.wgt') }))

const address = 'https://static.clinic.cn/app.wgt?new'

/** What the clinic serves: a package that it signed as this version. */
function publish(version: string, content = 'pages') {
  // The signature covers version, line break and content, so neither can be exchanged alone.
  // `ieee-p1363` gives the plain r and s that Web Crypto reads; Node's default would be DER.
  const signature = sign('sha256', Buffer.from(`${version}\n${content}`), {
    key: privateKey,
    dsaEncoding: 'ieee-p1363',
  })
  network.downloadFile.mockResolvedValue({ statusCode: 200, tempFilePath: 'tmp' })
  network.request.mockResolvedValue({ statusCode: 200, data: signature.toString('base64') })
}

beforeEach(() => {
  storage.clear()
  settings.packageKey = publicKey.export({ type: 'spki', format: 'der' }).toString('base64')
})
afterEach(() => vi.clearAllMocks())

describe('a hot package', () => {
  it('is installed in silence, once for each version', async () => {
    publish('3.10.25')
    expect(await checkPatchAndUpdate('3.10.25', address)).toBe(true)
    expect(network.request).toHaveBeenCalledWith({ url: 'https://static.clinic.cn/app.wgt.sig?new' })
    expect(device.restart).not.toHaveBeenCalled()
    // The mocked device stays at 3.10.24, so only the mark in storage stops the second call.
    expect(await checkPatchAndUpdate('3.10.25', address)).toBe(false)
    expect(device.install).toHaveBeenCalledTimes(1)
  })

  it.each(['3.10.24', 'v3.10.24'])('is not fetched when it is no newer: %s', async version => {
    expect(await checkPatchAndUpdate(version, address)).toBe(false)
    expect(network.downloadFile).not.toHaveBeenCalled()
  })

  it('is not fetched again after a failure', async () => {
    // The mark is stored before the download begins, so a failed download has used up the
    // version's one try.
    network.downloadFile.mockRejectedValue({ errMsg: 'downloadFile:fail' })
    expect(await checkPatchAndUpdate('3.10.25', address)).toBe(false)
    publish('3.10.25')
    expect(await checkPatchAndUpdate('3.10.25', address)).toBe(false)
  })

  // The opened file holds "pages", so a signature over "other pages" cannot match. The 404 is
  // below 500 and counts as forged, not as a failure.
  it.each([
    ['of other content', () => publish('3.10.25', 'other pages')],
    ['of an older version', () => publish('3.10.20')],
    ['without a signature', () => network.request.mockResolvedValue({ statusCode: 404, data: 'Not found' })],
    ['in a build that trusts no key', () => (settings.packageKey = '')],
  ])('%s is refused on both roads', async (_, spoil) => {
    publish('3.10.25')
    spoil()
    expect(await checkPatchAndUpdate('3.10.25', address)).toBe(false)
    // The two roads keep their marks under different keys, so the first refusal doesn't hold back
    // the second road. Of its two calls only one downloads, because a forged package settles the
    // version.
    network.downloadFile.mockClear()
    await checkPatchUpdate('3.10.25')
    await checkPatchUpdate('3.10.25')
    expect(network.downloadFile).toHaveBeenCalledTimes(1)
    expect(device.install).not.toHaveBeenCalled()
    expect(device.restart).not.toHaveBeenCalled()
  })

  it.each([{ statusCode: 502, data: 'Bad Gateway' }, new Error('request:fail')])(
    'is fetched again at the next return when its signature was out of reach',
    async reply => {
      publish('3.10.25')
      // Only the first request fails; the next falls back to what `publish` set. Neither a 502 nor
      // a thrown error settles the version, so the second call downloads again and restarts.
      network.request.mockImplementationOnce(() =>
        Promise.race([reply]).then(it => {
          if (it instanceof Error) throw it
          return it
        }),
      )
      await checkPatchUpdate('3.10.25')
      await checkPatchUpdate('3.10.25')
      expect(device.restart).toHaveBeenCalledTimes(1)
    },
  )

  it('of the home page restarts the app, at most once for each patch version', async () => {
    publish('3.10.25')
    // The `patching` flag turns away the second of the two simultaneous calls, and the stored mark
    // the later one. 3.10.26 has a mark of its own and restarts again.
    await Promise.all([checkPatchUpdate('3.10.25'), checkPatchUpdate('3.10.25')])
    await checkPatchUpdate('3.10.25')
    expect(globalData.version).toBe('3.10.24')
    expect(device.restart).toHaveBeenCalledTimes(1)
    publish('3.10.26')
    await checkPatchUpdate('3.10.26')
    expect(device.restart).toHaveBeenCalledTimes(2)
  })
})

it.each([
  [true, 'apple', 'itms-apps://itunes.apple.com/app/id'],
  [false, 'samsung', 'samsungapps://ProductDetail/com.qinghe.patient'],
  [false, 'google', 'market://details?id=com.qinghe.patient'],
])('the store of a phone (iOS: %s, %s) opens at the app', (isIos, brand, link) => {
  Object.assign(globalData, { isIos, systemInfo: { brand } })
  openNativeStore()
  expect(device.openURL).toHaveBeenCalledWith(expect.stringContaining(link))
})
