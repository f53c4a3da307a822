import { expect, it } from 'vitest'
import { createApp, h, ref } from 'vue'
import TextField from './TextField.vue'
import { halfWidth } from './typed'

it('leaves Latin letters alone that are to become Chinese', () => {
  const text = ref('')
  const place = document.createElement('div')
  createApp(() =>
    h(TextField, {
      modelValue: text.value,
      'onUpdate:modelValue': (typed: string) => (text.value = typed),
      keep: halfWidth,
    }),
  ).mount(place)
  const input = place.querySelector('input')!
  const type = (value: string, event: Event) => {
    input.value = value
    input.dispatchEvent(event)
    return [input.value, text.value]
  }

  // An iPhone parts the syllables by narrow blanks. Older ones don't say `isComposing`.
  const letters = 'qing\u2006he'
  expect(type(letters, new InputEvent('input', { inputType: 'insertCompositionText' }))).toEqual([
    letters,
    '',
  ])
  expect(type('青禾　', new Event('compositionend'))).toEqual(['青禾　', '青禾'])
})
