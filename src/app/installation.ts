import { storage } from '@/runtime/storage'
import { md5 } from '@/utils/md5'
import { createUuid } from '@/utils/uuid'

declare module '@/runtime/storage' {
  interface StorageKeys {
    'user-uuid': string
  }
}

const stored = storage.get('user-uuid')
const uuid = stored || createUuid()
if (!stored) storage.set('user-uuid', uuid)

/** The lasting, anonymous identity of this installed app. */
export const installation = {
  uuid,
  md5Uuid: md5(uuid),
  /** the app's first start since it was installed or its storage was cleared */
  isFirstStart: !stored,
}
