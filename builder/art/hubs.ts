import type { GlyphName } from "./items/items";

/** What stands on a tab: a word, a thing, the colour all around, and that of the light. */
export type TabSign = [word: string, thing: GlyphName, ground: string, light: string];

/** The tabs of the hubs whose pages are always there, by the folder of their pictures and by file. */
export const hubTabSigns = {
  vip: {
    tab_yuanbao: ["元宝", "ingot", "#a8521f", "#ffd75e"],
    tab_tequan: ["贵族特权", "crown", "#7a2f8a", "#ffc9f0"],
    tab_jingxuan: ["每日精选", "gift", "#a8303a", "#ffc26a"],
    tab_shangcheng: ["特权商城", "seal", "#2f6ab0", "#bfe6ff"],
    tab_libao: ["贵族礼包", "chest", "#2f7a5a", "#ffe08a"],
    tab_haoli: ["充值好礼", "packet", "#a8303a", "#ffd45a"],
  },
  fuli: {
    tab_qiandao: ["每日签到", "seal", "#a8303a", "#ffc26a"],
    tab_zhaohui: ["资源找回", "hourglass", "#2f6ab0", "#bfe6ff"],
    tab_yueka: ["月卡", "card", "#a8521f", "#ffd75e"],
    tab_tequanka: ["特权卡", "token", "#7a2f8a", "#ffc9f0"],
    tab_jijin1: ["成长基金", "seed", "#2f7a5a", "#ffe08a"],
    tab_jijin2: ["闯关基金", "cup", "#a8521f", "#ffd75e"],
    tab_chaozhi: ["超值基金", "jar", "#2f7a5a", "#ffe08a"],
    tab_zhizun: ["至尊基金", "crown", "#5a3fa8", "#ffd75e"],
    tab_meiri: ["每日礼包", "gift", "#a8303a", "#ffc26a"],
    tab_meizhou: ["每周礼包", "bag", "#2f6ab0", "#ffd86a"],
    tab_meiyue: ["每月礼包", "chest", "#7a2f8a", "#ffc26a"],
    tab_leichong: ["连续充值", "coin", "#a8521f", "#ffe08a"],
    tab_duihuan: ["礼包码", "ticket", "#2f7a5a", "#ffe08a"],
    tab_haohua1: ["6元豪礼", "chest", "#2f7a5a", "#ffe08a"],
    tab_haohua2: ["98元豪礼", "sword", "#2f6ab0", "#bfe6ff"],
    tab_haohua3: ["328元豪礼", "crown", "#7a2f8a", "#ffc9f0"],
  },
  pk: {
    tab_jingji: ["竞技场", "spear", "#a8303a", "#ffc26a"],
    tab_guanjun: ["冠军赛", "cup", "#a8521f", "#ffe08a"],
  },
  zhanling: {
    tab_richang: ["日常犒赏", "scroll", "#2f7a5a", "#ffe08a"],
    tab_zhengzhan: ["征战犒赏", "flag", "#a8303a", "#ffc26a"],
    tab_yingxiong: ["英雄犒赏", "helmet", "#2f6ab0", "#bfe6ff"],
    tab_wushen: ["武神犒赏", "axe", "#5a3fa8", "#ffd0f0"],
    tab_xianshi: ["限时战令", "flame", "#a8521f", "#ffd75e"],
    tab_xianshi2: ["限时战令", "hourglass", "#7a2f8a", "#ffc26a"],
    tab_zixuan: ["自选战令", "orb", "#2f6ab0", "#ffd86a"],
    tab_jing: ["镜中仙", "mirror", "#7a2f8a", "#bfe6ff"],
  },
} satisfies { readonly [folder: string]: { readonly [file: string]: TabSign } };

/** The buttons of races that open their packs. */
export const packSigns = {
  tab_zhanbulibao: ["占卜礼包", "orb", "#2f3a9a", "#bfd4ff"],
  tab_xuyuanlibao: ["许愿礼包", "bag", "#a8303a", "#ffc27a"],
  tab_chongzhulibao: ["重铸礼包", "gem", "#6a2f9a", "#f0c9ff"],
  tab_mojinlibao: ["摸金礼包", "lamp", "#2f6a5a", "#ffd98a"],
} satisfies { readonly [file: string]: TabSign };

/** What stands above pages that belong to no activity: the sign of the tab, and a few words. */
export const bannerSigns = {
  bg_richang: [...hubTabSigns.zhanling.tab_richang, "日日精进 步步有赏"],
  bg_zhengzhan: [...hubTabSigns.zhanling.tab_zhengzhan, "踏上远征 满载而归"],
  bg_wushen: [...hubTabSigns.zhanling.tab_wushen, "段位争锋 武神犒赏"],
  bg_yingxiong: [...hubTabSigns.zhanling.tab_yingxiong, "广纳贤才 英雄辈出"],
  bg_yuanbao: ["元宝商城", "ingot", "#8a3a1f", "#ffd75e", "首次购买 元宝翻倍"],
  bg_shangcheng: [...hubTabSigns.vip.tab_shangcheng, "一朝拥有 日日受益"],
  bg_libao: [...hubTabSigns.vip.tab_libao, "贵族专享 超值优惠"],
  bg_haoli: [...hubTabSigns.vip.tab_haoli, "精挑细选 助你启程"],
  bg_qiandao: [...hubTabSigns.fuli.tab_qiandao, "日日签到 天天有礼"],
  bg_zhaohui: [...hubTabSigns.fuli.tab_zhaohui, "昨日错过 今日找回"],
  bg_yueka: [...hubTabSigns.fuli.tab_yueka, "一次购买 天天领取"],
  bg_tequanka: [...hubTabSigns.fuli.tab_tequanka, "累计充值 自动激活"],
  bg_chaozhijijin: [...hubTabSigns.fuli.tab_chaozhi, "小小投入 月月丰收"],
  bg_zhizunjijin: [...hubTabSigns.fuli.tab_zhizun, "至尊礼遇 日日相随"],
  bg_leichong: [...hubTabSigns.fuli.tab_leichong, "日日充值 好礼相随"],
  bg_denglu: ["七日登录", "lantern", "#a8303a", "#ffc26a", "日日相见 好礼相赠"],
  bg_tehui: ["限时特惠", "gift", "#7a2f8a", "#ffd45a", "当日特惠 超值带走"],
  bg_meiri: [...hubTabSigns.fuli.tab_meiri, "天天上新 免费先领"],
  bg_meizhou: [...hubTabSigns.fuli.tab_meizhou, "一周一次 超值补给"],
  bg_meiyue: [...hubTabSigns.fuli.tab_meiyue, "月月相见 满载而归"],
  bg_jingxuan: [...hubTabSigns.vip.tab_jingxuan, "每天一换 错过不再"],
  bg_jijin: ["聚宝基金", "jar", "#2f7a5a", "#ffe08a", "一次投入 数倍回报"],
  bg_mrfl: ["每日返利", "coin", "#a8521f", "#ffe08a", "今日充值 次日返还"],
  bg_syfl: ["终身返利", "ingot", "#7a2f8a", "#ffc9f0", "累计充值 永久有效"],
} satisfies { readonly [file: string]: [...TabSign, slogan: string] };
