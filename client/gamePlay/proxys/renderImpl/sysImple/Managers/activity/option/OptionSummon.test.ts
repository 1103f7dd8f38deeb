/*
 * Plays the draws for a chosen hero through the real page, against a server in the same process.
 * The tests check that the hero comes within a fixed number of draws, that the hero list remembers
 * its state, that prizes and packs are shown, and that a repeated draw names the hero who is
 * wanted now. Chance is set so high that nobody great comes by luck, which makes every count below
 * exact.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { draws } from "#server/features/draws/draws";
import "#server/features/lotteries/choice";
import "#server/features/lotteries/packs";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { pass, screenOf, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { zixuanzhaohuan3UI } from "#ui/zixuanzhaohuan3UI";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CardAniPanel } from "../../summon/CardAniPanel";
import { CardTableGift } from "../cardTable/CardTableGift";
import { CardTableRwd } from "../cardTable/CardTableRwd";
import { favourites } from "./favourites";
import { OptionBagPanel } from "./OptionBagPanel";
import "./OptionSummon";

const LETTER = 702233;

startScreens();
startAvatars();
const server = joinWorld(...heroFeatures, role, draws, activities, packs, mail);
const { player } = server;
tell("baseLoadingOk");
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, 12042);
const message = vi.spyOn(SendMsgTools, "message");

beforeEach(() => {
  setChance();
  message.mockClear();
});

function enter(): zixuanzhaohuan3UI {
  SysRef.optionSummon.open();
  pass(1000);
  return ManagerBase.getOpenedUI("zixuanzhaohuan3") as zixuanzhaohuan3UI;
}
/**
 * Only one of the two buttons is used: `btnCard` when it can be seen, otherwise `btnAdd`. So this
 * works before and after a hero was chosen.
 */
function openHeroes(ui: zixuanzhaohuan3UI) {
  tap(ui.btnCard.visible ? ui.btnCard : ui.btnAdd);
  pass(600);
  return screenOf(OptionBagPanel.getMe());
}
function skip(): void {
  pass(600);
  // The window with the drawn heroes is closed by hand, since it would lie over the buttons that
  // the tests tap next.
  CardAniPanel.getMe().closeMe();
  pass(600);
}
const calls = (): boolean => RDBinder.tipType(RDType.OPTION_SUMMON);

test("the chosen hero comes at the latest after so many draws", () => {
  // a free draw calls before the page was ever opened
  startActivity(server.world, 12042);
  pass(100);
  expect(calls()).toBe(true);
  const ui = enter();
  tap(ui.btnOne);
  // Even the free draw is refused until a hero has been chosen.
  expect(message).toHaveBeenLastCalledWith("请先选择心仪英雄");
  const heroes = openHeroes(ui);
  heroes.tabType.selectedIndex = 0;
  expect(heroes.listFmt.array).toHaveLength(28);
  heroes.tabType.selectedIndex = 1;
  heroes.listFmt.selectedIndex = 1;
  tap(heroes.btnSure);
  pass(600);
  expect([ui.labName.text, ui.htmlTip.html.includes("60次"), ui.labFree.visible]).toEqual(["霜小满", true, true]);

  // never anybody great by chance
  setChance(() => 0.999999);
  tap(ui.btnOne);
  skip();
  // The free draw counts towards the prizes, and the dot goes out because nothing is left to draw
  // with.
  expect([ui.labFree.visible, ui.labPro.text, calls()]).toEqual([false, "1/10", false]);
  server.give(`${LETTER}_60`);
  expect(calls()).toBe(true);
  for (let round = 0; round < 6; round++) {
    // The free draw and five rounds of ten make 51, so 60 - 51 = 9 are left. The sixth ten passes
    // that limit and must bring the hero.
    if (round === 5) expect(ui.htmlTip.html.includes("9次")).toBe(true);
    tap(ui.btnTen);
    skip();
  }
  const great = player.heroes.all.map(hero => player.heroes.formOf(hero)).filter(({ star }) => star === 5);
  // Exactly one great hero came, the chosen one, and six times ten draws used up the 60 letters.
  expect([great.map(({ name }) => name), player.bag.count(LETTER)]).toEqual([["霜小满"], 0]);
  // 1 + 60 = 61 draws are counted. The count runs on past the 10 that the first prize needs.
  expect([ui.labPro.text, ui.imgTip.visible, calls()]).toEqual(["61/10", true, true]);

  // Without letters the draw is paid from the wallet, which is empty here, so it is refused. With
  // 3000 it goes through after a question, and nothing is left.
  tap(ui.btnTen);
  expect(message).toHaveBeenLastCalledWith("元宝不足");
  server.give("701002_3000");
  tap(ui.btnTen);
  pass(600);
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  skip();
  expect([player.wallet.get(WealthType.YB), ui.labPro.text]).toEqual([0, "71/10"]);
});

test("the list keeps the wish and the camp that was seen last", () => {
  const ui = enter();
  let heroes = openHeroes(ui);
  heroes.tabType.selectedIndex = 2;
  heroes.listFmt.selectedIndex = 0;
  tap(heroes.btnSure);
  pass(600);
  const { text } = ui.labName;
  heroes = openHeroes(ui);
  expect([heroes.tabType.selectedIndex, heroes.listFmt.selectedIndex]).toEqual([2, 0]);
  heroes.tabType.selectedIndex = 3;
  // The wish belongs to another camp, so nothing is selected in this one. Confirming that must
  // leave the wish as it was.
  expect(heroes.listFmt.selectedIndex).toBe(-1);
  tap(heroes.btnSure);
  pass(600);
  expect(ui.labName.text).toBe(text);
});

test("prizes for many draws, and packs", () => {
  const ui = enter();
  tap(ui.imgItem);
  pass(600);
  const prizes = screenOf(CardTableRwd.getMe()) as unknown as { labCountTip: { text: string }; listRwd: List };
  expect([prizes.labCountTip.text, prizes.listRwd.array.length]).toEqual(["当前招募次数:", 6]);
  CardTableRwd.getMe().closeMe();
  tap(ui.btnGift);
  pass(600);
  const gifts = screenOf(CardTableGift.getMe());
  expect([gifts.labPanelTitle.text, gifts.listGift.array.length]).toEqual(["招募礼包", 3]);
});

test("the next draw is for the hero whom the page names, also when the last one was for another", () => {
  server.give(`${LETTER}_2`);
  const ui = enter();
  // Chooses by the place in the first tab and gives back the item of the hero now wanted, for
  // comparing with the request.
  const wish = (index: number) => {
    const heroes = openHeroes(ui);
    heroes.tabType.selectedIndex = 0;
    heroes.listFmt.selectedIndex = index;
    tap(heroes.btnSure);
    pass(600);
    return favourites.wanted?.itemid;
  };
  wish(0);
  // nobody great, who would wait for a tap
  setChance(() => 0.999999);
  server.change(({ wallet }) => wallet.set(WealthType.YB, 0));
  // The first draw is still without its answer while the wish is changed. That way the result
  // window belongs to the old hero and the page to the new one.
  server.isLate = true;
  tap(ui.btnOne);
  const wanted = wish(1);
  server.isLate = false;
  pass(10_000);
  // Takes away the requests sent so far, so that the one found below can only come from the button
  // for drawing again.
  takeRequests();
  tap(screenOf(ItemGetPanel.getMe()).btnAgain);
  expect(takeRequests().find(([id]) => id === "3.62")).toMatchObject(["3.62", { herocardid: wanted }]);
});
