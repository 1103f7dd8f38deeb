/*
 * Builds the rows for three kinds of guild skills, each from its own sheet: steps that light one
 * node after another, talents that raise one attribute, and battle skills. guildSkillTables reads
 * the sheets and makes a row for each step or level. stepRow, talentRow and battleRow work out
 * what differs and pass it to row, which fills in the rest. Battle skills get rows in the skill
 * table too, and 可使用技能 points there. A row holds its own price and also all that a reset gives
 * back, so costs are added up from the first level for each row.
 */
import { join } from "node:path";
import { addUp, type Pair } from "#client/game/resource/format/lists";
import { JOBS, levelKey, stepKey, TALENTS } from "#client/gamePlay/rules/guildSkills";
import { root } from "../files";
import { readEntries } from "../heroes/Entry";
import { inTables, passiveRow, passiveSkill } from "../heroes/passive";
import type { Skill } from "../heroes/skills";
import { type Cells, pairsCell, upTo } from "../heroes/tableText";
import { type Change, jobs, percentages } from "../heroes/words";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";

const sheets = "content/guildSkills";
/**
 * Cells put these before an amount: 1_5000 is 5000 gold.
 */
const [gold, ingots, contribution] = [1, 2, 6];
/** The items that stand for gold and contribution, and what battle skills are learned from. */
const [goldItem, contributionItem, manual] = [701_001, 701_005, 702_182];
/**
 * A skill's place in the battle sheet is added to this, so a row put in between moves the ids of
 * all skills after it.
 */
const firstBattleSkill = 109_901;

const nodes = 6;
const skillLevels = 20;
const talentLevels = 20;
const battleLevels = 5;
/** By so many levels a job can be ahead of all others. */
const mostAhead = 6;

/** The ordinary skill of a job, with what each node of a level adds. */
interface Ordinary {
  job: number;
  name: string;
  /**
   * One for each node, in the order of lighting. With fewer than nodes, stepRow would pick
   * undefined and gain would throw.
   */
  attributes: readonly Change[];
}

/** Steps and levels of what members learn in guilds follow from a line for each skill. */
export const guildSkillsStep = tableStep(
  "guildSkills",
  ["builder/guildSkills", "builder/heroes", "client/gamePlay/rules", sheets],
  guildSkillTables,
);

function guildSkillTables(errors: ContentError[]): TableRows {
  const read = (sheet: string) => readEntries(join(root, sheets, `${sheet}.csv`), errors);
  const ordinary = read("jobs").map(entry => ({
    job: entry.word("job", jobs),
    name: entry.text("name"),
    attributes: entry.pairs("attributes", percentages),
  }));
  // The place in the cell becomes the talent's order, so a job needs all its talents in one row; a
  // second row would start at 1 again and repeat the keys.
  const talents = read("talents").flatMap(entry =>
    entry.pairs("attributes", percentages).map((change, index) => ({ job: entry.word("job", jobs), index, change })),
  );
  const battle = read("battle").map((entry, place) => ({
    job: entry.word("job", jobs),
    skill: passiveSkill(entry, firstBattleSkill + place, "name", "attributes"),
  }));
  const battleOf = (job: number): Skill[] => battle.filter(one => one.job === job).map(({ skill }) => skill);
  // Talents also get a row for level 0, before anything is learned. Battle skills take the orders
  // after TALENTS, so a job with more talents than that would run into them.
  return {
    mydb_guildskill_tbl: [
      ...ordinary.flatMap(skill => upTo(nodes * skillLevels).map(step => stepRow(skill, step))),
      ...talents.flatMap(({ job, index, change }) =>
        [0, ...upTo(talentLevels)].map(level => talentRow(job, index + 1, change, level)),
      ),
      ...JOBS.flatMap(job =>
        battleOf(job).flatMap((skill, index) =>
          upTo(battleLevels).map(level => battleRow(job, TALENTS + 1 + index, skill, level)),
        ),
      ),
    ],
    mydb_skillinfo_tbl: battle.flatMap(({ skill }) => upTo(battleLevels).map(level => skillRow(skill, level))),
  };
}

/**
 * These cells come after the spread, so they win over what passiveRow says.
 */
const skillRow = (skill: Skill, level: number): Cells => ({
  ...passiveRow(skill, level),
  类型描述: "家族战技",
  额外战力: 0,
});

/** So many percent, as tables hold them. */
const gain = ({ meaning, value }: Change, times: number): Pair => ({
  type: meaning,
  value: Math.round(inTables(meaning, value * times)),
});

/**
 * Named by the attribute, so whatever raises the same one shows the same picture.
 */
const picture = ({ meaning }: Change): string => `img_jineng${meaning}`;

