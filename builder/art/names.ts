// The pictures that screens are built from. A screen takes them from here, so that a missing one is a compile error.

import { tabSize } from "./activities";
import { type BarName, barSigns, type EntranceName, entranceSigns } from "./entrances";
import { rareItemSigns } from "./expedition";
import { heroButtonSigns, heroTabSigns } from "./heroScreens";
import { hubTabSigns } from "./hubs";
import { waySigns } from "./ways";

/** A picture with its size; one that may be stretched has borders "top,right,bottom,left", a button several looks. */
export interface KitPicture {
  skin: string;
  width: number;
  height: number;
  sizeGrid?: string;
  stateNum?: number;
}

type Extra = Pick<KitPicture, "sizeGrid" | "stateNum">;

/** A picture of the atlas that is loaded before the first screen. */
const base = (name: string, width: number, height: number, extra: Extra = {}): KitPicture => ({
  skin: `ui/baseUI/${name}.png`,
  width,
  height,
  ...extra,
});

const slice = (top: number, right = top, bottom = top, left = right): Extra => ({
  sizeGrid: [top, right, bottom, left].join(),
});

const button = (color: string) => ({
  /** For the one thing that a screen is about. */
  wide: base(`sbtn_${color}_wide`, 270, 82, slice(32, 44, 38, 44)),
  normal: base(`sbtn_${color}`, 190, 68, slice(28, 38, 34, 38)),
  small: base(`sbtn_${color}_small`, 124, 50, slice(20, 28, 25, 28)),
});

/** A full page's background, as tall as the tallest phone. */
const page = (name: string): KitPicture => ({ skin: `ui/common/${name}.jpg`, width: 750, height: 1625 });

export const buttons = {
  orange: button("orange"),
  green: button("green"),
  blue: button("blue"),
  red: button("red"),
  grey: button("grey"),
};

export const frames = {
  /** Parchment in a gold frame: dialogs and pages. */
  dialog: base("kuang_dialog", 140, 140, slice(56)),
  /** The same, lighter: cards and boxes inside a page. */
  panel: base("kuang_panel", 80, 80, slice(30)),
  /** A recess that holds cells or rows. */
  tray: base("kuang_tray", 60, 60, slice(24)),
  /** One entry of a list. */
  row: base("kuang_row", 80, 80, slice(28)),
  rowSelected: base("kuang_row_on", 80, 80, slice(28)),
  /** Dark, for tips over the game. */
  tip: base("kuang_tip", 80, 80, slice(30)),
  /** See-through dark plate: texts over pictures, toasts. */
  shade: base("kuang_shade", 48, 48, slice(20)),
  /** The same across the whole screen, with soft edges: what a player has got lies on it. */
  band: base("kuang_band", 16, 120, slice(50, 4)),
  input: base("img_srk", 64, 52, slice(20)),
  bubble: base("duihuakuang", 110, 90, slice(32, 20, 22, 28)),
  /** The bubble with its tip on the right. */
  bubbleRight: base("duihuakuang1", 110, 90, slice(32, 28, 22, 20)),
};

export const titles = {
  /** Red ribbon over the upper edge of a dialog. */
  ribbon: base("di_ribbon", 420, 86, slice(0, 110, 0, 110)),
  /** Caption of a part of a page, with a flourish on both sides. */
  heading: base("di_heading", 320, 40, slice(0, 120, 0, 120)),
  /** Small tag with a straight left and a pointed right side. */
  tag: base("di_tag", 130, 38, slice(0, 40, 0, 20)),
  /** Dark bar at the top of a page, with the player's purse. */
  topBar: base("di_top", 60, 84, slice(0, 20, 0, 20)),
  /** Wooden bar at the bottom of a page, under its tabs. */
  bottomBar: base("di_bottom", 60, 120, slice(0, 20, 0, 20)),
  /** Dark pill behind an amount of money. */
  purse: base("di_purse", 150, 44, slice(0, 24, 0, 24)),
  line: base("img_line", 120, 6, slice(0, 50, 0, 50)),
};

