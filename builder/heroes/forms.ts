import { type Family, formOf, isStrong, pictureOf } from "./families";
import { baseAttributes, firstRealm, starCoefficients } from "./growth";
import { fragmentOf, heroItemOf } from "./items";
import { kinds, type Skill, type SkillKind, skillLevel } from "./skills";
import type { Cells } from "./tableText";

/** What a hero of so many stars is called by his colour: green, blue, purple, orange, red. */
const qualityOf = (star: number): number => Math.max(0, Math.min(star - 2, 4));

const lastRealm = 17;
/** Stages on which heroes of a realm are tried. */
const trialOf = (star: number): number => (star >= firstRealm && star < lastRealm ? 290_000 + star : 0);
/** What a won trial gives. */
const trialRewards: Readonly<Record<number, string>> = {
  14: "701002_300|701013_50000",
  15: "701002_500|701013_100000",
  16: "701002_800|701013_200000",
  17: "701002_1200|701013_400000",
};

/** The most stars of a hero who may be sacrificed. */
const lastSacrifice = 9;
const firstTreasure = 7;
/** A hero as he was found can be split again, at a loss. */
const fragmentsOfOne = 40;

/** The order in which screens show skills. */
const shownOrder: readonly SkillKind[] = ["main", "side", "passive", "basic"];

function skillCells(family: Family, skills: readonly Skill[], star: number): { all: string; shown: string } {
  const cell = ({ id, kind }: Skill): string => `${id}_${skillLevel(family, star, kind)}_${kinds[kind].rank}`;
  const shown = shownOrder.flatMap(kind => skills.filter(skill => skill.kind === kind));
  return { all: skills.map(cell).join("|"), shown: shown.map(cell).join("|") };
}

/** A hero with so many stars. */
export function formRow(family: Family, skills: readonly Skill[], arts: readonly number[], star: number): Cells {
  const { id, name, title, camp, job, role, first, voice } = family;
  const strong = isStrong(family);
  const picture = pictureOf(family);
  const before = star > first ? formOf(family, star - 1) : 0;
  const { all, shown } = skillCells(family, skills, star);
  return {
    英雄ID: formOf(family, star),
    英雄标识: id,
    超稀有: Number(strong && camp >= 4),
    英雄名称: name,
    头像: `${picture}.png`,
    战斗模型: picture,
    展示模型: picture,
    语音资源: `hero_${voice}1.mp3`,
    展示音效: [1, 2, 3].map(line => `hero_${voice}${line}.mp3`).join("|"),
    品质: qualityOf(star),
    阵营: camp,
    职业: job,
    定位: role,
    星级: star,
    升星次数: Math.max(0, star - 5),
    激活道具ID: heroItemOf(family),
    升星前置英雄: before,
    升星消耗英雄池1: 0,
    升星消耗英雄池2: 0,
    升星消耗英雄池3: 0,
    升星消耗英雄池4: 0,
    低星英雄ID: before,
    挂接技能: all,
    展示技能: shown,
    升星系数: starCoefficients(star),
    推荐绝学: arts.join("|"),
    基础属性: baseAttributes(family),
    是否可以被击倒: 1,
    可佩带异宝: Number(strong && star >= firstTreasure),
    立绘资源: `figure_${picture}.png`,
    图片资源: `${picture}.png`,
    英雄称号: title,
    技能底图资源: `figure_${picture}.png`,
    渡劫关卡: trialOf(star),
    渡劫奖励: trialRewards[star] ?? 0,
    能否献祭: Number(star <= lastSacrifice),
    是否免费回退: 0,
    是否投放: 1,
    封神属性: star >= firstRealm ? `2_${(star - 12) * 40}|3_${(star - 12) * 20}|1_${(star - 12) * 500}` : 0,
    拆分获得道具: strong && star === first ? `${fragmentOf(family)}_${fragmentsOfOne}` : 0,
  };
}
