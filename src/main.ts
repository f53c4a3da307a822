import { createPinia } from 'pinia'
import { createApp } from 'vue'
import '@/app/theme.css'
import { measurePages } from '@/analytics/measurePages'
import { sensorInit } from '@/analytics/sensor'
import { getHomePageUrl } from '@/app/edition'
import { globalData } from '@/app/globalData'
import { routes } from '@/app/routes'
import { selectedTabColor, tabColor, tabs } from '@/app/tabs'
import { getTicket } from '@/app/ticket'
import { openLogin } from '@/components/login/openLogin'
import IncompletePage from '@/components/page-state/IncompletePage.vue'
import { startApplication } from '@/runtime/application'
import { defineTabBar } from '@/runtime/bars'
import { failures, refusals, secondChance } from '@/runtime/failures'
import { onNetworkStatusChange } from '@/runtime/network'
import { definePages, guardNavigation, watchPages } from '@/runtime/pages'
import { patient } from '@/runtime/person'
import AppFrame from '@/runtime/ui/AppFrame.vue'
import { frame } from '@/runtime/ui/frame'
import { onLogin } from '@/server/login'
import { loginWanted, mayPass, showRefusal, tellUncaught } from '@/server/reply'
import { setBigIdForPage } from '@/server/tracking/pageView'
import { application } from './launch'
import { loadPage, preloadFrom } from './pageCode'

// Some partners' patients come for one thing only.
frame.home = () => (globalData.hideHomeBtn ? '' : getHomePageUrl())
definePages(routes, loadPage, IncompletePage)
patient.isLoggedIn = () => getTicket() !== ''
defineTabBar({ items: tabs, color: tabColor, selectedColor: selectedTabColor })
failures.on(tellUncaught)
refusals.mayPass = mayPass
onLogin(() => secondChance.emit())
onNetworkStatusChange(({ isConnected }) => isConnected && secondChance.emit())
loginWanted.on(openLogin)
watchPages({ ready: page => preloadFrom(page.route) })

const app = createApp(AppFrame).use(createPinia())
// What Vue calls the handler of an event: with words in development, with a number in a build.
const isTap = (place: string) => /event handler$|runtime-[56]$/.test(place)
// In development, too, a fault in one component leaves the others alone.
app.config.errorHandler = (error, _component, place) =>
  isTap(place) ? showRefusal(error) : reportError(error)

sensorInit()
measurePages()
guardNavigation((to, _from, kind) => {
  setBigIdForPage(to, kind)
  return true
})
void startApplication(routes[0].path, application)
// The first page's first request leaves before anything is drawn.
setTimeout(() => app.mount('#app'))