export const tabs = {
  tab: base("tab_top", 122, 116, { ...slice(22, 24, 12, 24), stateNum: 2 }),
  /** For the bar at the bottom of a page. */
  bottom: base("tab_bottom", 130, 192, { ...slice(28, 30, 28, 30), stateNum: 2 }),
  /** Small pill, for tabs inside a tab. */
  pill: base("tab_pill", 110, 88, { ...slice(0, 22, 0, 22), stateNum: 2 }),
};

export const marks = {
  close: base("sbtn_close", 68, 68),
  back: base("sbtn_back", 84, 76),
  plus: base("sbtn_plus", 46, 46),
  minus: base("sbtn_minus", 46, 46),
  help: base("sbtn_help", 46, 46),
  settings: base("sbtn_settings", 58, 58),
  refresh: base("sbtn_refresh", 46, 46),
  search: base("sbtn_search", 46, 46),
  chat: base("sbtn_chat", 58, 58),
  mail: base("sbtn_mail", 58, 58),
  left: base("sbtn_left", 52, 68),
  right: base("sbtn_right", 52, 68),
  check: base("check", 42, 84, { stateNum: 2 }),
  radio: base("radio", 42, 84, { stateNum: 2 }),
  redDot: base("img_tip", 28, 28),
  /** Red pill for a number of news. */
  redCount: base("img_tip_count", 36, 30, slice(0, 14, 0, 14)),
  up: base("upjiantou", 26, 28),
  down: base("downjiantou", 26, 28),
  /** Opens a list below it. */
  drop: base("img_drop", 28, 20),
  /** There is more to scroll to. */
  more: base("img_more", 44, 32),
  lock: base("img_lock", 44, 50),
  ticked: base("img_gou", 56, 48),
  star: base("img_star", 32, 32),
  starRed: base("img_star1", 32, 32),
  starPurple: base("img_star2", 32, 32),
  starEmpty: base("img_star0", 32, 32),
  moon: base("img_moon", 32, 32),
  point: base("img_biaoji1", 18, 18),
  pointOff: base("img_biaoji", 18, 18),
  fight: base("img_zhanli", 40, 40),
  clock: base("img_clock", 34, 34),
  male: base("mark_male1", 34, 34),
  female: base("mark_female1", 34, 34),
  /** Turning rays behind something that was won. */
  rays: base("img_rays", 360, 360),
};

/** Lanterns to pull at, which fold buttons away and bring them back. */
export const pulls = {
  fold: base("sbtn_shouqi", 64, 96),
  unfold: base("sbtn_zhankai", 64, 96),
};

export const money = {
  coin: base("jinbi", 44, 44),
  ingot: base("yuanbao", 44, 44),
  jade: base("xianyu", 44, 44),
  stamina: base("tili", 44, 44),
  soul: base("hunpo", 44, 44),
  honour: base("rongyu", 44, 44),
  guild: base("icon_banggong", 44, 44),
};

export const bars = {
  green: base("pro_green", 120, 26, slice(0, 14, 0, 14)),
  orange: base("pro_orange", 120, 26, slice(0, 14, 0, 14)),
  blue: base("pro_blue", 120, 26, slice(0, 14, 0, 14)),
  /** Without a trough, to lie over another bar. */
  over: base("pro_over", 120, 26, slice(0, 14, 0, 14)),
  red: base("pro_red", 120, 26, slice(0, 14, 0, 14)),
  slider: base("slider", 120, 26, slice(0, 14, 0, 14)),
  scroll: base("scroll", 10, 40, slice(5, 4)),
};

/** Cells without quality first, then green to red. */
export const cells = {
  item: ["icon", "icon1", "icon2", "icon3", "icon4", "icon5"].map(name => base(name, 106, 106)),
  /** An empty place, and one that waits for something to be put in. */
  empty: base("kuang_bskong", 106, 106),
  add: base("kuang_add", 106, 106),
  locked: base("kuang_lock", 106, 106),
  selected: base("img_select", 122, 122, slice(40)),
  /** Round frames for players' portraits. */
  ring: ["yicon1", "yicon2", "yicon3", "yicon4", "yicon5"].map(name => base(name, 106, 106)),
  /** Tall frames for heroes, by quality. */
  card: ["cardquality1", "cardquality2", "cardquality3", "cardquality4"].map(name => base(name, 176, 236)),
};

