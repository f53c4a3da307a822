/** An article in the list of a doctor's own. */
export interface ArticleRow {
  articleId: string
  title: string
  summary?: string
  /** what kind it is, in a word */
  articleType?: string
  dateShow?: string
  /** "1": lies on another site, whose address is the content */
  isHref?: string
  content?: string
}

export interface ArticleQuestion {
  articleId: string
  subjectId: string
  action: 'r'
  personType: string
}

export interface Article {
  /** "1": lies on another site, whose address is the content */
  isHref?: string
  articleInfo?: {
    title?: string
    summary?: string
    /** may hold markup */
    articleContent?: string
    /** the doctor says it, too */
    audioFileUrl?: string
    /** milliseconds */
    audioLength?: number
    readCount?: number
    /** 4: belongs to the festival of herbal pastes */
    articleSource?: number
  }
  authorInfo?: { name?: string; organName?: string }
}

/** What an article looks like to whom it is shown. */
export interface ArticlePictures {
  /** on a card in a chat */
  wxSharePic?: string
  /** leads to the article */
  miniAppsQrUrl?: string
  /** heads the poster */
  posterHeadPic?: string
}
