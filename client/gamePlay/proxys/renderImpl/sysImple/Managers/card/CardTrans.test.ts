/*
 * Plays the swap through its real screens against a simulated server: choosing, refusals,
 * confirmation and result. The tests share one player and the same screens, so `enlist` replaces
 * his heroes, and the swap is closed before each test. Time moves only where a test calls `pass`,
 * which lets closing popups and postponed redraws finish.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { type Hero, WealthType } from "#server/feature";
import { SysRef } from "#sys/SysRef";
import { changesOf, inOrder } from "#test/kit/belongings";
import { heroFeatures } from "#test/kit/heroes";
import { answer, open, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { ItemInfo } from "../item/ItemInfo";
import "../palace/CardPalaceManager";
import { GetWayTip } from "../tips/GetWayTip";
import { CardStarBag } from "./CardStarBag";
import { CardTranBag } from "./CardTranBag";
import { CardTranRetPanel } from "./CardTranRetPanel";
import { CardTranReturn } from "./CardTranReturn";
import { CardTrans } from "./CardTrans";
import type { Card } from "./cardBase/Card";
import "./cardBase/CardBagManager";
import "./format/CardFormatManager";

const ticket = 702018;

startScreens();
// `CardTrans.beforeOpen` asks this manager, which here lets every panel open.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures);
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
const message = vi.spyOn(SendMsgTools, "message");
const swap = CardTrans.getMe();

/**
 * Replaces all heroes of the player and returns the client's cards in the order of the arguments,
 * so that tests can take them apart by position.
 */
function enlist(...heroes: [template: number, more?: Partial<Hero>][]): Card[] {
  let ids: number[] = [];
  server.change(player => {
    player.heroes.remove(player.heroes.all);
    ids = heroes.map(([template, more]) => player.heroes.add(template, more).cardonlyid);
  });
  return ids.map(id => SysRef.cardBagManager.CardDic.get(id)!);
}

/** Chooses whom the hero becomes. */
function chooseTarget(template: number): void {
  tap(screenOf(swap).boxCard1);
  const { listCard, btnVis } = screenOf(CardTranBag.getMe());
  // Setting the index stands for a press on the list: its select handler hands the hero to the
  // swap. The template has to be among the targets, or the index is -1 and nothing is chosen.
  listCard.selectedIndex = (listCard.array as Card[]).findIndex(({ CardID }) => CardID === template);
  tap(btnVis);
  pass(500);
}

beforeEach(() => {
  swap.closeMe();
  message.mockClear();
  takeRequests();
});

test("a hero becomes another of his star and level, and the player gets what he was shown", () => {
  const [hero, , grown] = enlist([10310, { lev: 205, insqua: 6, task: 0b0001 }], [20405], [20405, { lev: 30 }]);
  server.change(({ heroes }) => {
    // With the two enlisted above, this makes six copies of 20405, just what `needNum` asks for
    // below.
    for (let i = 0; i < 4; i++) heroes.add(20405);
  });
  const ui = open(swap);
  ui.listBag.selectedIndex = 0;
  chooseTarget(20410);
  // The target is shown at level 205, which is the level of the hero who becomes him.
  expect([ui.labLev1.text, swap.needNum]).toEqual(["205级", 6]);
  // Neither copies nor tickets are there yet; the missing copies are told first.
  tap(ui.btnTrans);
  expect(message).toHaveBeenLastCalledWith("卡牌不足");
  tap(ui.boxMat);
  const { btnAuto, btnSure } = screenOf(CardStarBag.getMe());
  tap(btnAuto);
  tap(btnSure);
  pass(500);
  tap(ui.btnTrans);
  expect(message).toHaveBeenLastCalledWith("道具不足");
  GetWayTip.getMe().closeMe();
  server.give(`${ticket}_12`);
  pass(500);

  tap(ui.btnTrans);
  const question = screenOf(CardTranReturn.getMe());
  // Taken down before the confirmation, to be compared with what the player really gains.
  const promised = (question.listItem.array as ItemInfo[]).map(({ dwBaseId: type, dwCount: value = 0 }) => ({
    type,
    value,
  }));
  // Six copies given bring six of the old hero's own card, each as an entry of its own.
  expect(promised.filter(({ type }) => type === 708103)).toHaveLength(6);
  // the hero himself goes as well, and comes as the other one
  const losses = [
    { type: ticket, value: -10 },
    { type: 708103, value: -1 },
    { type: 708204, value: 1 - 6 },
  ];
  const become = () => {
    // Holds back the answer to the swap, so that the loss of the hero arrives first. The redraw in
    // between finds him disposed and clears both sides, and the result can then only come from the
    // target kept at the confirmation.
    server.isLate = true;
    tap(question.btnDone);
    // he is gone a moment before the server answers
    answer("3.21", { cardonlyid: [hero.OnlyID] });
    pass(50);
    server.isLate = false;
    pass(50);
  };
  // Net changes: of the 12 tickets 10 go, and 708204 falls by five, as six copies go and the new
  // hero counts as one.
  expect(changesOf(server.player, become)).toEqual(inOrder([...promised, ...losses]));
  expect(server.player.heroes.all).toContainEqual(expect.objectContaining({ cardid: 20410, lev: 205, insqua: 6 }));
  expect([hero.disposed, grown.disposed]).toEqual([true, true]);
  expect((screenOf(CardTranRetPanel.getMe()).boxCard.dataSource as Card).CardID).toBe(20410);
  CardTranRetPanel.getMe().closeMe();
  expect([swap.tranCard, swap.tarCard]).toEqual([undefined, undefined]);
});

test("camps stay among their kind, and nobody becomes himself", () => {
  const [fire, moon] = enlist([10306], [50306], [10305]);
  const { listBag, boxCard1 } = open(swap);
  // Three heroes are enlisted but two are listed, since the swap leaves out those whose star has
  // no swap row.
  expect(listBag.array).toHaveLength(2);
  const campsFor = (hero: Card) => {
    swap.changeSelect(hero);
    tap(boxCard1);
    const { listCard, btnVis } = screenOf(CardTranBag.getMe());
    const targets = listCard.array as Card[];
    // An empty list would pass this, but then the camps compared at the end would be missing.
    expect(targets.every(({ CardID, Star }) => CardID !== hero.CardID && Star === hero.Star)).toBe(true);
    tap(btnVis);
    pass(500);
    return [...new Set(targets.map(({ Camp }) => Camp))].sort();
  };
  expect([fire, moon].map(campsFor)).toEqual([
    [0, 1, 2, 3],
    [4, 5, 6],
  ]);
});

test("out of sight the hero stays, but whom he becomes is open again", () => {
  const [fire, water] = enlist([10306], [20406]);
  const { tabBelong, boxTar, boxLeft, imgOpenCard } = open(swap);
  swap.changeSelect(fire);
  chooseTarget(20506);
  expect(boxTar.visible).toBe(true);
  // The chosen hero isn't under this tab, so the list loses its selection, and that clears the
  // target but not him.
  tabBelong.selectedIndex = 1;
  pass(100);
  expect([swap.tranCard, swap.tarCard, boxTar.visible, boxLeft.visible]).toEqual([fire, undefined, false, true]);
  swap.changeSelect(water);
  chooseTarget(10406);
  expect(swap.tarCard?.CardID).toBe(10406);
  swap.closeMe();
  open(swap);
  expect([swap.tranCard, swap.tarCard, imgOpenCard.visible]).toEqual([undefined, undefined, true]);
});
