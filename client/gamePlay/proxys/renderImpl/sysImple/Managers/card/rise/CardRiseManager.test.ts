/*
 * Plays the ascension of heroes against a joined server: breaking through layers, the tip of a
 * layer, the trial between two realms and the end of the last one. Heroes are added on the server,
 * the page is opened through the hero's screen, and taps on it are checked by the hero's task, the
 * bag and the messages shown. The server and its player are shared by all tests, so each test
 * enlists heroes of its own and goes by their ids.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { battles } from "#server/features/battles";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures, raiseCrystal } from "#test/kit/heroes";
import { know, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ChlgFailPanel } from "../../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import "../../combat/CombatInfoManager";
import { CardPanel } from "../CardPanel";
import { CardStarBag } from "../CardStarBag";
import "../cardBase/CardBagManager";
import { CardTool } from "../cardBase/CardTool";
import type { CardFormatBox } from "../format/runtime/CardFormatBox";
import { StarTaskPanel } from "../StarTaskPanel";
import "./CardRiseManager";
import { RiseChlgPanel } from "./RiseChlgPanel";
import "./RiseFormatManager";
import { RiseTip } from "./RiseTip";

const STARS = 1;
const TRIAL = 12;
// 焦大釜 in his first realm, and with five stars
const cook = 10313;
const copy = 10305;
const spirit = 702103;
const seal = 702111;
const betterSeal = 702113;
/**
 * One bit for each of nine layers; a hero with all of them set has no layer left and faces the
 * trial.
 */
const wholeRealm = 0b111_111_111;

startScreens();
know(CardPanel, StarTaskPanel);
const server = joinWorld(role, ...heroFeatures, battles);
raiseCrystal(server.player);
standIn({ levCrystalManager: { crystalLev: 400, isAdded: () => false } });
startAvatars();
/**
 * Messages are recorded, so that refusals can be compared and silence can be proved.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { cardRiseMan: ascension, riseFormatMan: lineUp } = SysRef;

/**
 * Adds a hero on the server and returns the id he got there; insqua is 6 unless more says
 * otherwise.
 */
function enlist(template: number, more: { lev?: number; task?: number } = {}): number {
  let id = 0;
  server.change(({ heroes }) => {
    id = heroes.add(template, { insqua: 6, ...more }).cardonlyid;
  });
  return id;
}

function openAscension(heroId: number) {
  CardPanel.getMe().openCardTabs(heroId, STARS);
  return screenOf(ascension);
}

const held = (item: number): number => world.data.bag.getItemCountByBaseId(item);
const taskOf = (heroId: number) => CardTool.getCard(heroId)!.Task;

// The hero's screen is closed and given time before the records are emptied, so nothing of the
// former test counts in the next.
beforeEach(() => {
  CardPanel.getMe().closeMe();
  pass(1000);
  message.mockClear();
  takeRequests();
});

test("a hero breaks through the layers of his realm, one after the other", () => {
  const hero = enlist(cook, { lev: 260 });
  const ui = openAscension(hero);
  const gains = () => (ui.listAttrs.array as { name: string; value: string }[]).map(({ name, value }) => name + value);
  expect(gains()).toEqual(["等级上限280　　282", "焚天化身等级+1", "生命成长+3%", "攻击成长+3%", "防御成长+3%"]);
  expect([ui.btnDone.disabled, ui.imgSkill.gray, ui.boxNil.visible]).toEqual([true, true, true]);

  // it takes nothing that could be chosen
  server.give(`${spirit}_25|${seal}_10|${betterSeal}_10`);
  pass(100);
  // The second tap must not pay again: of 25 spirit 10 are gone and 15 are left, and the task has
  // just its first bit.
  tap(ui.btnDone, ui.btnDone);
  pass(1000);
  expect([taskOf(hero), held(spirit), ui.imgSkill.gray, gains()[0]]).toEqual([1, 15, false, "等级上限282　　284"]);

  // The second layer wants seals to be chosen. The button can be pressed because the player owns
  // them, but the press is refused until they are.
  tap(ui.btnDone);
  expect([message.mock.lastCall, taskOf(hero)]).toEqual([["升星条件不足"], 1]);
  tap(ui.listCardStar.cells[0]);
  const { btnAuto, btnSure } = screenOf(CardStarBag.getMe());
  tap(btnAuto, btnSure);
  pass(1000);
  tap(ui.btnDone);
  pass(1000);
  // Two layers make the task 0b11, which is 3. The choice made by btnAuto used up the ten plain
  // seals and left the better ones alone.
  expect([taskOf(hero), held(spirit), held(seal), held(betterSeal)]).toEqual([3, 0, 0, 10]);
  expect(ui.btnDone.disabled).toBe(true);
  // Marks count from 0 and layers from 1, so box1 is the second layer, now lit, and box2 the
  // third, now current.
  expect([ui.box1.dataSource?.light, ui.box2.dataSource?.isCurrent]).toEqual(["1077", true]);

  // whom it names is chosen by itself
  const twin = enlist(copy);
  server.give(`${spirit}_20`);
  pass(1000);
  expect(ui.btnDone.disabled).toBe(false);
  CardPanel.getMe().closeMe();
  openAscension(hero);
  tap(ui.btnDone);
  pass(1000);
  // The copy was the price of the third layer: he is either gone from the cards or marked as
  // disposed. The task is now 0b111, which is 7.
  expect([taskOf(hero), CardTool.getCard(twin)?.disposed ?? true]).toEqual([7, true]);

  // Task and power must still be the same after the server has been asked again.
  const power = CardTool.getCard(hero)!.Cp;
  server.ask("2.5");
  pass(1000);
  expect([taskOf(hero), CardTool.getCard(hero)!.Cp]).toEqual([7, power]);
});

