/*
 * Plays the fate windows against a joined server: taps send requests, and labels, lists and dots
 * are compared with what should come of them. The tests share one server, one player and the same
 * window instances. openPage therefore begins each of them with a new hero and a bag of known
 * fates, and `pass` lets time go by after a request before its outcome is read.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { heroPower } from "#client/gamePlay/rules/combatPower";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { divination } from "#server/features/fates/divination";
import { addFate, fateBag, fates, removeFates } from "#server/features/fates/fates";
import { strengthOf } from "#server/features/heroes/strength";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { yunshitips1UI } from "#ui/yunshitips1UI";
import "../activity/loop/LoopDivine";
import { CardPanel } from "../card/CardPanel";
import "../card/cardBase/CardBagManager";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/format/CardFormatManager";
import "../combat/CombatChlgManager";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "./FateMainManager";
import "./divine/DivineManager";
import { FateAttrPanel } from "./FateAttrPanel";
import { FateBagTips } from "./FateBagTips";
import { FateDevourTip, type FoodEntry } from "./FateDevourTip";
import { FateEquipTip } from "./FateEquipTip";
import "./FateManager";
import { FateTips } from "./FateTips";

const FATE_TAB = 2;
/** A hero whose star has opened all cells but the last. */
const ascended = 10313;
/** Fates: a star in green, purple and orange, another one, an immortal one, and fodder. */
const [green, purple, orange, other, fairy, fodder] = [600011, 600013, 600014, 600023, 600104, 600001];

startScreens();
know(CardPanel, FateTips, FateEquipTip, FateDevourTip);
// Both checks say yes, so no test depends on what the player has unlocked.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures, fates, divination);
// FateManager reads the size of the bag and the stars of the cells on this message. Without it the
// size label would end in 0.
tell(BASE_LOADED);
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
/**
 * The spy stays for the whole file. Its calls are cleared before each test, so `lastCall` can't
 * come from an earlier one.
 */
const message = vi.spyOn(SendMsgTools, "message");

let hero = 0;

/** Opens the page of a hero who wears nothing; these fates are all that there is in the bag. */
function openPage(...ids: number[]) {
  // Windows may still be open from the test before, with a hero who is about to go.
  CardPanel.getMe().closeMe();
  FateTips.getMe().closeMe();
  server.change(player => {
    player.heroes.remove(player.heroes.all);
    hero = player.heroes.add(ascended, { lev: 200 }).cardonlyid;
  });
  // A second change, after the old heroes are gone, so that it also clears whatever their going
  // may have put into the bag.
  server.change(player => {
    removeFates(player, fateBag(player));
    for (const id of ids) addFate(player, id);
  });
  CardPanel.getMe().openCardTabs(hero, FATE_TAB);
  pass(500);
  return screenOf(SysRef.fateManager);
}

/**
 * Cells count from 0 and boxes from 1: what is put on through box1 is in cell 0.
 */
const worn = () => CardTool.getCard(hero)!.Fates.map(({ baseId, cellIndex }) => [baseId, cellIndex]);
/**
 * Entries without a pattern are dropped, so the result can be shorter than the list.
 */
const names = (list: { array: readonly unknown[] }) =>
  (list.array as { tpl?: { name: string } }[]).flatMap(({ tpl }) => tpl?.name ?? []);
/** Puts on what stands first in the open list. */
function putOnFirst(): void {
  tap(partsOf<{ use: Button }>(screenOf(FateEquipTip.getMe()).listEquip.cells[0]).use);
  pass(500);
}

beforeEach(() => void message.mockClear());

