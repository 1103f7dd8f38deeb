/*
 * Plays the rollback through its screens: the page, the chooser, the question and the reward, with
 * a joined test world as the server. The tests share that server, both panels and the message spy,
 * so each one begins with closed panels, a cleared spy and heroes of its own from enlist. A hero
 * is pressed in the chooser and confirmed there before the page shows him, and time has to pass
 * between the steps for the screens to follow.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { type Hero, WealthType } from "#server/feature";
import { SysRef } from "#sys/SysRef";
import { changesOf, inOrder } from "#test/kit/belongings";
import { heroFeatures } from "#test/kit/heroes";
import { open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { Card } from "../card/cardBase/Card";
import { CardOper } from "../card/cardBase/CardOper";
import "../card/cardBase/CardBagManager";
import { CardCmd } from "../card/cmd/CardCmd";
import "../card/format/CardFormatManager";
import type { CardGrid } from "../card/runtime/CardGrid";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { MessageBox } from "../messageBox/MessageBox";
import { GetWayTip } from "../tips/GetWayTip";
import { CardRecoveryBag } from "./CardRecoveryBag";
import { CardRecoveryConfirm } from "./CardRecoveryConfirm";
import "./CardPalaceManager";
import "./CardRecoveryManager";

/**
 * The item that a rollback costs. The page takes its id from the constants, so the two must agree,
 * or the stock given here is not the one that the page counts.
 */
const hourglass = 702104;

startScreens();
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures);
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
const message = vi.spyOn(SendMsgTools, "message");
const page = SysRef.cardRecoveryManager;
const chooser = CardRecoveryBag.instance;

/**
 * Replaces all the player's heroes and gives the new ids in the order of the arguments, so that
 * callers can take them apart by position. The hourglasses go too, so a test that needs the price
 * has to give it afterwards.
 */
function enlist(...heroes: [template: number, more?: Partial<Hero>][]): number[] {
  let ids: number[] = [];
  server.change(player => {
    player.heroes.remove(player.heroes.all);
    player.bag.take(hourglass, player.bag.count(hourglass));
    ids = heroes.map(([template, more]) => player.heroes.add(template, more).cardonlyid);
  });
  return ids;
}

/** Opens the page and its chooser. */
function openChooser() {
  const ui = open(page);
  tap(ui.imgOpenCard);
  return { ui, chooserUi: screenOf(chooser) };
}

/** Presses a hero in the chooser. */
const press = (heroId: number): void => {
  // Looks only among the cells that the list has at this moment, so the chooser must be open and
  // the hero among them.
  const { cells } = (chooser.uiLoader!.view as ReturnType<typeof openChooser>["chooserUi"]).listCard;
  tap(cells.find(cell => (cell as CardGrid).dataSource?.OnlyID === heroId)!);
};

/**
 * Cuts items down to type and count, so that lists from different screens can be compared; an item
 * without a count gets 0.
 */
const things = (items: readonly unknown[]) =>
  (items as ItemInfo[]).map(({ dwBaseId: type, dwCount: value = 0 }) => ({ type, value }));

beforeEach(() => {
  for (const panel of [chooser, page]) panel.closeMe();
  message.mockClear();
  pass(500);
});

test("page, question and reward tell the same, and that is what the player gets", () => {
  const learned = [{ pos: 0, skillid: 109101, lev: 2 }];
  const [hero] = enlist([10310, { lev: 205, insqua: 6, task: 0b0001, juexue: learned }], [10305]);
  const { ui, chooserUi } = openChooser();
  press(hero);
  tap(chooserUi.btnSure);
  pass(500);
  expect([ui.labCurrLvl.text, ui.labRecLvl.text]).toEqual(["205级", "1级"]);
  tap(ui.btnRecovery);
  // enlist has taken the hourglasses, so the stock of 0 is below the price and the question
  // doesn't open.
  expect(message).toHaveBeenLastCalledWith("道具不足");
  GetWayTip.getMe().closeMe();

  server.give(`${hourglass}_9`);
  pass(100);
  tap(ui.btnRecovery);
  const question = screenOf(CardRecoveryConfirm.instance);
  // The hero himself leads the list. He is split off because he stays with the player in another
  // form and so is no gain.
  const [himself, ...returns] = things(ui.listItems.array);
  expect(things(question.listItems.array)).toEqual([himself, ...returns]);
  const turnBack = () => tap(question.btnSell);
  // Nine hourglasses were given and five go, so the price is taken once and the rest is left
  // alone.
  expect(changesOf(server.player, turnBack)).toEqual(inOrder([...returns, { type: hourglass, value: -5 }]));
  const { listRwd } = screenOf(ItemGetPanel.getMe());
  pass(4000);
  expect(inOrder(things(listRwd.array))).toEqual(inOrder([himself, ...returns]));
  // The place for a hero is visible only while nobody is chosen, so this shows that the page has
  // let him go.
  expect([CardRecoveryConfirm.instance.isOpen, ui.imgOpenCard.visible]).toEqual([false, true]);
  ItemGetPanel.getMe().closeMe();
});

