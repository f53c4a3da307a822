/** The boards of the golden ranking by `rankType`, as the page and the clinic's counts call them. */
export const boards = {
  3: {
    name: '全国百强',
    listName: '金橘井全国榜',
    category: '全国综合百强',
    projectId: 'goldenJJRankPageDoctorTab',
  },
  4: {
    name: '科室百强',
    listName: '金橘井科室榜',
    category: '十大科室百强',
    projectId: 'goldenJJRankPageSkillTab',
  },
  5: {
    name: '杰出青年',
    listName: '杰出青年榜',
    category: '杰出青年',
    projectId: 'goldenJJRankPageSkillTab',
  },
} as const

export type BoardType = keyof typeof boards

export const boardTypes: readonly BoardType[] = [3, 4, 5]

/** The one that an opener names, or the whole country's. */
export const boardFor = (rankType?: string): BoardType =>
  boardTypes.find(type => String(type) === rankType) ?? 3
