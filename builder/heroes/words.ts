import { attributesById } from "#client/gamePlay/rules/attributes";
import type { ThemeName } from "../models/effects/themes";

/** Words that the sheets of the heroes use, and what the tables have for them. */

export const camps = { 火: 0, 水: 1, 风: 2, 雷: 3, 阴: 4, 阳: 5, 混沌: 6 } as const;
export type CampWord = keyof typeof camps;

/** The power that the effects of a camp show. */
export const powers: Readonly<Record<CampWord, ThemeName>> = {
  火: "fire",
  水: "water",
  风: "wind",
  雷: "thunder",
  阴: "moon",
  阳: "sun",
  混沌: "poison",
};

export const jobs = { 坦克: 0, 战士: 1, 法师: 2, 辅助: 3 } as const;

/** Attributes that are given in percent, by their names. */
export const percentages: Readonly<Record<string, number>> = Object.fromEntries(
  [...attributesById.values()].filter(({ percent, name }) => percent && name).map(({ id, name }) => [name, id]),
);

/** How tables count the attributes' percentages. */
const HUNDREDTHS = 100;

export interface Change {
  word: string;
  meaning: number;
  value: number;
}

export const scaled = (changes: readonly Change[], factor: number): Change[] =>
  changes.map(change => ({ ...change, value: Math.round(change.value * factor * 10) / 10 }));

/** "4_1000|12_800", as tables hold them. */
export const toCell = (changes: readonly Change[]): string =>
  changes.map(({ meaning, value }) => `${meaning}_${Math.round(value * HUNDREDTHS)}`).join("|") || "0";

/** "攻击提高10%，暴击提高8%", as players read them. */
export const toText = (changes: readonly Change[]): string =>
  changes
    .map(
      ({ word, value }) => `${word.replace(/加成$/, "")}${value < 0 ? "降低" : "提高"}${mark(`${Math.abs(value)}%`)}`,
    )
    .join("，");

/** Numbers stand out in the texts of skills. */
export const mark = (text: string): string => `{#bc3131 ${text}}`;
