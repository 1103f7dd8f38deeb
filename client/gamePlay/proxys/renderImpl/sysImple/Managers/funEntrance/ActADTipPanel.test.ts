/*
 * Plays the advert panel by taps on its screen, and checks the bag, the buttons and the red dots
 * that follow. The world, the home screen and the panel are set up once and shared, so used chests
 * and cleared stages carry over from test to test. Rewards go through the server features joined
 * here, so a check on the bag covers the whole way from the tap to the item.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { adventure } from "#server/features/adventure/adventure";
import { progress, tellProgress } from "#server/features/adventure/progress";
import { adverts } from "#server/features/adverts";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { ask, know, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/adventure/HuntHeadManager";
import "../combat/adventure/StageRwdManager";
import "../funcOpen/FuncOpenManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../sound/SoundCtrl";
import { ActADTipPanel } from "./ActADTipPanel";
import "./ActEntranManager";

const CHEST = 206_073;
const MOST = 5;

startScreens();
know(ActADTipPanel);
const server = joinWorld(role, ...heroFeatures, adventure, adverts);
vi.spyOn(PfApi.getMe(), "supportAd", "get").mockReturnValue(true);
tell("baseLoadingOk");
tell("2.47");
// Level 20 is the lowest at which checkChest shows the chest on the home screen.
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 20));
const town = screenOf(SysRef.actEntranceManager);
const panel = ActADTipPanel.getMe();

/** Presses a button, and closes what shows the things that it has brought. */
function take(button: Container): void {
  tap(button);
  screenOf(ItemGetPanel.getMe());
  ItemGetPanel.getMe().closeMe();
  pass(500);
}

/** Opens the panel where stages bring something. */
function openStages() {
  tap(town.boxAdEff);
  const ui = screenOf(panel);
  tap(ui.tabType.getChildByName("item1") as Container);
  return ui;
}

const come = (cleared: number): void => {
  server.change(player => {
    Object.assign(progress.of(player), { stage: cleared + 1, cleared });
    tellProgress(player);
  });
  // The home screen looks at its chest 30 frames after news of the adventure; a second covers that
  // wait.
  pass(1000);
};

test("the chest pays for each advert, and is empty after the last of the day", () => {
  expect([town.boxAdEff.visible, RDBinder.tipType(RDType.ACT_AD)]).toEqual([true, true]);
  tap(town.boxAdEff);
  const ui = screenOf(panel);
  ui.tabType.selectedIndex = 0;
  // The notice is held back, so the count stays at 0 and the button must stay disabled after the
  // advert. Once the notice can go out again, refreshPanel enables it, because 0 of 5 chests are
  // used.
  const onItsWay = vi.spyOn(panel, "sendRpcNotice").mockReturnValue();
  tap(ui.btnPlay);
  expect(ui.btnPlay.disabled).toBe(true);
  onItsWay.mockRestore();
  pass(500);
  panel.refreshPanel();
  for (let count = 1; count <= MOST; count++) {
    expect(ui.btnPlay.disabled).toBe(false);
    take(ui.btnPlay);
    expect(world.data.bag.getItemCountByBaseId(CHEST)).toBe(count);
  }
  expect([ui.btnPlay.disabled, town.boxAdEff.visible, RDBinder.tipType(RDType.ACT_AD)]).toEqual([true, false, false]);
  // A sixth request, sent past the disabled button, must add nothing to the bag.
  ask("28.114");
  expect(world.data.bag.getItemCountByBaseId(CHEST)).toBe(MOST);
});

test("cleared stages bring more, the lowest first", () => {
  // Uses up the day's chests here too, so that what shows the entrance below can only be a stage
  // reward.
  for (let count = 1; count <= MOST; count++) ask("28.114");
  ItemGetPanel.getMe().closeMe();
  expect([panel.open, panel.adIndex]).toEqual([false, 1]);
  // With 12 stages cleared, the rewards for 5 and 10 are open and the one for 15 is not.
  come(12);
  expect([panel.open, town.boxAdEff.visible, RDBinder.tipType(RDType.STAGE_AD)]).toEqual([true, true, true]);
  const ui = openStages();
  const titles = () => ui.listRwds.cells.slice(0, 3).map(cell => (cell.getChildByName("labReqDesc") as Label).text);
  expect([ui.boxAct.visible, titles()]).toEqual([false, ["通关5关", "通关10关", "通关15关"]]);
  // The tap is on the row of stage 10, yet the reward of stage 5 goes: the rows move up by one and
  // adIndex turns from 1 to 2.
  take(ui.listRwds.cells[1].getChildByName("btnAD")!);
  expect([panel.adIndex, titles()]).toEqual([2, ["通关10关", "通关15关", "通关20关"]]);
  take(ui.listRwds.cells[0].getChildByName("btnAD")!);
  expect([panel.adIndex, panel.open, RDBinder.tipType(RDType.STAGE_AD)]).toEqual([3, false, false]);
});

test("the callback of an advert runs once", () => {
  const opened = vi.fn();
  panel.showMe(opened);
  // A day passes so that there are chests again; with none left the button would be disabled.
  pass(24 * 3_600_000);
  const ui = screenOf(panel);
  tap(ui.tabType.getChildByName("item0") as Container);
  take(ui.btnPlay);
  take(ui.btnPlay);
  // The second chest finds no callback, since watched clears it before calling it.
  expect(opened).toHaveBeenCalledTimes(1);
});
