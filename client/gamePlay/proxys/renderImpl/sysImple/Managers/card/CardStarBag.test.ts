/*
 * Checks how heroes, star cards and seals are picked to pay for a cost. The tests enlist heroes or
 * give items, open the shared picker for a numbered cost, tap, and then read what the owner was
 * told. The owner stands for the screen behind the picker: it hears of a choice through
 * refreshCardData, and readCosts turns the selection into the lists for a request. Choices last
 * from one cost to the next, so they are reset before each test along with heroes and bag.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { heroFeatures } from "#test/kit/heroes";
import { ask, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { MessageBox } from "../messageBox/MessageBox";
import "./cardBase/CardBagManager";
import "./format/CardFormatManager";
import { CardStarBag } from "./CardStarBag";
import type { Offer } from "./costs/OfferList";
import { readCosts } from "./costs/readCosts";
import { countAvailable } from "./costs/readiness";
import type { Selection, SlotCounts } from "./IStarUp";
import { CardCamp } from "./type/CardCamp";

const { FIRE, YINYANG } = CardCamp;
// forms of five stars: two of fire, then of other camps
const [cook, singer, sailor, moon, sun] = [10305, 10405, 20105, 50405, 60405];
const [anyCard, fireCard, moonCard, sunCard] = [706150, 706151, 706155, 706156];
const [lowSeal, highSeal] = [702111, 702113];

startScreens();
const server = joinWorld(...heroFeatures);
const picker = CardStarBag.getMe();
const message = vi.spyOn(SendMsgTools, "message");

/** A screen whose costs are chosen. */
const owner = {
  calls: 0,
  counts: {} as SlotCounts,
  selection: {} as Selection,
  // Keeps the latest report and counts the reports, so that a test can tell whether the picker
  // spoke up at all.
  refreshCardData(counts: SlotCounts, selection: Selection): void {
    Object.assign(owner, { counts, selection, calls: owner.calls + 1 });
  },
};

/** Gives the player heroes of these forms, and tells their own ids. */
function enlist(...forms: number[]): number[] {
  // The ids come back in the order of the forms, which lets the tests name them by position.
  const ids: number[] = [];
  server.change(({ heroes }) => ids.push(...forms.map(form => heroes.add(form).cardonlyid)));
  return ids;
}

/** Opens a cost of fire heroes of five stars. */
function openFire(index: number, count: number, exclude = 0) {
  // The form is 0 because this cost names no form: camp and five stars decide who fits. The hero
  // given as exclude isn't offered.
  picker.showMe(index, 0, exclude, count, FIRE, 5, true, false, owner);
  return screenOf(picker);
}

/** Heroes by their ids, items by their kinds. */
const namesOf = (list: { array: readonly unknown[] }): number[] =>
  (list.array as Offer[]).map(({ hero, item }) => hero?.OnlyID ?? item!.dwBaseId);

beforeEach(() => {
  // The picker is one object for all tests, so choices of the test before must not hold back
  // heroes in the next.
  picker.initData();
  owner.calls = 0;
  server.change(({ heroes, bag }) => {
    heroes.remove(heroes.all);
    // Loops over a copy, since taking items changes the bag.
    for (const { dwBaseID, dwCount } of [...bag.all]) bag.take(dwBaseID, dwCount);
  });
});

test("free heroes pay for a cost that names them, and then for no other", () => {
  const [raised, locked, free, spare] = enlist(cook, cook, cook, singer);
  ask("3.122", { opttype: 0, param1: locked });
  picker.showMe(0, cook, raised, 2, 0, 0, false, false, owner);
  // Two cooks are wanted, but the raised one is excluded and another is locked, so the cost gets
  // one. With the seventh argument false this happens without a tap on the screen.
  expect([owner.calls, owner.counts, readCosts(owner.selection).Parm1OnlyId]).toEqual([1, { 0: 1 }, [free]]);
  // The free cook already pays for cost 0 and is missing here. The locked one is still offered,
  // behind the singer.
  expect(namesOf(openFire(1, 1, raised).listCard)).toEqual([spare, locked]);
  picker.closeMe();

  picker.showMe(0, cook, raised, 2, 0, 0, true, false, owner);
  const ui = screenOf(picker);
  expect(ui.labCnt.text).toBe("1/2");
  // He is already chosen when the screen opens, as "1/2" shows, so this tap takes him out again.
  tap(ui.listCard.cells[0], ui.btnSure);
  expect([owner.counts, readCosts(owner.selection).Parm1OnlyId]).toEqual([{ 0: 0 }, []]);
  // Once cost 0 has let him go, another cost may offer him.
  expect(namesOf(openFire(1, 1, raised).listCard)).toContain(free);
  picker.closeMe();
});

