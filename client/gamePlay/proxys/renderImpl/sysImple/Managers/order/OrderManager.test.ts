/*
 * Plays the order screens against a server in the same process: tests tap buttons, let time pass,
 * and compare messages, wallet and list with what should have come of it. The setup at the top
 * joins a player with level 30, 200 energy, 500 ingots and four heroes of different camps, and the
 * numbers in the tests are reckoned from there. Chance is fixed, so the orders offered are known
 * beforehand. One test goes round the screens and sends raw requests as a second player, to see
 * what the server refuses.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import type { Label } from "#engine/text/Label";
import { emTakeawayRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { dailySelection } from "#server/features/dailySelection";
import { errands } from "#server/features/errands/errands";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { AutoUseYBPanel } from "./AutoUseYBPanel";
import { OrderAutoPanel } from "./OrderAutoPanel";
import "./OrderManager";
import { OrderSendPanel } from "./OrderSendPanel";
import type { OrderRow } from "./orderRows";

const hour = day / 24;
const TICKET = 702007;
/** Heroes of wind, fire, water and thunder. */
const [WIND, FIRE, WATER, THUNDER] = [30305, 10305, 20305, 40305];

startScreens();
// the plainest orders, as their table lists them
setChance(() => 0);
const server = joinWorld(role, dailySelection, errands, ...heroFeatures);
tell("baseLoadingOk");
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 30);
  player.wallet.set(WealthType.ORDER_ENERGY, 200);
  player.wallet.set(WealthType.YB, 500);
  for (const hero of [WIND, FIRE, WATER, THUNDER]) player.heroes.add(hero);
});

const { wallet, bag } = server.player;
/**
 * The spies let the real methods run and just record the calls, so windows do open; `confirm`
 * finds the latest question box in what showMsg returned.
 */
const message = vi.spyOn(SendMsgTools, "message");
const asked = vi.spyOn(MessageBox, "showMsg");
const hear = (): unknown => message.mock.lastCall?.[0];
const confirm = (): void => tap(screenOf(asked.mock.results.at(-1)!.value as MessageBox).btnConfirm);

const screen = () => screenOf(SysRef.orderManager);
const rows = (): readonly OrderRow[] => screen().listOrder.array as OrderRow[];
const names = (): string[] => rows().map(({ tpl }) => tpl.name);
const parts = (row: number) => partsOf<Record<string, Container>>(screen().listOrder.cells[row]);

// Chance is put back because the test of the quick hunt raises it to 0.999, which would bring
// other orders.
beforeEach(() => {
  setChance(() => 0);
  const { checkAuto } = open(SysRef.orderManager);
  // the screen remembers that somebody was on a quick hunt
  if (checkAuto.selected) tap(checkAuto);
});

/** Opens an order and lets the panel choose who goes. */
function choose(row: number) {
  tap(parts(row).btnGet);
  const panel = screenOf(OrderSendPanel.getMe());
  // The second tap stands for a hasty double tap. If it counted as a new choice, the panel would
  // find the conditions met and say so, and that message is ruled out below.
  tap(panel.btnSendAuto, panel.btnSendAuto);
  expect(message).not.toHaveBeenCalledWith("已满足任务条件");
  return panel;
}

test("heroes go on an order, come back and are paid", () => {
  expect(names().slice(0, 3)).toEqual(["送一车新米", "替茶摊挑水", "追回跑掉的山羊"]);
  tap(choose(0).btnSend);
  // The order takes 40 energy, so 200 becomes 160.
  expect([hear(), OrderSendPanel.getMe().isOpen, wallet.get(WealthType.ORDER_ENERGY)]).toEqual([
    "派遣成功",
    false,
    160,
  ]);
  // who is away stands at the end of the list, like his order
  expect(names().at(-1)).toBe("送一车新米");
  // Row 0 is now the next open order. In its panel the hero who is away comes last, and a tap on
  // him is answered with a message.
  tap(parts(0).btnGet);
  const { listPals } = screenOf(OrderSendPanel.getMe());
  tap(partsOf<{ icon: Container }>(listPals.cells.at(-1)!).icon);
  expect(hear()).toBe("该伙伴正在派送中");
  OrderSendPanel.getMe().closeMe();
  tap(screen().btnGetAll);
  expect(hear()).toBe("没有可领取的寻宝任务奖励");

  expect(RDBinder.tipType(RDType.ORDER_TIP)).toBe(false);
  // The two seconds beyond the hour matter: an order counts as done when less than zero seconds
  // are left, not at zero.
  pass(hour + 2000);
  expect([RDBinder.tipType(RDType.ORDER_TIP), names()[0], parts(0).btnFinish.visible]).toEqual([
    true,
    "送一车新米",
    true,
  ]);
  const gold = wallet.get(WealthType.GOLD);
  tap(screen().btnGetAll);
  // An order that is paid leaves the list, so eight become seven.
  expect([wallet.get(WealthType.GOLD) - gold, rows().length]).toEqual([6000, 7]);
});

