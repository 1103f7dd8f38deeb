/*
 * Runs whole battles on real fields and checks how they load, play, end and report. One field for
 * each of four kinds is registered with the router, and every instance id equals its kind, so the
 * id in a record decides which field plays it. Records come in as server messages or straight
 * through the router. The tests then let time pass and look at the view, the requests sent and the
 * calls of the finish hook.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { managers } from "#client/game/acg/render/managers";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { SimAPI } from "#client/simAPI/SimAPI";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { cast, giveBattleTables, play, record, startAvatars, unit } from "#test/kit/battle";
import { answer, pass, startScreens, takeRequests, tell } from "#test/kit/screens";
import { giveGameTables, giveTables, tableFor } from "#test/kit/tables";
import { MapActType } from "../Others/MapActType";
import { CombatFieldBase } from "./CombatFieldBase";
import { InsTpl } from "./InsTpl";

const { CHAPTER, ENDLESS_PRACTICE, LADDER, DOMAIN } = MapActType;
const kinds = [CHAPTER, ENDLESS_PRACTICE, LADDER, DOMAIN];
const finished = vi.fn();

class TestField extends CombatFieldBase {
  /**
   * Replaces the step after a battle, so a test sees whether the screen was open at that moment.
   */
  protected override handleChlgFinish(wasOpen: boolean): void {
    finished(wasOpen);
  }
}

startScreens();
giveGameTables();
giveBattleTables({}, [{ id: 1 }]);
// combatType 7 comes back as fighttype in the request for a result, which is how the tests know
// that it was read from the instance.
giveTables(
  tableFor(
    "mydb_fightins_tbl",
    InsTpl,
    ...kinds.map(kind => ({ id: kind, name: "竹林_1", mapActType: kind, combatType: 7 })),
  ),
);
startAvatars();
const controls = {
  ...{ openMe: () => true, closeMe: () => {}, autoHunting: false, disContinue: false, fakeLoadingLev: 30 },
  hideWLoading: false,
};
// The same object goes into both holders, so what a field writes to the controls can be read here,
// whichever of the two it goes through.
for (const target of [SysRef, managers]) Object.assign(target, { combatInfoManager: controls });
const fields = new Map(kinds.map(kind => [kind as number, create(TestField)]));
for (const [kind, field] of fields) SysRef.combatChlgManager.registerChlgField(kind, field);
const field = fields.get(CHAPTER)!;
tell("baseLoadingOk");
pass(100);

/**
 * Two rounds, the first with one cast and the second empty. The id picks the field, and further
 * values, such as names, lie over the defaults.
 */
const fight = (insid: number, more?: Parameters<typeof record>[2]) =>
  record([unit("left", 0), unit("right", 0)], [{ allaction: { actions: [cast(1, 1, 11, -400, 600)] } }, {}], {
    insid,
    ...more,
  });

beforeEach(() => {
  for (const { checkFinishChlg } of fields.values()) checkFinishChlg.call(field);
  // Level 31 is above the fakeLoadingLev of 30, so battles get going without the long loading. The
  // loading test goes down to 30 to see it.
  world.data.wealth.sv(WealthType.LEVEL, 31);
  // Drops requests left by ending the last battle, which would otherwise show up in the next test.
  takeRequests();
  finished.mockClear();
});

test("a battle plays to its end, seen or unseen, and asks for its result", async () => {
  answer("7.11", fight(CHAPTER));
  await play(500);
  expect([field.isOpen, field.combating, field.loading.resReady]).toEqual([true, true, true]);
  // Closing the screen doesn't stop the battle. It runs on unseen, asks for its result once, and
  // the hook is told false because the screen was no longer open.
  field.closeMe();
  await play(8000);
  expect([takeRequests(), finished.mock.calls, field.combating]).toEqual([
    [["7.12", { fighttype: 7 }]],
    [[false]],
    false,
  ]);
});

test("kinds of battles end in their own ways", async () => {
  // Starts a battle of the kind, cuts it short after 50 ms, and gives the body of the first
  // request, whether the screen is still open, and the flag for giving up after the end.
  const end = async (kind: number, gaveUp = false, isReplay = false) => {
    controls.disContinue = gaveUp;
    SysRef.combatChlgManager.handleChlgCombat({ ...readFight(kind) }, isReplay);
    await play(50);
    fields.get(kind)!.checkFinishChlg();
    return [takeRequests()[0]?.[1], fields.get(kind)!.isOpen, controls.disContinue];
  };
  // Giving up is sent as Giveup 1, and the flag is taken back, so that the next battle doesn't
  // count as given up too.
  expect(await end(CHAPTER, true)).toEqual([{ Giveup: 1, fighttype: 7 }, true, false]);
  // A replay has no result to ask for, so nothing is sent and the screen closes.
  expect(await end(CHAPTER, false, true)).toEqual([undefined, false, false]);
  expect(await end(ENDLESS_PRACTICE)).toEqual([{ Giveup: 0, fighttype: 7 }, true, false]);
  // These two kinds ask for nothing when they end, but the ladder closes its screen while the
  // domain keeps it open.
  expect(await end(LADDER)).toEqual([undefined, false, false]);
  expect(await end(DOMAIN)).toEqual([undefined, true, false]);
});

