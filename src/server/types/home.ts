/** A word that patients search for, with the address that searches for it. */
export interface HotKeyWord {
  keyWord: string
  pagePath: string
}

/** A department or a disease by which a patient finds a doctor. */
export interface FindByItem {
  depId: string
  depLabel: string
  /** a picture */
  depImg?: string
}

interface FindBy {
  items?: FindByItem[]
  /** how many there are in all */
  number: number
}

/** What renowned doctors have in common. */
export interface FamousDoctorCategory {
  /** 1: a top category; 2 to 5: one category each */
  doctorType: number
  /** JSON text; its field "query" is the word to search for */
  query: string
  imageURL: string
  /** how many doctors */
  number: number
}

/** What the home page begins with. */
export interface HomeIndexData {
  department?: FindBy
  disease?: FindBy
  /** rankings of hospitals; a label holds title and subtitle, joined by "&" */
  organ?: FindBy
  doctorTotalNumber: number
  famousDoctors?: FamousDoctorCategory[]
}
