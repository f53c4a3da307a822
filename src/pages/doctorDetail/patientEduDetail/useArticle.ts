import { shallowRef } from 'vue'
import { replaceTextStaticDomain } from '@/app/webAddresses'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { articlesApi } from '@/server/endpoints/articles'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { http } from '@/server/http'
import type { Article } from '@/server/types/article'

const FESTIVAL = 4

/** An article as the page shows it. */
export type ShownArticle = ReturnType<typeof shownArticle>

function shownArticle({ isHref, articleInfo = {}, authorInfo }: Article) {
  const { articleContent = '', articleSource, ...info } = articleInfo
  const isLink = isHref === '1'
  const text = isLink
    ? articleContent.replace(/^http:(?=\/\/)/, secured)
    : articleContent.replaceAll('&nbsp;style', ' style')
  return {
    ...info,
    author: authorInfo,
    isLink,
    /** markup or, of a link, the address */
    content: replaceTextStaticDomain(text),
    isFestival: articleSource === FESTIVAL,
  }
}

/** A clinic on one's own machine has no certificate. */
const secured = () => (location.protocol === 'http:' ? 'http:' : 'https:')

/** Asks for the article, for the doctor who recommends it and for what they offer. Each comes for itself. */
export function useArticle() {
  const { query } = usePage('pages/doctorDetail/patientEduDetail')
  const { scene, doctorId = '', id = '', subjectId = '', entryType, personType = '' } = query
  /** A scanned code says first what it is about. */
  const ids = shallowRef(scene ? undefined : { doctorId, id, subjectId })
  const doctorOf = () => ids.value?.doctorId

  const article = useRecord(async () => {
    if (!ids.value) {
      const found = await http.get(articlesApi.getQrInfoByScene, { scene })
      ids.value = { doctorId: found.doctorId ?? '', id: found.articleId ?? '', subjectId }
    }
    const { id: articleId, subjectId: subject } = ids.value
    const question = { articleId, subjectId: subject, action: 'r', personType } as const
    return shownArticle(await http.get(articlesApi.getArticleContent, question))
  })
  const doctor = useRecord(
    doctorId => http.get(doctorProfilesApi.getCommonDoctorInfo, { doctorId, entryType }),
    { of: doctorOf },
  )
  const services = useRecord(
    doctorId => http.get(doctorProfilesApi.getDoctorServiceEntryList, { doctorId, act: '' }),
    { of: doctorOf },
  )
  const pictures = useRecord(
    articleId => {
      const articleType = article.data?.audioFileUrl ? 1 : 0
      const shown = { articleId, doctorId: doctorOf() ?? '', articleType } as const
      return http.get(articlesApi.getShareImgUrl, shown)
    },
    { of: () => article.data && ids.value?.id },
  )

  return { ids, article, doctor, services, pictures }
}
