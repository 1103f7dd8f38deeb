import type { GlyphName } from "./items/items";

/** What stands on a tab or button of the hero screens: a thing, the number of its colours, and the word below. */
export type HeroButtonSign = [GlyphName, number, string];

/** The tabs of the hero frame, of a hero's own screen and of other pages like these, by file. */
export const heroTabSigns = {
  btn_yingxiong: ["helmet", 0, "英雄"],
  btn_tujian: ["book", 3, "图鉴"],
  btn_shenshou: ["beast", 4, "圣兽"],
  btn_zhenfa: ["flag", 1, "阵法"],
  btn_fengshen: ["crown", 4, "封神"],
  btn_shengxing: ["star", 4, "升星"],
  btn_feisheng: ["feather", 1, "飞升"],
  btn_mingge: ["compass", 1, "运势"],
  btn_jueji: ["scroll", 0, "绝学"],
  btn_baoshi: ["gem", 2, "宝石"],
  btn_fujiang: ["heart", 6, "羁绊"],
  btn_gudong: ["jar", 5, "古董"],
  btn_shenzhuang: ["armour", 4, "神装"],
  btn_xianji: ["flame", 0, "献祭"],
  btn_shuijing: ["crystal", 3, "水晶"],
  btn_huitui: ["hourglass", 2, "回退"],
  btn_jicheng: ["mask", 1, "继承"],
  btn_duihuan: ["ticket", 4, "礼包码"],
} satisfies Record<string, HeroButtonSign>;

/** The small buttons around a hero. */
export const heroButtonSigns = {
  sbtn_chongsheng: ["hourglass", 2, "重生"],
  sbtn_chaifen: ["card", 0, "拆分"],
  sbtn_danyao: ["pill", 4, "仙丹"],
  sbtn_mingwen: ["jade", 1, "铭文"],
  sbtn_pifu: ["robe", 6, "皮肤"],
  sbtn_guanshang: ["lamp", 4, "观赏"],
  sbtn_lihui: ["scroll", 6, "立绘"],
  sbtn_xianshu: ["lightning", 3, "仙术"],
  sbtn_pinglun: ["letter", 1, "评论"],
  sbtn_renwuzhi: ["book", 4, "人物志"],
  sbtn_fenxiang: ["feather", 2, "分享"],
  sbtn_yibao: ["gourd", 4, "异宝"],
  sbtn_xianqi: ["sword", 1, "仙器"],
  sbtn_yingxiong: ["helmet", 0, "英雄"],
  sbtn_fuhuo: ["herb", 2, "复活"],
  sbtn_shangdian: ["ingot", 4, "商店"],
  sbtn_jinnang: ["bag", 3, "锦囊"],
  sbtn_yunshi: ["orb", 3, "运势"],
  sbtn_xingpu: ["book", 1, "图谱"],
  sbtn_ronghe: ["star", 4, "融合"],
  sbtn_tianji: ["compass", 4, "天机"],
} satisfies Record<string, HeroButtonSign>;
