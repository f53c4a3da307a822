import { expect, it, vi } from 'vitest'
import { chooseImage } from './media'
import { phone } from './phone/phone'

it('keeps the input in the page until the patient has chosen or wants none', async () => {
  vi.spyOn(phone(), 'askPermission').mockResolvedValue('granted')
  const input = () => document.querySelector<HTMLInputElement>('input[type=file]')
  for (const end of ['cancel', 'change']) {
    const chosen = chooseImage({ original: true }).catch(({ errCode }) => errCode)
    await vi.waitUntil(input)
    input()?.dispatchEvent(new Event(end))
    expect(await chosen).toEqual(end === 'change' ? [] : 0)
    expect(input()).toBeNull()
  }
})
