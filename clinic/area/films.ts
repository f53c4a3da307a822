import { openAsBlob } from 'node:fs'
import { area } from '../clinic.ts'
import { fileReply } from '../fileReply.ts'

/** Where a film lies in which a doctor welcomes patients. It names and shows nobody, so that it suits each of them. */
export const introductionFilm = '/_films/introduction.webm'

/** The clinic owns one film. */
export default area(({ web }) => {
  web.get(introductionFilm, async ({ req }) => {
    const film = await openAsBlob(new URL('../films/introduction.webm', import.meta.url), {
      type: 'video/webm',
    })
    return fileReply(film, req.header('range'))
  })
})
