/*
 * Plays two lotteries on their screens against a joined server: draws that are free, paid with
 * tickets or paid with ingots, the prizes for many draws, and the windows for records, odds and
 * packs. Where a test depends on what is drawn, it sets the chance itself, and pass() moves the
 * time on through the effects. Each test counts on a fresh player: the second reaches 110 draws in
 * 11 rounds of ten though the first has made 12.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { draws } from "#server/features/draws/draws";
import { oddsOf } from "#server/features/draws/kinds";
import { costumeLottery } from "#server/features/lotteries/costumeLottery";
import { ingotLottery } from "#server/features/lotteries/ingotLottery";
import "#server/features/lotteries/packs";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { answer, day, pass, screenOf, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi12UI } from "#ui/huodongzi12UI";
import type { yuanbaochoujiang3UI } from "#ui/yuanbaochoujiang3UI";
import type { yuanbaochoujiangUI } from "#ui/yuanbaochoujiangUI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CardTableRwd } from "../cardTable/CardTableRwd";
import "./FashionLotteryActFrame";
import { LotteIntroPanel } from "./LotteIntroPanel";
import { LotteRecTip } from "./LotteRecTip";
import "./YBLotteryFrame";

const TICKET = 702021;

startScreens();
startAvatars();
const server = joinWorld(role, draws, activities, packs, ingotLottery, costumeLottery);
const { player } = server;
tell("baseLoadingOk");
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 30));
for (const lottery of [16002, 36084]) startActivity(server.world, lottery);
const message = vi.spyOn(SendMsgTools, "message");

beforeEach(() => {
  setChance();
  message.mockClear();
});

function enter(): yuanbaochoujiangUI {
  SysRef.ybLotteFrame.open();
  pass(1000);
  return ManagerBase.getOpenedUI("yuanbaochoujiang") as yuanbaochoujiangUI;
}
const results = () => screenOf(ItemGetPanel.getMe());

test("a chest is free every day, then tickets open it, and ingots when the player agrees", () => {
  let ui = enter();
  expect([ui.labFree.visible, ui.boxCost1.visible, ui.labPro.text]).toEqual([true, false, "0/10"]);
  tap(ui.btn1);
  tapAtOnce(ui.btn1);
  expect(message).toHaveBeenLastCalledWith("正在抽奖中");
  pass(5000);
  expect([results().btnAgain.label, ui.labFree.visible, ui.labPro.text]).toEqual(["再抽一次", false, "1/10"]);
  // The list is left as it was while a draw is awaited, so this entry has come in only with the
  // prizes.
  expect(ui.listRec.array).toHaveLength(1);

  // again: there are no tickets, so it asks for the price that the table of constants has
  tap(results().btnAgain);
  pass(600);
  const question = screenOf(CostMessageBox.getMe());
  // Given only after the question has come up. It pays for just one draw, so 0 must be left.
  server.give("701002_200");
  tap(question.btnConfirm);
  pass(5000);
  expect([player.wallet.get(WealthType.YB), ui.labPro.text]).toEqual([0, "2/10"]);
  tap(results().btnConfirm);
  pass(600);

  // gold is among the prizes, but nothing tells of it before the chest is open; whoever closes the screen has all at once
  server.give(`${TICKET}_10`);
  const gold = player.wallet.get(WealthType.GOLD);
  let chance = 0;
  // Runs through 0, 0.1 and so on up to 0.9 and begins again, so that the ten draws don't all
  // bring the same.
  setChance(() => (chance++ % 10) / 10);
  tap(ui.btn10);
  pass(300);
  // Soon after the press the gold is already in the wallet while the chest still plays; grant()
  // has dropped the messages about gains.
  expect([player.wallet.get(WealthType.GOLD) > gold, SendMsgTools.msgTexts.length]).toEqual([true, 0]);
  // Closing the screen finishes the effect, so the prizes must come up without the rest of the
  // wait.
  tap(ui.btnClose);
  pass(600);
  expect([ItemGetPanel.getMe().isOpen, player.bag.count(TICKET)]).toEqual([true, 0]);
  ItemGetPanel.getMe().closeMe();
  pass(600);

  pass(day);
  ui = enter();
  // A day brings back the free draw but leaves the total alone: 1 free, 1 for ingots and 10 for
  // tickets make 12.
  expect([ui.labFree.visible, ui.labPro.text]).toEqual([true, "12/10"]);
});

test("many draws bring prizes, which begin anew when all were claimed", () => {
  server.give(`${TICKET}_120`);
  const ui = enter();
  expect(RDBinder.tipType(RDType.YB_LOTTE)).toBe(true);
  for (let round = 0; round < 11; round++) {
    tap(ui.btn10);
    pass(5000);
    ItemGetPanel.getMe().closeMe();
    pass(600);
  }
  // Ten at once never use the free draw: 11 rounds make 110 draws and take 110 of the 120 tickets,
  // so no question about ingots comes between.
  expect([ui.labPro.text, ui.imgTipGoal.visible]).toEqual(["110/10", true]);
  tap(ui.imgItem);
  pass(600);
  for (const cell of screenOf(CardTableRwd.getMe()).listRwd.cells) {
    tap(cell);
    pass(600);
    ItemGetPanel.getMe().closeMe();
    pass(600);
  }
  // Once all prizes are claimed, a full round of 100 draws is taken off, and 110 leaves 10.
  expect([ui.labPro.text, player.bag.count(706140)]).toEqual(["10/10", 1]);
});

test("its windows tell the real odds, who has won, and what is for sale", () => {
  setChance(() => 0);
  const ui = enter();
  tap(ui.btn1);
  pass(5000);
  ItemGetPanel.getMe().closeMe();
  tap(ui.btnRecord);
  pass(600);
  const records = screenOf(LotteRecTip.getMe());
  // The player's only win stands in both lists, as the server's list holds his own too.
  expect([records.listSelfLog.array.length, records.listSrvLog.array.length]).toEqual([1, 1]);
  LotteRecTip.getMe().closeMe();
  tap(ui.btnIntro);
  pass(600);
  const { html } = screenOf(LotteIntroPanel.getMe()).htmlOppo;
  for (const { type, weight } of oddsOf(player, 16002)) {
    const name = player.world.tables.get("mydb_item_base_tbl_utf8").find(type)!.text("物品名称_su8");
    // The window must agree with the weights the server draws by: 2500 reads 2.5%. A count such as
    // ×2 may follow the name, then comes a wide space and the odds in colour.
    expect(html).toMatch(new RegExp(`${name}(×\\d+)?　<[^>]+>${weight / 1000}%`));
  }
  LotteIntroPanel.getMe().closeMe();
  tap(ui.btnGift);
  pass(1000);
  const shop = ManagerBase.getOpenedUI("yuanbaochoujiang3") as yuanbaochoujiang3UI;
  const labels = () => shop.listGift.cells.map(cell => (cell.getChildByName("buy") as ScaleButton).label);
  expect([labels(), shop.labDesc.visible, shop.listGift.y]).toEqual([["6元", "30元", "98元"], true, 171]);
  server.buy(1600303);
  server.buy(1600303);
  // labels() reads the cells anew, so the window that is still open has to show the pack as sold
  // out after the second purchase.
  expect([labels()[2], player.bag.count(TICKET)]).toEqual(["已售空", 120]);
});

test("costumes are drawn in the same way", () => {
  SysRef.fashionLotter.open();
  pass(1000);
  const ui = ManagerBase.getOpenedUI("huodongzi12") as huodongzi12UI;
  // what the screen asks for may have an answer of this kind, too
  answer("28.110", {});
  pass(5000);
  // No draw was asked for, so an answer of this kind mustn't bring up any prizes.
  expect(ItemGetPanel.getMe().isOpen).toBe(false);
  setChance(() => 0);
  tap(ui.btn1);
  pass(300);
  expect(ItemGetPanel.getMe().isOpen).toBe(false);
  tap(ui.btnClose);
  pass(600);
  expect([ItemGetPanel.getMe().isOpen, player.bag.count(791031)]).toEqual([true, 1]);
});
