const env = import.meta.env

/** An empty address in `.env` stands for the origin that serves the app, as with the local clinic. */
function address(value: string | undefined): string {
  return (value || location.origin).replace(/\/+$/, '')
}

function list(value: string | undefined): string[] {
  return value?.split(',').filter(Boolean) ?? []
}

const server = address(env.VITE_SERVER)

/** What differs between builds: addresses, ids and keys. Everything else in the app is the same everywhere. */
export const settings = {
  server,
  /** what this build reports goes to the test projects of the analytics and the log service */
  isDev: env.VITE_TEST_ENVIRONMENT === 'true',
  /** the address that stored texts name, whichever server shows them */
  productionServer: env.VITE_PRODUCTION_SERVER || server,
  /** stands before and behind the text that a request's signature digests */
  signText: env.VITE_SIGN_TEXT ?? '',
  /** stand before what the digests of public consultation records cover: of a doctor's list, of a single record */
  recordListText: env.VITE_RECORD_LIST_TEXT ?? '',
  recordText: env.VITE_RECORD_TEXT ?? '',
  /** stand before what proves that a coupon is claimed by its page: for new members, for those of a community */
  memberCouponText: env.VITE_MEMBER_COUPON_TEXT ?? '',
  communityCouponText: env.VITE_COMMUNITY_COUPON_TEXT ?? '',
  staticHost: address(env.VITE_STATIC_HOST),
  secondStaticHost: address(env.VITE_SECOND_STATIC_HOST),
  webPageHosts: list(env.VITE_WEB_PAGE_HOSTS),
  chatBucket: address(env.VITE_CHAT_BUCKET),
  inquiryBucket: address(env.VITE_INQUIRY_BUCKET),
  analytics: address(env.VITE_ANALYTICS),
  analyticsToken: env.VITE_ANALYTICS_TOKEN ?? '',
  logService: address(env.VITE_LOG_SERVICE),
  /** the clinic's account with the video-call service */
  callAppId: Number(env.VITE_CALL_APP_ID),
  /** rings when a doctor calls a patient's turn */
  ringTone: env.VITE_RING_TONE ?? '',
  mapService: address(env.VITE_MAP_SERVICE),
  mapKey: env.VITE_MAP_KEY ?? '',
  /** verifies hot packages; without it none is installed */
  packageKey: env.VITE_PACKAGE_KEY ?? '',
  appStoreId: env.VITE_APP_STORE_ID ?? '',
  hotline: env.VITE_HOTLINE ?? '',
  /** how the numbers begin from which patients are reminded of a video consultation */
  reminderPrefix: env.VITE_REMINDER_PREFIX ?? '',
  /** the buy sheet's head for a consultation with a physical diagnosis */
  physicalDiagnosisPicture: env.VITE_PHYSICAL_DIAGNOSIS_PICTURE ?? '',
  /** the customer service's web chat, and the clinic's number there */
  customerChat: address(env.VITE_CUSTOMER_CHAT),
  customerChatTenant: env.VITE_CUSTOMER_CHAT_TENANT ?? '',
  /** where the clinic's staff look after orders */
  serviceDesk: address(env.VITE_SERVICE_DESK),
  /** texts that patients agree to, by their ids on the clinic's server */
  agreements: {
    service: env.VITE_SERVICE_AGREEMENT ?? '',
    risk: env.VITE_RISK_NOTICE ?? '',
    privacy: env.VITE_PRIVACY_POLICY ?? '',
    editionPrivacy: env.VITE_EDITION_PRIVACY_POLICY ?? '',
  },
  /** the clinic at WeChat, its own mini program and that of the mall */
  wechatAppId: env.VITE_WECHAT_APP_ID ?? '',
  clinicMiniProgram: env.VITE_CLINIC_MINI_PROGRAM ?? '',
  mallMiniProgram: env.VITE_MALL_MINI_PROGRAM ?? '',
}