export const pages = {
  evening: page("bg_evening"),
  night: page("bg_night"),
  morning: page("bg_morning"),
  palace: page("bg_palace"),
  forest: page("bg_forest"),
  desert: page("bg_desert"),
  snow: page("bg_snow"),
  fire: page("bg_fire"),
  arena: page("bg_leitai"),
  championship: page("bg_guanjun"),
  crossChampionship: page("bg_kuaguan"),
  teamArena: page("bg_zudui"),
  crossArena: page("bg_kualei"),
  contestOfKings: page("bg_zhengba"),
  warGods: page("bg_wushenzhan"),
  heroesHall: page("bg_yingxiongge"),
  spiritHall: page("bg_yinglingdian"),
  storeroom: page("bg_xingnang"),
  smithy: page("bg_tiejiang"),
  trainingYard: page("bg_liangong"),
  aboveTheClouds: page("bg_yunta"),
  honours: page("bg_fengyun"),
  honoursAtNight: page("bg_fengyunye"),
  guildSkills: page("bg_jiazujineng"),
  guildVault: page("bg_jiazubaoku"),
  guildPackets: page("bg_jiazuhongbao"),
};

const town = (name: string, width: number, height: number, ending = "png"): KitPicture => ({
  skin: `ui/zhujieperson/${name}.${ending}`,
  width,
  height,
});
const house = (name: string, width: number, height: number): KitPicture => town(`jz_${name}`, width, height);

/** The town of the home page: layers from the back to the front, the wider the nearer, and its buildings. */
export const towns = {
  sky: town("town_sky", 900, 900, "jpg"),
  far: town("town_far", 1150, 460, "webp"),
  hills: town("town_hills", 1400, 420, "webp"),
  ground: town("town_ground", 1800, 960, "webp"),
  front: town("town_front", 2200, 335, "webp"),
  /** The name over a building, and what stands there while it is closed. */
  plate: { ...town("di_mingpai", 160, 42), ...slice(0, 24, 0, 24) },
  closed: { ...town("di_weikai", 160, 42), ...slice(0, 24, 0, 24) },
  /** The bar at the bottom. */
  bar: town("di_xiamian", 750, 130),
  /** Folds the buttons around it. */
  expand: town("sbtn_gengduo", 60, 60),
  /** Greetings on feast days. */
  springFeast: town("qp_xinchun", 190, 78),
  moonFeast: town("qp_zhongqiu", 190, 78),
  /** What lies beyond the painted land on very tall screens. */
  night: town("di_yekong", 16, 16),
  earth: town("di_yelu", 16, 16),
  /** A shooting star. */
  meteor: town("img_liuxing", 150, 110),
  arena: house("arena", 290, 250),
  combine: house("combine", 250, 250),
  summon: house("summon", 230, 270),
  practice: house("practice", 170, 350),
  training: house("training", 290, 180),
  fate: house("fate", 210, 310),
  rift: house("rift", 250, 260),
  shop: house("shop", 310, 200),
  clan: house("clan", 310, 240),
  cross: house("cross", 310, 260),
  wishing: house("wishing", 290, 290),
  palace: house("palace", 370, 340),
  wargod: house("wargod", 250, 300),
};

/** The way into each feature, as it stands on the home page: a round plate with a thing and a word. */
export const entrances = Object.fromEntries(
  Object.keys(entranceSigns).map(name => [name, town(`rk_${name}`, 100, 100)]),
) as Record<EntranceName, KitPicture>;

/** The buttons of the bar below it. */
export const barButtons = Object.fromEntries(
  Object.keys(barSigns).map(name => [
    name,
    town(`dh_${name}`, name === "adventure" ? 132 : 100, name === "adventure" ? 122 : 108),
  ]),
) as Record<BarName, KitPicture>;

