import { articlesApi } from '@/server/endpoints/articles'
import { area, refuse } from '../clinic.ts'
import { articleRows, articleWith } from '../doctors/articles.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { pageOf } from '../doctors/search.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** What doctors write for their patients, and what it looks like when a patient passes it on. */
export default area(clinic => {
  const siteOf = (header: (name: string) => string | undefined) => `http://${header('host')}`

  clinic.get(articlesApi.listArticle, ({ header, query, state }) =>
    pageOf(articleRows(doctorOf(state, query.doctorId), siteOf(header)), query),
  )

  clinic.get(
    articlesApi.getArticleContent,
    ({ header, query, state }) =>
      articleWith(state, query.articleId ?? '', siteOf(header)) ?? refuse(40010, '文章不存在或已下线'),
  )

  clinic.get(articlesApi.getShareImgUrl, ({ query, state }) => {
    const title = articleWith(state, query.articleId ?? '', '')?.articleInfo?.title ?? ''
    return {
      wxSharePic: pictureOf('cover', title),
      miniAppsQrUrl: pictureOf('code', `article ${query.articleId}`),
      posterHeadPic: pictureOf('cover', title, 576, 394),
    }
  })

  // @force an article is scanned: pages/doctorDetail/patientEduDetail?scene=d1/a-d1-0, the doctor and the article
  // @force a scanned article of the festival of herbal pastes: pages/doctorDetail/patientEduDetail?scene=coupon/paste-coupon
  // @force a scanned article that is a link: pages/doctorDetail/patientEduDetail?scene=d5/link-d5
  /** The scene of a code reads "<doctor>/<article>". */
  clinic.get(articlesApi.getQrInfoByScene, ({ query }) => {
    const [doctorId, articleId] = (query.scene ?? '').split('/')
    return { doctorId, articleId }
  })

  clinic.get(articlesApi.shareSubject, () => true)
})
