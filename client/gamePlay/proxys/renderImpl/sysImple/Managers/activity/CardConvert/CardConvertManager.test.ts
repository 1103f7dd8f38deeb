/*
 * Plays hero trades from the page to the server and back: choosing, trading, selling out, being
 * refused, and the end of the event. The first two tests go through the windows, the third mostly
 * sends requests itself to reach cases the window would not offer, and the last looks at the packs
 * and the closing. Before each test the level is set and the event started, so a test only has to
 * add heroes and items.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { stHeroReplace as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { heroTrade } from "#server/features/activities/exchanges/heroTrade";
import { packs } from "#server/features/activities/packs";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { day, know, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi15UI } from "#ui/huodongzi15UI";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import "../limit/LimitManager";
import "./CardCovertGift";
import { CardConvertBag } from "./CardConvertBag";

const [CAULDRON, STOVE, FERRYMAN, SWORDSMAN, HOURGLASS] = [10305, 10505, 20305, 10405, 70505];
const SCALE = 207014;
const REVERSE_SCALE = 701015;

startScreens();
know(CardConvertBag);
const server = joinWorld(...heroFeatures, activities, heroTrade, packs);
const { player } = server;
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Receives the result of a request; its first two arguments are the command and the code.
 */
const code = vi.spyOn(SendMsgTools, "msgByOper");

beforeEach(() => {
  code.mockClear();
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
  startActivity(server.world, 2095);
});

/**
 * Returns the ids of the new heroes in the order of the templates, so that a test can name each
 * one.
 */
const enlist = (...templates: number[]): number[] =>
  server.world.change(() => templates.map(template => server.player.heroes.add(template).cardonlyid));
const heroes = (): number[] => server.player.heroes.all.map(({ cardid }) => cardid);

/**
 * The page is the child added last to the box. It is looked up anew on each call, after time for
 * opening has passed.
 */
function openPage(): huodongzi15UI {
  SysRef.limitManager.openByType(2, 95);
  pass(1000);
  const ui = SysRef.limitManager.UI!.boxContent.children.at(-1) as huodongzi15UI;
  // the list stays where somebody has scrolled it
  ui.listCusGoods.scrollTo(0);
  pass(100);
  return ui;
}

const trade = ({ listCusGoods }: huodongzi15UI, place: number) =>
  partsOf<{ listSpendCard: List; btnBuy: Button; labRestNum: HtmlText }>(listCusGoods.cells[place]);
const slot = (list: List, place: number) => partsOf<{ imgAdd: Container }>(list.cells[place]).imgAdd;

test("two heroes go, what was put into them comes back, and the one who was wanted is there", () => {
  // Two of the same template, so that one can go while the other must still be there at the end.
  enlist(FERRYMAN, CAULDRON, CAULDRON, STOVE);
  server.give(`${SCALE}_5`);
  const ui = openPage();
  const { listSpendCard, btnBuy } = trade(ui, 0);
  // Nobody is chosen yet, so the client refuses with a message and sends nothing.
  tap(btnBuy);
  expect(message).toHaveBeenLastCalledWith("请选择要消耗的英雄");

  tap(slot(listSpendCard, 0));
  const bag = screenOf(CardConvertBag.getMe());
  // the last one is lacking
  expect(bag.listCard.cells.map(({ disabled }) => disabled)).toEqual([false, false, false, true]);
  expect([bag.btnSure.label, bag.htmlDesc.html]).toEqual(["下一个", ""]);
  tap(bag.listCard.cells[1]);
  expect(bag.htmlDesc.html).toContain("焦大釜");
  tap(bag.btnSure);
  // The second place has candidates of its own, and as the last one it changes the label of the
  // button.
  expect([bag.btnSure.label, bag.listCard.cells[0].disabled]).toEqual(["确定", false]);
  // The first tap chooses and the second takes it back, so the place is empty again.
  tap(bag.listCard.cells[0], bag.listCard.cells[0]);
  expect(CardConvertBag.getMe().getConvertCard(1, 2)).toBe(0);
  pass(1000);
  tap(bag.listCard.cells[0], bag.btnSure);
  pass(500);
  tap(btnBuy);
  expect(code.mock.lastCall?.slice(0, 2)).toEqual(["28.123", codes.ER_SUCC]);
  // Of four heroes two went and one came, which leaves three; of five scales two were spent.
  expect([heroes(), player.bag.count(SCALE)]).toEqual([[CAULDRON, STOVE, SWORDSMAN], 3]);
  expect(trade(ui, 0).labRestNum.html.replace(/<[^>]*>/g, "")).toBe("剩余1次");
  ItemGetPanel.getMe().closeMe();
});

