/*
 * Mounts the real field and sends it browser events, to check that it doesn't disturb what is
 * being typed. One test follows an input method from composing to its end, the other asks whether
 * a digit is refused when the number is full.
 */
import { expect, it } from 'vitest'
import { createApp, h, ref } from 'vue'
import TextField from './TextField.vue'
import { halfWidth, mobileNumber } from './typed'

/**
 * The ref plays the parent: what the field emits goes into it and comes back as modelValue.
 */
function draw(keep: (text: string) => string, text = ref('')) {
  const place = document.createElement('div')
  createApp(() =>
    h(TextField, {
      modelValue: text.value,
      'onUpdate:modelValue': (typed: string) => (text.value = typed),
      keep,
    }),
  ).mount(place)
  return { text, input: place.querySelector('input')! }
}

it('leaves Latin letters alone that are to become Chinese', () => {
  const { text, input } = draw(halfWidth)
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
  // Once composed, the model gets the trimmed text while the input still shows the wide blank.
  expect(type('青禾　', new Event('compositionend'))).toEqual(['青禾　', '青禾'])
})

// Eleven digits leave no room for a 9, unless it replaces a selected one. The masked number holds
// just seven digits, so there is room.
it.each([
  ['13800138000', 3, 3, false],
  ['13800138000', 3, 4, true],
  ['1380013800', 3, 3, true],
  ['138****8000', 3, 3, true],
])('typed into %s from %i to %i, a digit pushes out no other one', (number, start, end, isTaken) => {
  const { input } = draw(mobileNumber, ref(number))
  input.setSelectionRange(start, end)
  const typed = new InputEvent('beforeinput', { inputType: 'insertText', data: '9', cancelable: true })
  // dispatchEvent yields false when a listener has called preventDefault, which is how the field
  // refuses the digit.
  expect(input.dispatchEvent(typed)).toBe(isTaken)
})
