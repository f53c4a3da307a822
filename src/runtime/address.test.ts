import { describe, expect, it } from 'vitest'
import { buildAddress, pageAddress, parseAddress } from './address'

describe('addresses', () => {
  it('bring every text back unchanged', () => {
    const query = { name: '张 三&李#四?=100%', url: 'https://x.cn/p?a=1&b=%26', empty: '' }
    expect(parseAddress(buildAddress('pages/a/b', query))).toMatchObject({ route: 'pages/a/b', query })
  })

  it('leave out what has no value', () => {
    expect(buildAddress('/pages/a/b', { a: undefined, b: null, c: 0, d: false })).toBe(
      '/pages/a/b?c=0&d=false',
    )
    expect(buildAddress('/pages/a/b?x=1', { c: 2 })).toBe('/pages/a/b?x=1&c=2')
  })

  it.each([
    ['/pages/a/b', {}],
    ['/pages/a?webView=https://x/p?a=1&b=2', { webView: 'https://x/p?a=1', b: '2' }],
    ['/pages/a?discount=100%&x=1&x=2', { discount: '100%', x: '1' }],
    ['/pages/a?flag&name=%E4%B8%AD', { flag: '', name: '中' }],
    ['/pages/a?__proto__=1', Object.fromEntries([['__proto__', '1']])],
  ])('%s is read as it was meant', (url, query) => {
    expect(parseAddress(url).query).toEqual(query)
  })

  it('name what their page needs, and nothing that it doesn’t know', () => {
    // The clinic may leave out a value, but whoever opens the page names it.
    expect(pageAddress('pages/ask/ask', { doctorId: undefined })).toBe('/pages/ask/ask')
    // @ts-expect-error the page needs a doctor
    pageAddress('pages/ask/ask')
    // @ts-expect-error the page needs a doctor
    pageAddress('pages/ask/ask', { patientId: 'p1' })
    // @ts-expect-error it isn't written so
    pageAddress('pages/ask/ask', { doctorId: 'd1', patientid: 'p1' })
    // @ts-expect-error the page is told nothing
    pageAddress('pages/account/index', { from: 'home' })
  })
})
