import { get } from '../endpoint'
import type { Article, ArticlePictures, ArticleQuestion, ArticleRow } from '../types/article'
import type { ListReply } from '../types/doctorProfile'

/** What doctors write for their patients, and what it looks like when a patient passes it on. */
export const articlesApi = {
  shareSubject: get<{ type: number; subjectId: string }, unknown>('/patientApi/bigData/shareSubject'),
  getArticleContent: get<ArticleQuestion, Article>('/patientApi/doctor/articleContent'),
  listArticle: get<{ doctorId: string; pageNo: number; pageSize: number }, ListReply<ArticleRow>>(
    '/patientApi/doctor/listArticle',
  ),
  /** what a scanned code of an article stands for */
  getQrInfoByScene: get<{ scene: string }, { doctorId?: string; articleId?: string }>(
    '/patientApi/subject/getQrInfoByScene',
  ),
  getShareImgUrl: get<{ articleId: string; doctorId: string; articleType: 0 | 1 }, ArticlePictures>(
    '/patientApi/subject/getShareImgUrl',
  ),
}
