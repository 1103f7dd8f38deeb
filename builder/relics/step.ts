import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { skillRow, skillStrengthRow } from "../heroes/skillRows";
import { readStatuses } from "../heroes/statuses";
import { type Cells, goldCell, pairsCell, upTo } from "../heroes/tableText";
import { jobs } from "../heroes/words";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";
import { type Relic, type RelicSkill, readRelicSkills, readRelics, sheets, skillOf } from "./sheets";

const lastLevel = 100;
const lastSkill = 10;
const lastRefinement = 20;
const lastEmblem = 30;

/** The items that each way to grow takes; gold comes on top. */
const items = { level: 702_401, skill: 702_402, refine: 702_403, emblem: 702_404 } as const;
/** What one step brings; the server knows it too. */
const stepExp = 10;

/** The attack at the first level, a third of what heroes then have, and by which part of it each level raises it. */
const attack = { first: 300, growth: 0.068 };

/** Where effects, models and tasks of the relics are counted from. */
const firstEffect = 50_400;
const firstModel = 609_000;
const firstTask = 92_000;
const tasksOfEach = 4;

/** The levels and skills of the relics follow from two short sheets. */
export const relicsStep = tableStep(
  "relics",
  ["builder/relics", "builder/heroes", "client/gamePlay/rules/attributes.ts", "content/heroes", sheets],
  relicTables,
);

function relicTables(errors: ContentError[]): TableRows {
  const relics = readRelics(errors);
  const skills = readRelicSkills(readStatuses(errors), errors);
  const castOf = ({ id }: Relic): RelicSkill => skills.find(({ skill }) => skill.id === skillOf(id, "main"))!;
  return {
    mydb_shenqi_tbl: relics.map(relicRow),
    mydb_shenqishengji_tbl: numbered(
      relics.flatMap(relic => upTo(lastLevel).map(level => levelRow(relic, level))),
      "索引ID",
    ),
    mydb_shenqijineng_tbl: numbered(
      relics.flatMap(relic => upTo(lastSkill).map(level => skillLevelRow(castOf(relic), level))),
    ),
    mydb_shenqijinglian_tbl: numbered(
      relics.flatMap(relic => [0, ...upTo(lastRefinement)].map(level => refinementRow(relic, level))),
    ),
    mydb_shenqishengyin_tbl: numbered(
      relics.flatMap(relic => [0, ...upTo(lastEmblem)].map(level => emblemRow(relic, level))),
    ),
    mydb_skillinfo_tbl: skills.flatMap(skill => upTo(lastSkill).map(level => castRow(skill, level))),
    mydb_server_skill: skills.flatMap(({ skill, does, power }) =>
      upTo(lastSkill).map(level => ({ ...skillStrengthRow(skill, level), [strengths[does]]: powerAt(power, level) })),
    ),
  };
}

const numbered = (rows: readonly Cells[], heading = "索引"): Cells[] =>
  rows.map((row, index) => ({ [heading]: index + 1, ...row }));

const relicRow = ({ id, name }: Relic): Cells => ({
  神器ID: id,
  神器图标: `relic_${id}.png`,
  特效ID: firstEffect + id,
  战场待机资源: firstModel + id,
  神器大图: `img_sq${id}.png`,
  神器名称: name,
  名称资源: `tx_sq${id}.png`,
  前置神器ID: id - 1,
  激活任务: upTo(tasksOfEach)
    .map(task => firstTask + id * 10 + task)
    .join("|"),
  技能: skillOf(id, "main"),
  副神器技能: skillOf(id, "sub"),
  是否红点提示: 1,
});

/** Percentages come little by little, the whole of them at the last level. */
function levelRow({ id, gains }: Relic, level: number): Cells {
  const strength = Math.round(attack.first * (1 + attack.growth * (level - 1)));
  const grown = gains.map(({ type, value }): Pair => ({ type, value: Math.round((value * level) / lastLevel) }));
  return {
    神器ID: id,
    神器等级: level,
    属性: pairsCell([{ type: attributeIds.ATK, value: strength }, ...grown]),
    经验属性: "0",
    升级物品消耗: `${items.level}_${1 + Math.floor(level / 10)}`,
    升级资源消耗: goldCell(200 + 100 * level),
    升级所需经验: stepExp * (2 + Math.floor(level / 5)),
    需求神器ID: id,
  };
}

// ---- skills

const strengths = { damage: "伤害", heal: "治疗", shield: "护盾" } as const;

const powerAt = (power: number, level: number): number => Math.round(power * (1 + 0.06 * (level - 1)));

const skillLevelRow = ({ relic, power, skill }: RelicSkill, level: number): Cells => ({
  神器ID: relic,
  技能ID: skill.id,
  技能名称: skill.name,
  技能等级: level,
  升级物品消耗: `${items.skill}_${5 * level}`,
  升级资源消耗: goldCell(5000 * level),
  需要神器等级: 8 * level,
  需求神器ID: relic,
  // every third level is a landmark
  属性说明: level % 3 === 1 && level > 1 ? `{#15d334 技能威力达到${powerAt(power, level)}%}` : "0",
});

/** The number of a skill stands between two signs, where refining is added to it. */
function effectText({ does, power, skill: { aim, status } }: RelicSkill, level: number): string {
  const amount = `{#fdf5c4 @${powerAt(power, level)}@%}`;
  const deed = {
    damage: `对${aim.words}造成${amount}攻击的伤害`,
    heal: `为${aim.words}恢复${amount}攻击的生命`,
    shield: `为${aim.words}加上抵挡${amount}攻击伤害的护盾`,
  }[does];
  return status ? `${deed}，有${status.chance}%几率令其【${status.status.name}】。` : `${deed}。`;
}

function castRow(relicSkill: RelicSkill, level: number): Cells {
  const { campWord, skill } = relicSkill;
  const text = effectText(relicSkill, level);
  // statuses have half as many levels
  const gift = skill.status ? `${skill.status.status.id}_${Math.ceil(level / 2)}` : "0";
  return {
    ...skillRow({ look: { weapon: "staff" }, campWord, job: jobs.法师, last: 1 }, skill, level),
    类型描述: "神器技能",
    技能效果: text,
    技能效果概述: text,
    技能品质: 3,
    附加状态: gift,
    状态效果: gift,
  };
}

// ---- refinement and emblem

const refinementRow = ({ id, name }: Relic, level: number): Cells => ({
  神器ID: id,
  神器名称: name,
  精炼等级: level,
  伤害加成: 3 * level,
  消耗道具: `${items.refine}_${3 + 2 * level}`,
  消耗资源: goldCell(4000 * (level + 1)),
  需要神器等级: 5 + 4 * level,
  需求神器ID: id,
});

const emblemRow = ({ id, name }: Relic, level: number): Cells => ({
  神器ID: id,
  神器名称: name,
  属性: pairsCell([
    { type: attributeIds.ATK, value: 30 * level },
    { type: attributeIds.ACCURATE, value: 25 * level },
    { type: attributeIds.BHIT, value: 40 * level },
  ]),
  圣印等级: level,
  消耗道具: `${items.emblem}_1`,
  需要神器等级: 1 + 3 * level,
  需求神器ID: id,
});
