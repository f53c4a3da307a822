import { readonly, ref, watch } from 'vue'
import { onShow, usePage } from '@/runtime/hooks'
import { useLatest } from '@/runtime/use/useLatest'
import { globalData } from './globalData'
import { requestAndroid, requestIOS } from './permissions'

const devices = [
  { name: '相机', ios: 'camera', android: 'android.permission.CAMERA' },
  { name: '麦克风', ios: 'record', android: 'android.permission.RECORD_AUDIO' },
] as const

async function refusedDevices(): Promise<string> {
  const refused: string[] = []
  for (const { name, ios, android } of devices) {
    // iOS asks by itself when the call begins: what isn't decided yet is no refusal.
    const isRefused = globalData.isIos ? (await requestIOS(ios)) === 0 : (await requestAndroid(android)) !== 1
    if (isRefused) refused.push(name)
  }
  return refused.join('、')
}

/**
 * What keeps a doctor from seeing or hearing the patient: "相机、麦克风", one of the two, or "". It is read at each `show`
 * of the page, also on return from the phone's settings. The phone asks the patient for them only once a call `isAhead`.
 */
export function useCallPermissions(isAhead = () => true) {
  const page = usePage()
  const missing = ref('')
  const latest = useLatest()

  async function look() {
    if (page.shown) missing.value = await latest(isAhead() ? refusedDevices() : Promise.resolve(''))
  }
  watch(isAhead, look)
  onShow(look)
  return readonly(missing)
}