test("a hero puts a fate on, changes it, and is as strong as the server says", () => {
  const { box1, box6, listBag, labCP, labSize } = openPage(orange, green, other, fairy, fodder);
  expect([names(listBag)[0], labSize.text]).toEqual(["紫微当空", "5/100"]);
  const before = CardTool.getCard(hero)!.Cp;
  tap(box6);
  expect(message.mock.lastCall).toEqual(["英雄神魄境解锁"]);
  tap(box1);
  // Three of the five fit this cell, the best first. The immortal fate and the fodder are left
  // out.
  expect(names(screenOf(FateEquipTip.getMe()).listEquip)).toEqual(["武曲当空", "天同高照", "武曲初现"]);
  putOnFirst();
  expect([worn(), labCP.text, labSize.text]).toEqual([[[orange, 0]], "50", "4/100"]);
  const { player } = server;
  // The server works out the strength by itself, so the client's number is checked against a
  // second source and not only against its own earlier value.
  const strength = server.world.change(() => heroPower(strengthOf(player, player.heroes.find(hero)!)));
  expect([CardTool.getCard(hero)!.Cp, strength]).toEqual([before + 50, before + 50]);

  tap(box1);
  const tip = screenOf(FateTips.getMe());
  expect([tip.labName.text, tip.labMaster.text]).toEqual(["武曲当空.1级", "穿戴：焦大釜"]);
  tap(tip.btnChange);
  const { boxEquip } = screenOf(FateEquipTip.getMe());
  expect(boxEquip.visible).toBe(true);
  // The orange fate is worn and so not on offer. The first in the list is now `other`, which takes
  // over cell 0.
  putOnFirst();
  expect(worn()).toEqual([[other, 0]]);
  tap(box1);
  tap(screenOf(FateTips.getMe()).btnTakeOff);
  pass(500);
  expect([worn(), labSize.text]).toEqual([[], "5/100"]);
});

test("a fate lies in the bag again, whichever of bag and hero is told first", () => {
  const { box1, listBag, labSize } = openPage(orange);
  tap(box1);
  putOnFirst();
  const cardinfo = server.player.heroes.find(hero)!;
  // The bag comes first, so for a moment the fate is both in it and on the hero. FateManager
  // leaves it out of the list until the hero's record arrives without it.
  answer("3.68", { infos: cardinfo.fates });
  answer("3.46", { cardinfo: { ...cardinfo, fates: [] } });
  expect([names(listBag), labSize.text]).toEqual([["武曲当空"], "1/100"]);

  // the same when he leaves with it
  answer("3.46", { cardinfo });
  // He wears it again while the client's bag still holds it, and the list leaves it out.
  expect(SysRef.fateManager.BagInfo.list).toHaveLength(0);
  // With the hero gone nobody wears the fate, so the same entry of the bag counts again.
  answer("3.21", { cardonlyid: [hero] });
  expect(labSize.text).toBe("1/100");
});

test("a fate of the bag finds the first free cell of its kind, and dots show where one is missing", () => {
  const { box1, box2, box5, listBag } = openPage(fairy, orange, green);
  const dots = () => [box1, box2, box5].map(box => box.getChildByName("tip")!.visible);
  expect(dots()).toEqual([true, true, true]);
  // The list moves up after each round: cell 0 holds the immortal fate first, then the orange one.
  for (const cell of [0, 0]) {
    tap(listBag.cells[cell]);
    tap(screenOf(FateTips.getMe()).btnTakeOn);
    putOnFirst();
  }
  expect(worn()).toEqual([
    [fairy, 4],
    [orange, 0],
  ]);
  // what is left is of a type that he wears
  expect([dots(), RDBinder.tipType(RDType.FATE_CARD)]).toEqual([[false, false, false], false]);
  // Only the green fate is left. The orange one of its type is worn, so it can't be put on, but it
  // can still devour.
  tap(listBag.cells[0]);
  const tip = screenOf(FateTips.getMe());
  expect([tip.btnTakeOn.visible, tip.btnDevour.visible]).toEqual([false, true]);
});

