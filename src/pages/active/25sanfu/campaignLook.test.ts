/*
 * Checks which head picture campaignLook picks for a group, and what it falls back to when
 * placements are missing or empty.
 */
import { expect, it } from 'vitest'
import { campaignLook } from './campaignLook'

/**
 * The first entry fits group 7 but has no picture, so '7' has to reach 'family'. Only the last has
 * a picture and no group: slice(0, 3) takes it away and leaves '' with the usual one.
 */
const headImg = [
  { head_img: '', groupBuyId: 7 },
  { head_img: 'family', groupBuyId: 7 },
  { head_img: '' },
  { head_img: 'all' },
]

it.each([
  ['', headImg, 'all'],
  // The id comes from an address as a text.
  ['7', headImg, 'family'],
  ['8', headImg, /sanfuPlaster/],
  ['', headImg.slice(0, 3), /sanfuPlaster/],
  ['', undefined, /sanfuPlaster/],
])('the group "%s" sees its own head picture, or the usual one', (groupBuyId, headImg, head) => {
  expect(campaignLook({ headImg }, groupBuyId).head).toMatch(head)
})

it('looks as always where the clinic has set nothing', () => {
  const usual = { reviewNote: '已有8000+人使用', buyButton: '', details: [] }
  expect(campaignLook()).toMatchObject(usual)
  expect(campaignLook({ sanfutiePersonNum: [], buyButton: [] })).toMatchObject(usual)
})
