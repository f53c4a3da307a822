import type { Dice } from '../../pictures/dice.ts'
import type { Person } from '../../pictures/portrait.ts'

export const familyNames =
  '王 李 张 刘 陈 杨 赵 黄 周 吴 徐 孙 胡 朱 高 林 何 郭 马 罗 梁 宋 郑 谢 韩 唐 冯 于 董 萧 程 曹 袁 邓 许 傅 沈 曾 彭 吕 苏 卢 蒋 蔡 贾 丁 魏 薛 叶 阎 余 潘 杜 戴 夏 钟 汪 田 任 姜 范 方 石 姚 谭 廖 邹 熊 金 陆 郝 孔 白 崔 康 毛 邱 秦 江 史 顾 侯 邵 孟 龙 万 段 雷 钱 汤 尹 黎 易 常 武 乔 贺 赖 龚 文 欧阳 上官 司徒'.split(
    ' ',
  )

/** People bear the names of their time. */
const given: Record<Person['sex'], Record<'old' | 'young', string[]>> = {
  female: {
    old: '淑珍 桂芳 玉华 慧敏 丽华 秀兰 雅琴 素芬 静怡 美玲 惠英 佩云 兰芝 月娥 凤仪 爱华 瑞芳 锦云 蕴华 素心 文秀 宝珍'.split(
      ' ',
    ),
    young:
      '雨桐 若兰 思琪 梦瑶 嘉怡 晓彤 欣然 佳宁 诗雨 语嫣 婉清 书瑶 芷若 雅楠 一帆 晓雯 颖 蕾 静 琳 婷 予安 知夏 清越 映雪 筱雅 怀瑾'.split(
        ' ',
      ),
  },
  male: {
    old: '建国 志强 国华 德明 文彬 明远 振华 永康 宏伟 光明 学礼 世昌 敬之 伯年 怀仁 守义 启元 鸿儒 克勤 济民 长庚 维汉'.split(
      ' ',
    ),
    young:
      '子恒 嘉木 浩然 宇航 俊杰 思远 博文 泽宇 天佑 皓轩 景行 一鸣 承志 远航 伟 磊 鹏 凯 睿 子墨 行之 修齐 云帆 逸飞 知行 望舒 牧之 立言'.split(
        ' ',
      ),
  },
}

/** A name that fits the person, and that nobody in `taken` has. */
export function nameOf(luck: Dice, sex: Person['sex'], age: number, taken: ReadonlySet<string>): string {
  const fitting = given[sex][age < 50 ? 'young' : 'old']
  for (;;) {
    const name = luck.pick(familyNames) + luck.pick(fitting)
    if (!taken.has(name)) return name
  }
}

/** The family name alone, as patients address a doctor. */
export const familyOf = (name: string): string =>
  familyNames.find(family => family.length > 1 && name.startsWith(family)) ?? name.slice(0, 1)
