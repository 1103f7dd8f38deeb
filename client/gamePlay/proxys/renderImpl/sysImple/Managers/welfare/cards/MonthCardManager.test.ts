/*
 * Buys month cards and privilege cards on a joined server and checks the panels, the gains and the
 * end of each card. Purchases go straight to the server, while claims are tapped in the client, so
 * both sides must agree on what is left. Time is moved by pass, and panels are opened again after
 * a long wait before they are read.
 */
import { expect, test } from "vitest";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { WealthType } from "#server/feature";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { monthCards } from "#server/features/welfare/monthCards";
import { privilegeCards } from "#server/features/welfare/privilegeCards";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../recharge/ReChargeManager";
import { RechargeType } from "../../recharge/RechargeType";
import "./MonCardManager";
import "./MonthCardManager";

const [SHORT, LONG] = [15_122, 15_123];

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, recharge, monthCards, privilegeCards);
tell("baseLoadingOk");
// The hub and the card tab ask for a level, so the player gets one before a panel is opened.
server.change(player => player.wallet.set(WealthType.LEVEL, 20));

const ingots = () => server.player.wallet.get(WealthType.YB);
/**
 * Takes html where a part has no text, and drops the markup, so that colours do not matter to the
 * checks.
 */
const words = (box: Container, name: string): string => {
  const { html, text = html } = partsOf<Record<string, Record<"html" | "text", string>>>(box)[name];
  return text.replace(/<[^>]+>/g, "");
};
/** The window with what he has got. */
function closeGains(): void {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
}
function press(button: Button): void {
  // Taps twice on purpose: the sums checked afterwards hold only if the second tap brings nothing
  // more.
  tap(button, button);
  closeGains();
}

test("a month card brings ingots at once and on so many days, and more when it is bought again", () => {
  // the server tells only of cards that were bought before
  const { MONTHCARD_S, MONTHCARD_L } = RechargeType;
  answer("13.21", { info: [{ monthcardtype: MONTHCARD_S, left: 3 }] });
  expect(open(SysRef.monthCardMan).btnGet1.visible).toBe(true);
  answer("13.21", { info: [{ monthcardtype: MONTHCARD_S }, { monthcardtype: MONTHCARD_L }] });
  const { box1, btnDone1, btnGet1 } = open(SysRef.monthCardMan);
  // Without days left the card is for sale: its price shows, and there is neither a claim button
  // nor a dot.
  expect([btnDone1.label, btnGet1.visible, RDBinder.tipType(RDType.MONTH_CARD)]).toEqual(["30元", false, false]);
  server.buy(SHORT);
  closeGains();
  expect([ingots(), btnDone1.visible, RDBinder.tipType(RDType.MONTH_CARD)]).toEqual([300, false, true]);
  press(btnGet1);
  // 300 at the purchase and 60 for the first day make 360; a second payment for the double tap
  // would make 420.
  expect([ingots(), btnGet1.label, btnGet1.disabled]).toEqual([360, "已领取", true]);
  expect(words(box1, "labGet")).toBe("还可领14天");
  // The server refuses the card while days of it are left.
  expect(() => server.buy(SHORT)).toThrow();

  // a day away loses nothing
  pass(3 * day);
  // Three days without a claim leave the count at 14, as claims use it up and not the days that
  // pass.
  for (let left = 14; left > 0; left--) {
    open(SysRef.monthCardMan);
    expect(words(box1, "labGet")).toBe(`还可领${left}天`);
    press(btnGet1);
    pass(day);
  }
  open(SysRef.monthCardMan);
  // The first claim and the 14 of the loop make 15 times 60, so 1200 with the 300 of the purchase.
  expect([ingots(), btnDone1.visible]).toEqual([300 + 15 * 60, true]);
  expect([words(box1, "labName"), partsOf<Record<string, Button>>(box1).boxArrow.visible]).toEqual([
    "逍遥月卡·续",
    true,
  ]);
  server.buy(SHORT);
  closeGains();
  press(btnGet1);
  // The renewed card pays 300 again but 70 a day, which brings 1200 to 1570.
  expect(ingots()).toBe(300 + 15 * 60 + 300 + 70);
});

test("a privilege card runs once enough was recharged, and anew for what is paid after its end", () => {
  const { box1, btnDone1, btnGet1 } = open(SysRef.monCardManager);
  expect(words(box1, "prog")).toBe("已充值:0/68");
  server.buy(LONG);
  closeGains();
  // The first card runs, yet cardActed stays false because it asks about the second.
  expect([btnDone1.visible, words(box1, "prog"), SysRef.monCardManager.cardActed]).toEqual([false, "剩余30天", false]);
  press(btnGet1);
  expect([server.player.bag.count(702_020), btnGet1.disabled]).toEqual([6, true]);
  pass(30 * day);
  open(SysRef.monCardManager);
  // What was paid for the first run is used up, so the count starts at 0 and the next 30 yuan show
  // as 30 of 68.
  expect([btnDone1.visible, words(box1, "prog")]).toEqual([true, "已充值:0/68"]);
  server.buy(SHORT);
  closeGains();
  expect(words(box1, "prog")).toBe("已充值:30/68");
});
