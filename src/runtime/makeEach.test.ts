/*
 * Checks that a broken entry costs `makeEach` neither its neighbours nor their order.
 */
import { expect, it, vi } from 'vitest'
import { makeEach } from './makeEach'

it('leaves out the entry of which nothing can be made, and reports it', () => {
  const reported = vi.fn()
  vi.stubGlobal('reportError', reported)
  // `JSON.parse` gives `any`, so `{}` passes as a film; reading `name` of its missing doctor
  // throws.
  const films: { doctor: { name: string } }[] = JSON.parse(
    '[{"doctor":{"name":"陈静怡"}},{},{"doctor":{"name":"李明"}}]',
  )
  expect(makeEach(films, ({ doctor }) => doctor.name)).toEqual(['陈静怡', '李明'])
  expect(reported).toHaveBeenCalledOnce()
})
