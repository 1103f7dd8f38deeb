import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TrialStage } from "#client/gamePlay/rules/heroTrial";
import type { KnownItem } from "../../item/ItemTool";

/** A stage of the trial, and how the player stands to it. */
export interface ShownStage {
  readonly tpl: TrialStage;
  /** The player has cleared the stage, and has its reward. */
  readonly clear: boolean;
  /** Nothing comes before it any more. */
  readonly canCha: boolean;
  /** When the trial began, and how many whole days ago. */
  readonly begintime: number;
  readonly day: number;
}

export interface ChapterChest {
  readonly tpl: ActivityLine;
  readonly items: readonly KnownItem[];
  readonly canGet: boolean;
  readonly hasGet: boolean;
}