/** What all rows have; the key comes first. */
const row = (key: number, job: number, order: number, more: Cells): Cells => ({
  索引: key,
  职业: job,
  类型: 1,
  等级: 0,
  顺序: order,
  前端显示: 0,
  技能图片: 0,
  技能效果: 0,
  消耗资源: 0,
  消耗道具: 0,
  重置消耗资源: 0,
  重置返还道具: 0,
  可使用技能: 0,
  点亮需要层数: 0,
  升级需要本职业属性等级: 0,
  升级需要三职业属性等级: 0,
  ...more,
});

/** What a step or level costs. */
interface Cost {
  contribution: number;
  gold: number;
}

/**
 * Takes the costs of all levels up to this one: the last is the price of the row, the sum is what
 * a reset returns. Without any, as for a talent at level 0, the price is 0 of both and nothing
 * comes back.
 */
const costCells = (costs: readonly Cost[]): Cells => {
  const last = costs.at(-1) ?? { contribution: 0, gold: 0 };
  const sum = (read: (cost: Cost) => number): number => costs.reduce((total, cost) => total + read(cost), 0);
  return {
    消耗资源: `${contribution}_${last.contribution}|${gold}_${last.gold}`,
    重置返还道具: costs.length
      ? `${contributionItem}_${sum(cost => cost.contribution)}|${goldItem}_${sum(cost => cost.gold)}`
      : 0,
  };
};

/**
 * Steps 1 to 6 are level 1, and step 7 begins level 2.
 */
const levelOf = (step: number): number => Math.ceil(step / nodes);

/**
 * All steps of a level cost the same: 50 and 5000 on level 1, 53 and 8000 on level 2. A reset at
 * step 7 returns 353 contribution and 38,000 gold.
 */
const stepCost = (step: number): Cost => ({
  contribution: 50 + 3 * (levelOf(step) - 1),
  gold: 5000 + 3000 * (levelOf(step) - 1),
});

/**
 * Gains pile up over all steps so far: at step 8 the first two nodes count twice, the others once.
 * 点亮需要层数 stays 0 through level 7; step 43, the first of level 8, asks for 6, and step 120 for 78.
 */
function stepRow({ job, name, attributes }: Ordinary, step: number): Cells {
  const gains = upTo(step).map(done => gain(attributes[(done - 1) % nodes], 1));
  return row(stepKey(job, step), job, step, {
    类型: 0,
    // the screen shows the next step, so this is what is lit before it
    前端显示: `${name}${(step - 1) % nodes}/${nodes}`,
    技能图片: step === 1 ? attributes.map(picture).join("|") : 0,
    技能效果: pairsCell(addUp(gains)),
    ...costCells(upTo(step).map(stepCost)),
    重置消耗资源: `${ingots}_200`,
    点亮需要层数: nodes * Math.max(0, levelOf(step) - 1 - mostAhead),
  });
}

/**
 * Level 3 takes 120 contribution and 60,000 gold; a reset there returns 300 and 120,000, the sum
 * of three levels.
 */
const talentCost = (level: number): Cost => ({ contribution: 60 + 20 * level, gold: 20_000 * level });

/**
 * The gain is the whole of the level, not what it adds: 2 percent a level shows as 10 at level 5.
 * Level 4 is the first to ask for a level in its own job, level 9 the first to ask for one in all
 * three.
 */
const talentRow = (job: number, order: number, change: Change, level: number): Cells =>
  row(levelKey(job, order, level), job, order, {
    等级: level,
    前端显示: change.word,
    技能图片: picture(change),
    // an attribute that isn't there yet is shown too
    技能效果: pairsCell([gain(change, level)]),
    ...costCells(upTo(level).map(talentCost)),
    重置消耗资源: `${ingots}_${10 * level}`,
    升级需要本职业属性等级: Math.max(0, level - 3),
    升级需要三职业属性等级: Math.max(0, level - 8),
  });

/**
 * Manuals take the place of gold here, so costCells doesn't fit and the prices are written out.
 */
const battleRow = (job: number, order: number, { id, name }: Skill, level: number): Cells => {
  // Prices rise evenly, so the sum of the levels is enough: level 3 has 1 + 2 + 3 = 6 and returns
  // 2400 contribution and 60 manuals, while it costs 1200 and 30 itself.
  const spent = upTo(level).reduce((sum, one) => sum + one, 0);
  // What all three jobs need stays four levels behind the skill's own job: 4 and 0 at level 1, 20
  // and 16 at level 5.
  return row(levelKey(job, order, level), job, order, {
    等级: level,
    前端显示: name,
    // what the skill gives stands in its own table
    技能效果: 0,
    消耗资源: `${contribution}_${400 * level}`,
    消耗道具: `${manual}_${10 * level}`,
    重置消耗资源: `${ingots}_${20 * level}`,
    重置返还道具: `${contributionItem}_${400 * spent}|${manual}_${10 * spent}`,
    可使用技能: `${id}_${level}`,
    升级需要本职业属性等级: 4 * level,
    升级需要三职业属性等级: 4 * (level - 1),
  });
};
