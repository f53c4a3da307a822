export interface Hospital {
  organId: string
  name: string
  /** as the patient's address names it; a municipality is both */
  province: string
  city: string
  /** codes of province and city */
  region: [string, string]
  /** longitude and latitude of the city's middle */
  middle: [number, number]
  kind: '中医医院' | '中西医结合医院' | '综合医院' | '中医馆'
  /** "三甲" is the highest; a clinic that sees out-patients only has none */
  grade: '三甲' | '三级' | '二甲' | ''
  isPublic: boolean
  /** its place among all hospitals of the country, if that is worth a word */
  rank?: number
  /** Patients book here. The times of the others are known, their places are not. */
  isPartner: boolean
  /** Each patient chooses a time of their own here, before anything else. */
  givesTimes: boolean
  /** Takes registrations on a site of its own. */
  hasOwnSite: boolean
}

const cities: Record<
  string,
  [province: string, provinceCode: string, cityCode: string, middle: Hospital['middle']]
> = {
  北京: ['北京', '110000', '110100', [116.4, 39.9]],
  天津: ['天津', '120000', '120100', [117.2, 39.12]],
  石家庄: ['河北', '130000', '130100', [114.51, 38.04]],
  沈阳: ['辽宁', '210000', '210100', [123.43, 41.8]],
  哈尔滨: ['黑龙江', '230000', '230100', [126.63, 45.75]],
  上海: ['上海', '310000', '310100', [121.47, 31.23]],
  南京: ['江苏', '320000', '320100', [118.8, 32.06]],
  苏州: ['江苏', '320000', '320500', [120.58, 31.3]],
  杭州: ['浙江', '330000', '330100', [120.15, 30.27]],
  宁波: ['浙江', '330000', '330200', [121.55, 29.87]],
  合肥: ['安徽', '340000', '340100', [117.23, 31.82]],
  福州: ['福建', '350000', '350100', [119.3, 26.08]],
  济南: ['山东', '370000', '370100', [117.0, 36.67]],
  郑州: ['河南', '410000', '410100', [113.62, 34.75]],
  武汉: ['湖北', '420000', '420100', [114.3, 30.59]],
  长沙: ['湖南', '430000', '430100', [112.94, 28.23]],
  广州: ['广东', '440000', '440100', [113.26, 23.13]],
  深圳: ['广东', '440000', '440300', [114.06, 22.54]],
  南宁: ['广西', '450000', '450100', [108.37, 22.82]],
  重庆: ['重庆', '500000', '500100', [106.55, 29.56]],
  成都: ['四川', '510000', '510100', [104.06, 30.57]],
  昆明: ['云南', '530000', '530100', [102.83, 24.88]],
  西安: ['陕西', '610000', '610100', [108.94, 34.34]],
}

const RANKED = 15

/** In the order of the ranking of hospitals. */
const table: [
  city: string,
  name: string,
  kind: Hospital['kind'],
  grade: Hospital['grade'],
  notes?: string,
][] = [
  ['北京', '北京京西中医医院', '中医医院', '三甲'],
  ['广州', '广州荔湾岭南中医院', '中医医院', '三甲'],
  ['上海', '上海浦江中医医院', '中医医院', '三甲'],
  ['成都', '成都锦江杏林中医医院', '中医医院', '三甲'],
  ['南京', '南京钟山中医院', '中医医院', '三甲', 'away'],
  ['杭州', '杭州钱塘中医院', '中医医院', '三甲'],
  ['武汉', '武汉江汉中西医结合医院', '中西医结合医院', '三甲'],
  ['西安', '西安长乐中医医院', '中医医院', '三甲'],
  ['郑州', '郑州嵩山中医药大学附属医院', '中医医院', '三甲', 'away'],
  ['天津', '天津海河中医医院', '中医医院', '三甲'],
  ['济南', '济南泉城中医院', '中医医院', '三甲', 'site'],
  ['长沙', '长沙岳麓中医医院', '中医医院', '三甲'],
  ['北京', '北京香山中西医结合医院', '中西医结合医院', '三甲'],
  ['深圳', '深圳南山中医院', '中医医院', '三甲'],
  ['沈阳', '沈阳浑河中医医院', '中医医院', '三甲'],
  ['重庆', '重庆嘉陵中医院', '中医医院', '三甲'],
  ['福州', '福州闽江中医院', '中医医院', '三甲'],
  ['哈尔滨', '哈尔滨松花江中医医院', '中医医院', '三甲', 'away'],
  ['上海', '上海龙华路综合医院', '综合医院', '三甲'],
  ['合肥', '合肥逍遥津中医院', '中医医院', '三级'],
  ['苏州', '苏州平江中医医院', '中医医院', '三级'],
  ['昆明', '昆明滇池中医院', '中医医院', '三级'],
  ['南宁', '南宁邕江中西医结合医院', '中西医结合医院', '三级'],
  ['石家庄', '石家庄滹沱河中医院', '中医医院', '二甲'],
  ['宁波', '宁波月湖中医院', '中医医院', '二甲'],
  ['广州', '广州越秀第二综合医院', '综合医院', '二甲'],
  ['北京', '青禾国医馆', '中医馆', ''],
  ['上海', '青禾国医馆（静安馆）', '中医馆', ''],
  ['杭州', '青禾国医馆（西湖馆）', '中医馆', ''],
  ['成都', '青禾国医馆（青羊馆）', '中医馆', ''],
  ['北京', '北京杏林堂中医门诊', '中医馆', '', 'times'],
  ['苏州', '姑苏仁济堂', '中医馆', '', 'times'],
]

export const hospitals: Hospital[] = table.map(([city, name, kind, grade, notes], at) => {
  const [province, provinceCode, cityCode, middle] = cities[city]
  return {
    organId: `o${at + 1}`,
    name,
    province,
    city,
    region: [provinceCode, cityCode],
    middle,
    kind,
    grade,
    isPublic: kind !== '中医馆',
    rank: at < RANKED ? at + 1 : undefined,
    isPartner: !notes || notes === 'times',
    givesTimes: notes === 'times',
    hasOwnSite: notes === 'site',
  }
})
