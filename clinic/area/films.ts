import { readFile } from 'node:fs/promises'
import { area } from '../clinic.ts'

/** Where a film lies in which a doctor welcomes patients. It names and shows nobody, so that it suits each of them. */
export const introductionFilm = '/_films/introduction.webm'

/** The clinic owns one film. */
export default area(({ web }) => {
  web.get(introductionFilm, async () => {
    const film = await readFile(new URL('../films/introduction.webm', import.meta.url))
    return new Response(film, { headers: { 'content-type': 'video/webm' } })
  })
})
