/*
 * Plays festival pages against a test server, mostly where answers come late, panels close early
 * or the bag is full. Each test starts an activity, opens its page with enter, acts through taps
 * and logs the resulting dots, panels and counts for reading. The checks by expect sit in choose,
 * which fills the wheel before it can be drawn. Late answers are made by slow, which stops the
 * server's delivery until it is switched back.
 */
import { mailbox } from "#server/world/letters";
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import { pointer } from "#engine/Pointer";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { adventureTasks } from "#server/features/activities/festival/adventureTasks";
import "#server/features/activities/festival/lists";
import { spendingTasks } from "#server/features/activities/festival/spending";
import "#server/features/activities/festival/summons";
import { festivalWheel } from "#server/features/activities/festival/wheel";
import "#server/features/activities/merge/days";
import { packs } from "#server/features/activities/packs";
import { paidLines } from "#server/features/activities/paidLines";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { ask, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { giveTables, tableFor } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import type { huodongzi1UI } from "#ui/huodongzi1UI";
import type { huodongzi2UI } from "#ui/huodongzi2UI";
import type { huodongzi3UI } from "#ui/huodongzi3UI";
import type { huodongzi13UI } from "#ui/huodongzi13UI";
import type { maoxianrenwuUI } from "#ui/maoxianrenwuUI";
import type { panshengjihua2UI } from "#ui/panshengjihua2UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import type { TabEntry } from "../listTabs";
import "../limit/LimitManager";
import { CrossActTpl } from "../tpl/CrossActTpl";
import "./FestActBManager";
import { FestDiscJLManager } from "./FestDiscJLManager";
import { FestDiscMBManager } from "./FestDiscMBManager";
import { FestSmRwdPanel } from "./FestSmRwdPanel";

const [FAIR, LANTERNS] = [11, 45];
const PINWHEEL = 702231;

startScreens();
const server = joinWorld(role, activities, packs, paidLines, adventureTasks, spendingTasks, festivalWheel);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
server.change(player => player.wallet.set(WealthType.LEVEL, 30));
const { festActManager: fair, festBAct: lanterns } = SysRef;

function enter<UI>(family: number, kind: number, scene: string): UI {
  // The family picks the manager: 11 goes to fair, any other to lanterns.
  (family === FAIR ? fair : lanterns).openByType(family, kind);
  // The page is looked up only after this second, since opening takes time.
  pass(1000);
  return ManagerBase.getOpenedUI(scene) as UI;
}
const count = (id: number): number => server.player.bag.count(id);
/**
 * Taps and then closes the panel of things won, so that it doesn't lie over the next tap.
 */
const press = (target: Container): void => {
  tap(target);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
/**
 * Gives the mainID of each tab that shows a dot.
 */
const dots = () => (fair.ActList!.array as TabEntry[]).filter(({ dot }) => dot).map(({ tpl }) => tpl.mainID);
const rows = <Parts extends object>({ cells, array }: List): Parts[] =>
  cells.slice(0, array.length).map(cell => partsOf<Parts>(cell));

interface Task { btnGoto: Button; btnGet: Button; imgHasGet: Container; labPro: Label; }
/** Fills the wheel with the first prizes of each tier. */
function choose(ui: huodongzi13UI): void {
  // The first tier takes one prize, the second two and the third nine, twelve in all. On the way
  // the two refusals are checked: a tier that is full, and a pool that isn't.
  tap(ui.btnFRJL);
  const window = screenOf(FestDiscJLManager.getMe());
  const tiers = window.vBox.children.map(tier => partsOf<{ listItems: List }>(tier).listItems.cells);
  // The second prize is chosen first, so the tap on the first one meets a full tier. Tapping the
  // second again gives it up, and then the first one fits.
  tap(tiers[0][1]);
  tap(tiers[0][0]);
  expect(message).toHaveBeenLastCalledWith("该档奖励已选满");
  tap(tiers[0][1]);
  tap(tiers[0][0]);
  tap(window.btnGet);
  expect(message).toHaveBeenLastCalledWith("奖池奖励未全部选择完毕");
  // Two and nine cells fill the remaining tiers, after which the same button is accepted and the
  // window closes.
  for (const cell of [...tiers[1].slice(0, 2), ...tiers[2].slice(0, 9)]) tap(cell);
  tap(window.btnGet);
  pass(500);
  expect(FestDiscJLManager.getMe().isOpen).toBe(false);
}



/**
 * Taken by name because bring is replaced below; the original must be kept to put it back.
 */
const real = Reflect.get(server, "bring") as () => void;
/** Answers take so long. */
const slow = (on: boolean) => Reflect.set(server, "bring", on ? () => {} : real);

// Claims three tasks, opens a chest and leaves the page before the answer arrives, then logs the
// festival's dot before and after more spending.
test("chest, closed before the answer", () => {
  startActivity(server.world, 217);
  const ui = enter<panshengjihua2UI>(FAIR, 57, "panshengjihua2");
  server.change(({ wallet }) => { wallet.add(WealthType.YB, 9000); wallet.spend(WealthType.YB, 1200); });
  pass(100);
  // The first row is read anew on each turn, because the list may be ordered differently after a
  // claim.
  for (let task = 0; task < 3; task++) press(rows<Task>(ui.listTask)[0].btnGet);
  const [first] = rows<{ btnBox: Button }>(ui.listRwd);
  // Must come before the tap, or the answer would arrive while the page is still open.
  slow(true);
  tap(first.btnBox);
  pass(100);
  fair.closeMe();
  pass(1000);
  slow(false);
  pass(1000);
  ItemGetPanel.getMe().closeMe();
  console.log("closed", RDBinder.tipType(RDType.FEST));
  server.change(({ wallet }) => { wallet.spend(WealthType.YB, 10); });
  pass(1000);
  console.log("A after more spending, should be false:", RDBinder.tipType(RDType.FEST));
  // other tab open
  startActivity(server.world, 11005);
});

// Draws once, leaves the tab and comes back, then draws ten times, all before the first answer is
// delivered.
test("closing and drawing again before the answer", () => {
  startActivity(server.world, 11087);
  const ui = enter<huodongzi13UI>(FAIR, 87, "huodongzi13");
  choose(ui);
  server.change(player => player.bag.add(PINWHEEL, 60));
  setChance(() => 0.5);
  pass(1000);
  // The calls of showPanel tell how many panels of prizes came and how long each list was.
  const show = vi.spyOn(ItemGetPanel.getMe(), "showPanel");
  // two tabs: leave the page, come back
  startActivity(server.world, 11005);
  pass(1000);
  enter<huodongzi13UI>(FAIR, 87, "huodongzi13");
  slow(true);
  tap(ui.btnGet1);
  pass(100);
  // The tab of activity 11005 serves only as a place to go; index 0 then leads back.
  fair.ActList!.selectedIndex = 1;
  pass(1000);
  fair.ActList!.selectedIndex = 0;
  pass(1000);
  console.log("open", ui.onStage);
  tap(ui.btnGet10);
  pass(100);
  slow(false);
  pass(5000);
  // Each panel is logged as the length of its list, followed by the pinwheels left and the text on
  // the page.
  console.log("B panels", show.mock.calls.map(([t]) => t.length), count(PINWHEEL), ui.labStr.text);
});

// Fills the bag, then draws from the wheel and claims three tasks, and logs the letters to see
// where the rewards went.
test("full bag", () => {
  for (const id of [11087, 217]) startActivity(server.world, id);
  const ui = enter<huodongzi13UI>(FAIR, 87, "huodongzi13");
  choose(ui);
  // Adds stacks until 50 pieces of 709104 no longer fit. The limit of 3000 ends the loop even if
  // they always did.
  server.change(p => { for (let id = 1; p.fits([{type: 709104, value: 50}]) && id < 3000; id++) p.bag.add(703001, 9999); });
  setChance(() => 0); pass(1500);
  const letters = () => JSON.stringify(mailbox.of(server.player).letters.map(l => l.things));
  tap(ui.btnGet1); pass(3000); console.log("won", ItemGetPanel.getMe().isOpen, count(709104), message.mock.lastCall);
  ItemGetPanel.getMe().closeMe(); pass(500);
  const t = enter<panshengjihua2UI>(FAIR, 57, "panshengjihua2");
  server.change(({ wallet }) => { wallet.add(WealthType.YB, 9000); wallet.spend(WealthType.YB, 1200); });
  pass(100);
  for (let i = 0; i < 3; i++) press(rows<Task>(t.listTask)[0].btnGet);
  console.log("C", letters(), t.labProRwd.text);
});

// Claims a reward in the wheel's own window and closes both window and page before the answer,
// then logs whether the dot is right afterwards.
test("wheel: claims closed early, next edition", () => {
  startActivity(server.world, 11087);
  const ui = enter<huodongzi13UI>(FAIR, 87, "huodongzi13");
  choose(ui);
  setChance(() => 0); pass(1500);
  tap(ui.btnGet1); pass(3000); console.log("won", ItemGetPanel.getMe().isOpen, count(709104), message.mock.lastCall); ItemGetPanel.getMe().closeMe(); pass(500);
  tap(ui.btnLibao); pass(500);
  const [{ btnGet }] = rows<{ btnGet: Button }>(screenOf(FestDiscMBManager.getMe()).lisgRwd);
  // From here the claim stays unanswered until both the window and the page are closed.
  slow(true);
  tap(btnGet); pass(100);
  FestDiscMBManager.getMe().closeMe(); fair.closeMe(); pass(500);
  slow(false); pass(1000); ItemGetPanel.getMe().closeMe(); pass(500);
  console.log("D", RDBinder.tipType(RDType.FEST), count(PINWHEEL));
  // A new pinwheel changes the bag, so the dot is logged again after the client has had a reason
  // to work it out anew.
  server.change(p => p.bag.add(PINWHEEL, 1)); pass(500);
  console.log("D false?", RDBinder.tipType(RDType.FEST));
  open(fair); pass(500);
  console.log("D dots", dots());
});

// Logs the first thing won beside the bag's count and the wealth of the same id, which shows where
// it was put.
test("E won", () => {
  startActivity(server.world, 11087);
  const ui = enter<huodongzi13UI>(FAIR, 87, "huodongzi13");
  choose(ui);
  setChance(() => 0); pass(1500);
  const show = vi.spyOn(ItemGetPanel.getMe(), "showPanel");
  tap(ui.btnGet1); pass(3000);
  // The first argument of the last call is the list of things won; its first entry is taken.
  const [t] = show.mock.lastCall![0] as any;
  console.log("E", t, count(t.itemid), server.player.world.wealthOf(t.itemid));
});
