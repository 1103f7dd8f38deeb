/*
 * Walks through the task table row by row and checks that each task links back to the row before
 * it and on to the row after it, with 0 at both ends. A task that asks for a stage first sets the
 * player to that stage's required level, which stays for the following tasks, before the function
 * behind the task's action must be open.
 */
import { expect, test } from "vitest";
import { questTask } from "#client/gamePlay/rules/taskTables";
import { WealthType } from "#server/feature";
import { startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { isOpen } from "./functions";
import { role } from "./role";

/** The kind of goal that asks for a stage of the adventure. */
const STAGE = 2;
/** The functions behind the actions of tasks. */
const functions: { readonly [action: number]: number } = { 8: 12, 14: 57, 19: 5, 34: 34, 47: 35, 50: 22, 83: 65 };

startScreens();
const server = joinWorld(role);
const { tables } = server.world;

test("the quest leads from task to task, and to nothing that isn't open yet", () => {
  const tasks = tables.get("mydb_task_tbl").rows.map(row => row.as(questTask));
  tasks.forEach(({ id, name, type, condition, lastTask, nextTask, gameactionID }, index) => {
    expect([id, lastTask, nextTask]).toEqual([id, tasks[index - 1]?.id ?? 0, tasks[index + 1]?.id ?? 0]);
    const stage = type === STAGE && tables.get("mydb_maoxianfuben_tbl").find(condition);
    if (stage) server.change(player => player.wallet.set(WealthType.LEVEL, stage.number("开启挑战所需等级")));
    expect([name, isOpen(server.player, functions[gameactionID] ?? 0)]).toEqual([name, true]);
  });
});
