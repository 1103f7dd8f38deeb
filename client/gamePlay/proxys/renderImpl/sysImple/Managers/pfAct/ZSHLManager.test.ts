/*
 * Plays the recharge rounds against a joined server: what is paid, claimed and refused, and how
 * one round gives way to the next. The tests build on each other, since payments, claims and the
 * clock carry over from one to the next.
 */
import { expect, test, vi } from "vitest";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { HtmlText } from "#engine/text/HtmlText";
import { WealthType, YUAN } from "#server/feature";
import { rechargePerks } from "#server/features/platform/rechargePerks";
import { role } from "#server/features/role";
import { ask, day, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { type RoundReward, ZSHLManager } from "./ZSHLManager";

const SWORD = 710001;
const STAR_DUST = 702101;

startScreens();
const setBtnState = vi.fn();
standIn({ actEntranceManager: { setBtnState } });
const manager = ZSHLManager.getMe();
const server = joinWorld(role, rechargePerks);
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Empties the record as it reads it, so each call returns only the messages since the last one.
 */
const told = (): string[] => message.mock.calls.splice(0).map(([text]) => text);
const ui = open(manager);

const pay = (yuan: number): void => {
  server.change(player => player.did("recharge", yuan * YUAN));
  pass(100);
};
const rows = () => ui.listRwd.cells.map(cell => partsOf<{ labReqDesc: HtmlText; btnOper: Button }>(cell));
const look = () =>
  rows()
    .slice(0, 3)
    .map(({ labReqDesc, btnOper }) => {
      const text = labReqDesc.html.replace(/<[^>]*>/g, "");
      // An exclamation mark stands for a button that can be pressed, since the label alone doesn't
      // tell.
      return `${text} ${btnOper.label}${btnOper.disabled ? "" : "!"}`;
    });
function claim(row: number): void {
  const { btnOper } = rows()[row];
  tap(btnOper, btnOper);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(1000);
}
const dot = () => RDBinder.tipType(RDType.ZSHL);

test("what is recharged in a round brings rewards, each once", () => {
  tell(SERVER_READY);
  expect(setBtnState.mock.lastCall?.slice(0, 2)).toEqual([53, true]);
  expect([ui.labRechargedRMB.text, ui.labRestT.text, dot()]).toEqual(["0元", "13天11小时", false]);
  pay(6);
  expect([look(), ui.labRechargedRMB.text, dot()]).toEqual([
    ["本轮累计充值6元 领取!", "本轮累计充值30元 领取", "本轮累计充值68元 领取"],
    "6元",
    true,
  ]);
  const ingots = server.player.wallet.get(WealthType.YB);
  claim(0);
  expect([server.player.wallet.get(WealthType.YB) - ingots, dot(), told()]).toEqual([60, false, ["领取成功"]]);
  // Three reasons to refuse: 101 is claimed, 102 takes 30 yuan where 6 are paid, and 201 belongs
  // to another round.
  for (const getindex of [101, 102, 201]) ask("28.103", { getindex });
  expect(told()).toEqual(["该奖励已领取", "充值金额不足", "领取失败，请稍后再试"]);
});

test("a reward comes whole or not at all, and the list begins behind what was claimed last", () => {
  // With the 6 from before this makes 96 yuan, enough for the rows at 30 and 68. The later one is
  // claimed first.
  pay(90);
  ask("28.103", { getindex: 103 });
  told();
  server.change(({ bag }) => bag.add(SWORD, bag.cells - bag.all.length));
  ask("28.103", { getindex: 102 });
  expect([told(), server.player.bag.count(STAR_DUST), dot()]).toEqual([["背包已满"], 0, true]);
  // Frees a single cell, which is enough for the reward to come whole.
  server.change(({ bag }) => bag.take(SWORD, 1));
  ask("28.103", { getindex: 102 });
  expect([told(), server.player.bag.count(STAR_DUST)]).toEqual([["领取成功"], 30]);
  const { scrollBar, cells } = ui.listRwd;
  // 102 was claimed last and stands at index 1, so the list begins at index 2, two rows down,
  // although 103 there is claimed too.
  expect(scrollBar.value).toBe(2 * (cells[0].height + ui.listRwd.spaceY));
});

test("rounds follow each other, and after the last comes the first", () => {
  const begin = new Date().setHours(0, 0, 0, 0);
  // Stops 30.5 minutes before the 14 days are over; the hour that follows crosses into the second
  // round.
  pass(begin + 14 * day - 30.5 * 60_000 - Date.now());
  expect(ui.labRestT.text).toMatch(/^30分钟/);
  // what was not claimed is gone
  pass(60 * 60_000);
  expect([ui.labRechargedRMB.text, ui.labRestT.text, dot()]).toEqual(["0元", "13天23小时", false]);
  const rounds = [2, 3, 1].map(() => {
    // The first row is read before the time moves on, so the turns see rounds 2, 3 and 1. In the
    // last, 101 is unclaimed again though it was claimed at the start.
    const { tpl, got } = ui.listRwd.array[0] as RoundReward;
    pass(14 * day);
    return [tpl.id, got];
  });
  expect(rounds).toEqual([
    [201, false],
    [301, false],
    [101, false],
  ]);
});
