// All attributes of heroes and other creatures: their names, what a point of each is worth, and what percentages raise.

/** What the client knows of an attribute. */
export interface Attribute {
  id: number;
  name?: string;
  /** The name as it stands in columns that are four characters wide. */
  layoutName?: string;
  /** Its values are hundredths of a percent. */
  percent: boolean;
  /** Combat power for each point. */
  rate: number;
  /** The attribute that it raises by its percentage. */
  raises?: number;
}

const wide = (name: string): string => (name.length === 2 ? name.split("").join("    ") : name);

const whole = (id: number, name?: string, rate = 0): Attribute => ({
  id,
  name,
  layoutName: name && wide(name),
  percent: false,
  rate,
});

const percent = (id: number, name: string, rate = 0, raises?: number): Attribute => ({
  ...whole(id, name, rate),
  percent: true,
  raises,
});

/** One that never stands in a column. */
const plain = (attribute: Attribute): Attribute => ({ ...attribute, layoutName: undefined });

/** All attributes by their names in the code. */
const attributes = {
  MAX_HP: whole(1, "生命", 0.1),
  ATK: whole(2, "攻击", 2),
  DEF: whole(3, "防御", 1.2),
  ATK_P: percent(4, "攻击加成", 0, 2),
  DEF_P: percent(5, "防御加成", 0, 3),
  HP_P: percent(6, "生命加成", 0, 1),
  SPD_P: percent(7, "速度加成", 0, 8),
  SPEED: whole(8, "速度", 1),
  /** Resists being controlled. */
  CTL_DEF: percent(9, "抗控", 3),
  ACCURATE: percent(10, "命中", 3),
  EVASION: percent(11, "闪避", 3),
  BHIT: percent(12, "暴击", 1.485),
  BHIT_DEF: percent(13, "暴抗", 1.485),
  BHIT_UP: percent(14, "暴击伤害", 2.85),
  BHIT_DOWN: percent(15, "暴伤减免", 2.85),
  HEAL_BHIT: percent(16, "治疗暴击", 2.4),
  HEAL_UP: percent(17, "治疗加成", 4),
  HEALED_DOWN: percent(18, "治疗减少", 4),
  PSC_DAM_UP: percent(19, "物伤强化", 3),
  MAG_DAM_UP: percent(20, "法伤强化", 3),
  PSC_DAM_DOWN: percent(21, "物伤减免", 3),
  MAG_DAM_DOWN: percent(22, "法伤减免", 3),
  DAM_UP: percent(23, "伤害加深", 3),
  DAM_DOWN: percent(24, "伤害减免", 3),
  PIERCE: percent(25, "穿透", 0.45),
  PIERCE_DEF: percent(26, "穿透抵抗", 0.45),
  BLOCK: percent(27, "格挡", 1.2),
  BLOCK_INTERFERENCE: percent(28, "格挡干扰", 1.2),
  BLOCK_REDUCE: { ...percent(29, "格挡豁免", 0.5), layoutName: "格挡获免" },
  HOLY_DAM: whole(30, "神圣伤害", 3),
  HOLY_DAM_DEF: whole(31, "邪恶保护", 3),
  PVP_DAM_UP: percent(32, "PK加伤", 3),
  PVP_DAM_DOWN: percent(33, "PK减伤", 3),
  PVE_DAM_UP: percent(34, "对怪加伤", 3),
  PVE_DAM_DOWN: percent(35, "对怪减伤", 3),
  WARRIOR_DAM_UP: percent(36, "战士加伤", 1.5),
  MAGE_DAM_UP: percent(37, "法师加伤", 1.5),
  TANK_DAM_UP: percent(38, "坦克加伤", 1.5),
  SUP_DAM_UP: percent(39, "辅助加伤", 1.5),
  CTL: percent(40, "控制", 3),
  SHUFFER_LIMIT: percent(42, "承伤上限"),
  ANTI_WAR: percent(43, "战士减伤", 1.5),
  ANTI_SOR: percent(44, "法师减伤", 1.5),
  ANTI_TANK: percent(45, "坦克减伤", 1.5),
  ANTI_HEALER: percent(46, "辅助减伤", 1.5),
  DRAIN_AD: plain(percent(47, "物理吸血")),
  DRAIN_AP: plain(percent(48, "法术吸血")),
  DMG_FIX: whole(49),
  SPD_SCALE: whole(50),
  // the immortal arts
  XS_ATK: whole(51, "仙术攻击", 2),
  XS_DEF: whole(52, "仙术防御", 2),
  XS_POW: percent(53, "仙术能量"),
  XS_INTEN: percent(54, "仙术强化", 3),
  XS_ANTI: percent(55, "仙术抵抗", 3),
  XS_ATK_PER: percent(62, "仙攻加成", 0, 51),
  XS_DEF_PER: percent(63, "仙防加成", 0, 52),
  // the elements, each block in the order of the camps: fire, water, wind, thunder, yin, yang
  ATAT_FIRE_ATTACK: plain(whole(73, "火元素攻", 1.5)),
  ATAT_WATER_ATTACK: plain(whole(74, "水元素攻", 1.5)),
  ATAT_WIND_ATTACK: plain(whole(75, "风元素攻", 1.5)),
  ATAT_THUNDER_ATTACK: plain(whole(76, "雷元素攻", 1.5)),
  ATAT_YIN_ATTACK: plain(whole(77, "阴元素攻", 1.5)),
  ATAT_YANG_ATTACK: plain(whole(78, "阳元素攻", 1.5)),
  ATAT_FIRE_DEF: plain(whole(79, "火元素防", 0.5)),
  ATAT_WATER_DEF: plain(whole(80, "水元素防", 0.5)),
  ATAT_WIND_DEF: plain(whole(81, "风元素防", 0.5)),
  ATAT_THUNDER_DEF: plain(whole(82, "雷元素防", 0.5)),
  ATAT_YIN_DEF: plain(whole(83, "阴元素防", 0.5)),
  ATAT_YANG_DEF: plain(whole(84, "阳元素防", 0.5)),
  ATAT_FIRE_ATTACK_PER: plain(percent(85, "火攻加成", 0, 73)),
  ATAT_WATER_ATTACK_PER: plain(percent(86, "水攻加成", 0, 74)),
  ATAT_WIND_ATTACK_PER: plain(percent(87, "风攻加成", 0, 75)),
  ATAT_THUNDER_ATTACK_PER: plain(percent(88, "雷攻加成", 0, 76)),
  ATAT_YIN_ATTACK_PER: plain(percent(89, "阴攻加成", 0, 77)),
  ATAT_YANG_ATTACK_PER: plain(percent(90, "阳攻加成", 0, 78)),
  ATAT_FIRE_ANTI: plain(percent(91, "火元素抗", 3)),
  ATAT_WATER_ANTI: plain(percent(92, "水元素抗", 3)),
  ATAT_WIND_ANTI: plain(percent(93, "风元素抗", 3)),
  ATAT_THUNDER_ANTI: plain(percent(94, "雷元素抗", 3)),
  ATAT_YIN_ANTI: plain(percent(95, "阴元素抗", 3)),
  ATAT_YANG_ANTI: plain(percent(96, "阳元素抗", 3)),
  ATAT_ELE_ATTACK: plain(whole(97, "元素攻击")),
  ATAT_FIRE_ANTI_PO: plain(percent(101, "火攻破抗", 3)),
  ATAT_WATER_ANTI_PO: plain(percent(102, "水攻破抗", 3)),
  ATAT_WIND_ANTI_PO: plain(percent(103, "风攻破抗", 3)),
  ATAT_THUNDER_ANTI_PO: plain(percent(104, "雷攻破抗", 3)),
  ATAT_YIN_ANTI_PO: plain(percent(105, "阴攻破抗", 3)),
  ATAT_YANG_ANTI_PO: plain(percent(106, "阳攻破抗", 3)),
  MAX_TYPE: whole(107),
  /** Combat power that comes from elsewhere: it counts, but is no attribute to show. */
  BOUNS: whole(999, undefined, 1),
  AC_MR: whole(2003),
} satisfies Record<string, Attribute>;

type AttrIds = { readonly [Name in keyof typeof attributes]: number };

export const attributeIds = Object.fromEntries(
  Object.entries(attributes).map(([name, { id }]) => [name, id]),
) as AttrIds;

export const attributesById: ReadonlyMap<number, Attribute> = new Map(
  Object.values(attributes).map(attribute => [attribute.id, attribute]),
);