test("ingots bring heroes back at once, the fewer the longer they were away", () => {
  tap(choose(0).btnSend);
  pass(hour / 2);
  // A running order is sorted to the end, which is row 7 of eight. The list has to scroll there
  // before that row has a cell to look into.
  screen().listOrder.scrollTo(7);
  pass(500);
  const { btnOnWay } = partsOf<Record<string, Container>>(screen().listOrder.getCell(7)!);
  expect(partsOf<{ cost: Label }>(btnOnWay).cost.text).toBe("9");
  tap(btnOnWay);
  confirm();
  screen().listOrder.scrollTo(0);
  // The price shown was 9, so 500 ingots become 491. The order is done now and has moved from the
  // last row to the first.
  expect([wallet.get(WealthType.YB), parts(0).btnFinish.visible]).toEqual([491, true]);
});

test("whoever doesn't meet the conditions stays, and so do the energy and the order", () => {
  tap(parts(0).btnGet);
  const { tabType, listPals, btnSend } = screenOf(OrderSendPanel.getMe());
  // the second tab has the sign of the water
  tabType.selectedIndex = 1;
  pass(100);
  tap(partsOf<{ icon: Container }>(listPals.cells[0]).icon);
  tap(btnSend);
  // The panel sends the team even if it doesn't fit; the server refuses it, so the energy is still
  // 200 and all eight orders are there.
  expect([hear(), wallet.get(WealthType.ORDER_ENERGY), rows().length]).toEqual(["派出的伙伴不满足条件", 200, 8]);
  OrderSendPanel.getMe().closeMe();

  // One less than the 40 that the order takes. The panel stays open, as it closes on success and
  // not on a refusal.
  server.change(player => player.wallet.set(WealthType.ORDER_ENERGY, 39));
  tap(choose(0).btnSend);
  expect([hear(), OrderSendPanel.getMe().isOpen]).toEqual(["精力不足", true]);
});

test("refreshes are free first, then take tickets, then ingots; at midnight others come by themselves", () => {
  const { btnRefresh, btnRefreshItem, btnRefreshYB } = screen();
  const offered = (): boolean[] => [btnRefresh, btnRefreshItem, btnRefreshYB].map(({ visible }) => visible);
  const numbers = (): number[] => rows().map(({ data }) => data.nIndex);
  const first = numbers();
  tap(btnRefresh);
  // One refresh uses up what is free for the day, and without a ticket the button for ingots is
  // next. None of the old orders is left.
  expect([offered(), numbers().some(number => first.includes(number))]).toEqual([[false, false, true], false]);
  server.give(`${TICKET}_1`);
  expect(offered()).toEqual([false, true, false]);
  tap(btnRefreshItem);
  tap(btnRefreshYB);
  // The ticket paid for the first of these refreshes and 20 ingots for the second: 500 - 20 = 480.
  expect([bag.count(TICKET), wallet.get(WealthType.YB)]).toEqual([0, 480]);

  tap(choose(0).btnSend);
  const sent = rows().at(-1)!.data.nIndex;
  const last = numbers();
  pass(day);
  // Midnight replaces the open orders but keeps the one that heroes were sent on, which makes
  // eight new ones and one old.
  expect(numbers().filter(number => last.includes(number))).toEqual([sent]);
  expect([rows().length, offered()]).toEqual([9, [true, false, false]]);
});

test("a quick hunt looks for a quality, and asks before it takes ingots", () => {
  // Uses up the free refresh, so that the hunt has to ask about ingots.
  tap(screen().btnRefresh);
  tap(screen().checkAuto);
  tap(screen().btnAuto);
  // The first quality in the panel is preselected, so this hunt looks for quality 2 or better.
  tap(screenOf(OrderAutoPanel.getMe()).btnConfirm);
  // nothing else comes: fifty refreshes are paid for in vain
  server.change(player => player.wallet.set(WealthType.YB, 1500));
  tap(screenOf(AutoUseYBPanel.getMe()).btnConfirm);
  const { boxContent, btnAuto } = screen();
  expect([boxContent.mouseEnabled, btnAuto.label]).toEqual([false, expect.stringContaining("寻")]);
  pass(3000);
  // Fifty refreshes at 20 ingots take 1000 of the 1500.
  expect([hear(), wallet.get(WealthType.YB), btnAuto.label]).toEqual(["这次没有刷新到该品质", 500, "自动寻宝"]);
  // what flew past was never there
  expect(rows().every(({ data }) => data.nIndex)).toBe(true);

  setChance(() => 0.999);
  tap(btnAuto);
  tap(screenOf(OrderAutoPanel.getMe()).btnConfirm);
  tap(screenOf(AutoUseYBPanel.getMe()).btnConfirm);
  pass(3000);
  // With chance this high the first refresh brings quality 5, so the hunt stops after 20 ingots.
  expect([hear(), wallet.get(WealthType.YB), rows()[0].tpl.quality]).toEqual(["找到了想要的任务", 480, 5]);
  tap(btnAuto);
  tap(screenOf(OrderAutoPanel.getMe()).btnConfirm);
  // An open order of quality 5 already satisfies a hunt for quality 2, so nothing is asked or
  // paid.
  expect(hear()).toBe("已有任务");
});

