/** Brings the medicine within hours. */
export const isQuickCourier = (postCompany: string): boolean =>
  ['newshansong', 'newsfcityrush'].includes(postCompany)
