import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";

/**
 * A place in a ranking. Lists hand over the server's records, which name the same things differently; each adds the kind
 * and the place.
 */
export interface RankRow {
  /** A kind of `RankType`. */
  type: number;
  /** From 1. */
  rank: number;
  /** The player; places of the ladder have only a `name`, empty ones neither. */
  szName?: string;
  name?: string;
  guid?: number;
  onlyid?: number;
  onlyId?: number;
  /** A robot's id. */
  botid?: number;

  // what he has reached
  dwValue?: number;
  racepoint?: number;
  record?: number;
  val1?: number;
  clanname?: string;
  fightscore?: number;

  // his portrait and its frame
  headId?: number;
  headid?: number;
  headframeid?: number;
  headframe?: number;

  // what the first three look like
  bodyId?: number;
  titleId?: number;
  disInfo?: { bodyId: number; titleid: number };
  /** The row of a robot of the ladder. */
  tpl?: Pick<RowIn<"mydb_tiantijiqiren_tbl_utf8">, "name" | "card">;

  /** In rankings of heroes his best one and that one's level. */
  cardInfo?: netData.stBaseItemInfo;
}
