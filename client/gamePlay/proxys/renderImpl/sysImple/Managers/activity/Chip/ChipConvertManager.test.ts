/*
 * Plays the curio exchange through the real screens against a server in the same process. Each
 * test gives curios and notes, opens the page, taps its controls and lets time pass, then compares
 * the page with what the player owns on the server. The server and its player are shared by the
 * tests, while the event is started again before each.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { stGuDongZhihuan as codes, eOptType, pbCollectionOptRet } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { curioExchange } from "#server/features/activities/exchanges/curioExchange";
import { addCurios, curiosOf } from "#server/features/curios/curioBag";
import { curios } from "#server/features/curios/curios";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { xianshizi12UI } from "#ui/xianshizi12UI";
import "../../card/cardBase/CardBagManager";
import "../../card/chip/ChipManager";
import "../limit/LimitManager";
import { ChipConvertBag } from "./ChipConvertBag";

const [TALLY, SWORD, CUP] = [733114, 733200, 730001];
const NOTE = 702242;

startScreens();
startAvatars();
const server = joinWorld(...heroFeatures, curios, activities, curioExchange);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Its calls carry the command and the result code, so lastCall tells how the server answered the
 * latest request.
 */
const code = vi.spyOn(SendMsgTools, "msgByOper");

beforeEach(() => {
  // A fixed chance makes the draw repeatable: the first test can name 733104 as what comes for
  // TALLY.
  setChance(() => 0);
  code.mockClear();
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
  startActivity(server.world, 2097);
});

/**
 * Returns the onlyid of each new curio, which requests need, whereas own lists the base ids, which
 * tell the kinds.
 */
const give = (...kinds: number[]): number[] =>
  server.world.change(() => kinds.flatMap(kind => addCurios(server.player, kind).map(({ onlyid }) => onlyid)));
const own = (): number[] => curiosOf(server.player).map(({ baseid }) => baseid);

function openPage(): xianshizi12UI {
  SysRef.limitManager.openByType(2, 97);
  pass(1000);
  return SysRef.limitManager.UI!.boxContent.children.at(-1) as xianshizi12UI;
}

/** Puts the first one in. */
function putIn({ btnBag }: xianshizi12UI): void {
  tap(btnBag);
  const { listBag, btnVis } = screenOf(ChipConvertBag.getMe());
  // The first tap selects the curio, the second closes the window, and that close is what redraws
  // the page.
  tap(listBag.cells[0], btnVis);
  pass(500);
}

test("a curio is put in, another one drawn, and the player has one of them", () => {
  give(CUP, TALLY);
  server.give(`${NOTE}_2`);
  const ui = openPage();
  expect([ui.imgOpenCard.visible, ui.boxTrans.visible]).toEqual([true, false]);
  tap(ui.btnBag);
  // Two curios were given but one is offered: CUP can't be exchanged, so the first cell is TALLY.
  expect(screenOf(ChipConvertBag.getMe()).listBag.array).toHaveLength(1);
  ChipConvertBag.getMe().closeMe();
  pass(500);
  putIn(ui);
  expect([ui.labName0.text, ui.labCard0.text, ui.boxTrans.visible]).toEqual(["水：沧·虎符", "全阵营加成", true]);

  tap(ui.btnTrans);
  // The answer is there already, but the effect still runs and the page is redrawn at its end. A
  // second tap in this time is refused with a message.
  expect(ui.boxDone.visible).toBe(false);
  tap(ui.btnTrans);
  expect(message).toHaveBeenLastCalledWith("正在抽奖");
  pass(5000);
  expect([ui.boxDone.visible, ui.btnTrans.visible, ui.labName1.text]).toEqual([true, false, "炎·虎符"]);
  tap(ui.btnCancel);
  // Declining keeps TALLY, but the draw itself has cost one of the two notes.
  expect([own(), server.player.bag.count(NOTE), ui.boxDone.visible]).toEqual([[CUP, TALLY], 1, false]);

  putIn(ui);
  tap(ui.btnTrans);
  pass(5000);
  tap(ui.btnDone);
  // Accepting replaces TALLY by 733104 and leaves CUP alone. The second draw took the last note,
  // and the page asks for a curio again.
  expect([own(), server.player.bag.count(NOTE), ui.imgOpenCard.visible]).toEqual([[CUP, 733104], 0, true]);
});

