// @vitest-environment node
import { existsSync } from 'node:fs'
import { expect, it } from 'vitest'
import { routes } from './routes'

// Comparing paths instead of a count makes a failure name the routes without a page.
it('has a page for every route', () => {
  // Resolved from this folder, so pages/index/index means src/pages/index/index.vue.
  const hasPage = (path: string) => existsSync(new URL(`../${path}.vue`, import.meta.url))
  expect(routes.map(({ path }) => path).filter(path => !hasPage(path))).toEqual([])
})
