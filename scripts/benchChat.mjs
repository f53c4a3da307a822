const DAY = 86_400_000
export const talk = { doctorId: 'd1', patientId: 'p1001' }
/** Stands for a photo: the local clinic's drawings cost a browser far more than the portraits of real people. */
const photo = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)
const address = `/pages/inquiry/chat?doctorId=${talk.doctorId}&patientId=${talk.patientId}`

/** So many messages of both sides, a minute apart, the latest a day ago. */
const history = (count, name) =>
  Array.from({ length: count }, (_, index) => {
    const [from, to] = index % 3 ? [talk.doctorId, talk.patientId] : [talk.patientId, talk.doctorId]
    const msgDesc = `${name}${index}。${'您最近睡得好吗？饮食和大便怎么样？'.repeat(index % 4)}`
    const msgTime = Date.now() - DAY - (count - index) * 61_000
    return { msgId: `${name}${index}`, msgType: 'MsgText', msgDesc, msgTime, from, to, deleted: 0 }
  })

const door = (url, name, body) =>
  fetch(`${url}/_clinic/${name}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  })

/** The patient has talked with their doctor for years. */
export async function startTalk(url) {
  const order = { orderId: 'bench', personId: '10001', ...talk, orderType: 'charge', status: 'paid' }
  await door(url, 'state', {
    answers: { pause: 0 },
    consultOrders: { bench: { ...order, price: 0, createdAt: 0, formDue: false, startTime: '' } },
    conversations: {
      'd1-p1001': { topicId: 'd1-p1001', ...talk, unread: 0, messages: history(2000, '第') },
    },
  })
}

/** How the chat feels then. */
export async function measureChat(page, url) {
  await page.route(/_pictures/, route => route.fulfill({ contentType: 'image/png', body: photo }))

  await page.evaluate(address => window.bench.open(address, '.message'), address)
  // All that was ever said, as after much scrolling.
  await door(url, 'next', {
    path: '/patientApi/chat/chatMessageList',
    data: { result: history(2000, '更早').map(each => ({ ...each, msgTime: each.msgTime - 9 * DAY })) },
  })
  await page.locator('.messages__older').evaluate(button => button.click())
  await page.waitForFunction(() => document.querySelector('.messages').scrollHeight > 150_000)
  await page.waitForTimeout(1000)

  const bubbles = []
  for (let count = 0; count < 5; count++) {
    await page.locator('.writing textarea').fill(`好的${count}`)
    bubbles.push(await page.evaluate(() => window.bench.send()))
    await page.waitForTimeout(500)
  }
  return { bubbles, frame: await page.evaluate(() => window.bench.scrollThrough()) }
}

/** Runs in the page, beside `window.bench`. */
export function watchChat() {
  const shown = condition =>
    new Promise(resolve => {
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => resolve(performance.now())
      requestAnimationFrame(function look() {
        if (condition()) port2.postMessage('drawn')
        else requestAnimationFrame(look)
      })
    })
  const messages = () => document.querySelectorAll('.message')

  Object.assign(window.bench, {
    /** Follows a notice to a page: until its content can be read. */
    async open(address, content) {
      const start = performance.now()
      window.phone.push({ pagePath: address })
      return (await shown(() => document.querySelector(content))) - start
    },
    async send() {
      const text = document.querySelector('.writing textarea').value
      const start = performance.now()
      document.querySelector('.writing__send').click()
      return (await shown(() => [...messages()].at(-1).textContent.includes(text))) - start
    },
    /** The longest frame on the way from the end to the beginning, as fast as a strong flick. */
    async scrollThrough() {
      const box = document.querySelector('.messages')
      let longest = 0
      let last = await new Promise(requestAnimationFrame)
      while (box.scrollTop > box.clientHeight) {
        box.scrollTop -= 150
        const now = await new Promise(requestAnimationFrame)
        longest = Math.max(longest, now - last)
        last = now
      }
      return longest
    },
  })
}
