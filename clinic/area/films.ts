/*
 * Gives each of the clinic's films a route of its own and answers from the film's file.
 */
import { openAsBlob } from 'node:fs'
import { area } from '../clinic.ts'
import { introductionFilm, lessons } from '../doctors/films.ts'
import { fileReply } from '../server/fileReply.ts'

/** The clinic's own films. */
export default area(({ web }) => {
  for (const address of [introductionFilm, ...lessons.map(({ url }) => url)]) {
    web.get(address, async ({ req }) => {
      // Resolved against this module, so the working directory doesn't matter.
      const file = new URL(address.replace('/_films', '../films'), import.meta.url)
      return fileReply(await openAsBlob(file, { type: 'video/webm' }), req.header('range'))
    })
  }
})