/** A record as the router gets it from messages of other features. */
function readFight(insid: number): netData.pbFightResult {
  // The router's handler is held back, so the message is read in full but not played, and its
  // first argument is the finished record. The restore below is needed, or later fights would
  // never reach a field.
  const take = vi.spyOn(SysRef.combatChlgManager, "handleChlgCombat").mockImplementation(() => {});
  answer("7.11", fight(insid));
  const [fightRecord] = take.mock.calls[0];
  take.mockRestore();
  return fightRecord;
}

test("new players see the loading for a while, and whoever comes back to a battle loads what is left", async () => {
  world.data.wealth.sv(WealthType.LEVEL, 30);
  answer("7.11", fight(CHAPTER));
  // At level 30 the loading is still up after 1500 ms and gone by 2100, and the fighters' layer is
  // on the stage only from then on.
  await play(1500);
  const { progLoading, imgLoadingBg, boxAniRoot } = field.view!;
  expect([field.loading.resReady, imgLoadingBg.visible, boxAniRoot.onStage]).toEqual([false, true, false]);
  expect(progLoading.value).toBeGreaterThan(0.1);
  await play(600);
  expect([field.loading.resReady, imgLoadingBg.visible, boxAniRoot.onStage]).toEqual([true, false, true]);
  // the battle stands still while it loads again
  SimAPI.combatTimer.scale = 0;
  field.closeMe();
  expect(boxAniRoot.onStage).toBe(false);
  // Coming back opens the screen but starts the loading anew, so resReady is false again although
  // the battle is still running.
  expect([field.openByCombating(), field.isOpen, field.loading.resReady]).toEqual([true, true, false]);
  await play(2200);
  expect([boxAniRoot.onStage, field.combating]).toEqual([true, true]);
  // whoever leaves while it loads finds the controls of the next screen
  field.closeMe();
  field.openByCombating();
  // The flag is up while the reopened screen loads. Closing it halfway must take the flag down,
  // because the controls are shared with other screens.
  expect(controls.hideWLoading).toBe(true);
  field.closeMe();
  expect(controls.hideWLoading).toBe(false);
  // The timer is shared by all tests, so a scale left at 0 would keep later battles standing
  // still.
  SimAPI.combatTimer.scale = 1;
});

test("heads show who fights; monsters bear the name of the place", async () => {
  answer("7.11", fight(CHAPTER, { attackername: "s1.慕容雪" }));
  await play(300);
  const { labMyName, labTargetName } = field.view!;
  // The part up to the dot is cut from a fighter's name. The first record names no target, so the
  // instance's name "竹林_1" stands in, without its underscore and number.
  expect([labMyName.text, labTargetName.text]).toEqual(["慕容雪", "竹林"]);
  answer("7.11", fight(CHAPTER, { targetname: "s2.燕归" }));
  await play(300);
  expect(labTargetName.text).toBe("燕归");
});

test("fighters whose record names no body have that of their kind", () => {
  const { id: cardid, sceneModel } = QueryTools.getTpl(10405, "mydb_cardobj_tbl")!;
  // An empty feature list is filled from the card's sceneModel, turned from text into a number,
  // before the record is kept as chlgInfo.
  answer("7.11", record([unit("left", 0, { cardid, feature: [] })], [{}], { insid: CHAPTER }));
  expect(field.chlgInfo!.carobjs[0].feature).toEqual([Number(sceneModel)]);
});

test("how a fight ends isn't told before its end, also when that of the last one never came", () => {
  const outcome = vi.fn();
  // Two battles follow each other, and no result is ever answered for the first. The second must
  // hold back its news all the same.
  for (const _fight of ["nothing is told of it", "it is told at once"]) {
    field.checkFinishChlg();
    answer("7.11", fight(CHAPTER));
  }
  // Both kinds of news are tried while the battle runs: a message about gold and a callback.
  // Neither may come through before checkFinishChlg ends the fight, and then the callback runs
  // exactly once.
  SendMsgTools.messageWealth(WealthType.GOLD, 500);
  field.onceSeen(outcome);
  expect([outcome.mock.calls.length, SendMsgTools.msgTexts.length]).toEqual([0, 0]);
  field.checkFinishChlg();
  expect(outcome).toHaveBeenCalledOnce();
});
