/*
 * Plays the event of the god of luck against a simulated server: spending reaches chests, opening
 * them brings prizes, and recharging allows resets. `page` opens the window and returns its boxes
 * with `stands`, which reads each chest as 0 for not reached, 1 for ready and 2 for opened.
 * `spend` and `recharge` act on the server's side, while taps go through the client.
 */
import { expect, test } from "vitest";
import type { Container } from "#engine/Container";
import { pbCostYBRewardRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { luckGodChests } from "#server/features/activities/luckGod";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../ActivityManager";
import type { ReachedChest } from "./LuckGodItem";
import "./LuckGodManager";
import { LuckGoldPanel } from "./LuckGoldPanel";

const LUCK_GOD = 19045;
const EXPERIENCE = 703012;

startScreens();
const server = joinWorld(role, activities, luckGodChests);
tell("baseLoadingOk");
server.change(player => player.wallet.set(WealthType.LEVEL, 20));
startActivity(server.world, LUCK_GOD);
pass(100);

const spend = (amount: number) => {
  server.change(player => {
    // The amount is added first so that the wallet can pay it; the balance ends unchanged, and the
    // spending is what counts.
    player.wallet.add(WealthType.YB, amount);
    player.wallet.spend(WealthType.YB, amount);
  });
  pass(100);
};
const recharge = (amount: number) => server.change(player => player.did("recharge", amount));
const dot = () => RDBinder.tipType(RDType.LUCKGOD);
/** Opens a chest, and closes what shows its prize. */
const take = (box: Container) => {
  tap(box);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
const page = () => {
  const ui = open(SysRef.luckGod);
  const boxes = ui.listRwd.cells.map(cell => partsOf<{ imgBox: typeof ui.imgBg }>(cell).imgBox);
  return {
    ui,
    boxes,
    stands: () => (ui.listRwd.array as ReachedChest[]).map(({ can, got }) => (got ? 2 : Number(can))),
  };
};

test("what is spent opens chests, each once", () => {
  const { ui, boxes, stands } = page();
  expect([stands(), ui.imgPro.height, ui.imgLight0.visible]).toEqual([[0, 0, 0, 0, 0], 0, false]);
  tap(boxes[0]);
  expect(dot()).toBe(false);
  // halfway from the second chest to the third
  spend(2250);
  expect([stands(), ui.labYb.text, dot()]).toEqual([[1, 1, 0, 0, 0], "2250", true]);
  // The second light is on and the third still off; the bar comes to 236 + 53 - 8 = 281.
  expect([ui.imgLight1.visible, ui.imgLight2.visible, ui.imgPro.height]).toEqual([true, false, 2 * 118 + 53 - 8]);

  const before = server.player.bag.count(EXPERIENCE);
  take(boxes[0]);
  tap(boxes[0]);
  // The second tap brought nothing more: the bag holds 3 more than before, from the first.
  expect([stands(), server.player.bag.count(EXPERIENCE) - before]).toEqual([[2, 1, 0, 0, 0], 3]);
  // the client asks only for what it shows as reached
  const refused = (opttype: number, prizeindex = 0) => {
    const visitor = server.join("晚霞");
    // Drops what came on joining, so that the next `hear` returns what follows the request.
    visitor.hear();
    visitor.ask("28.65", { opttype, prizeindex });
    return visitor.hear().flatMap(([id, body]) => (id === "2.6" ? [(body as netData.stNoticeCode).code] : []))[0];
  };
  // The visitor has spent nothing, so the server refuses both kinds of request.
  expect([refused(0, 1), refused(1)]).toEqual([codes.EC_OPEN, codes.EC_OPEN]);
  spend(20_000);
  // Beyond the last chest the bar stops at the height of its background.
  expect([stands(), ui.imgPro.height]).toEqual([[2, 1, 1, 1, 1], ui.imgBg.height]);
  SysRef.luckGod.closeMe();
});

test("the event begins anew for what was recharged, when nothing waits to be claimed", () => {
  const { ui, boxes, stands } = page();
  spend(600);
  const ask = () => {
    tap(ui.btnReset);
    const { btnReset, htmlCnt } = screenOf(LuckGoldPanel.getMe());
    const early = [btnReset.label, btnReset.disabled];
    // The button counts down first and is disabled meanwhile; after 3.1 seconds it can be pressed.
    pass(3100);
    const told = htmlCnt.html.replace(/<.*?>/g, "");
    const late = [btnReset.label, btnReset.disabled];
    tap(btnReset);
    pass(500);
    return [...early, ...late, told];
  };
  const waits = ["重置活动 02s", true, "重置活动", false];
  expect(ask()).toEqual([...waits, "当前累计充值0元，可重置0次"]);
  expect(stands()[0]).toBe(1);
  recharge(2500);
  // The 2500 recharged are told as 250, enough for two resets, yet the unopened chest holds the
  // reset back.
  expect(ask()).toEqual([...waits, "当前累计充值250元，可重置2次"]);
  // a chest was still to be claimed
  expect(stands()[0]).toBe(1);
  take(boxes[0]);
  ask();
  expect([stands(), ui.labYb.text]).toEqual([[0, 0, 0, 0, 0], "0"]);
  // `ask` confirms as well as reads, so each call that succeeds uses up a reset: 2 before the
  // first, then 1, then 0.
  expect(ask().at(-1)).toBe("当前累计充值250元，可重置1次");
  expect(ask().at(-1)).toBe("当前累计充值250元，可重置0次");
  recharge(50_000);
  ask();
  // After one more confirmation the button is gone, although 50,000 more were recharged.
  expect(ui.btnReset.visible).toBe(false);
});
