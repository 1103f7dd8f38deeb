import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";

/** The titles of the first six of a season, from the first place on. */
export const topTitles = (): readonly number[] =>
  readInts(QueryTools.findTpl(constants.KINGS_ROAD_TITLES, "mydb_quanju_tbl")?.desc, "|");
