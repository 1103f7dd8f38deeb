import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { goldCell, pairsCell } from "../heroes/tableText";
import type { StoneSkill } from "./skills";

/** What a stone of the best quality gives of each attribute in its three places. */
const { ATK, MAX_HP, DEF, BHIT, ACCURATE, EVASION, BHIT_UP, DAM_UP, DAM_DOWN, CTL_DEF, BLOCK } = attributeIds;
const places: readonly (readonly Pair[])[] = [
  pairs([ATK, 60], [MAX_HP, 900], [DEF, 60]),
  pairs([BHIT, 300], [ACCURATE, 300], [EVASION, 300], [BHIT_UP, 500]),
  pairs([DAM_UP, 250], [DAM_DOWN, 250], [CTL_DEF, 400], [BLOCK, 400]),
];

const { XS_ATK, XS_DEF, XS_INTEN, XS_ANTI } = attributeIds;
const { ATAT_FIRE_ANTI, ATAT_WATER_ANTI, ATAT_WIND_ANTI } = attributeIds;
const { ATAT_THUNDER_ANTI, ATAT_YIN_ANTI, ATAT_YANG_ANTI } = attributeIds;
/** What the last grade brings: one of the immortal arts, one of the elements. */
const refined = {
  仙术属性: pairs([XS_ATK, 80], [XS_DEF, 60], [XS_INTEN, 300], [XS_ANTI, 300]),
  元素属性: pairs(
    ...[ATAT_FIRE_ANTI, ATAT_WATER_ANTI, ATAT_WIND_ANTI, ATAT_THUNDER_ANTI, ATAT_YIN_ANTI, ATAT_YANG_ANTI].map(
      (type): [number, number] => [type, 400],
    ),
  ),
};
/** How near to the best value a refinement comes, in hundredths of a percent. */
const nearness = [5000, 7000, 8500, 10_000];

function pairs(...list: [number, number][]): Pair[] {
  return list.map(([type, value]) => ({ type, value }));
}

export const firstStone = 800_000;
/** The stone that is made to order. */
const chosenStone = firstStone + 33;
/** Red stones break through into this kind, whose grades follow it. */
const brokenStone = firstStone + 6;
const RED = 4;
const lastGrade = 5;

export const qualities = [
  { name: "翠玉神石", share: 0.25, worth: 20, score: 40 },
  { name: "碧水神石", share: 0.4, worth: 50, score: 90 },
  { name: "紫电神石", share: 0.6, worth: 150, score: 180 },
  { name: "金阳神石", share: 0.8, worth: 500, score: 340 },
  { name: "赤霄神石", share: 1, worth: 1500, score: 600 },
] as const;

export interface StoneKind {
  id: number;
  name: string;
  quality: number;
  /** Only fodder for others. */
  isFodder?: boolean;
  isBroken: boolean;
  grade: number;
  worth: number;
  score: number;
  note: string;
}

const plain: StoneKind[] = qualities.map(({ name, worth, score }, quality) => ({
  id: firstStone + 1 + quality,
  name,
  quality,
  isBroken: false,
  grade: 0,
  worth,
  score,
  note: "戴在英雄身上，赋予属性与技能。",
}));

const gradeNames = ["", "·一阶", "·二阶", "·三阶", "·四阶", "·五阶"];
const broken: StoneKind[] = gradeNames.map((word, grade) => ({
  id: brokenStone + grade,
  name: `九霄神石${word}`,
  quality: RED,
  isBroken: true,
  grade,
  worth: 4500,
  score: 900 + 150 * grade,
  note: "三块赤霄神石合而为一，还能继续生长。",
}));

const chosen: StoneKind = {
  ...broken[0],
  id: chosenStone,
  name: "如意神石",
  note: "两样技能都是自己挑的，所以格外顺手。",
};

const fodder: StoneKind[] = [
  { name: "碎星砂", quality: 1, worth: 100 },
  { name: "星核", quality: 2, worth: 500 },
  { name: "陨星心", quality: 3, worth: 2000 },
].map((one, index) => ({
  ...one,
  id: firstStone + 21 + index,
  isFodder: true,
  isBroken: false,
  grade: 0,
  score: 0,
  note: "喂给突破过的神石，能让它强化得更快。",
}));

