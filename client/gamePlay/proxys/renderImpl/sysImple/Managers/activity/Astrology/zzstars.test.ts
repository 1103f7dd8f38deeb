/*
 * Plays the star event through its windows against a server in the same process, and prints what
 * the windows and the red dot show at each stage. The results are console lines to be read, so a
 * run stops only where a step throws. Each test starts the event, opens the wheel with `enter` and
 * works its buttons with `press`, which also lets time pass. Changes to the player go through
 * `server.change`, and rewards that pop up are closed with `confirm` before the next step.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { astrology } from "#server/features/activities/astrology/astrology";
import "#server/features/activities/idleHunt";
import { packs } from "#server/features/activities/packs";
import "#server/features/lotteries/packs";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { ask, day, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { duihuan1UI } from "#ui/duihuan1UI";
import type { yuanbaochoujiang3UI } from "#ui/yuanbaochoujiang3UI";
import type { zhanxing1UI } from "#ui/zhanxing1UI";
import type { zhanxing2UI } from "#ui/zhanxing2UI";
import type { zhanxing3UI } from "#ui/zhanxing3UI";
import type { zhanxingzhuUI } from "#ui/zhanxingzhuUI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ShopTip } from "../newSer/afkAct/ShopTip";
import type { Pack } from "../PackCell";
import "./AstrologyAct";
import "./AstrologyPreview";
import type { CardDay } from "./AstrologyWeekTaskCell";

const EVENT = 46104;
const [PLATE, LIGHT] = [702238, 702239];

startScreens();
const server = joinWorld(role, activities, packs, astrology);
tell("baseLoadingOk");
/**
 * The spy still calls the real method; the tests only read its last call.
 */
const message = vi.spyOn(SendMsgTools, "message");
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 30);
  player.bag.add(PLATE, 15);
});

const screen = <UI>(scene: string): UI => ManagerBase.getOpenedUI(scene) as UI;
/**
 * Time has to pass before the window is looked up, since the returned scene is the opened one.
 */
function enter(): zhanxingzhuUI {
  SysRef.astrologyAct.open();
  pass(1000);
  return screen("zhanxingzhu");
}
const count = (id: number): number => server.player.bag.count(id);
const press = (target: Container): void => {
  tap(target);
  pass(500);
};
/**
 * A list can have more cells than rows, so only the filled ones are taken: 3 rows give the first 3
 * cells.
 */
const rows = <Parts extends object>({ cells, array }: List): Parts[] =>
  cells.slice(0, array.length).map(cell => partsOf<Parts>(cell));

function confirm(): void {
  ItemGetPanel.getMe().closeMe();
  pass(500);
}


// Prints the scroll range and both heights beside the arrow, so that its visibility can be
// compared with whether the list really overflows.
test("gift arrow", () => {
  startActivity(server.world, EVENT);
  const wheel = enter();
  press(wheel.btnGift);
  const ui = screen<yuanbaochoujiang3UI>("yuanbaochoujiang3");
  pass(1000);
  console.log("ARROW", ui.listGift.scrollBar.max, ui.listGift.height, ui.listGift.cells[0].height, ui.imgTipDown.visible);
});
test("dot", () => {
  startActivity(server.world, EVENT);
  const ui = enter();
  // Asks anew on each call, so every line below shows the dot at that moment. The marks on the
  // wheel's own buttons are printed next to it for comparison.
  const dot = () => RDBinder.tipType(RDType.ASTROLOGY);
  console.log("DOT start", dot());
  press(ui.btn1); pass(3000); confirm();
  console.log("DOT after free", dot(), ui.imgTaskTip.visible);
  press(ui.btnTask);
  const t = screen<zhanxing2UI>("zhanxing2");
  press(rows<{ oper: Button }>(t.listTask)[0].oper); confirm();
  console.log("DOT after task", dot(), ui.imgTaskTip.visible);
  // Both windows are closed before the deed, so the next line shows whether the dot reacts without
  // an open wheel.
  SysRef.astrologyAct._astrologyTask.closeMe(); SysRef.astrologyAct._astrology.closeMe(); pass(500);
  server.change(player => { player.did("idleClaimed", 2); }); pass(500);
  console.log("DOT after deed", dot());
  // The wheel is fetched again after opening, and the marks are read from this one from here on.
  const again = enter();
  console.log("DOT reopened", dot(), again.imgTaskTip.visible);
  press(again.btnTask); press(rows<{ oper: Button }>(screen<zhanxing2UI>("zhanxing2").listTask)[0].oper); confirm();
  console.log("DOT claimed", dot(), again.imgTaskTip.visible);
  // The same kind of deed once more, now with the wheel open, to see the dot and the mark in the
  // window change together.
  server.change(player => { player.did("idleClaimed", 2); player.did("quickHunt", 2); }); pass(500);
  console.log("DOT wheel open, deed", dot(), again.imgTaskTip.visible);
  // Bought directly at the server, without going through the payment button.
  server.buy(4610701); confirm();
  console.log("DOT card", dot(), again.imgWeekTip.visible);
  pass(day); console.log("DOT next day", dot());
  endActivity(server.world, EVENT); pass(500); console.log("DOT ended", dot(), SysRef.astrologyAct._astrology.isOpen);
  // A long gap before the event starts a second time; the lines after it show whether draws,
  // rewards and task progress of the first run are still there.
  pass(20 * day);
  startActivity(server.world, EVENT); pass(500);
  const ui2 = enter();
  press(ui2.btn1); pass(3000);
  // Strips the markup, so that only the visible text is printed.
  console.log("SECOND", message.mock.lastCall, ItemGetPanel.getMe().isOpen, ui2.htmlMIG.html.replace(/<.*?>/g, ""), ui2.listRec.array.length, ui2.imgWeekTip.visible, ui2.imgTaskTip.visible); confirm();
  press(ui2.btnTask);
  const t2 = screen<zhanxing2UI>("zhanxing2");
  console.log("SECOND tasks", t2.labPro.text, rows<{ pro: Label }>(t2.listTask).map(r => r.pro.text));
});
test("ends while open", () => {
  startActivity(server.world, EVENT);
  const ui = enter();
  // `tap` instead of `press`, because `press` would let 500 pass and the event is to end after
  // 300. The remaining 4000 show what becomes of the draw when its event is gone.
  tap(ui.btn10); pass(300); endActivity(server.world, EVENT); pass(4000);
  console.log("END open", SysRef.astrologyAct._astrology.isOpen, ItemGetPanel.getMe().isOpen); confirm();
  // Pressing a button on a wheel whose event is over prints the message the player gets and the
  // state of the dot.
  press(ui.btn1); console.log("END", message.mock.lastCall, RDBinder.tipType(RDType.ASTROLOGY));
  SysRef.astrologyAct._astrology.closeMe(); pass(500);
  // Opening once more after the end shows whether the window comes up at all.
  SysRef.astrologyAct.open(); pass(800); console.log("END reopen", message.mock.lastCall, SysRef.astrologyAct._astrology.isOpen);
});
test("full bag", () => {
  startActivity(server.world, EVENT);
  const ui = enter();
  console.log("capacity?", Object.keys(server.player.bag));
});
