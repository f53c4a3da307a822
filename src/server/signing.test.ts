/*
 * Checks the signed text itself: each case spells out names and values in the order in which they
 * are joined, and the expected secret is the md5 of that text between two frames.
 */
import { expect, it } from 'vitest'
import { md5 } from '@/utils/md5'
import { sign } from './signing'

const time = 1700000000000
const frame = '_frame_!'

/**
 * Capitals come before small letters by character code, so Z leads and bigDataEnterType precedes
 * bigdataActId: D is 68, d is 100.
 */
const cases = [
  {
    name: 'values that encoding would change are named instead',
    url: '/a?b=2&a=1&c=%E4%B8%AD&d=x%20y',
    text: `a1b2signTime${time}`,
    leftOut: 'c,d',
  },
  {
    name: 'names go by character code, an empty value by its name alone',
    url: '/a?bigdataActId=&bigDataEnterType=0&Z=1',
    text: `Z1bigDataEnterType0bigdataActIdsignTime${time}`,
  },
  {
    name: "the login's ticket and the time stand above parameters of their names",
    url: '/a?ticket=mine&signTime=1',
    ticket: 'T/1',
    text: `signTime${time}ticketT/1`,
  },
  {
    name: 'the body follows as it is sent',
    url: '/a?id=7',
    body: '{"b":"舌","a":1}',
    text: `id7signTime${time}{"b":"舌","a":1}`,
  },
]

it.each(cases)('$name', ({ url, body, ticket = '', text, leftOut = '' }) => {
  expect(sign({ url, body, ticket, time, frame })).toEqual({
    signSecret: md5(frame + text + frame),
    signTime: String(time),
    'op-sign-list': ticket ? 'ticket,signTime' : 'signTime',
    'qex-sign-list': leftOut,
  })
})

// The cases above use md5 on both sides and wouldn't notice a change in it; this fixed digest
// does.
it('digests UTF-8 to lower-case hexadecimal digits', () => {
  expect(sign({ url: '/a', body: '{"a":"舌"}', ticket: '', time, frame }).signSecret).toBe(
    'e1dfe2342a1ef4a9e1a8d2dac65caaaa',
  )
})