/** The battle screen: bars over heads, banners, and what stands around the field. */
export const battle = {
  barPlate: base("jindudi_blood1", 100, 14),
  /** The same with room for the spell energy. */
  barPlateHigh: base("jindudi_blood2", 100, 20),
  life: base("pro_xue", 96, 10),
  lifeLost: base("pro_xue_shi", 96, 10),
  shield: base("pro_dun", 96, 10),
  spellShield: base("pro_xsdun", 96, 10),
  energy: base("pro_nuqi", 96, 5),
  banner: base("di_jineng_zuo", 315, 110),
  bannerRight: base("di_jineng_you", 315, 110),
  versus: base("img_vs", 96, 72),
  round: base("di_huihe", 260, 40),
  pip: base("img_nengliang", 20, 20),
  balance: base("img_tianping", 150, 52),
  relic: base("di_fabao", 110, 34),
  bubble: base("bubble1", 110, 70, slice(10, 10, 21, 38)),
};

/** Damage done, healing and damage taken in a battle. */
export const sums = {
  signs: [1, 2, 3].map(kind => base(`img_tongji${kind}`, 32, 32)),
  bars: [1, 2, 3].map(kind => base(`progress__tongji${kind}`, 120, 24, slice(0, 12, 0, 12))),
};

const keysOf = <Name extends string>(signs: Readonly<Record<Name, unknown>>): Name[] => Object.keys(signs) as Name[];
const allOf = <Name extends string>(names: Name[], picture: (name: Name) => KitPicture) =>
  Object.fromEntries(names.map(name => [name, picture(name)])) as Record<Name, KitPicture>;
const tabsIn = <Name extends string>(folder: string, signs: Readonly<Record<Name, unknown>>) =>
  allOf(keysOf(signs), name => ({
    skin: `ui/${folder}/${name}.png`,
    width: tabSize,
    height: 2 * tabSize,
    stateNum: 2,
  }));
const hero = (name: string, width: number, height: number, extra: Extra = {}): KitPicture => ({
  skin: `ui/yingxiong/${name}.png`,
  width,
  height,
  ...extra,
});

/** The screens around heroes: tabs with two looks, small round buttons, and the light in which a hero stands. */
export const heroes = {
  tabs: allOf(keysOf(heroTabSigns), name => hero(name, 105, 192, { stateNum: 2 })),
  buttons: allOf(keysOf(heroButtonSigns), name => hero(name, 64, 74)),
  /** For the sign of a camp. */
  camp: hero("tab_zhenying", 70, 144, { stateNum: 2 }),
  lock: hero("sbtn_suoding", 64, 148, { stateNum: 2 }),
  dais: hero("di_guangtai", 420, 150),
  beam: hero("img_guangshu", 420, 560),
  power: hero("di_zhanli", 340, 54),
  banner: hero("di_jieqi", 52, 88),
  /** What players think of heroes: each mark is lit while it is given. */
  votes: {
    heart: hero("sbtn_xihuan", 64, 128, { stateNum: 2 }),
    up: hero("sbtn_zan", 48, 96, { stateNum: 2 }),
    down: hero("sbtn_cai", 48, 96, { stateNum: 2 }),
  },
  hot: hero("img_remen", 44, 44),
  /** Empty places for what heroes wear: weapon, armour, boots, helmet, and anything else. */
  slots: ["img_zhuangbei0", "img_zhuangbei1", "img_zhuangbei2", "img_zhuangbei3", "di_icon"].map(name =>
    hero(name, 106, 106),
  ),
  /** The settings of gems by the quality of the equipment, the last one without any. */
  settings: ["bs_lv", "bs_lan", "bs_zi", "bs_cheng", "bs_hong", "bs_kong"].map(name => hero(name, 84, 84)),
  /** The plan of a line-up with each of its places marked. */
  places: [1, 2, 3, 4, 5, 6].map(place => ({ skin: `ui/zhenfa/img_zfz${place}.png`, width: 48, height: 48 })),
};

