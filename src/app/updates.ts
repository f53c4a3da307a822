import { install, openURL, resourceVersion, restart } from '@/runtime/device'
import { hideLoading, showLoading } from '@/runtime/feedback'
import { openFile } from '@/runtime/files'
import { downloadFile, request } from '@/runtime/network'
import { storage } from '@/runtime/storage'
import { compareVersion } from '@/utils/version'
import { SERVER_URL } from './constants'
import { globalData } from './globalData'
import { isPublished } from './packageSignature'
import { settings } from './settings'

/** The package that the home page's check installs, whatever its version. */
const fixedPackage = `${SERVER_URL}/static/com_qinghe_patient.wgt`

async function download(address: string): Promise<string | undefined> {
  const reply = await downloadFile({ url: address }).catch(() => undefined)
  return reply?.statusCode === 200 ? reply.tempFilePath : undefined
}

/**
 * Installs a package over the running pages, if the clinic signed it as this version. It counts from the next start. What
 * the clinic didn't sign is "forged"; what "failed" may work another time.
 */
async function installPublished(
  version: string,
  address: string,
  path: string,
): Promise<'installed' | 'forged' | 'failed'> {
  try {
    const signature = new URL(address)
    signature.pathname += '.sig'
    const [file, reply] = await Promise.all([openFile('install', path), request({ url: signature.href })])
    if (reply.statusCode >= 500) return 'failed'
    if (!(await isPublished(version, file, String(reply.data)))) return 'forged'
    await install(path, { force: true })
    return 'installed'
  } catch {
    return 'failed'
  }
}

/**
 * Fetches and installs a newer version, with or without a leading "v", in silence. Each version has one try, whatever
 * becomes of it.
 */
export async function checkPatchAndUpdate(version: string, fileUrl: string): Promise<boolean> {
  if (!compareVersion(await resourceVersion(), version.replace(/^v/, ''))) return false
  const tried = `qh_${version}_down_status`
  if (storage.get(tried) === 'alreadyDown') return false
  storage.set(tried, 'alreadyDown')
  const path = await download(fileUrl)
  return path !== undefined && (await installPublished(version, fileUrl, path)) === 'installed'
}

let patching = false

/**
 * Installs a newer patch and restarts at once. A package whose own version stays below the announced one must not
 * restart the app for ever, nor a forged one be fetched at each return to the home page: either settles its version.
 */
export async function checkPatchUpdate(patchVersion: string): Promise<void> {
  globalData.version = await resourceVersion()
  const settled = `qh_${patchVersion}_restarted`
  if (patching || !compareVersion(globalData.version, patchVersion) || storage.get(settled)) return
  patching = true
  try {
    const path = await download(fixedPackage)
    if (path === undefined) return
    showLoading({ title: '正在为您安装新版本', mask: true })
    const outcome = await installPublished(patchVersion, fixedPackage, path)
    hideLoading()
    if (outcome === 'failed') return
    storage.set(settled, true)
    if (outcome === 'installed') restart()
  } finally {
    patching = false
  }
}

/** Opens the app's page in the phone's store. */
export function openNativeStore(): void {
  void openURL(storeLink())
}

function storeLink(): string {
  if (globalData.isIos) return `itms-apps://itunes.apple.com/app/id${settings.appStoreId}`
  return globalData.systemInfo?.brand.toLowerCase() === 'samsung'
    ? 'samsungapps://ProductDetail/com.qinghe.patient'
    : 'market://details?id=com.qinghe.patient'
}
