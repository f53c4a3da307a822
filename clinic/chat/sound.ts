const RATE = 8000

/** Where a doctor's voice lies that says so many seconds of nothing in particular. */
export const voiceAddress = (seconds: number) => `/_sounds/voice-${seconds}.wav`

/** The melody of somebody who speaks calmly, without words: nobody has lent the clinic a voice. */
export function voice(seconds: number): Blob {
  const samples = new Uint8Array(seconds * RATE)
  let phase = 0
  for (let at = 0; at < samples.length; at++) {
    const time = at / RATE
    const syllable = Math.sin(Math.PI * ((time * 3.6) % 1)) ** 0.7
    const breath = time % 2.4 < 2 ? 1 : 0
    phase += (2 * Math.PI * (190 + 30 * Math.sin(time * 2.1) - 12 * (time % 2.4))) / RATE
    const vowel = 600 + 250 * Math.sin(Math.floor(time * 3.6) * 1.9)
    let sound = 0
    for (let overtone = 1; overtone <= 12; overtone++) {
      const distance = (overtone * 190 - vowel) / 260
      sound += (Math.sin(phase * overtone) / overtone) * (0.25 + Math.exp(-distance * distance))
    }
    samples[at] = 128 + 48 * sound * syllable * breath
  }
  return new Blob([header(samples.length), samples], { type: 'audio/wav' })
}

/** Two rising notes, and a pause until the next ring. */
export function ringTone(): Blob {
  const notes = [523, 659, 784, 659].map((pitch, at) => ({ pitch, start: at * 0.32 }))
  const samples = new Uint8Array(3 * RATE)
  for (let at = 0; at < samples.length; at++) {
    let sound = 0
    for (const { pitch, start } of notes) {
      const age = at / RATE - start
      const wave = Math.sin(2 * Math.PI * pitch * age) + Math.sin(4 * Math.PI * pitch * age) / 3
      if (age >= 0) sound += wave * Math.min(1, age * 200) * Math.exp(-age * 5)
    }
    samples[at] = 128 + 50 * sound
  }
  return new Blob([header(samples.length), samples], { type: 'audio/wav' })
}

/** One channel of 8 bits. */
function header(length: number): ArrayBuffer {
  const view = new DataView(new ArrayBuffer(44))
  const text = (at: number, letters: string) =>
    [...letters].forEach((letter, index) => view.setUint8(at + index, letter.charCodeAt(0)))
  text(0, 'RIFF')
  view.setUint32(4, 36 + length, true)
  text(8, 'WAVEfmt ')
  view.setUint32(16, 16, true)
  view.setUint16(20, 1, true)
  view.setUint16(22, 1, true)
  view.setUint32(24, RATE, true)
  view.setUint32(28, RATE, true)
  view.setUint16(32, 1, true)
  view.setUint16(34, 8, true)
  text(36, 'data')
  view.setUint32(40, length, true)
  return view.buffer
}
