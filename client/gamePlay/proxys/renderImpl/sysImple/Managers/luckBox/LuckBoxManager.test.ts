import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { blindBox } from "#server/features/blindBox";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { ask, day, open, pass, standIn, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { BtnID } from "../funEntrance/BtnID";
import type { KnownItem } from "../item/ItemTool";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { EconomySrv } from "../Server/EconomySrv";
import type { LuckBoxCell } from "./LuckBoxCell";
import "./LuckBoxManager";

const GOODS = 14001;
const hour = 3_600_000;

startScreens();
let isOffered = false;
standIn({
  actEntranceManager: {
    setBtnState(id: number, on: boolean) {
      if (id === BtnID.TONG_ZI) isOffered = on;
    },
  },
});
const server = joinWorld(role, blindBox);
tell("baseLoadingOk");
// Level 20 is enough for the entrance; the last test goes down to 14, which isn't.
server.change(player => player.wallet.set(WealthType.LEVEL, 20));
// from Wednesday to the next Monday
pass(5 * day);
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Nothing is paid here: the spy only records which goods the client wanted to charge for.
 */
const pay = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);

const enter = () => open(SysRef.luckbox);
const filled = () => (enter().itemArray.cells as LuckBoxCell[]).filter(({ dataSource }) => dataSource?.item).length;
const words = () => [enter().btnBuy.label, enter().btnBuy.disabled];
const found = () => server.player.bag.all.reduce((sum, { dwCount }) => sum + dwCount, 0);

test("the box shows what it holds before it is bought, and holds that", () => {
  expect([isOffered, RDBinder.tipType(RDType.LUCK_BOX)]).toEqual([true, true]);
  expect([words(), filled()]).toEqual([["奖励抽取", false], 0]);
  const { btnBuy, listPrevRwd, imgFree, boxMay, listMay } = enter();
  // Opening the screen has already put the red dot out, though the box itself is still unopened.
  expect([imgFree.visible, boxMay.visible, RDBinder.tipType(RDType.LUCK_BOX)]).toEqual([true, true, false]);
  const packed = server.world.tables.get("mydb_server_blindBox").rows.flatMap(row => row.pairs("奖励"));
  // What is previewed must be something the server can pack, in the same amount. The list can't be
  // empty here, because boxMay was visible.
  for (const { dwBaseId: type, dwCount: value } of listMay.array as KnownItem[])
    expect(packed).toContainEqual({ type, value });
  tap(btnBuy);
  pass(700);
  // The rewards are still on their way, so a second tap is answered with words and starts nothing.
  tapAtOnce(btnBuy);
  expect(message).toHaveBeenLastCalledWith("正在抽奖中");
  // Ten rewards set out 100 ms apart and fly for 500 ms, so the last lands 1400 ms after the box
  // has opened; the hidden ones follow 2500 ms later.
  pass(5000);
  expect([imgFree.visible, boxMay.visible]).toEqual([false, false]);
  expect([filled(), listPrevRwd.visible, listPrevRwd.array.length, words()]).toEqual([10, true, 2, ["6元", false]]);

  tap(btnBuy);
  expect(pay).toHaveBeenCalledWith(GOODS);
  const before = found();
  server.buy(GOODS);
  expect(found()).toBeGreaterThan(before);
  expect(words()).toEqual(["已购买", true]);
  expect(() => server.buy(GOODS)).toThrow();
  // The button is disabled by now, so the command is sent directly to see that the server refuses
  // as well.
  ask("2.85");
  expect(message).toHaveBeenLastCalledWith("今天已经购买过了");

  pass(day);
  // isOpen has to be read first, since words enters the screen again.
  expect([SysRef.luckbox.isOpen, words(), filled()]).toEqual([false, ["奖励抽取", false], 0]);
});

test("with tables of another publisher nobody reads what it may hold", () => {
  // The table now lacks the row of the preview, so the list stays empty and its box hidden.
  giveTables(table("mydb_String_tbl", "序号 内容", "1107 别的文字"));
  const { imgFree, boxMay } = enter();
  expect([imgFree.visible, boxMay.visible]).toEqual([true, false]);
});

test("whoever leaves while it opens finds it open", () => {
  tap(enter().btnBuy);
  // Closing in the middle of the opening counts as having seen the box, so the next entry shows
  // all ten places.
  SysRef.luckbox.closeMe();
  expect([filled(), words()]).toEqual([10, ["6元", false]]);
});

test("the shop is closed at night and at weekends", () => {
  enter();
  pass(10 * hour);
  expect([isOffered, SysRef.luckbox.isOpen]).toEqual([false, false]);
  ask("2.85");
  expect(message).toHaveBeenLastCalledWith("盲盒铺已经打烊");
  // With the 10 hours before, this makes a whole day, so the clock is back at an hour at which the
  // shop is open; four days more lead to the weekend.
  pass(14 * hour);
  expect(isOffered).toBe(true);
  pass(4 * day);
  expect(isOffered).toBe(false);
});

test("whoever is too young for the entrance is refused", () => {
  server.change(player => player.wallet.set(WealthType.LEVEL, 14));
  // Gives the check that runs each second time to notice the lower level.
  pass(hour);
  expect(isOffered).toBe(false);
  ask("2.85");
  expect(message).toHaveBeenLastCalledWith("功能未开启");
  expect(() => server.buy(GOODS)).toThrow();
});
