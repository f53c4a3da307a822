/*
 * Follows the hidden file input behind `chooseImage`: it stays in the document until `cancel` or
 * `change` settles the promise, and a second call made too soon is turned away.
 */
import { expect, it, vi } from 'vitest'
import { chooseImage } from './media'
import { phone } from './phone/phone'

it('keeps the input in the page until the patient has chosen or wants none', async () => {
  vi.spyOn(phone(), 'askPermission').mockResolvedValue('granted')
  const input = () => document.querySelector<HTMLInputElement>('input[type=file]')
  for (const end of ['cancel', 'change']) {
    // A cancel rejects with `errCode` 0 and a change without files fulfils with an empty list; the
    // catch lets one await read both.
    const chosen = chooseImage({ original: true }).catch(({ errCode }) => errCode)
    await vi.waitUntil(input)
    input()?.dispatchEvent(new Event(end))
    expect(await chosen).toEqual(end === 'change' ? [] : 0)
    expect(input()).toBeNull()
  }
})

it('opens the album once for a hasty hand, and again when the phone has told nothing of the first time', async () => {
  vi.useFakeTimers()
  vi.spyOn(phone(), 'askPermission').mockResolvedValue('granted')
  const inputs = () => document.querySelectorAll('input[type=file]')
  const late = chooseImage({ original: true })
  expect(await chooseImage().catch(({ errCode }) => errCode)).toBe(0)
  expect(inputs()).toHaveLength(1)
  // The first choice is still open, so `asked` is not reset: a full second has to outlast
  // `UNREAD`.
  vi.advanceTimersByTime(1000)
  void chooseImage()
  await vi.waitUntil(() => inputs().length === 2)
  inputs()[0].dispatchEvent(new Event('change'))
  expect(await late).toEqual([])
  vi.useRealTimers()
})
