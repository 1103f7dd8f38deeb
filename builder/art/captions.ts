// What pictures of words say, by file name. Names that aren't here but begin like words get an ornament.

import type { GlyphName } from "./items/items";
import type { ButtonColor } from "./palette";

/** How a word is set: golden letters, white on a button, a coloured tag, a stamp, or a flying cry. */
export type Setting = "title" | "button" | "tag" | "stamp" | "cry" | "rank";

/** The words; of a list the first stands for the file's number 0, and so on. */
const title = {
  tx_dlzh: "登录账号",
  tx_xzfwq: "选择服务器",
  tx_xqgh: "法器共鸣",
  tx_sjh: "升级后",
  tx_ymj: "已满级",
  tx_jbhb: "金币红包",
  tx_ybhb: "元宝红包",
  tx_zstt: "战士图腾",
  tx_fstt: "法师图腾",
  tx_tktt: "坦克图腾",
  tx_fztt: "辅助图腾",
  tx_ct01: "战士传承",
  tx_ct0: "法师传承",
  tx_ct02: "坦克传承",
  tx_ct03: "辅助传承",
  tx_xbs: "选拔赛",
  tx_xzs: "小组赛",
  tx_tts: "淘汰赛",
  tx_zjs: "总决赛",
  tx_zzs: "至尊赛",
  tx_64qs: "64强赛",
  tx_32qs: "32强赛",
  tx_8qs: "8强赛",
  tx_4qs: "4强赛",
  tx_zhengba: "争霸赛",
  tx_jrz: "精锐组",
  tx_ywz: "英武组",
  tx_swz: "神威组",
  tx_30: "30级",
  tx_60: "60级",
  tx_12y: "12元",
  tx_d1: "第一轮",
  tx_d2: "第二轮",
  tx_d3: "第三轮",
  tx_d4: "第四轮",
  tx_d5: "第五轮",
  tx_d6: "第六轮",
  tx_d7: "第七轮",
  tx_d8: "第八轮",
  img_lingdong: "灵动境",
  img_shenpo: "神魄境",
  img_lunhui: "轮回境",
  img_zhizun: "至尊境",
  img_zhuzhai: "主宰境",
  img_fschu: "初重",
  img_fsyi: "一重",
  img_fser: "二重",
  img_fssan: "三重",
  img_fs4: "四重",
  img_fswu: "五重",
  img_fsliu: "六重",
  img_fsqi: "七重",
  img_fsba: "八重",
  img_fsjiu: "九重",
  img_1sz: "全系商店",
  img_hxsz: "火系商店",
  img_sxsz: "水系商店",
  img_fxsz: "风系商店",
  img_lxsz: "雷系商店",
  img_yxsz: "阴系商店",
  img_taxsz: "阳系商店",
  img_hdsz: "混沌商店",
  img_znjd: "准备阶段",
  img_jcjd: "竞猜阶段",
  img_zdjd: "战斗阶段",
  img_wkq0: "未开启",
  img_wkq1: "已开启",
  img_xbs0: "选拔赛",
  img_xbs1: "选拔赛",
  img_64q0: "64强赛",
  img_64q1: "64强赛",
  img_32q0: "32强赛",
  img_32q1: "32强赛",
  img_8q0: "8强赛",
  img_8q1: "8强赛",
  img_4q0: "4强赛",
  img_4q1: "4强赛",
  bq_wzf: "无阵法",
  bq_wzb: "无神器",
};

/**
 * The keys are file names without folder or ending, and only they have to be unique. Several may
 * share a word: tx_xh1 and tx_xhyb both read 消耗元宝, and tx_qc and img_phdj both read 等级.
 */
const rank = {
  tx_phcs: "层数",
  tx_phjd: "进度",
  tx_jjc: "竞技场",
  tx_gjs: "冠军赛",
  tx_tt: "天梯",
  tx_qc: "等级",
  tx_xh1: "消耗元宝",
  tx_xh2: "消耗金币",
  tx_xh3: "消耗体力",
  tx_xh4: "外卖刷新",
  tx_xh5: "竞赛次数",
  tx_xh6: "副本次数",
  tx_xh7: "占卜次数",
  tx_xh8: "消耗仙玉",
  tx_xhyl: "消耗阅历",
  tx_xhxyfd: "消耗福袋",
  tx_xhss: "消耗神石",
  tx_mjcs: "摸金次数",
  tx_cjcs: "抽奖次数",
  tx_xhyb: "消耗元宝",
  img_phdj: "等级",
  img_phjf: "积分",
  img_phzhanli: "战力",
  zuidi: "最低战力",
  zuikuai: "最快通关",
};

/**
 * A caption of this setting carries no colour, unlike the entries of `pictureButtons` and
 * `wordButtons` below, which name one for each button. A name belongs in one of these three places
 * only, since `wordNames` joins their keys without taking out repeats.
 */
const button = {
  tx_ksyx: "开始游戏",
  tx_kszd: "开始战斗",
  tx_bczr: "保存阵容",
  tx_cxks: "重新开始",
  tx_jrzz: "进入征战",
};

/**
 * A digit at the end is part of the key here: xiangou0, xiangou1 and xiangou2 are three entries
 * with words of their own, and biaoqian1 is 副族长 while biaoqian2 is 族长.
 */
