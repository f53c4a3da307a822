import { talk } from './benchChat.mjs'

/** Where patients read longest: what they open, and by what one sees that it can be read. */
const pages = {
  chat: { address: `/pages/inquiry/chat?${new URLSearchParams(talk)}`, content: '.message' },
  medicine: { address: '/pages/order/medicine/index?diagnosisId=dx2', content: '.plan' },
}

/** From the messages into a chat and on to the medicine that the doctor prescribed there, twice: in milliseconds. */
export async function measurePages(page) {
  const times = { firstChat: 0, laterChat: 0, firstMedicine: 0, laterMedicine: 0 }
  const open = ({ address, content }) =>
    page.evaluate(([address, content]) => window.bench.open(address, content), [address, content])

  await page.getByRole('button', { name: '消息' }).click()
  for (const time of ['first', 'later']) {
    // The patient reads for a while: by then the next page's code has come.
    await page.waitForTimeout(4000)
    times[`${time}Chat`] = await open(pages.chat)
    await page.waitForTimeout(4000)
    times[`${time}Medicine`] = await open(pages.medicine)
    for (let left = 0; left < 2; left++) {
      await page.waitForTimeout(1000)
      await page.evaluate(() => window.bench.back())
    }
  }
  return times
}