test("for heroes of chaos the cards of any camp come back", () => {
  const [chaos, fire] = enlist([70306], [10306]).map(id => SysRef.cardBagManager.CardDic.get(id)!);
  const { listItems } = open(page);
  const cardsFor = (hero: Card) => {
    // Goes round the chooser and hands the hero over directly; the page must be open already, or
    // nothing is drawn.
    page.refreshShowRecoveryCard(hero.CardID, hero);
    // Keeps the types from 706000 to 706999: 706150 / 1000 is 706.15, which rounds down to 706.
    return things(listItems.array).filter(({ type }) => Math.floor(type / 1000) === 706);
  };
  expect([chaos, fire].map(cardsFor)).toEqual([[{ type: 706150, value: 1 }], [{ type: 706151, value: 1 }]]);
});

test("only who was chosen last is turned back, or nobody", () => {
  const [first, second] = enlist([10306], [20406], [30305]);
  const { ui, chooserUi } = openChooser();
  expect(chooserUi.listCard.array).toHaveLength(2);
  // There is room for one, so the second press replaces the first hero instead of being refused.
  for (const id of [first, second]) press(id);
  // somebody else's line-up has changed
  tell("formatrefresh", undefined, true);
  pass(100);
  expect(chooserUi.labCnt.text).toBe("1/1");
  tap(chooserUi.btnSure);
  pass(500);
  expect(ui.labCardName.text).toBe(SysRef.cardBagManager.CardDic.get(second)!.Name);
  tap(ui.btnChange);
  screenOf(chooser);
  // The first press puts him in the place of the hero chosen before, the second takes him back,
  // and so nobody is confirmed.
  for (const id of [first, first]) press(id);
  tap(chooserUi.btnSure);
  pass(500);
  expect(ui.imgOpenCard.visible).toBe(true);
  tap(ui.btnRecovery);
  expect(message).toHaveBeenLastCalledWith("未选择英雄");
});

test("a hero who was busy is chosen once he is free", () => {
  const [busy] = enlist([10306], [20406]);
  standIn({ fellowTransMan: { TransID: busy } });
  const { chooserUi } = openChooser();
  press(busy);
  expect([message.mock.lastCall?.[0], chooserUi.labCnt.text]).toEqual(["该英雄未完成转换", "0/1"]);
  standIn({ fellowTransMan: undefined });
  // He isn't pressed again: a refresh alone chooses him now that he is free. The second one must
  // leave him chosen and not take him back.
  for (let change = 0; change < 2; change++) tell("formatrefresh", undefined, true);
  expect(chooserUi.labCnt.text).toBe("1/1");
});

test("who is unlocked for it stands on the page at once", () => {
  const [locked] = enlist([10306]);
  SysRef.sendRpcNotice(CardCmd.REQ_CARD_OPER, { opttype: CardOper.LOCK, param1: locked });
  const { ui } = openChooser();
  // The spy is there to get hold of the box that showMsg returns, whose button is pressed next.
  const ask = vi.spyOn(MessageBox, "showMsg");
  press(locked);
  tap(screenOf(ask.mock.results[0].value as MessageBox).btnConfirm);
  pass(500);
  // Nobody has pressed btnSure here: confirming the unlocking also chooses the hero and closes the
  // chooser.
  expect([chooser.isOpen, ui.labCardName.text]).toEqual([false, SysRef.cardBagManager.CardDic.get(locked)!.Name]);
});