test("only what is confirmed counts, and never too much", () => {
  // The sailor belongs to another camp and serves as the one who must not turn up among the fire
  // heroes.
  const [first, second] = enlist(cook, singer, sailor);
  const ui = openFire(0, 1);
  tap(ui.listCard.cells[0], ui.listCard.cells[1]);
  expect(message).toHaveBeenLastCalledWith("已达最大数量");
  // Closing without btnSure drops the choice: the count stays 0 and the owner hears nothing.
  UIStage.getInstance().closeUIInStack();
  expect([picker.isOpen, picker.getCount(0), owner.calls]).toEqual([false, 0, 0]);

  openFire(0, 1);
  tap(ui.listCard.cells[1], ui.btnSure);
  // Heroes for a cost by camp go into Parm2OnlyId, while those for a cost that names the form went
  // into Parm1OnlyId.
  expect([owner.calls, readCosts(owner.selection).Parm2OnlyId]).toEqual([1, [second]]);
  openFire(0, 1);
  tap(ui.btnSure);
  // Confirming an unchanged choice isn't reported again, so the calls stay at 1. Asked for cost 1,
  // exitOthers gives false for the hero whom cost 0 holds and true for the one whom it doesn't.
  expect([owner.calls, picker.exitOthers(1, false, second), picker.exitOthers(1, false, first)]).toEqual([
    1,
    false,
    true,
  ]);
});

test("by itself it takes star cards first, then the weakest heroes who aren't busy", () => {
  const [strong, weak, fighting] = enlist(cook, cook, singer);
  server.change(({ heroes }) => heroes.tell(Object.assign(heroes.find(strong)!, { lev: 50 })));
  ask("7.2", { ftype: 0, cardids: [{ cardonlyid: fighting, postype: 0 }] });
  server.give(`${fireCard}_1|${anyCard}_1`);
  const ui = openFire(0, 3);
  // Cards stand before heroes, the lower level before the higher, and the hero in a line-up comes
  // last.
  expect(namesOf(ui.listCard)).toEqual([anyCard, fireCard, weak, strong, fighting]);
  tap(ui.btnAuto, ui.btnSure);
  const { Parm2OnlyId, Parm2Item } = readCosts(owner.selection);
  // Two cards and the weak hero fill the three places, so the strong one is spared.
  expect([Parm2OnlyId, Parm2Item]).toEqual([[weak], [anyCard, fireCard]]);
});

test("the player can clear the way for a hero who is locked, and is asked for one with finished tasks", () => {
  const [locked, tried] = enlist(cook, singer);
  server.change(({ heroes }) => heroes.tell(Object.assign(heroes.find(tried)!, { task: 1 })));
  ask("3.122", { opttype: 0, param1: locked });
  // Every question is answered with yes at once, which lets the taps below run on without a
  // dialog.
  const question = vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, confirm) => confirm?.(true) as never);
  const ui = openFire(0, 2);
  // he who was locked stands last
  tap(ui.listCard.cells[1]);
  // The first tap just unlocks him after the question; he isn't chosen yet, so the count is still
  // 0.
  expect([question.mock.calls.length, ui.labCnt.text]).toEqual([1, "0/2"]);
  // Now the second tap on him counts, and the hero with a task is taken after a question of his
  // own.
  tap(ui.listCard.cells[1], ui.listCard.cells[0]);
  expect([question.mock.lastCall![0], ui.labCnt.text]).toEqual(["是否消耗已完成部分升星任务的英雄？", "2/2"]);
  tap(ui.btnSure);
  // The ids stand in the order in which the heroes were chosen, not in that of the list.
  expect(readCosts(owner.selection).Parm2OnlyId).toEqual([locked, tried]);
  question.mockRestore();
});

test("nobody leaves his line-up for a choice that is full", () => {
  const [, fighting] = enlist(cook, singer);
  ask("7.2", { ftype: 0, cardids: [{ cardonlyid: fighting, postype: 0 }] });
  // The question is recorded but never answered, so it would show up in the calls if it were
  // asked.
  const question = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);
  const { listCard } = openFire(0, 1);
  // The free cook fills the single place. The tap on the busy singer must then meet the limit
  // before any question about his line-up.
  tap(listCard.cells[0], listCard.cells[1]);
  expect([message.mock.lastCall?.[0], question.mock.calls]).toEqual(["已达最大数量", []]);
  question.mockRestore();
});

test("stacks are offered one by one, up to ten cards, and one seal more than it takes", () => {
  server.give(`${fireCard}_25|${lowSeal}_9|${highSeal}_1`);
  // Of 25 cards ten are offered, although the cost takes just three.
  expect(namesOf(openFire(0, 3).listCard)).toEqual(Array(10).fill(fireCard));
  picker.closeMe();
  picker.showItems(1, 0, [lowSeal, highSeal], false, 3, owner);
  const ui = screenOf(picker);
  // With three wanted, four of the nine low seals are offered, 3 + 1; of the high seal there is
  // only one. Seals have a list of their own, and that of the heroes is hidden.
  expect([ui.listCard.visible, namesOf(ui.listXiyin)]).toEqual([false, [highSeal, ...Array(4).fill(lowSeal)]]);
  tap(ui.listXiyin.cells[0], ui.listXiyin.cells[1], ui.btnSure);
  // Seals are told apart from star cards: they go into Parm3Item, and Parm2Item stays empty.
  expect(readCosts(owner.selection)).toMatchObject({ Parm2Item: [], Parm3Item: [highSeal, lowSeal] });
});

test("for a group of camps its heroes count, their cards, and those of any camp", () => {
  enlist(sun, sun, cook);
  server.give(`${sunCard}_1|${moonCard}_2|${anyCard}_1|${fireCard}_5`);
  // Two sun heroes, one sun card, two moon cards and one card for any camp make 6. The cook and
  // the five fire cards belong to another camp and don't count.
  expect(countAvailable(YINYANG, 5, 0, () => false)).toBe(6);
  enlist(moon);
  expect(countAvailable(YINYANG, 5, 0, () => false)).toBe(7);
});