/** The tabs of hubs whose pages are always there, by the folder of each hub. */
export const hubTabs = {
  vip: tabsIn("vip", hubTabSigns.vip),
  fuli: tabsIn("fuli", hubTabSigns.fuli),
  zhanling: tabsIn("zhanling", hubTabSigns.zhanling),
  pk: tabsIn("pk", hubTabSigns.pk),
};

/** The ascension of heroes: the seats of layers, the light around the next one, and the way along which they lie. */
export const ascension = {
  seat: hero("img_jingjie", 84, 84),
  trial: hero("img_dujie", 84, 84),
  halo: hero("img_tianhuan", 128, 128),
  way: hero("img_xinggui", 130, 500),
  sky: hero("di_xingkong", 690, 100),
  /** Where trials are taken, and where those arrive who have no more to take. */
  storm: { skin: "ui/yingxiong/img_leijie.webp", width: 650, height: 546 },
  summit: { skin: "ui/yingxiong/img_dianfeng.webp", width: 690, height: 380 },
};

const onTheWay = (name: string, width: number, height: number, ending = "png"): KitPicture => ({
  skin: `ui/yuanzheng/${name}.${ending}`,
  width,
  height,
});

/** The hero expedition: the islands of its map and what stands there, and the cards of rare items by quality. */
export const expedition = {
  sky: onTheWay("bg_yunhai", 750, 1625, "jpg"),
  island: onTheWay("img_fudao", 184, 140),
  shop: onTheWay("img_shangdian", 150, 140),
  tavern: onTheWay("img_jiuguan", 150, 140),
  spring: onTheWay("img_qs", 300, 190),
  shrine: onTheWay("img_citang", 300, 190),
  cards: [1, 2, 3].map(quality => onTheWay(`img_pinzhi${quality}`, 200, 300)),
  difficulties: [1, 2, 3].map(degree => onTheWay(`img_nandu${degree}`, 196, 320)),
  rareItems: allOf(keysOf(rareItemSigns), name => onTheWay(name, 110, 110)),
};

const onTheChart = (name: string, width: number, height: number, ending = "png"): KitPicture => ({
  skin: `ui/zhanbu/${name}.${ending}`,
  width,
  height,
});

/** The terrace where fortunes are told: plates of night sky, a band for words, and empty places for stars. */
export const divination = {
  sky: onTheChart("bg_guanxing", 750, 1625, "jpg"),
  chart: { ...onTheChart("di_xingtu", 80, 80), ...slice(30) },
  band: onTheChart("di_xingdai", 560, 56),
  place: onTheChart("img_xingwei", 106, 106),
};

const inStudy = (name: string, width: number, height: number, ending = "png"): KitPicture => ({
  skin: `ui/mingwen/${name}.${ending}`,
  width,
  height,
});

/** The study at dawn where inscriptions are written: a rubbing for what belongs together, empty places, and seals. */
export const study = {
  room: inStudy("bg_shuzhai", 750, 1625, "jpg"),
  rubbing: { ...inStudy("di_tapian", 80, 80), ...slice(24) },
  place: inStudy("img_beiwei", 106, 106),
  seal: inStudy("di_yinzhang", 64, 64),
  sealOpen: inStudy("di_yinzhang1", 64, 64),
};

const beside = (folder: string, name: string, width: number, height: number, ending = "png"): KitPicture => ({
  skin: `ui/${folder}/${name}.${ending}`,
  width,
  height,
});

/** The homes of heroes' companions: the crystal in its grotto, sacred beasts, and the deified above the clouds. */
export const companions = {
  grotto: beside("yuanlishuijing", "bg_shuijing", 750, 1625, "jpg"),
  slot: beside("yuanlishuijing", "di_shuijing", 127, 134),
  hollow: beside("shengshou", "bg_shengshou", 750, 1625, "jpg"),
  heights: beside("shengshou", "bg_fengshen", 750, 1625, "jpg"),
  seat: beside("shengshou", "di_fengshen", 130, 130),
};

