/** What the clinic puts together for single pages. */
export const bffApi = {
  getBannerConfig: '/bff/banner/getBannerConfig',
  getRecommendGoodsApi: '/bff/youzan/getRecommendGoods',
  getHowToUseConfigApi: '/bff/medicine/getHowToUseConfig',
  getContactAssistantApi: '/bff/contactAssistant/config',
  getMultiCommoditiesApi: '/bff/youzan/getMultiCommodities',
}
