/*
 * Walks through the fate screens against a joined test world and takes twelve pictures, p1 to p12,
 * instead of asserting anything. It goes from the hero's cells to the bag and devouring, then to
 * divination and at last to fusion. Each part starts from the screens and the player that the one
 * before has left, so the order of taps and closings matters, and each tap is followed by a pass
 * before the next step.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { divination } from "#server/features/fates/divination";
import { addFate, fateBag, fates } from "#server/features/fates/fates";
import { fusion } from "#server/features/fates/fusion";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { takePicture } from "#test/kit/picture";
import { know, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../activity/loop/LoopDivine";
import "../activity/limit/LimitManager";
import { CardPanel } from "../card/CardPanel";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import "../combat/CombatChlgManager";
import "../sound/SoundCtrl";
import "./FateMainManager";
import "./divine/DivineManager";
import "./FateManager";
import { DivineFuseGift } from "./divine/divineFuse/DivineFuseGift";
import { DivineFuseManager } from "./divine/divineFuse/DivineFuseManager";
import { DivineFuseRuneManager } from "./divine/divineFuse/DivineFuseRuneManager";
import { FateAttrPanel } from "./FateAttrPanel";
import { FateBagTips } from "./FateBagTips";
import { FateDevourTip } from "./FateDevourTip";
import { FateEquipTip } from "./FateEquipTip";
import { FateLibraryManager } from "./FateLibrary/FateLibraryManager";
import { FateTips } from "./FateTips";

startScreens();
know(CardPanel, FateTips, FateEquipTip, FateDevourTip, DivineFuseManager, DivineFuseGift, DivineFuseRuneManager);
// Both checks answer true whatever is asked, so the screens don't depend on how far the test
// player has come.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(role, ...heroFeatures, fates, divination, fusion);
tell(BASE_LOADED);

/**
 * Filled inside the change callback and read by openCardTabs, so the player must be set up before
 * the card panel opens.
 */
let hero = 0;
test("look", async () => {
  server.change(player => {
    player.wallet.set(6, 60);
    player.wallet.set(15, 100000);
    player.bag.add(702201, 35);
    hero = player.heroes.add(10313, { lev: 100 }).cardonlyid;
    // The two fates at level 10 get 4000 as the last argument, the other nine get 0. The bag also
    // holds doubles: 600023 at two levels and 600001 twice at the same one.
    for (const [id, level] of [
      [600014, 10],
      [600054, 10],
      [600023, 2],
      [600023, 1],
      [600011, 1],
      [600022, 1],
      [600001, 1],
      [600001, 1],
      [600104, 5],
      [600215, 9],
      [600034, 6],
    ])
      addFate(player, id, level, level == 10 ? 4000 : 0);
  });
  CardPanel.getMe().openCardTabs(hero, 2);
  pass(1000);
  const ui = screenOf(SysRef.fateManager);
  tap(ui.box1);
  pass(600);
  await takePicture("/tmp/fates/p1.png");
  // The button's handler closes FateEquipTip itself, so the next cell can be tapped without
  // closing anything here.
  tap(FateEquipTip.getMe()["_ui"].listEquip.cells[1].getChildByName("use")!);
  pass(600);
  tap(ui.box2);
  pass(600);
  tap(FateEquipTip.getMe()["_ui"].listEquip.cells[0].getChildByName("use")!);
  pass(600);
  await takePicture("/tmp/fates/p2.png");
  // The cell is filled by now, so the same tap brings up FateTips and no longer the list of what
  // fits.
  tap(ui.box2);
  pass(600);
  await takePicture("/tmp/fates/p3.png");
  // A fate cell opens no tip while FateTips is open, so this has to be closed before the tap on
  // the bag below.
  tap(screenOf(FateTips.getMe()).btnClose);
  pass(600);
  tap(ui.btnAttr);
  pass(600);
  await takePicture("/tmp/fates/p4.png");
  FateAttrPanel.getMe().closeMe();
  pass(300);
  tap(ui.listBag.cells[4]);
  pass(600);
  await takePicture("/tmp/fates/p5.png");
  tap(screenOf(FateTips.getMe()).btnDevour);
  pass(600);
  tap(screenOf(FateDevourTip.getMe()).radio1);
  pass(600);
  await takePicture("/tmp/fates/p6.png");
  FateDevourTip.getMe().closeMe();
  pass(300);
  CardPanel.getMe().closeMe();
  SysRef.divineManager.openMe();
  pass(1000);
  const div = screenOf(SysRef.divineManager);
  // Seven rounds with a pass of 900 after each, 6300 in all, before the picture is taken.
  for (let i = 0; i < 7; i++) {
    tap(div.btnDivineOne);
    pass(900);
  }
  await takePicture("/tmp/fates/p7.png");
  tap(div.btnFate);
  pass(600);
  await takePicture("/tmp/fates/p8.png");
  FateBagTips.getMe().closeMe();
  pass(300);
  tap(div.btnLibrary);
  pass(600);
  await takePicture("/tmp/fates/p9.png");
  FateLibraryManager.getMe().closeMe();
  pass(300);
  DivineFuseManager.getMe().openMe();
  pass(600);
  const fuse = screenOf(DivineFuseManager.getMe());
  tap(fuse.imgSkill1);
  pass(600);
  await takePicture("/tmp/fates/p10.png");
  DivineFuseGift.getMe().closeMe();
  pass(600);
  tap(fuse.imgRune);
  pass(600);
  await takePicture("/tmp/fates/p11.png");
  // This closes the list and aims the fusion screen, open since before, at the first recipe, which
  // is what the last picture shows.
  tap(DivineFuseRuneManager.getMe()["_ui"].listEquip.cells[0].getChildByName("use")!);
  pass(600);
  await takePicture("/tmp/fates/p12.png");
});
