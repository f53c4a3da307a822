/** Lets WeChat Pay take the money of one order. */
interface WechatCredential {
  appId: string
  nonceStr: string
  packageValue: string
  partnerId: string
  prepayId: string
  timeStamp: string
  sign: string
}

/** The field `payInfo` of every pay call holds this as JSON text, with the credential of the order's channel. */
export interface PayInfo {
  credential: {
    wx?: WechatCredential
    /** the signed order, handed to Alipay as it is */
    alipay?: { orderInfo: string }
  }
}
