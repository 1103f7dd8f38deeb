import type { Pair } from "#client/game/resource/format/lists";
import type { ActivityLine, ActivityRow } from "#client/gamePlay/rules/activityTables";
import type { Deed, World } from "#server/feature";
import type { Run } from "./calendar";
import type { Part } from "./Part";

/** Deeds of which nothing is told but how often they were done. */
export type PlainDeed = { [Name in keyof Deeds]: object extends Deeds[Name] ? Name : never }[keyof Deeds];

/**
 * What activities of one kind do that others don't: what they count, and when a line is reached. All else is the same for
 * all and stands in ./activities.
 */
export interface Kind<Kept extends object = object> {
  /** The tabs that show it: families and the number of the kind there. */
  tabs: readonly (readonly [type: number, subType: number])[];
  /** The deed that the kind adds up, where that is all; developers can do that by hand. */
  deed?: PlainDeed;
  /** What is kept for each player while the activity runs; it has to fit into JSON. */
  start?(): Kept;
  /** Counts something that the player did. True when that has changed anything. */
  counts?(part: Part<Kept>, deed: Deed): boolean;
  /** How far he has come with a line. Its goal is its first key. */
  progress?(part: Part<Kept>, line: ActivityLine): number;
  /** Whether a player has reached a line, where that is no matter of progress. */
  reaches?(part: Part<Kept>, line: ActivityLine): boolean;
  /** Reached lines stay reached when the run is over, though `reaches` decides: what wasn't claimed comes by mail. */
  staysReached?: boolean;
  /** Claims what he has reached besides the lines: the run is over, and all that comes by mail. */
  takeRest?(part: Part<Kept>): readonly Pair[];
  /** Why he hasn't: a code of "28.12". */
  refusal?(part: Part<Kept>, line: ActivityLine): number;
  /** When all lines were claimed, the next round begins. Progress goes on, so each round asks for as much again. */
  inRounds?: boolean;
  /** What a line costs each time, where lines are goods; nothing for those that are claimed. */
  price?(line: ActivityLine): readonly Pair[];
  /** The recharge row with which a line is bought for money; 0 for lines that are claimed. */
  goods?(line: ActivityLine): number;
  /** Whether something besides its lines waits for him. Call tellChange when that has changed. */
  dot?(part: Part<Kept>): boolean;
  /** What its panel reads as `oavalue` of a line. */
  total?(part: Part<Kept>, line: ActivityLine): number;
  /** The packs that belong to it: whether they can be bought now, and what is done when one was. */
  packs?: {
    isOpen?(part: Part<Kept>, pack: number): boolean;
    sold?(part: Part<Kept>, pack: number): void;
    /** The lines are cards: whoever has one already, or pays when all is over, gets ingots in its place. */
    isCard?: boolean;
  };
  /** A line was claimed so many times. */
  claimed?(part: Part<Kept>, line: ActivityLine, count: number): void;
  /** What the details say besides, such as ranks. */
  details?(part: Part<Kept>): netData.Body<netData.stQueryDetailOAInfo_RET>;
  /** Sends counters of its own: when the player comes, and when something has changed. */
  tell?(part: Part<Kept>): void;
  /** The run is over: now ranks are rewarded, also those of players who are away. Not called for what runs for one player. */
  ends?(world: World, run: Run): void;
}

const kinds = new Map<string, Kind>();

/** Declares a kind of activities. Files below server/features are found by themselves. */
export function activityKind<Kept extends object>(kind: Kind<Kept>): Kind<Kept> {
  for (const tab of kind.tabs) {
    if (kinds.has(tab.join())) throw new Error(`two kinds of activities have the tab [${tab.join(", ")}]`);
    kinds.set(tab.join(), kind);
  }
  return kind;
}

export const kindOf = ({ type, subType }: ActivityRow): Kind | undefined => kinds.get([type, subType].join());