test("a layer tells what it takes and what it brings", () => {
  const { box0, box3 } = openAscension(enlist(cook));
  tap(box0);
  const tip = screenOf(RiseTip.getMe());
  expect([tip.labName.text, tip.boxBuff.visible, tip.listAttrs.array[0]]).toEqual([
    "灵动境·一重天",
    true,
    { name: "等级上限", value: "+2" },
  ]);
  RiseTip.getMe().closeMe();
  tap(box3);
  pass(1000);
  expect([tip.labName.text, tip.boxBuff.visible]).toEqual(["灵动境·四重天", false]);
  // The "<" at the end makes sure that the amount is 15 and not the beginning of a longer number.
  expect(tip.htmlCondi.html).toContain("突破条件：灵元*25，山河玺印/星辰玺印/日月玺印*15<");
  RiseTip.getMe().closeMe();
});

test("after the last layer a trial leads into the next realm, if it is won", async () => {
  const hero = enlist(cook, { lev: 1, task: wholeRealm });
  const [helper, other] = [enlist(30305, { lev: 100 }), enlist(20605, { lev: 20 })];
  const ui = openAscension(hero);
  expect([ui.boxTask.visible, ui.boxChlg.visible, ui.listRwds.array.length]).toEqual([false, true, 2]);

  // whoever comes for the first time stands alone, which nobody has to save
  message.mockClear();
  tap(ui.btnChlg);
  const trial = screenOf(RiseChlgPanel.getMe());
  // A place has add set while another hero may still be put there; filtering by it counts the open
  // places.
  const closed = () => trial.listFmt1.array.map(place => (place as { add?: boolean }).add);
  expect([SysRef.cardFormatManager.getFmtsByID(hero), closed().filter(Boolean).length]).toEqual([[TRIAL], 5]);
  expect(message).not.toHaveBeenCalled();
  expect([trial.labName2.text, trial.labCP2.text]).toEqual(["灵动劫·问心", "战力：96000"]);

  // a free place leads to the line-up, too
  tap(trial.listFmt1.cells[0]);
  const editor = screenOf(lineUp);
  const cellOf = (id: number) =>
    (editor.listCard.cells as CardFormatBox[]).find(({ dataSource }) => dataSource?.OnlyID === id)!;
  // Just one hero fits beside the one who ascends, so the second tap puts the other in the
  // helper's stead.
  tap(cellOf(helper), cellOf(other));
  expect(lineUp.SaveTeams).toEqual([hero, other]);
  tap(cellOf(hero));
  expect([message.mock.lastCall, lineUp.SaveTeams]).toEqual([["渡劫英雄必须上阵"], [hero, other]]);
  // The automatic line-up prefers the helper with level 100 to the other with level 20.
  tap(editor.btnAuto);
  expect(lineUp.SaveTeams).toEqual([hero, helper]);

  // he is too weak
  tap(editor.btnSave);
  await play(3000);
  expect([ascension.field.isOpen, ascension.field.combating]).toEqual([true, true]);
  ascension.field.checkFinishChlg();
  await play(600);
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
  await play(600);
  // A lost trial leaves the star at 13 and leads back to the page of the same hero.
  expect([CardTool.getCard(hero)!.Star, ascension.isOpen, CardPanel.getMe().card?.OnlyID]).toEqual([13, true, hero]);

  // The level is raised on the server and told to the client, so that the same trial can now be
  // won.
  server.change(({ heroes }) => {
    const record = heroes.find(hero)!;
    record.lev = 5000;
    heroes.tell(record);
  });
  pass(1000);
  tap(ui.btnChlg);
  pass(1000);
  // Hero and helper are both in the line-up, so no place is open any more.
  expect(closed().filter(Boolean)).toEqual([]);
  tap(trial.btnChlg);
  await play(3000);
  ascension.field.checkFinishChlg();
  await play(600);
  expect(screenOf(ChlgRwdPanel.getMe()).listRwd.array.length).toBe(2);
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  await play(600);
  // Winning raises the star from 13 to 14 and empties the task, so the page shows layers again
  // instead of a trial.
  expect([CardTool.getCard(hero)!.Star, taskOf(hero), ascension.isOpen, ui.boxTask.visible]).toEqual([
    14,
    0,
    true,
    true,
  ]);
});

test("above the last realm there is nothing more to reach", () => {
  // Four forms above the cook there is neither a layer left nor a trial, which leaves boxFull.
  const { boxFull, boxTask, boxChlg } = openAscension(enlist(cook + 4, { task: wholeRealm }));
  expect([boxFull.visible, boxTask.visible, boxChlg.visible]).toEqual([true, false, false]);
});
