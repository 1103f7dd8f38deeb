import { type Family, formOf } from "./families";
import { firstRealm, starFactor, toCoefficient } from "./growth";
import { type Cost, campOf, type Others, spentUntil, stepOf } from "./ladder";
import { materials } from "./materials";
import { realmSkillOf, realmStatusOf } from "./realms";
import type { Cells } from "./tableText";

const joined = (parts: readonly (readonly number[])[]): string => parts.map(part => part.join("_")).join("|") || "0";

/** Levels that all tasks of a star open together, as many as the star itself does. */
const levelsOfStar = 20;
/** What stars multiply: life, attack and defence. */
const growing = [1, 2, 3];

const taskId = (family: Family, star: number, index: number): number => formOf(family, star) * 100 + index + 1;
const tasksOf = (family: Family, star: number): readonly Cost[] => {
  const step = stepOf(family, star);
  return step && !step.direct ? step.tasks : [];
};

const selves = (family: Family, { self }: Cost): number[][] => (self ? [[formOf(family, family.first), self]] : []);
const othersCell = (family: Family, others: Others[] = []): string =>
  joined(others.map(one => [campOf(family, one), one.star, one.count]));

/** From this star on, the resonance crystal has to bear the next one. */
const firstBorne = 9;

/** How a form rises, where it can. */
export function starUpRow(family: Family, star: number): Cells[] {
  const step = stepOf(family, star);
  if (!step) return [];
  const [cost] = step.tasks;
  const tasks = tasksOf(family, star).map((_, index) => taskId(family, star, index));
  return [
    {
      英雄ID: formOf(family, star),
      升星方式: Number(step.direct),
      升星英雄: star < family.last ? formOf(family, star + 1) : 0,
      升星消耗英雄池1: step.direct ? joined(selves(family, cost)) : 0,
      升星消耗英雄池2: step.direct ? othersCell(family, cost.others) : 0,
      消耗材料: step.direct ? joined(cost.items ?? []) : 0,
      挂接升星任务: tasks.join("|") || 0,
      水晶等级要求: star < firstBorne ? 0 : 100 + 20 * (star - firstBorne),
    },
  ];
}

/** The share of a whole that one of several parts has; the last one takes what is left over. */
const shareOf = (whole: number, parts: number, index: number): number =>
  index < parts - 1 ? Math.floor(whole / parts) : whole - Math.floor(whole / parts) * (parts - 1);

/** Tasks bring most of what the next star will multiply; the rest comes with the star. */
const earlyShare = 0.8;
const lastGain = 0.6;

function gainOf(family: Family, star: number, count: number): number {
  const next = star < family.last ? starFactor(star + 1) - starFactor(star) : lastGain;
  return (next * earlyShare) / count;
}

/** The tasks of a form: four for a star, nine layers for a realm. */
export const taskRows = (family: Family, star: number): Cells[] =>
  tasksOf(family, star).map((cost, index, { length }) => {
    const gain = gainOf(family, star, length);
    const grown = `+${Math.round(gain * 100)}%`;
    const [item] = cost.items ?? [];
    return {
      任务ID: taskId(family, star, index),
      消耗本体: cost.self ?? 0,
      道具目标1: 0,
      道具目标2: item ? item.join("_") : 0,
      道具目标3: cost.seals ? materials.seals.join("|") : 0,
      道具目标3数量: cost.seals ?? 0,
      英雄目标1: joined(selves(family, cost)),
      英雄目标2: othersCell(family, cost.others),
      奖励1: "11_200",
      奖励2: 0,
      任务属性: growing.map(attribute => `${attribute}_${toCoefficient(gain)}`).join("|"),
      英雄等级上限: shareOf(levelsOfStar, length, index),
      // the panel of the realms lists names and values, the one of the stars shows a text
      升星任务说明:
        star < firstRealm
          ? `生命、攻击、防御成长{#3b9063 ${grown}}`
          : `生命成长_${grown}|攻击成长_${grown}|防御成长_${grown}`,
      仙术技能: 0,
      仙术属性: 0,
      任务固定属性: 0,
    };
  });

const realmNames = ["灵动", "神魄", "轮回", "至尊", "主宰"];
const numerals = "一二三四五六七八九";

/** The layers of a realm. */
export const layerRows = (family: Family, star: number): Cells[] =>
  star < firstRealm
    ? []
    : tasksOf(family, star).map((_, index) => {
        const depth = star - firstRealm;
        return {
          主键: formOf(family, star) * 10 + index + 1,
          卡牌id: formOf(family, star),
          任务等级: index + 1,
          BUFID: realmSkillOf(family.camp),
          BUFLEV: depth + 1,
          任务ID: taskId(family, star, index),
          境界名称: `${realmNames[depth]}·${numerals[index]}重`,
          境界图标: 0,
          展示BUFF: index ? 0 : `${realmStatusOf(family.camp)}_${depth + 1}`,
        };
      });

/** Stars from which heroes can be undone or swapped. */
const grownStars = Array.from({ length: 12 }, (_, index) => index + 6);
const bases = 1;

/** What comes back when a hero is undone; heroes of chaos have a row of their own. */
export const rollbackRows = (): Cells[] =>
  grownStars.flatMap(star => {
    const { self, own, any, items } = spentUntil(star);
    const counted = (others: Others[]): string => joined(others.map(one => [one.star, one.count]));
    return [0, 1].map(special => ({
      星数: star,
      特殊回退: special,
      返还本体英雄: joined([[5, self]]),
      返还同阵营英雄卡: counted(own),
      返还通用英雄卡: counted(any),
      返还道具: joined(items),
      消耗道具: `${materials.hourglass}_${star - 5}`,
      返还玺印: 0,
    }));
  });

/** The same during an activity. His copies come back by themselves where a star took them at once, all others as cards. */
export const limitedRollbackRows = (): Cells[] =>
  grownStars.flatMap(star => {
    const { selfInTasks, own, any, items } = spentUntil(star);
    const cards = new Map([[5, selfInTasks]]);
    for (const other of [...own, ...any]) cards.set(other.star, (cards.get(other.star) ?? 0) + other.count);
    return [0, 1].map(special => ({
      星级: star,
      特殊回退: special,
      回退返还同阵营通用卡: joined([...cards]),
      回退返还道具: joined(items),
      消耗道具: `${materials.hourglass}_${Math.ceil((star - 5) / 2)}`,
    }));
  });

/** A hero is swapped for as many copies of another as he has taken himself. */
export const swapRows = (): Cells[] =>
  grownStars.map((star, index) => ({
    索引: index + 1,
    星级: star,
    消耗本体: bases + spentUntil(star).self,
    消耗道具: (star - 5) * 2,
  }));

/** Shrine recipes and pools are for heroes; what a sacrificed one leaves is for everybody. */
export const sacrificeRows = (): Cells[] =>
  [20, 40, 100, 300, 900, 2400, 4800, 9000, 15_000].map((spirit, index) => ({
    索引: index + 1,
    英雄星级: index + 1,
    奖励1: `11_${spirit}`,
    奖励2: index < 2 ? 0 : `${materials.sand}_${[3, 8, 20, 45, 80, 140, 220][index - 2]}`,
  }));