const inVault = (name: string, width: number, height: number, ending = "png"): KitPicture => ({
  skin: `ui/shenqi/${name}.${ending}`,
  width,
  height,
});

/** The vault where relics float: plates of bronze, and tokens to choose a relic by. */
export const vault = {
  hall: inVault("bg_baoku", 750, 1625, "jpg"),
  plate: { ...inVault("di_tongban", 80, 80), ...slice(24) },
  token: inVault("img_yupai", 68, 68),
  tokenOn: inVault("img_yupai1", 68, 68),
};

/** The room of a collector: rosewood and velvet, where heroes' curios lie and stand. */
export const curios = {
  room: beside("gudong", "bg_cangbao", 750, 1625, "jpg"),
  cabinet: { ...beside("gudong", "di_gudonggui", 80, 80), ...slice(30) },
  niche: beside("gudong", "di_shoucangcao", 218, 244),
  cell: beside("gudong", "di_gudongge", 92, 92),
  free: beside("gudong", "di_kefang", 92, 92),
  refused: beside("gudong", "di_bukefang", 92, 92),
};

/** The farm: beds of earth by their grades, crops by their seeds, and the names of qualities. */
export const farm = {
  morning: beside("farm", "bg_nongchang", 750, 1625, "jpg"),
  lands: [1, 2, 3, 4, 5, 6].map(grade => beside("farm", `img_tian${grade}`, 270, 176)),
  crops: [1, 2, 3, 4, 5, 6, 7, 8].map(seed => beside("farm", `img_zuowu${seed}`, 220, 170)),
  qualities: [1, 2, 3, 4, 5].map(quality => beside("farm", `tx_nongpin${quality}`, 78, 30)),
  wild: beside("farm", "img_huangdi", 270, 176),
  cog: beside("farm", "img_mulun", 84, 84),
  ripe: beside("farm", "img_shouhuo", 76, 84),
};

/** The harbour, where notes of those who need heroes hang on a board, and what they pay by quality. */
export const harbour = {
  sunset: beside("Takeawayfood", "bg_matou", 750, 1625, "jpg"),
  board: { ...beside("Takeawayfood", "di_gaoshi", 80, 80), ...slice(26) },
  note: { ...beside("Takeawayfood", "di_dingdan", 60, 60), ...slice(18) },
  chests: [1, 2, 3, 4, 5].map(quality => beside("Takeawayfood", `tx_baozang${quality}`, 120, 100)),
};

/** Brackets of championships: a name's plate, that of a winner, the lines between them, and who isn't known yet. */
export const bracket = {
  plate: beside("chapionship", "tx_di", 160, 50),
  winner: beside("chapionship", "tx_di1", 160, 50),
  line: { ...beside("chapionship", "img_saixian", 12, 8), ...slice(2) },
  unknown: beside("chapionship", "img_wenhao2", 92, 92),
  closed: beside("chapionship", "img_weikai", 200, 200),
};

/** What viewers do with a fight: signs that are lit once it is done. */
export const replaySigns = {
  like: beside("vedio", "sbtn_dianzan", 44, 44),
  collect: { ...beside("vedio", "sbtn_shoucang", 44, 88), stateNum: 2 },
  share: beside("vedio", "sbtn_fenxiang1", 44, 44),
};

/** The team arena: the badges of its tiers, from the lowest on, and what is on now. */
export const teamArena = {
  tiers: [1, 2, 3, 4, 5, 6, 7].map(tier => beside("zudui", `tx_zddw${tier}`, 96, 96)),
  stages: [1, 2, 3].map(stage => beside("zudui", `tx_jd${stage}`, 190, 60)),
};

/** The arena of all servers: the ring on which an opponent stands, and the back of a card that hides a prize. */
export const crossArena = {
  ring: beside("kuafuleitai", "img_shitai", 240, 190),
  card: beside("kuafuleitai", "img_leika", 150, 196),
};

