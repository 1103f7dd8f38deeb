import { join } from "node:path";
import { root } from "../files";
import { fightEffect } from "../models/effects/numbered";
import type { ThemeName } from "../models/effects/themes";
import type { ContentError } from "../Step";
import { type Entry, readEntries } from "./Entry";
import { sheets } from "./families";
import type { Cells } from "./tableText";
import { type Change, mark, percentages, scaled, toCell, toText } from "./words";

/** What skills put on somebody. */
export interface Status {
  id: number;
  name: string;
  good: boolean;
  rounds: number;
  changes: Change[];
  /** In percent of the giver's attack, each round. */
  damage: number;
  heal: number;
  /** The parts of a blow that the giver takes, and that return to the attacker; the life with which the bearer rises again. */
  guard: number;
  thorns: number;
  revival: number;
  /** What the bearer can't do, as the table of statuses counts it. */
  behaviour: number;
  theme: ThemeName;
  text: string;
  /** What its icon shows; by chance without one. */
  icon?: string;
  /** The true form of an ascended hero. */
  rising?: boolean;
}

/** A status of a skill's level is as strong as the skill. */
export const strengthOf = (level: number): number => 1 + 0.08 * (level - 1);

function readStatus(entry: Entry): Status {
  return {
    id: entry.number("id"),
    name: entry.text("name"),
    good: entry.word("kind", { good: true, bad: false }),
    rounds: entry.number("rounds"),
    changes: entry.pairs("attributes", percentages),
    damage: entry.number("damage"),
    heal: entry.number("heal"),
    guard: entry.number("guard"),
    thorns: entry.number("thorns"),
    revival: entry.number("revival"),
    behaviour: entry.number("behaviour"),
    theme: entry.text("theme") as ThemeName,
    text: entry.text("desc"),
    icon: entry.icon,
  };
}

export const readStatuses = (errors: ContentError[]): Status[] =>
  readEntries(join(root, sheets, "statuses.csv"), errors).map(readStatus);

/** The camp's picture whose colours go with a power. */
const signs: Readonly<Record<ThemeName, number>> = {
  ...{ fire: 0, water: 1, ice: 1, wind: 2, life: 2, thunder: 3, sun: 4, gold: 4 },
  ...{ moon: 5, poison: 9, love: 9, earth: 7, steel: 8 },
};

const textOf = ({ text, rounds, damage, heal, guard, thorns, revival, changes }: Status, factor: number): string => {
  const percent = (value: number): string => mark(`${Math.round(value * factor)}%`);
  const filled = text
    .replace("{伤害}", percent(damage))
    .replace("{治疗}", percent(heal))
    .replace("{替伤}", percent(guard))
    .replace("{反伤}", percent(thorns))
    .replace("{复活}", percent(revival))
    .replace("{属性}", toText(scaled(changes, factor)));
  return `${filled}，持续${rounds}回合`;
};

/** How the client shows a status of a level. */
export function statusRow(status: Status, level: number): Cells {
  const { id, name, good, rounds, behaviour, theme, rising = false } = status;
  const text = textOf(status, strengthOf(level));
  const icon = status.icon ? `buff_${status.icon}_${signs[theme]}_${id}.png` : `buff${id}.png`;
  return {
    状态id: id,
    状态大图标: icon,
    状态图标: icon,
    状态名称: name,
    状态等级: level,
    状态组id: id,
    是否需要显示: 1,
    仅表现: 0,
    状态文字说明: text,
    状态文字说明深色底: text.replaceAll("#bc3131", "#ffd25e"),
    触发特效: fightEffect(theme, good ? "heal" : "flash"),
    被击特效: status.damage ? fightEffect(theme, "hit") : status.heal ? fightEffect(theme, "heal") : 0,
    状态调用特效: fightEffect(theme, "status"),
    状态特效类型: 0,
    状态特效层级: good ? 0 : 1,
    状态染色: 0,
    特殊表现: behaviour,
    状态触发飘字: `word${id}.png`,
    死亡触发飘字: 0,
    持续回合: rounds,
    结算前缀: 0,
    生效时使用其他模型: 0,
    模型是否受时装影响: 0,
    死亡是否屏蔽: 1,
    状态改变alpha: -1,
    多层调用特效: 0,
    是否仙人状态: Number(rising),
  };
}

/** What a status does; only the server reads it. */
export function statusStrengthRow({ id, changes, damage, heal, good }: Status, level: number): Cells {
  const factor = strengthOf(level);
  return {
    状态id: id,
    状态等级: level,
    属性: toCell(scaled(changes, factor)),
    每回合伤害: Math.round(damage * factor),
    每回合治疗: Math.round(heal * factor),
    增益: Number(good),
  };
}

/** How a status wards off blows and death, for those that do. */
export function statusWardRow({ id, guard, thorns, revival }: Status, level: number): Cells[] {
  if (guard + thorns + revival === 0) return [];
  const grown = (value: number): number => Math.round(value * strengthOf(level));
  return [{ 状态id: id, 状态等级: level, 替伤: grown(guard), 反伤: grown(thorns), 复活: grown(revival) }];
}
