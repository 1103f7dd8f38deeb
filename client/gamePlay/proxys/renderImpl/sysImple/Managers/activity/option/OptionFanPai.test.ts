/*
 * Plays the card page against a server in the same process, with taps, messages and time that the
 * tests move on themselves. The tests follow a round from its open prizes over the shuffle to the
 * big prize and the next round, then leave in the middle of a movement, lose the line, skip the
 * question for a day, and look at the red dot and the packs. Each of them begins with `enter`, and
 * the waits in between have to outlast the windows and the cards.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { CARDS, MIDDLE } from "#client/gamePlay/rules/prizeCards";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { List } from "#engine/controls/List";
import { pointer } from "#engine/Pointer";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { prizeCards } from "#server/features/activities/pickedPrizes/prizeCards";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { MessageBox } from "../../messageBox/MessageBox";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ItemTips } from "../../tips/ItemTips";
import { CardTableGift } from "../cardTable/CardTableGift";
import "./OptionFanPai";
import { OptionFanPaiPanel } from "./OptionFanPaiPanel";
import type { PrizeCard } from "./PrizeCard";

const TICKET = 702232;

startScreens();
const server = joinWorld(activities, packs, prizeCards, role);
const { player } = server;
tell("baseLoadingOk");
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, 37089);
server.give(`${TICKET}_100`);
const message = vi.spyOn(SendMsgTools, "message");
/**
 * The question never opens. Its callback stays in the recorded call, so that a test can give the
 * answer itself.
 */
const question = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);

beforeEach(() => {
  // Chance and recorded messages are set back, so that no test leans on what an earlier one left.
  setChance();
  message.mockClear();
});

/**
 * Opens the page and waits until it is there. `down` counts anew at each call, so it can be asked
 * before and after a step.
 */
function enter() {
  const ui = open(SysRef.optionFanPai);
  pass(600);
  const cards = ui.boxCards.children.slice(0, CARDS) as PrizeCard[];
  return { ui, cards, down: () => cards.filter(({ isDown }) => isDown).length };
}
/** The boxes of the chooser that can be ticked. */
const boxes = () =>
  screenOf(OptionFanPaiPanel.getInstance()).lisgRwd.cells.flatMap(round =>
    partsOf<{ listItem: List }>(round).listItem.cells.flatMap(cell => {
      // Hidden boxes are left out, so an index counts only prizes that can be ticked, through all
      // rounds: four in round 1, eight in round 2.
      const { check } = partsOf<{ check: CheckBox }>(cell);
      return check.visible ? [check] : [];
    }),
  );
/**
 * Ticks and sends. The wait of 600 covers just the delay of 100 and the flight of 500, so after
 * the first choice of a round the cards are still moving when this returns.
 */
function choose(place: number): void {
  tap(boxes()[place]);
  tap(screenOf(OptionFanPaiPanel.getInstance()).btnSure);
  pass(600);
}
/** Turns a card over, and agrees to pay for it. */
function turn(card: PrizeCard): void {
  tap(card);
  pass(600);
  const { checkTips, btnConfirm } = screenOf(CostMessageBox.getMe());
  // it keeps what was ticked last
  checkTips.selected = false;
  // The wait after this leaves time for both halves of the turn, 2 × 100.
  tap(btnConfirm);
  pass(600);
}

test("the big prize is shuffled among the others, and found again", () => {
  const { ui, cards, down } = enter();
  // All prizes lie open at first, and only the middle place is empty, because the big prize will
  // go there.
  expect([down(), ui.boxBigPrize.visible, ui.btnChange.visible, ui.labLoop.text]).toEqual([0, true, false, "第一轮"]);
  expect(partsOf<{ ctn: { visible: boolean } }>(cards[MIDDLE]).ctn.visible).toBe(false);

  tap(ui.boxBigPrize);
  pass(600);
  const chooser = screenOf(OptionFanPaiPanel.getInstance());
  expect([boxes().length, boxes().filter(({ selected }) => selected).length]).toEqual([4, 0]);
  tap(chooser.btnSure);
  // Without a tick nothing is sent and the window stays open, so the ticks below go to the same
  // one.
  expect(message).toHaveBeenLastCalledWith("请选择大奖");
  // The first tick is replaced by the second, since only one prize is held. The list seen after
  // the change button shows it: only the second box is ticked.
  tap(boxes()[0]);
  choose(1);
  // while they move, nothing can be turned over
  tap(cards[0]);
  pass(4000);
  expect([CostMessageBox.getMe().isOpen, down(), ui.btnChange.visible]).toEqual([false, CARDS, true]);
  // If a card had stayed in the middle after the shuffle, two places would be equal and the set
  // smaller than `CARDS`.
  const places = cards.map(({ x, y, scaleX }) => [x, y, scaleX].join());
  expect(new Set(places).size).toBe(CARDS);

  // another one is only another one
  tap(ui.btnChange);
  pass(600);
  expect(boxes().map(({ selected }) => selected)).toEqual([false, true, false, false]);
  choose(0);
  // Had the cards been shuffled again, some would be away from their places now, only 600 after
  // the choice.
  expect([down(), cards.map(({ x, y, scaleX }) => [x, y, scaleX].join())]).toEqual([CARDS, places]);

  // With chance at 0 the card holds some other prize; with 0.9999 below it holds the big one. Each
  // turn takes one ticket, so 100 become 99.
  setChance(() => 0);
  turn(cards[4]);
  expect([down(), player.bag.count(TICKET), ui.imgAni.visible]).toEqual([CARDS - 1, 99, false]);
  setChance(() => 0.9999);
  turn(cards[6]);
  // Once the big prize is found its mark lies on that card, and the prize can't be changed any
  // more.
  expect([down(), ui.imgAni.visible, ui.imgAni.x, ui.btnChange.visible]).toEqual([CARDS - 2, true, cards[6].x, false]);
  expect(question).toHaveBeenLastCalledWith("已抽到大奖，是否进入下一轮抽奖", expect.any(Function));

  // it lies as it lay for whoever comes back later, and the next round begins when he wants
  SysRef.optionFanPai.closeMe();
  pass(600);
  enter();
  expect([down(), ui.imgAni.visible]).toEqual([CARDS - 2, true]);
  tap(ui.imgAni);
  // The second argument of the recorded call is the callback, and calling it asks for the next
  // round.
  question.mock.lastCall![1]?.(true);
  pass(2000);
  expect([down(), ui.boxBigPrize.visible, ui.imgAni.visible, ui.labLoop.text]).toEqual([0, true, false, "第二轮"]);
  tap(ui.imgBigRwd);
  pass(600);
  // Two rounds are open now, with four prizes each, and the tick of round 1 is gone.
  expect(boxes().map(({ selected }) => selected)).toEqual(Array(8).fill(false));
});