test("a fate shows what it becomes by devouring others, and asks before it eats precious ones", () => {
  const { listBag } = openPage(orange, purple, fodder, fodder, green);
  // The orange fate ranks first, so this is the purple one. It becomes the target and is missing
  // from the food below.
  tap(listBag.cells[1]);
  tap(screenOf(FateTips.getMe()).btnDevour);
  const tip = screenOf(FateDevourTip.getMe());
  const chosen = () => (tip.listBag.array as FoodEntry[]).flatMap(({ select, tpl }) => (select ? tpl!.name : []));
  expect(names(tip.listBag)).toEqual(["流星余辉", "流星余辉", "武曲当空", "武曲初现"]);
  tap(tip.radio1);
  expect([chosen(), tip.labLev2.text]).toEqual([["流星余辉", "流星余辉"], "武曲高照.3级"]);
  tap(tip.listBag.cells[0]);
  // Level 2 is also the least that the preview shows for a target at level 1.
  expect([chosen(), tip.labLev2.text]).toEqual([["流星余辉"], "武曲高照.2级"]);
  // everything below red takes the place of the other filters
  tap(tip.radio0);
  // The four are both fodder, the orange and the green fate.
  expect([chosen().length, tip.radio1.selected]).toEqual([4, false]);
  tap(tip.radio0);
  expect(chosen()).toEqual([]);

  // The stub doesn't call back, so the question stays open until the test answers it.
  const ask = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);
  tap(tip.listBag.cells[2]);
  tap(tip.btnDevour);
  // All five fates are still there, as nothing is sent before the answer.
  expect([ask.mock.lastCall![0], fateBag(server.player).length]).toEqual([expect.stringContaining("橙色运势"), 5]);
  ask.mock.lastCall![1]!(true);
  pass(500);
  expect(tip.labLev.text).toBe("武曲高照.4级");
  ask.mockRestore();
  // Nothing is chosen any more, so the request goes out without a question and without food.
  tap(tip.btnDevour);
  pass(500);
  expect(message.mock.lastCall).toEqual(["请先选择要吞噬的运势"]);
});

test("a fate that was taken out of the choice isn't eaten with the next tap, though the filter is still on", () => {
  const { listBag } = openPage(orange, purple, fodder, fodder, green);
  tap(listBag.cells[1]);
  tap(screenOf(FateTips.getMe()).btnDevour);
  const tip = screenOf(FateDevourTip.getMe());
  const choice = () => (tip.listBag.array as FoodEntry[]).map(({ select }) => select);
  const ask = vi.spyOn(MessageBox, "showMsg").mockImplementation((_, goOn) => goOn!(true) as never);
  tap(tip.radio1);
  tap(tip.listBag.cells[0]);
  tap(tip.btnDevour);
  pass(500);
  // One fodder was eaten. The other was tapped out of the choice and stays out, though the filter
  // would take it.
  expect([choice(), tip.radio1.selected]).toEqual([[false, false, false], true]);
  // The window keeps its filters for the next opening, so this one is switched off for the tests
  // that follow.
  tap(tip.radio1);
  ask.mockRestore();
});

test.each([
  ["by hand", (tip: yunshitips1UI) => tip.listBag.cells[0]],
  ["with a filter", (tip: yunshitips1UI) => tip.radio0],
])("what was chosen %s is eaten when the player agrees, and not what has come meanwhile", (_way, choiceIn) => {
  const { listBag } = openPage(purple, purple);
  tap(listBag.cells[0]);
  tap(screenOf(FateTips.getMe()).btnDevour);
  const tip = screenOf(FateDevourTip.getMe());
  const ask = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);
  tap(choiceIn(tip), tip.btnDevour);
  // The orange fate comes while the question is open. With the filter on, the refreshed window
  // chooses it too, but the request was made up when the button was pressed.
  server.change(player => void addFate(player, orange));
  ask.mock.lastCall![1]!(true);
  pass(500);
  // The target and the newcomer are left; the second purple fate was eaten.
  expect(fateBag(server.player).map(({ baseId }) => baseId)).toEqual([purple, orange]);
  if (tip.radio0.selected) tap(tip.radio0);
  ask.mockRestore();
});

test("all fates are in one list, and all that they give in another", () => {
  const { box1, btnAttr } = openPage(orange, other);
  expect(btnAttr.visible).toBe(false);
  tap(box1);
  putOnFirst();
  tap(btnAttr);
  const sum = screenOf(FateAttrPanel.getMe());
  expect([sum.labCP.text, sum.listAttr.array, sum.boxSkill.visible]).toEqual(["50", [{ type: 2, value: 21 }], false]);
  tap(sum.btnClose);
  pass(500);
  FateBagTips.getMe().openMe();
  const { listBag, labSize } = screenOf(FateBagTips.getMe());
  const titles = listBag.cells.slice(0, 2).map(cell => partsOf<{ name: Label }>(cell).name.text);
  // The worn fate stands first, yet the label counts only the one in the bag.
  expect([titles, labSize.text]).toEqual([["1级武曲当空", "1级天同高照"], "1/100"]);
  tap(listBag.cells[0]);
  tap(screenOf(FateTips.getMe()).btnTakeOff1);
  pass(500);
  expect([worn(), labSize.text]).toEqual([[], "2/100"]);
});