test("whoever ticks a box of the quick hunt and taps beside the window has agreed to nothing", () => {
  const press = (...targets: Container[]): void => {
    for (const target of targets) {
      tap(target);
      pass(500);
    }
  };
  const tapBeside = (): void => {
    pointer.tap(5, 5);
    pass(500);
  };
  const { btnRefresh, checkAuto, btnAuto } = screen();
  press(btnRefresh, checkAuto, btnAuto);
  const choice = screenOf(OrderAutoPanel.getMe());
  press(choice.checkAuto);
  tapBeside();
  press(btnAuto, choice.checkAuto, choice.btnConfirm);
  const question = screenOf(AutoUseYBPanel.getMe());
  press(question.checkTips);
  tapBeside();
  press(btnAuto, choice.btnConfirm);
  pass(3000);
  // Had the tick in the question counted without btnConfirm, this hunt would have paid at once.
  // Instead the question is open again and the 500 ingots are untouched.
  expect([AutoUseYBPanel.getMe().isOpen, wallet.get(WealthType.YB)]).toEqual([true, 500]);
  tap(question.btnCancel);
});

test("requests that no screen would send change nothing", () => {
  // The second player gets no ingots at first, which the refusal for lack of them further down
  // relies on.
  const neighbour = server.join("晚霞");
  const { player } = neighbour;
  server.world.change(() => {
    player.wallet.set(WealthType.LEVEL, 30);
    player.wallet.set(WealthType.ORDER_ENERGY, 200);
    for (const hero of [WIND, WIND, WIND]) player.heroes.add(hero);
  });
  const news = neighbour.hear().filter(([id]) => id === "9.14");
  const { nIndex: nID } = (news.at(-1)![1] as netData.stSyncTakeawayLog).infos[0];
  const [one, two, three] = player.heroes.all.map(({ cardonlyid }) => cardonlyid);
  const codeOf = (ask: () => void): unknown => {
    ask();
    return neighbour.hear().map(([, body]) => Reflect.get(body, "code"));
  };
  const send = (...cardOnlyId: number[]) => codeOf(() => neighbour.ask("9.16", { nID, cardOnlyId }));
  // Nobody, the same hero twice, an id that he doesn't own, and more heroes than the order has
  // room for.
  for (const team of [[], [one, one], [one, 999], [one, two, three]]) expect(send(...team)).toEqual([codes.EC_COND]);
  expect(codeOf(() => neighbour.ask("9.16", { nID: 999, cardOnlyId: [one] }))).toEqual([codes.EC_ORDER]);
  expect(codeOf(() => neighbour.ask("9.17", { nID }))).toEqual([codes.EC_BEGIN]);
  expect(codeOf(() => neighbour.ask("9.18", { nID }))).toEqual([codes.EC_BEGIN]);
  // Success brings other messages along with the code, hence toContain; a refusal is answered with
  // its code alone.
  expect(send(one)).toContain(codes.EC_SUCC);
  expect(send(two)).toEqual([codes.EC_DELIVERY]);
  // Without an order's number the request asks for everything that is done, and nothing is yet.
  expect(codeOf(() => neighbour.ask("9.17", {}))).toEqual([codes.EC_TIME]);
  expect(codeOf(() => neighbour.ask("9.18", { nID }))).toEqual([codes.EC_YB]);
  // there is no such quality to pay for
  server.world.change(() => player.wallet.set(WealthType.YB, 500));
  // The panel offers qualities 2 to 5, so 9 could never be found and must not cost anything.
  neighbour.ask("9.47", { rare: 9, useyb: true });
  expect(player.wallet.get(WealthType.YB)).toBe(500);
});

test("the answer for one order doesn't close the choice for the next", () => {
  const { btnSend } = choose(0);
  // Holds the answer back until the panel has been opened for another order.
  server.isLate = true;
  tap(btnSend);
  OrderSendPanel.getMe().closeMe();
  pass(500);
  const { listTeam } = choose(1);
  const team = listTeam.array;
  server.isLate = false;
  pass(500);
  // The success belongs to the first order, so the panel for the second stays open with its team
  // as it was.
  expect([hear(), OrderSendPanel.getMe().isOpen, listTeam.array]).toEqual(["派遣成功", true, team]);
  tap(btnSend);
  expect(OrderSendPanel.getMe().isOpen).toBe(false);
});
