/*
 * Plays the growth funds through their real screens against a test server: buying stages, claiming
 * rewards and moving on to the next stage. The player starts at level 22 with some floors of the
 * tower behind him, so that some rewards of each fund are within reach and others aren't. The
 * helpers read the list afresh on each call, because each claim sorts it anew.
 */
import { expect, test } from "vitest";
import type { Button } from "#engine/controls/Button";
import { WealthType } from "#server/feature";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { climbTo, tower } from "#server/features/tower";
import { funds } from "#server/features/welfare/funds";
import { SysRef } from "#sys/SysRef";
import { day, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../practice/PracticeTowerManager";
import type { FundReward } from "./FundRwdBox";
import "./FundManager";

/**
 * Recharge ids: two stages of the level fund and one of the tower fund.
 */
const [FIRST, SECOND, TOWER] = [15_131, 15_132, 15_134];

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, recharge, tower, funds);
tell("baseLoadingOk");
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 22);
  climbTo(player, 12, 3);
  tower.enter(player);
});

const screen = () => screenOf(SysRef.fundManager);
const rewards = () => screen().listItem.array as FundReward[];
const button = (place: number) => partsOf<{ btnGet: Button }>(screen().listItem.cells[place]).btnGet;
function openTab(tag: string): void {
  SysRef.welfareManager.openTag(tag);
  pass(500);
}
function closeGains(): void {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
}

test("a stage is bought, its rewards wait for levels, and the next one comes a day after the last", () => {
  openTab("fund0");
  expect([screen().btnBuy.label, button(0).disabled]).toEqual(["30元购买", true]);
  // The second stage can't be bought before the first.
  expect(() => server.buy(SECOND)).toThrow();
  server.buy(FIRST);
  expect([screen().btnBuy.label, RDBinder.tipType(RDType.FUND + 1)]).toEqual(["已购买", true]);
  const before = server.player.wallet.get(WealthType.YB);
  // The second tap must bring nothing more: the wallet grows by 120 once, and only the reward for
  // level 10 has moved to the end.
  tap(button(0), button(0));
  closeGains();
  expect(server.player.wallet.get(WealthType.YB)).toBe(before + 120);
  // At level 22 the open rewards for 15 and 20 lead, those out of reach follow, and the claimed
  // one comes last.
  expect(rewards().map(({ tpl, canGet }) => [tpl.req, canGet])).toEqual([
    [15, true],
    [20, true],
    [25, false],
    [30, false],
    [35, false],
    [10, true],
  ]);

  server.change(player => player.wallet.set(WealthType.LEVEL, 40));
  // Each claimed reward sinks to the end, so the first button belongs to the next one every time.
  // Five claims finish the six rewards of the stage.
  for (let more = 0; more < 5; more++) {
    tap(button(0));
    closeGains();
  }
  // The finished stage stays on display for the rest of the day, without a dot.
  expect([screen().labGrade.text, RDBinder.tipType(RDType.FUND + 1)]).toEqual(["第1期", false]);
  pass(day);
  openTab("fund0");
  // the price is that of what it buys
  expect([screen().labGrade.text, screen().btnBuy.label]).toEqual(["第2期", "68元购买"]);
});

test("the other fund looks at the tower", () => {
  server.buy(TOWER);
  openTab("fund1");
  expect(
    rewards()
      .map(({ val, canGet }) => [val, canGet])
      .slice(0, 3),
  ).toEqual([
    [12, true],
    [12, true],
    [12, false],
  ]);
  // The tapped reward stood first and must now be found at the end of the list.
  tap(button(0));
  closeGains();
  expect(rewards().at(-1)!.hasGet).toBe(true);
  const { tabWelfare } = screenOf(SysRef.welfareManager);
  // Choosing a fund inside the screen must also move the selection of the hub.
  tap(screen().listType.cells[0]);
  expect(tabWelfare.selection?.tag, "its tab in the hub is lit").toBe("fund0");
});
