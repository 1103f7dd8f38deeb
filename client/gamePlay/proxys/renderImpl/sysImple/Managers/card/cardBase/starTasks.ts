import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { doneOf, starTasksOf } from "#client/gamePlay/rules/heroGrowth";
import type { StarTask } from "#client/gamePlay/rules/heroTables";

/** The ids of the star tasks of a template whose bits are set. */
export const doneTaskIds = (template: number, bits: number): number[] =>
  bits ? doneOf(starTasksOf(QueryTools.findTpl(template, "mydb_yingxiongshengxing_tbl")), bits) : [];

/** The rows of these tasks, as far as there are any. */
export const doneTasks = (template: number, bits: number): StarTask[] =>
  doneTaskIds(template, bits)
    .map(id => QueryTools.findTpl(id, "mydb_shengxingrenwu_tbl"))
    .filter(row => row !== undefined);
