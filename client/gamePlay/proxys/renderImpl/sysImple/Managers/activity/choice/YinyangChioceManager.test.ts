/*
 * Plays the event from both ends: real screens are tapped while a server world in the same process
 * answers. The set-up joins the world, raises the player's level and starts activity 38091 before
 * the first test. Helpers then open the page, pick a hero and close the draw animation, passing
 * time after each step so that answers and openings can arrive. The tests cover the promise and
 * its payment, the refusal of a hero who isn't on offer, and the ranking with its packs and its
 * reward by mail.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { draws } from "#server/features/draws/draws";
import "#server/features/lotteries/choice";
import "#server/features/lotteries/packs";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { rankings } from "#server/features/social/rankings";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { dianjiang1UI } from "#ui/dianjiang1UI";
import type { dianjiang3UI } from "#ui/dianjiang3UI";
import type { dianjiang31UI } from "#ui/dianjiang31UI";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import { ManagerBase } from "../../ManagerBase";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { CardAniPanel } from "../../summon/CardAniPanel";
import "./YinyangChioceAct";
import { YinyangBagPanel } from "./YinyangBagPanel";

const [TOKEN, SUN] = [702020, 708606];

startScreens();
startAvatars();
const server = joinWorld(...heroFeatures, role, draws, activities, packs, rankings, mail);
const { player } = server;
tell("baseLoadingOk");
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, 38091);
/**
 * The spy lets the tests read which message the player was shown last.
 */
const message = vi.spyOn(SendMsgTools, "message");

// The first test fixes the chance, and the tests look at the last message, so both are reset
// before each test.
beforeEach(() => {
  setChance();
  message.mockClear();
});

/**
 * The caller names the type of the scene; the cast doesn't check it.
 */
const opened = <UI>(scene: string): UI => ManagerBase.getOpenedUI(scene) as UI;
function enter(): dianjiang3UI {
  SysRef.yinyangChoice.open();
  pass(1000);
  return opened("dianjiang3");
}
/** Chooses the last hero of the sun. */
function choose(ui: dianjiang3UI): void {
  // The add button gives way to the card once somebody is wished for, so the visible one of the
  // two is tapped.
  tap(ui.btnCard.visible ? ui.btnCard : ui.btnAdd);
  pass(600);
  const heroes = screenOf(YinyangBagPanel.getMe());
  // Tab 5 is the sun, and tab 0 shows all camps. Going back to tab 0 before confirming also checks
  // that the pick outlives a change of tab.
  heroes.tabType.selectedIndex = 5;
  pass(100);
  heroes.listFmt.selectedIndex = 3;
  heroes.tabType.selectedIndex = 0;
  tap(heroes.btnSure);
  pass(600);
}
function skip(): void {
  pass(600);
  CardAniPanel.getMe().closeMe();
  pass(600);
}

test("whoever is waited for comes at the latest after so many draws", () => {
  const ui = enter();
  // With nobody chosen the page shows the add button and the general promise, and a draw is
  // refused.
  expect([ui.btnAdd.visible, ui.htmlTip.html.includes("累计一定召唤次数")]).toEqual([true, true]);
  tap(ui.btnOne);
  expect(message).toHaveBeenLastCalledWith("请先选择心仪英雄");
  choose(ui);
  expect([ui.labName.text, ui.htmlTip.html.includes("60次"), ui.labFree.visible]).toEqual(["金小乌", true, true]);

  // never anybody great by chance
  setChance(() => 0.999999);
  // The first single draw is free. It counts towards the goal all the same, hence 1/10, and the
  // free label is gone afterwards.
  tap(ui.btnOne);
  skip();
  expect([ui.labFree.visible, ui.labPro.text, player.heroes.all.length]).toEqual([false, "1/10", 1]);
  // Sixty tokens pay for six draws of ten. With the free one that makes 61, enough to pass the
  // promise at 60 once, so exactly one hero of five stars is expected.
  server.give(`${TOKEN}_60`);
  for (let round = 0; round < 6; round++) {
    tap(ui.btnTen);
    skip();
  }
  expect(player.heroes.all.filter(hero => player.heroes.formOf(hero).star === 5)).toHaveLength(1);
  expect([player.bag.count(TOKEN), ui.labPro.text, ui.imgTip.visible]).toEqual([0, "61/10", true]);

  // The tokens are used up and there are no ingots, so the same button now ends in a message.
  tap(ui.btnTen);
  expect(message).toHaveBeenLastCalledWith("元宝不足");
  server.give("701002_3000");
  tap(ui.btnTen);
  pass(600);
  // Paying with ingots asks for confirmation first. The 3000 are then spent, and 90 of today's
  // ingot draws remain.
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  skip();
  expect([player.wallet.get(WealthType.YB), ui.htmlYBTips.html.includes(">90<")]).toEqual([0, true]);
});

test("the server takes nobody who can't be chosen", () => {
  const ui = enter();
  choose(ui);
  expect(player.world.tables.get("mydb_yinyangjueze_tbl").find(SUN)).toBeDefined();
  const before = player.heroes.all.length;
  // Sends the request directly, without the page, to show that the server itself checks the hero.
  // 708104 is turned down and no hero is added.
  SysRef.sendRpcNotice("3.62", { choukatype: 93, counttype: 0, herocardid: 708104 });
  pass(600);
  expect([message.mock.lastCall, player.heroes.all.length]).toEqual([["请重新选择英雄"], before]);
});

test("the best are ranked, and rewarded when it is over", () => {
  const ui = enter();
  choose(ui);
  tap(ui.btnRank);
  pass(600);
  const ranking = opened<dianjiang31UI>("dianjiang31");
  // Before the draw there is no place and no prize of his own. After one draw he stands first with
  // a count of 1.
  expect([ranking.labMyRank.text, ranking.listMyItem.visible]).toEqual(["未上榜", false]);
  tap(ranking.btnClose);
  tap(ui.btnOne);
  skip();
  tap(ui.btnRank);
  pass(600);
  expect([ranking.labMyRank.text, ranking.labPoint.text, ranking.listRank.array.length]).toEqual(["1", "1", 1]);
  tap(ranking.btnRwd);
  pass(100);
  expect([ranking.boxRwd.visible, ranking.listRwd.array.length]).toEqual([true, 7]);
  // the pages lie on the same place
  expect(ranking.boxRwd.y).toBe(ranking.boxRank.y);
  tap(ranking.btnClose);
  pass(600);

  tap(ui.btnGift);
  pass(1000);
  expect(opened<dianjiang1UI>("dianjiang1").listGift.array).toHaveLength(3);
  // Ending the activity is what sends the reward, so the letter is looked for only after this.
  endActivity(server.world, 38091);
  expect(mailbox.of(player).letters.at(-1)?.things).toContainEqual({ type: 706150, value: 1 });
});
