/*
 * Checks the paths that records and results take through the router, without a real battle screen.
 * A stub field is registered for CHAPTER, and its methods, like the mocked screen change, push a
 * short word into one shared list. Each test sends server messages or calls the router, then
 * compares the collected words, so both the calls and their order are checked.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { page } from "#engine/host/page";
import { SysRef } from "#sys/SysRef";
import { giveBattleTables, INSTANCE, record, unit } from "#test/kit/battle";
import { answer, startScreens, tell } from "#test/kit/screens";
import { MapActType } from "../Others/MapActType";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import { OperType } from "../video/OperType";
import type { CombatFieldBase } from "./CombatFieldBase";
import type { FightRecord } from "./FightRecord";

const told: string[] = [];
/**
 * Empties the list while reading it, so each expectation covers only what happened since the one
 * before.
 */
const take = () => told.splice(0).join(" ");

/** A battle screen that tells what is done with it. */
const field = {
  finishAtStart: false,
  open2Combat: true,
  combating: false,
  uiLoader: { view: {} } as object | undefined,
  // Two words for one method: "finish" when the battle is ended at once, "end" for the plain call
  // that clears the way for the next record.
  checkFinishChlg: (atOnce = false) => told.push(atOnce ? "finish" : "end"),
  setCombatInfo: (fight: netData.pbFightResult) => told.push(`take${fight.rounds.length}`),
  startChlgCombat: () => told.push("start"),
  checkCloseFieldRelative: () => told.push("leave"),
};

startScreens();
giveBattleTables();
const router = SysRef.combatChlgManager;
router.registerChlgField(MapActType.CHAPTER, field as unknown as CombatFieldBase);
vi.spyOn(SysRef.funEntranceManager, "changeUI2CombatMode").mockImplementation(() => void told.push("show"));
const alert = vi.spyOn(page, "alert").mockImplementation(() => {});
const message = vi.spyOn(SendMsgTools, "message").mockImplementation(() => {});

const fight = (more?: Parameters<typeof record>[2]) => record([unit("left", 0)], [{}, {}], more);

beforeEach(() => {
  Object.assign(field, { finishAtStart: false, open2Combat: true, combating: false });
  vi.clearAllMocks();
});

test("a record ends the battle before it and goes to the screen of its kind, whichever way that plays", () => {
  answer("7.11", fight());
  expect(take()).toBe("end take2 show");
  field.open2Combat = false;
  answer("7.11", fight());
  expect(take()).toBe("end take2 start");
  // open2Combat is still false here, so this also shows that finishAtStart is asked first.
  field.finishAtStart = true;
  answer("7.11", fight());
  expect(take()).toBe("end take2 finish");
  const seen = { insid: INSTANCE, rounds: [{}, {}] } as FightRecord;
  // finishAtStart is still true, yet the screen is shown: a replay flag or a video other than 0
  // goes past the choice made in begin.
  router.handleChlgCombat(seen, true);
  router.handleChlgCombat(seen, false, OperType.CHAT);
  expect(take(), "old fights are seen in any case").toBe("end take2 show end take2 show");
  expect(() => router.registerChlgField(MapActType.CHAPTER, field as never)).toThrow("副本类型1已拥有战场处理者");
});

test("records that can't be played are dropped", () => {
  // Both records are turned down before checkFinishChlg is called, so a running battle isn't ended
  // by them. The empty take at the end proves it.
  answer("7.11", fight({ newrounds: { rounds: [] } }));
  expect(alert).toHaveBeenCalledWith("战斗处理出错，回合数为0");
  answer("7.11", fight({ insid: 404 }));
  expect(message).toHaveBeenCalledWith("找不到这场战斗的副本");
  expect(take()).toBe("");
});

test("results reach those who listen for the kind, in their order; without one the player leaves the field", () => {
  vi.spyOn(MapSwitchTool, "mapActID", "get").mockReturnValue(MapActType.CHAPTER);
  // Each listener writes its name and whether it got the instance of the result, so "atrue" means
  // that a was called with the right row.
  const hear =
    (name: string) =>
    (_: object, { id }: { id: number }) =>
      void told.push(name + (id === INSTANCE));
  router.registerChlgRetListener(MapActType.CHAPTER, undefined, hear("a"));
  router.registerChlgRetListener(MapActType.CHAPTER, undefined, hear("b"));
  answer("7.13", { insid: INSTANCE, win: true });
  expect(take()).toBe("atrue btrue");
  // Listeners hear this code too. It isn't 0, and a kind other than the endless one goes on only
  // if it has no listeners, so the field is left as well.
  answer("7.13", { thecode: 4, insid: INSTANCE, win: true });
  expect(take(), "a victory that has no screen").toBe("atrue btrue leave");
  // Without an insid no instance is found, so the listeners are passed over and the field is left
  // at once.
  answer("7.13", { thecode: 1 });
  expect(take()).toBe("leave");
  tell(SERVER_READY);
  expect(take(), "the line was lost with the question").toBe("leave");
  // leaveEmptyField does nothing while the current field is fighting, whether the reconnect or a
  // result calls it.
  field.combating = true;
  tell(SERVER_READY);
  answer("7.13", { thecode: 10 });
  expect(take(), "the next battle has begun").toBe("");
});
