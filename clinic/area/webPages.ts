/*
 * Serves the app's plain text pages as complete HTML documents. The agreement route finds its text
 * by an id from the settings, the loop adds a route for each entry of pages, and two fixed routes
 * serve the herb field and the customer service. page lays out whichever text it gets.
 */
import { html } from 'hono/html'
import { area } from '../clinic.ts'
import { agreements, customerService, herbField, pages, type Text } from '../webPages/texts.ts'

/** Web pages that the app shows: agreements, notices, the customer service. */
export default area(({ web, settings }) => {
  web.get('/yulan/common/agreement', c => {
    const id = c.req.query('source')
    // Agreements are keyed by the name of a setting, while the request sends that setting's value,
    // so the search goes from value back to name.
    const name = Object.keys(agreements).find(name => settings[name] === id)
    return name ? c.html(page(agreements[name])) : c.notFound()
  })
  for (const [path, text] of Object.entries(pages)) {
    web.get(`/vidozeravuro/${path}`, c => c.html(page(text, c.req.query('postCompanyName'))))
  }
  web.get('/yulan/vozavo/medicinalField', c => c.html(page(herbField)))
  web.get('/chat/h5/v2/index.html', c => c.html(page(customerService)))
})

/**
 * hono's html tag escapes plain strings put into it, the subtitle from the query among them, while
 * nested html results go in as markup. In a section the first string is the heading and the rest
 * are paragraphs.
 */
const page = ({ title, sections }: Text, subtitle = '') =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          margin: 0;
          padding: 24px 20px 48px;
          color: #2b2523;
          font:
            16px/1.75 -apple-system,
            'PingFang SC',
            'Noto Sans CJK SC',
            'Microsoft YaHei',
            sans-serif;
        }
        h1 {
          margin: 0 0 4px;
          font-size: 22px;
        }
        h2 {
          margin: 28px 0 4px;
          font-size: 17px;
        }
        p {
          margin: 0 0 8px;
          color: #736a68;
        }
      </style>
      <h1>${title}</h1>
      <p>${subtitle || '青禾中医'}</p>
      ${sections.map(
        ([heading, ...paragraphs]) =>
          html`<h2>${heading}</h2>
            ${paragraphs.map(paragraph => html`<p>${paragraph}</p>`)}`,
      )}
    </html>`