export const stoneKinds: readonly StoneKind[] = [...plain, ...broken, ...fodder, chosen];

/** What a grade raises besides: the attributes with the second, each skill with one of the next. */
const raisedShare = 2000;

const attributesAt = ({ quality, isFodder, isBroken, grade }: StoneKind, place: number): string => {
  const isOpen = !isFodder && (place < 2 || grade > 0);
  if (!isOpen) return "0";
  const share = qualities[quality].share * (isBroken ? 1.3 : 1);
  return pairsCell(places[place].map(({ type, value }) => ({ type, value: Math.round(value * share) })));
};

/** A stone brings skills of its own quality in the first place, and of the one below in the second. */
const skillsAt = ({ quality, isFodder }: StoneKind, place: number, skills: readonly StoneSkill[]): string => {
  const wanted = Math.max(quality, 1) - place;
  if (isFodder || wanted < 1) return "0";
  return skills
    .filter(skill => skill.quality === wanted)
    .map(({ skill }) => `${skill.id}_1`)
    .join("|");
};

const refinements = (pool: readonly Pair[]): string =>
  pool
    .flatMap(({ type, value }) => nearness.map(near => [type, Math.round((value * near) / 10_000), 0, near].join("_")))
    .join("|");

const essence = 720_101;
const recastSand = 720_102;

/** How the client and the server know a kind of stone. */
export function stoneRow(kind: StoneKind, skills: readonly StoneSkill[]) {
  const { id, name, quality, isFodder, isBroken, grade, worth, score } = kind;
  const grown = quality + 1;
  return {
    符文ID: id,
    符文名称: name,
    符文图标: iconOf(kind),
    评分: score,
    符文等阶: isFodder ? 0 : isBroken ? grown + 1 : grown,
    符文品质: quality,
    洗练消耗资源: goldCell(5000 * grown),
    洗练消耗道具: `${essence}_${2 * grown}`,
    突破消耗资源: goldCell(200_000),
    进阶消耗道具: isBroken && grade < lastGrade ? `${essence}_${40 * (grade + 1)}` : "0",
    进阶消耗资源: goldCell(100_000 * (grade + 1)),
    属性洗练消耗资源: goldCell(6000 * grown),
    属性洗练消耗道具: `${essence}_${3 * grown}`,
    合成失败材料_数量: `${essence}_${2 * grown}`,
    增加固定属性: grade === 2 ? pairsCell(places.flat().map(({ type }) => ({ type, value: raisedShare }))) : "0",
    属性1: attributesAt(kind, 0),
    属性2: attributesAt(kind, 1),
    属性3: attributesAt(kind, 2),
    技能1: skillsAt(kind, 0, skills),
    技能2: skillsAt(kind, 1, skills),
    超级重铸道具: quality >= 3 && !isFodder ? `${recastSand}_1` : "0",
    超级洗练次数: quality >= 2 && !isFodder ? 30 : 0,
    道具ID: id,
    是否可强化: Number(isBroken),
    突破后ID: quality === RED && !isBroken && !isFodder ? brokenStone : 0,
    进阶后ID: isBroken && grade < lastGrade ? (id === chosenStone ? brokenStone : id) + 1 : 0,
    神石星数: grade,
    增加经验: worth,
    技能1是否增加: Number(grade === 3),
    技能2是否增加: Number(grade === 4),
    是否已突破: Number(isBroken),
    是否经验神石: Number(isFodder ?? false),
    仙术属性: grade === lastGrade ? refinements(refined.仙术属性) : "0",
    元素属性: grade === lastGrade ? refinements(refined.元素属性) : "0",
  };
}

export const iconOf = ({ quality, isFodder, isBroken }: StoneKind): string =>
  `stone_${isFodder ? "ore" : isBroken ? "orb" : "gem"}_${quality}`;

/** What the last level gives to each attribute that a stone has. */
export const lastGains: readonly Pair[] = places.flat();
