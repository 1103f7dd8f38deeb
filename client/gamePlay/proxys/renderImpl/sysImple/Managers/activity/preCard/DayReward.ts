import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { KnownItem } from "../../item/ItemTool";

export const WEEK = 7;
export const colors = { text: "#87655e", time: "#3b9063" } as const;
export const SIZE = 20;

/** A day of the week in which a hero comes. */
export interface DayReward {
  readonly tpl: ActivityLine;
  readonly item: KnownItem;
  /** From 1; the last one is about the hero himself. */
  readonly number: number;
  readonly hasGet: boolean;
  /** The reward can be claimed or bought now. */
  readonly tip: boolean;
  /** That calls the player. */
  readonly glows: boolean;
  /** Whether the reward is only shown, sold, or claimed by a tap. */
  readonly kind: "preview" | "pack" | "login";
}