test("whoever leaves while the cards move finds them at rest", () => {
  const { ui, cards, down } = enter();
  const places = cards.map(({ x, y }) => [x, y].join());
  tap(ui.boxBigPrize);
  pass(600);
  // The place is noted before the flight, to see later that the picture was put back there.
  const home = [ui.imgMove.x, ui.imgMove.y];
  tap(boxes()[0]);
  tap(screenOf(OptionFanPaiPanel.getInstance()).btnSure);
  pass(300);
  // After 300 the delay of 100 is over and the flight of 500 isn't, so the page closes while the
  // picture is on its way.
  expect(ui.imgMove.y).not.toBe(home[1]);
  SysRef.optionFanPai.closeMe();
  pass(600);
  enter();
  expect([down(), ui.imgMove.visible, cards.map(({ x, y }) => [x, y].join())]).toEqual([CARDS, false, places]);
  expect([ui.imgMove.x, ui.imgMove.y]).toEqual(home);

  // an answer was lost with the line: what it would have told is seen when that is back
  const [itemid, itemcount] = [709106, 50];
  const board = { round: 1, existprize: [], bigprize: { itemid, itemcount } };
  // With the line intact, this board is stored but not drawn, so all cards still lie face down.
  // After the next message the same board is drawn, and card 5 lies open.
  tell("28.121", { ...board, prizepool: [{ index: 5, prize: { itemid: 702020, itemcount: 1 } }] });
  expect(down()).toBe(CARDS);
  tell("2.47");
  tell("28.121", { ...board, prizepool: [{ index: 5, prize: { itemid: 702020, itemcount: 1 } }] });
  expect([down(), cards[5].isDown]).toEqual([CARDS - 1, false]);
});

test("who doesn't want to be asked is asked again on the next day", () => {
  const { ui, cards, down } = enter();
  tap(ui.boxBigPrize);
  pass(600);
  choose(0);
  pass(4000);
  tap(cards[0]);
  pass(600);
  const box = screenOf(CostMessageBox.getMe());
  box.checkTips.selected = true;
  // The point is taken once, so the later taps hit the same spot on the screen even when the
  // window has gone.
  const { x, y } = box.btnConfirm.localToGlobal({ x: 20, y: 20 });
  for (let time = 0; time < 8; time++) {
    pointer.tap(x, y);
    pass(100);
  }
  // whoever hammers on the button means none of the cards behind it
  expect(down()).toBe(CARDS - 1);
  tap(cards[1]);
  pass(600);
  // The second card turns without a question, because the box was ticked at the first.
  expect([CostMessageBox.getMe().isOpen, down()]).toEqual([false, CARDS - 2]);

  server.change(() => player.bag.take(TICKET, player.bag.count(TICKET)));
  tap(cards[2]);
  pass(600);
  // Without tickets the server refuses, and the card stays face down.
  expect([message.mock.lastCall, down()]).toEqual([["羽签数量不足"], CARDS - 2]);
  // The new day closes the page and makes the question come back. The request behind it would
  // still fail for want of tickets, so only the window is looked at.
  pass(day);
  expect(SysRef.optionFanPai.isOpen).toBe(false);
  enter();
  tap(cards[2]);
  pass(600);
  expect(CostMessageBox.getMe().isOpen).toBe(true);
});

test("its dot calls until it was seen, and its packs bring what a card costs", () => {
  const isOn = (): boolean => RDBinder.tipType(RDType.OPTION_FANPAI);
  tell("baseLoadingOk");
  expect(isOn()).toBe(true);
  const { ui } = enter();
  // Opening the page is enough to put the dot out; no card has to be turned.
  expect(isOn()).toBe(false);
  tap(ui.boxCost);
  expect(screenOf(ItemTips.getIns()).labName.text).toBe("羽签");
  ItemTips.getIns().closeMe();
  tap(ui.btnGift);
  pass(600);
  expect(screenOf(CardTableGift.getMe()).listGift.array).toHaveLength(4);
  server.buy(3708901);
  expect(player.bag.count(TICKET)).toBe(104);
});