const tag = {
  tx_fengshen: "封神",
  tx_xian: "限时",
  tx_klw: "可领悟",
  tx_z: "战",
  tx_f: "法",
  tx_t: "坦",
  tx_fu: "辅",
  tx_jszhan: "战",
  tx_jsfa: "法",
  tx_jsta: "坦",
  tx_jsfu: "辅",
  img_tzjb: "挑战",
  img_jsjb: "击杀",
  img_fjhuang: "副将",
  img_fjhong: "副将",
  img_wjh: "未激活",
  img_pdz: "佩戴中",
  img_baohu: "保护中",
  img_day: "日卡",
  img_week: "周卡",
  img_month: "月卡",
  img_year: "年",
  img_daily: "每日",
  biaoqian1: "副族长",
  biaoqian2: "族长",
  xiangou0: "每日限购",
  xiangou1: "每周限购",
  xiangou2: "每月限购",
  xitong: "系统",
};

/**
 * The wording matters beyond its meaning, because `sadWords` tests the text and not the file name.
 * 败, 猜错 and 已过期 match it, while 胜, 猜中 and 已领取 do not. A new stamp for a loss needs one of those
 * characters to count as sad.
 */
const stamp = {
  img_sheng: "胜",
  img_sheng1: "胜",
  img_bai: "败",
  img_bai1: "败",
  tx_jczq: "猜中",
  tx_jccw: "猜错",
  tx_ylq: "已领取",
  tx_ygq: "已过期",
  img_manji: "满级",
  tx_wanmei: "完美",
  tx_jizhi: "极致",
  tx_jgsl: "进攻胜利",
  tx_jgsb: "进攻失败",
  tx_fssl: "防守胜利",
  tx_fssb: "防守失败",
};

/**
 * `sadWords` finds 失败 among these through its 败; the other five do not match.
 */
const cry = {
  bn_wulian: "连击",
  bn_falian: "连咒",
  bn_baozhui: "暴追",
  bn_zhuisha: "追杀",
  bg_shengli: "胜利",
  bg_shibai: "失败",
};

/** Words that tell of something lost or missed are set in cold colours. */
export const sadWords = /败|错|过期|未/;

/**
 * The keys become the `setting` of each caption, so they must be spelled like the members of
 * `Setting`. `satisfies` makes the compiler refuse a missing or unknown setting, yet keeps the
 * exact type of each list. The order counts as well: it is the order in which the lists enter the
 * map below.
 */
const words = { title, rank, button, tag, stamp, cry } satisfies Record<Setting, Record<string, string>>;

/**
 * Turns the lists inside out, from setting → name → word to name → word and setting: tx_z under
 * `tag` becomes "tx_z" → { text: "战", setting: "tag" }. Should a name stand in two lists, the
 * later list wins without a warning, so one in both `title` and `cry` would be a cry. The cast is
 * needed because Object.entries gives keys as plain strings, and `as const` keeps each pair a
 * tuple, as the Map constructor wants it.
 */
export const captions: ReadonlyMap<string, { text: string; setting: Setting }> = new Map(
  Object.entries(words).flatMap(([setting, list]) =>
    Object.entries(list).map(([name, text]) => [name, { text, setting: setting as Setting }] as const),
  ),
);

/** Buttons that are pictures with a word below: the thing on them, the colour, and the word. */
export const pictureButtons = new Map<string, [GlyphName, ButtonColor, string]>([
  ["sbtn_qdys", ["seed", "green", "确定预设"]],
  ["sbtn_zzys", ["seed", "orange", "种植预设"]],
  ["sbtn_kaika", ["card", "orange", "开卡"]],
  ["img_cakan", ["card", "blue", "查看"]],
  ["sbtn_shuaxin", ["wheel", "blue", "刷新"]],
  ["sbtn_mianfeishuaxin", ["wheel", "green", "免费刷新"]],
  ["sbtn_shanchu", ["bag", "red", "删除"]],
  ["sbtn_siliao", ["letter", "blue", "私聊"]],
  ["sbtn_sj", ["flame", "orange", "升级"]],
  ["sbtn_jh", ["flame", "green", "激活"]],
  ["sbtn_slzx1", ["orb", "blue", "翻牌"]],
  ["sbtn_slzx2", ["orb", "orange", "已翻"]],
]);

/** Buttons with nothing but a word. */
export const wordButtons = new Map<string, [ButtonColor, string]>([
  ["sbtn_lq", ["red", "领 取"]],
  ["sbtn_ylq", ["grey", "已领取"]],
  ["sbtn_dlq", ["blue", "待领取"]],
  ["sbtn_tiaoguo", ["orange", "跳 过"]],
  ["sbtn_gjzh1", ["blue", "高级召唤"]],
  ["sbtn_gjzh2", ["orange", "高级召唤"]],
  ["sbtn_jczh1", ["blue", "基础召唤"]],
  ["sbtn_jczh2", ["orange", "基础召唤"]],
  ["sbtn_yqzh1", ["blue", "友情召唤"]],
  ["sbtn_yqzh2", ["orange", "友情召唤"]],
  ["btn_shengxing", ["orange", "升 星"]],
  ["btn_feisheng", ["red", "飞 升"]],
]);

/** All names that have a word. */
export const wordNames: readonly string[] = [...captions.keys(), ...pictureButtons.keys(), ...wordButtons.keys()];