/** The city of the war gods: layers from the back to the front, the wider the nearer. */
export const warGodCity = {
  sky: beside("kuafuzhucheng", "wsc_tian", 900, 1010, "jpg"),
  peaks: beside("kuafuzhucheng", "wsc_shan", 1150, 600, "webp"),
  wall: beside("kuafuzhucheng", "wsc_qiang", 1400, 300, "webp"),
  smoke: beside("kuafuzhucheng", "wsc_yan", 1400, 220, "webp"),
  cliffs: beside("kuafuzhucheng", "wsc_ya", 1600, 270, "webp"),
  ground: beside("kuafuzhucheng", "wsc_di", 1800, 1010, "webp"),
};

/** The seals that lead from the kings' road to what belongs to it. */
export const kingsRoad = {
  record: beside("chaofanduanwei", "btn_wzzhanji", 96, 112),
  duels: beside("chaofanduanwei", "btn_wzjilu", 96, 112),
  leaders: beside("chaofanduanwei", "btn_wzmingren", 96, 112),
  prizes: beside("chaofanduanwei", "btn_wzjiangli", 96, 112),
  shop: beside("chaofanduanwei", "btn_wzshangdian", 96, 112),
  pass: beside("chaofanduanwei", "btn_wzzhanling", 96, 112),
};

/** The ways to grow stronger. */
export const ways = allOf(keysOf(waySigns), name => ({ skin: `ui/jiesuan/${name}.png`, width: 76, height: 76 }));

const loose = (name: string, width: number, height: number): KitPicture => ({
  skin: `ui/common/${name}.png`,
  width,
  height,
});

/** What the panels of the platform show, and the steps by which players keep the game among their favourites. */
export const perks = {
  steps: [1, 2, 3, 4].map(step => loose(`img_bz${step}`, 570, 380)),
  desktop: loose("img_zhuomian", 570, 300),
  news: loose("img_guanzhu", 570, 300),
  service: loose("img_kefu", 570, 300),
  steward: loose("img_guanjia", 200, 200),
};

const numbered = (name: string, numbers: readonly number[], width: number, height: number): KitPicture[] =>
  numbers.map(number => base(`${name}${number}`, width, height));
const camps = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];

/** What the cells of heroes show, all over the game: signs of camps, jobs, stars and realms. */
export const heroSigns = {
  flags: numbered("head_job", camps, 36, 42),
  emblems: numbered("img_job", camps, 64, 64),
  plates: numbered("di_job", [0, 1, 2, 3, 4, 5, 6], 110, 34),
  jobs: ["img_tan", "img_zhan", "img_fa", "img_fu"].map(name => base(name, 48, 48)),
  realms: numbered("img_feisheng", [1, 2, 3, 4, 5, 13, 14, 15, 16, 17], 110, 60),
  frames: numbered("headicon", [1, 2, 3, 4, 5], 106, 106),
  team: base("img_shangzhen", 56, 32),
  level: base("di_lv2", 56, 28),
  starGround: base("img_stardi", 124, 41),
};

/** The sky of the contest of kings: a plate of silk, and clouds that drift by. */
export const kings = {
  plate: { ...beside("zhengba", "di_zhengba", 80, 80), ...slice(26) },
  drift: beside("zhengba", "img_zbyun", 750, 480),
};

const flat = (value: unknown): KitPicture[] =>
  typeof value !== "object" || value === null
    ? []
    : "skin" in value
      ? [value as KitPicture]
      : Object.values(value).flatMap(flat);

/** All of them by address. */
export const kitPictures: ReadonlyMap<string, KitPicture> = new Map(
  flat([
    buttons,
    frames,
    titles,
    tabs,
    marks,
    money,
    bars,
    cells,
    pages,
    pulls,
    towns,
    entrances,
    barButtons,
    battle,
    sums,
    heroes,
    heroSigns,
    hubTabs,
    ascension,
    expedition,
    companions,
    divination,
    study,
    curios,
    vault,
    perks,
    farm,
    harbour,
    bracket,
    replaySigns,
    teamArena,
    kingsRoad,
    crossArena,
    kings,
    ways,
    warGodCity,
  ]).map(picture => [picture.skin, picture]),
);
