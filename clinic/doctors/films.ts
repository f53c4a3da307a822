/** Where a film lies in which a doctor welcomes patients. It names and shows nobody, so that it suits each of them. */
export const introductionFilm = '/_films/introduction.webm'

/** The films behind the doctors' short videos, by a word of the title. */
export const lessons = [
  { word: '穴位', url: '/_films/points.webm', text: '合谷、足三里，早晚各按一次，孕妇请不要按合谷。' },
  {
    word: '',
    url: '/_films/season.webm',
    text: '添一件衣服，喝一杯温水，十一点前睡觉。',
  },
]

export const filmAbout = (title: string) => lessons.find(({ word }) => title.includes(word)) ?? lessons[0]
