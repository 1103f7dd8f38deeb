/*
 * Checks which feature each action number leads to, without running the features. Managers and
 * panels are replaced by recorders that write every call into the shared list `called`, and `run`
 * performs one action and returns what it has added there. The set `closed` decides which
 * functions count as not yet open; it is emptied before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { registerClass } from "#client/vudra/tools/classes";
import { standIn, startScreens } from "#test/kit/screens";
import { ChatItem } from "../chat/ChatItem";
import { RenamePanel } from "../Seting/RenamePanel";
import { GameAction } from "./GameAction";
import { jumps } from "./jumps";

startScreens();

const called: unknown[][] = [];
/** Functions that are not open yet. */
const closed = new Set<number>();

/** Something whose every operation is written down, with who it belongs to. */
function recorder(name: string, fields: object = {}): object {
  // The fields given are read as they are, and any other name yields a function that records its
  // call. No operation needs to be listed, but a misspelt one is noticed only by comparing the
  // records.
  return new Proxy(fields, {
    // Lets a check with `in` find every operation.
    has: () => true,
    get: (target, operation) =>
      Reflect.get(target, operation) ?? ((...args: unknown[]) => void called.push([name, operation, ...args])),
  });
}

const fields: Record<string, object> = {
  funcopenManager: { sysAvailable: (id: number) => !closed.has(id), panelCanOpen: (id: number) => !closed.has(id) },
  playerInter: recorder("playerInter", { fightInfo: [{ fightrecord: "duel" }] }),
  heroExpdManager: recorder("heroExpdManager", { stageLev: 0 }),
  actEntranceManager: { getBtnFuncVis: (button: number) => button === 7 },
};
const places = [
  ...["summonManager", "turnTableManager", "arenaManager", "pvpParent", "shopManager", "videoManager"],
  ...["combatChlgManager", "othersManager", "limitManager", "newSerManager", "rewardManager", "welfareManager"],
  ...["dailyInsManager", "festActManager", "funEntranceManager", "bagManager", "friendManager"],
];
for (const name of places) fields[name] = recorder(name);
// Comes after the loop, so that the recorders for `places` are handed over too.
standIn(fields);
for (const name of ["HeroExpdLevPanel", "KRSeasonRstPanel", "CardInfo", "CardPanel"])
  registerClass(name, Object.assign(class {}, { getMe: () => recorder(name) }));
// `push` returns the new length, so the comparison makes the mock return true.
vi.spyOn(RenamePanel.getMe(), "openMe").mockImplementation(() => called.push(["RenamePanel", "openMe"]) > 0);
// Message 1 holds "hero"; a number outside the list, such as 8, gives undefined.
vi.spyOn(ChatItem, "displayByChatMsg").mockImplementation(number => ["none", "hero"][number] as never);

beforeEach(() => {
  closed.clear();
});

/** What an action has called. */
function run(id: number, value?: string): unknown[][] {
  // Emptied in place because the recorders keep writing to this same array; the copy returned
  // below survives the next run.
  called.length = 0;
  // The result is true even for numbers that lead nowhere, so only the recorded calls tell the
  // difference.
  expect(GameAction.doAction(id, value === undefined ? undefined : { value })).toBe(true);
  return [...called];
}

test("actions lead to their features, with what they bring along", () => {
  // Values arrive as text and are passed on as numbers: "7" for action 90 and "7_16" for action
  // 101 end in the same replay call. Action 100 takes its value as an index, so "0" finds the
  // record "duel".
  const cases: [id: number, value: string | undefined, call: unknown[]][] = [
    [4, undefined, ["summonManager", "openByIndex", 3]],
    [6, undefined, ["arenaManager", "openMe"]],
    [12, undefined, ["RenamePanel", "openMe"]],
    [19, undefined, ["friendManager", "openByTab", 0]],
    [26, undefined, ["shopManager", "openMe"]],
    [37, undefined, ["shopManager", "openByType", 1, 1]],
    [44, undefined, ["dailyInsManager", "openByType", 5]],
    [47, undefined, ["HeroExpdLevPanel", "openMe"]],
    [49, "0", ["KRSeasonRstPanel", "showRstOfTar", 0]],
    [61, undefined, ["CardPanel", "openCardTab", 4]],
    [75, "1", ["CardInfo", "showCard", "hero"]],
    [81, "1234567", ["othersManager", "reqTargetInfo", 1234567]],
    [90, "7", ["videoManager", "replay", 16, 7, 2]],
    [101, "7_16", ["videoManager", "replay", 16, 7, 2]],
    [100, "0", ["combatChlgManager", "handleChlgCombat", "duel", true]],
    [105, undefined, ["funEntranceManager", "changeUI2HomeMode", true]],
    [112, undefined, ["welfareManager", "openTag", "week"]],
    [114, undefined, ["festActManager", "openByType", 11, 65]],
  ];
  for (const [id, value, call] of cases) expect(run(id, value), `action ${id}`).toEqual([call]);
  // With `stageLev` at 0, action 47 opened the level panel; any stage reached leads to the manager
  // instead. The value stays at 2 for the test below.
  Object.assign(fields.heroExpdManager, { stageLev: 2 });
  expect(run(47)).toEqual([["heroExpdManager", "openMe"]]);
});

test("what leads nowhere, and what is not open yet", () => {
  for (const id of [0, -1, 59, 106, 119, 500]) expect(run(id)).toEqual([]);
  // Neither a chat message 8 nor a fight 3 exists, so nothing may be opened.
  expect([run(75, "8"), run(100, "3")]).toEqual([[], []]);
  // nor does it fail where a manager isn't there
  for (const id of Object.keys(jumps)) expect(() => GameAction.doAction(Number(id))).not.toThrow();

  const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
  for (const id of [31, 53, 56]) closed.add(id);
  expect([10, 110, 112, 113].flatMap(id => run(id))).toEqual([]);
  // One level short of the 20 that action 102 asks for.
  world.data.wealth.sv(6, 19);
  expect(run(102)).toEqual([]);
  // Of the four actions blocked above, just one tells the player why; the second message comes
  // from action 102.
  expect(message.mock.calls).toEqual([["武神犒赏尚未开启"], ["20级开启"]]);
  closed.clear();
  // Exactly 20 is enough, so the limit itself is included.
  world.data.wealth.sv(6, 20);
  expect([run(110), run(102)]).toEqual([[["rewardManager", "openMeByIdx", 3]], [["limitManager", "openMe"]]]);
});
