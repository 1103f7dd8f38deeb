/*
 * Plays the packet rain through its screens against a simulated server, moving the clock with
 * pass. The helpers open the schedule page, tap the play button and read the falling packets, and
 * the tests then compare the player's gold before and after. One test sends raw commands instead,
 * to check what the server grants without the screens.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { packetRain } from "#server/features/activities/packetRain";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { ask, pass, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi23UI } from "#ui/huodongzi23UI";
import type { huodongzi231UI } from "#ui/huodongzi231UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../ActivityManager";
import "./HongbaoAct";
import { HongbaoAni } from "./HongbaoAni";

const hour = 3_600_000;
const RAIN = 44001;

startScreens();
startAvatars();
const server = joinWorld(role, activities, packetRain);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
server.change(player => player.wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, RAIN);
const game = HongbaoAni.getMe();
const gold = () => server.player.wallet.get(WealthType.GOLD);

function enter(): huodongzi23UI {
  SysRef.hongbao.open();
  pass(1000);
  return ManagerBase.getOpenedUI("huodongzi23") as huodongzi23UI;
}
/** Every packet holds gold. */
const begin = (): void => {
  setChance(() => 0);
  tap(enter().btnPlay);
  pass(100);
};
const screen = () => ManagerBase.getOpenedUI("huodongzi231") as huodongzi231UI;
/**
 * New packets are appended, so place 0 holds the one that has been falling longest.
 */
const packets = (): readonly Container[] => screen().boxHb.children;

test("a rain is played once: who taps well catches all that he may", () => {
  // at noon
  pass(2000);
  expect(RDBinder.tipType(RDType.HONGBAO)).toBe(true);
  const before = gold();
  begin();
  expect([game.isOpen, packets().length]).toEqual([true, 0]);
  pass(3100);
  // the first one is caught before the next one comes
  for (let count = 0; count < 30; count++) {
    pass(600);
    expect(game.isOpen).toBe(true);
    tapAtOnce(packets()[0]);
  }
  pass(500);
  // Thirty packets at 1000 gold each make 30,000.
  expect([game.isOpen, gold() - before]).toEqual([false, 30_000]);
  ItemGetPanel.getMe().closeMe();
  tap(enter().btnPlay);
  pass(100);
  expect([game.isOpen, message.mock.lastCall, RDBinder.tipType(RDType.HONGBAO)]).toEqual([
    false,
    ["本场红包雨已参加"],
    false,
  ]);
});

test("it ends with the last packet; the player gets what he has caught", () => {
  const before = gold();
  begin();
  pass(8000);
  tap(packets()[0]);
  pass(15_500);
  // Time is up, but the last packets are still in the air and keep the window open.
  expect([screen().labTimer.text, game.isOpen]).toEqual(["已结束", true]);
  // A packet falls for 3250 ms, so after 4000 ms the sky is empty and the game closes without a
  // tap.
  pass(4000);
  expect([game.isOpen, gold() - before]).toEqual([false, 1000]);
});

test("nobody catches more than have fallen, or takes a rain that he hasn't begun", () => {
  const before = gold();
  setChance(() => 0);
  // This claim comes before any beginning, so it must pay nothing.
  ask("28.137", { hbnum: 30, step: true });
  expect(gold()).toBe(before);
  ask("28.137", { step: false });
  pass(5000);
  ask("28.137", { hbnum: 30, step: true });
  // At 1000 gold a packet, the claim of 30 may bring eight at most, since only five seconds have
  // passed since the beginning.
  expect(gold() - before).toBeLessThanOrEqual(8000);
});

test("the next rain is announced, and begins while the player looks", () => {
  pass(hour + 5000);
  const ui = enter();
  expect([ui.labStr.text, ui.labTimer.text, ui.boxJIhuoEff.visible]).toEqual([
    "下一波红包雨倒计时",
    "06小时59分钟",
    false,
  ]);
  // A little under seven hours were left, so this ends just inside the next rain. The page isn't
  // opened again: its own countdown must have changed the texts.
  pass(7 * hour);
  expect([ui.labStr.text, ui.boxJIhuoEff.visible, RDBinder.tipType(RDType.HONGBAO)]).toEqual([
    "当前红包雨结束倒计时:",
    true,
    true,
  ]);
});