test("a trade can take a single hero, and sells out", () => {
  const [mask] = enlist(70305);
  server.give(`${REVERSE_SCALE}_9`);
  const ui = openPage();
  // The trade that is wanted is the last row, so the list must scroll there before its cell can be
  // fetched.
  const seventh = ui.listCusGoods.array.length - 1;
  ui.listCusGoods.scrollTo(seventh);
  pass(100);
  const cell = partsOf<{ listSpendCard: List; btnBuy: Button }>(ui.listCusGoods.getCell(seventh)!);
  tap(slot(cell.listSpendCard, 0));
  const bag = screenOf(CardConvertBag.getMe());
  // With a single place the first is also the last, so there is no step to a next one.
  expect(bag.btnSure.label).toBe("确定");
  tap(bag.listCard.cells[0], bag.btnSure);
  pass(500);
  tap(cell.btnBuy);
  // The mask is gone and the new hero is the only one, so nothing is left here of the heroes from
  // the test before.
  expect([heroes(), player.heroes.find(mask)]).toEqual([[HOURGLASS], undefined]);
  pass(500);
  // Scrolled and fetched again, since the cell may have changed with the update.
  ui.listCusGoods.scrollTo(seventh);
  pass(100);
  expect(partsOf<{ btnBuy: Button }>(ui.listCusGoods.getCell(seventh)!).btnBuy.disabled).toBe(true);
});

test("whoever is needed elsewhere stays, and nothing is lost", () => {
  const [cauldron, stove, ferryman, locked, cheap] = enlist(CAULDRON, STOVE, FERRYMAN, FERRYMAN, 10105);
  server.give(`${SCALE}_2`);
  server.change(({ heroes }) => {
    heroes.find(locked)!.locked = true;
  });
  // Sends past the window and returns the code of the answer, so that requests can be tried which
  // its candidates rule out.
  const ask = (cardonlyidone: number, cardonlyidtwo: number, type = 1) => {
    SysRef.sendRpcNotice("28.123", { cardonlyidone, cardonlyidtwo, type });
    pass(1000);
    return code.mock.lastCall?.[1];
  };
  const { ER_CARDM, ER_MATERIAL, ER_SAME, ER_LOCK, ER_TYPE, ER_OPEN, ER_SUCC, ER_ITEM } = codes;
  // In order: an id nobody has, a hero who does not fit, the same hero twice, a locked one, a
  // trade that does not exist, and one that exists but wants other heroes.
  expect([
    ...[ask(99, ferryman), ask(cheap, ferryman), ask(cauldron, cauldron)],
    ...[ask(cauldron, locked), ask(cauldron, ferryman, 77), ask(cauldron, ferryman, 5)],
  ]).toEqual([ER_CARDM, ER_MATERIAL, ER_SAME, ER_LOCK, ER_TYPE, ER_MATERIAL]);
  // Puts a single hero into the formation in place of whoever stood there.
  const line = (hero: number) =>
    SysRef.sendRpcNotice("7.2", {
      ftype: 0,
      cardids: [{ cardonlyid: hero, postype: 0 }],
      selectedbeautys: [0, 0, 0],
    });
  line(cauldron);
  expect(ask(cauldron, ferryman)).toBe(codes.ER_FORMATION);
  // Frees the cauldron by putting somebody else into the line.
  line(cheap);
  // All refusals so far have cost nothing: five heroes and both scales are still there.
  expect([heroes().length, player.bag.count(SCALE)]).toEqual([5, 2]);
  // Five heroes less two, plus the one who comes, make four.
  expect([ask(cauldron, ferryman), heroes().length]).toEqual([ER_SUCC, 4]);
  server.change(({ heroes }) => void (heroes.find(locked)!.locked = undefined));
  // Unlocked he would fit, but the trade before used up both scales, so now the item is lacking.
  expect(ask(stove, locked)).toBe(ER_ITEM);
  endActivity(server.world, 2095);
  // After the end the same request fails for another reason, and the heroes stay as they were.
  expect([ask(stove, locked), heroes().length]).toEqual([ER_OPEN, 4]);
});

test("the event brings packs of its own, and goes with its last day", () => {
  const ui = openPage();
  tap(ui.btnItemOutput);
  expect(screenOf(SysRef.cardCovertGift).listGift.array).toHaveLength(3);
  // Seven days take the event past its last day, and both windows have to close by themselves.
  pass(7 * day);
  expect([SysRef.cardCovertGift.isOpen, SysRef.limitManager.isOpen]).toEqual([false, false]);
});