test("what was drawn waits, and its original can't be used meanwhile", () => {
  const [tally, sword] = give(TALLY, SWORD);
  server.give(`${NOTE}_5`);
  const ui = openPage();
  putIn(ui);
  tap(ui.btnTrans);
  // nobody sees the end of the draw
  SysRef.limitManager.closeMe();
  pass(1000);
  const takeApart = (id: number) => {
    SysRef.sendRpcNotice("3.179", { opttype: eOptType.EOT_RESOLVE, resolveids: [id] });
    pass(1000);
    return code.mock.lastCall?.slice(0, 2);
  };
  // The original is locked while its replacement waits; SWORD, which takes no part, can be taken
  // apart.
  expect(takeApart(tally)).toEqual(["3.179", pbCollectionOptRet.EC_EXCHANGE]);
  expect(takeApart(sword)).toEqual(["3.179", pbCollectionOptRet.EC_SUCC]);
  SysRef.sendRpcNotice("28.127", { gdonlyid: tally, operate: codes.OP_QUERY });
  pass(1000);
  // Asking for another draw while one waits is refused and costs nothing: of five notes only the
  // first draw has taken one.
  expect([code.mock.lastCall?.[1], server.player.bag.count(NOTE)]).toEqual([codes.ER_XILIAN, 4]);

  // there is nothing else to answer
  SysRef.sendRpcNotice("28.127", { operate: 9 });
  pass(1000);
  expect(code.mock.lastCall?.[1]).toBe(codes.ER_EXIST);

  const again = openPage();
  // The closed page kept the waiting curio and its source, so it shows both on opening, without a
  // new draw.
  expect([again.boxDone.visible, again.labName0.text]).toEqual([true, "水：沧·虎符"]);
  endActivity(server.world, 2097);
  SysRef.sendRpcNotice("28.127", { operate: codes.OP_CONFIRM });
  pass(1000);
  // After the end of the event the choice is refused and the original stays. SWORD is missing
  // since it was taken apart above.
  expect([code.mock.lastCall?.[1], own()]).toEqual([codes.ER_OPEN, [TALLY]]);
  // nobody can decide any more, so that it is free until the event comes again
  expect(takeApart(tally)).toEqual(["3.179", pbCollectionOptRet.EC_SUCC]);
});

test("nothing is put in after the last day", () => {
  give(TALLY);
  tap(openPage().btnBag);
  pass(7 * day);
  // The curio window was open across the change of day and has closed, with no choice left behind.
  expect([ChipConvertBag.getMe().isOpen, SysRef.chipManager.ChipConvertId]).toEqual([false, 0]);
});

test("once another one is drawn for a curio, none can be chosen in its place", () => {
  give(TALLY, SWORD);
  server.give(`${NOTE}_1`);
  const ui = openPage();
  putIn(ui);
  const name = ui.labName0.text;
  // Holds the answer to the draw back, so that the curio window can be opened before the page
  // knows of the result.
  server.isLate = true;
  tap(ui.btnTrans);
  tap(ui.btnBag);
  const { listBag, btnVis } = screenOf(ChipConvertBag.getMe());
  server.isLate = false;
  pass(100);
  // The result should have closed the window by now. If it hadn't, this would pick SWORD, and the
  // name compared below would differ.
  if (ChipConvertBag.getMe().isOpen) tap(listBag.cells[1], btnVis);
  pass(5000);
  expect([ui.boxDone.visible, ui.labName0.text]).toEqual([true, name]);
  tap(ui.btnDone);
  pass(500);
  // SWORD is untouched and the drawn curio stands behind it, so the exchange was made for TALLY.
  expect(own()).toEqual([SWORD, expect.any(Number)]);
});
