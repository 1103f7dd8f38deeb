/*
 * Plays the idle hunt and its shop from the start of the event to its end. The hunt is claimed
 * through the server, which fills the currency that the page, the dot and the shop then use. The
 * tests cover the start on the fourth day, buying with its limits, the single warning on the last
 * day, and a page whose event has ended before its shop. Message boxes are replaced by a spy, so
 * the warning is only recorded.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { pbQueryAdventureOpt } from "#messages/codes";
import { activities } from "#server/features/activities/activities";
import "#server/features/activities/idleHunt";
import { adventure } from "#server/features/adventure/adventure";
import { currencies } from "#server/features/currencies";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { answer, ask, day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { duihuan1UI } from "#ui/duihuan1UI";
import type { duihuanUI } from "#ui/duihuanUI";
import { ItemGetPanel } from "../../../item/ItemGetPanel";
import { MessageBox } from "../../../messageBox/MessageBox";
import { partsOf } from "../../../Others/ListCell";
import type { TabEntry } from "../../listTabs";
import { NewSerManager } from "../NewSerManager";
import type { ShopGoods } from "./AfkItemCell";
import { AfkRwdActManager } from "./AfkRwdActManager";
import { ShopTip } from "./ShopTip";

const EVENT = 4002;

startScreens();
const server = joinWorld(role, currencies, activities, adventure);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const warning = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);

/**
 * Opens the hub at each call and gives undefined when the event has no tab.
 */
const tab = () => (open(SysRef.newSerManager).listTab.array as TabEntry[]).find(({ tpl }) => tpl.mainID === EVENT);
/**
 * The page added last is the one in sight; another hub can be passed for the last test.
 */
const page = (hub = SysRef.newSerManager) => hub.UI!.boxContent.children.at(-1) as duihuanUI;

/** What the hunt has brought in twelve hours: one piece in five minutes. */
function claimHunt(): void {
  // Twelve hours are 720 minutes, and one piece in five minutes makes 144.
  ask("7.14", { opttype: pbQueryAdventureOpt.AOT_GETPRIZENOMAL });
  pass(500);
  ItemGetPanel.getMe().closeMe();
}

test("from the fourth day of a server on the hunt brings a currency", () => {
  expect(tab()).toBeUndefined();
  pass(3 * day);
  expect(tab()?.dot).toBe(false);
  const { labNum, labEnd1, htmlDesc } = page();
  expect([labNum.text, labEnd1.text]).toEqual(["0", "6天11小时"]);
  expect(htmlDesc.html).toContain("挂机币");
  claimHunt();
  // 144 is above the 100 from which the tab shows its dot.
  expect([labNum.text, tab()?.dot]).toEqual(["144", true]);
});

test("the shop sells as many goods as there are, for what the player has", () => {
  pass(3 * day);
  open(SysRef.newSerManager);
  claimHunt();
  tap(page().btnDone);
  pass(1000);
  // The shop is a window of its own beside the hub, so it is found three levels above the page, as
  // the newest child.
  const shop = page().parent!.parent!.parent!.children.at(-1) as duihuan1UI;
  const { listItem, labNum } = shop;
  const cell = (goods: number) => {
    const place = (listItem.array as ShopGoods[]).findIndex(({ line }) => line.subID === goods);
    // Goods are found by the subID of their line and scrolled into sight before their cell is
    // used.
    listItem.scrollTo(place);
    pass(100);
    return partsOf<{ limit: Label; nil: Container; btnGet: Button }>(listItem.getCell(place)!);
  };
  const dialog = () => screenOf(ShopTip.getMe());
  const buy = (goods: number, count: number) => {
    tap(cell(goods).btnGet);
    const { sliderNum, btnBuy } = dialog();
    sliderNum.value = count;
    tap(btnBuy);
    pass(500);
    ItemGetPanel.getMe().closeMe();
    pass(500);
  };
  tap(cell(9).btnGet);
  const { labNum: count, labTotal, btnReduce, btnAdd, btnMax, btnCancel } = dialog();
  // One is the least that can be bought, so the button for less changes nothing here.
  tap(btnReduce);
  expect([count.text, labTotal.text, labTotal.color]).toEqual(["1", "20", "#493333"]);
  // the most that 144 can pay, and one more
  tap(btnMax);
  // At a price of 20, 144 pays for 7 pieces, which cost 140; the rest of 4 is not enough for
  // another.
  expect([count.text, labTotal.text, labTotal.color]).toEqual(["7", "140", "#493333"]);
  tap(btnAdd);
  // The button for more may go past what the player can pay: 8 pieces cost 160, and the total
  // changes its colour to tell so.
  expect([count.text, labTotal.text, labTotal.color]).toEqual(["8", "160", "#bc3131"]);
  tap(btnCancel);
  pass(500);

  buy(9, 3);
  // Three pieces cost 60, and 144 - 60 leaves 84.
  expect([cell(9).limit.text, labNum.text, message.mock.lastCall]).toEqual(["3/20", "84", ["购买成功"]]);
  buy(9, 5);
  // Five pieces would cost 100 with 84 at hand: the purchase is refused, and neither the count nor
  // the amount changes.
  expect([cell(9).limit.text, labNum.text, message.mock.lastCall]).toEqual(["3/20", "84", ["材料不足"]]);
  server.give("701034_1000");
  buy(2, 3);
  const { limit, nil, btnGet } = cell(2);
  // 84 and the 1000 given make 1084; three pieces at 200 leave 484. The limit of 3 is reached, so
  // the stamp replaces the button.
  expect([limit.text, nil.visible, btnGet.visible, labNum.text]).toEqual(["3/3", true, false, "484"]);
  // A tap on sold-out goods must not open the dialog.
  tap(listItem.getCell(1)!);
  expect(ShopTip.getMe().isOpen).toBe(false);
  // the dialog closes with the day, like the shop
  tap(cell(9).btnGet);
  expect(ShopTip.getMe().isOpen).toBe(true);
  tell(DAY_CHANGED);
  expect(ShopTip.getMe().isOpen).toBe(false);
});

test("on the last day the player is reminded of the shop once, then all is over", () => {
  // After three days 6 days and 11 hours are left, so after eight it is still 1 day and 11 hours,
  // too long for the warning.
  for (let passed = 0; passed < 8; passed++) {
    pass(day);
    open(SysRef.newSerManager);
  }
  expect(warning).not.toHaveBeenCalled();
  // Now 11 hours are left, which is within the last day.
  pass(day);
  open(SysRef.newSerManager);
  SysRef.newSerManager.closeMe();
  open(SysRef.newSerManager);
  // The hub was opened twice on this day, and the list of calls still holds a single warning.
  expect(warning.mock.calls).toEqual([["挂机兑换商城即将过期，请前往兑换", expect.any(Function)]]);
  pass(day);
  expect(tab()).toBeUndefined();
});

test("where the shop is open longer, the page says that the event is over", () => {
  class LongerHub extends NewSerManager {
    protected override readonly _single = false;
    protected override get tabsByRunning(): boolean {
      return false;
    }
    override initManager(): void {
      // 2 is the subtype of the hunt, the only tab that this hub needs.
      this.makeTabs({ 2: AfkRwdActManager });
    }
  }
  const hub = create(LongerHub);
  pass(3 * day);
  claimHunt();
  tell(BASE_LOADED);
  tell("28.4", { infos: [{ mainid: 4, reddot: 0, begintime: 0, endtime: 0 }] });
  open(hub);
  // Only the row after the event is told as open, which is the shop's; the event itself has no
  // open row.
  answer("28.20", { mainid: 4, infos: [{ subid: EVENT + 1, isopen: 1, hasdot: 0 }] });
  pass(100);
  const { labEnd1, htmlDesc, labNum } = page(hub);
  // The end is told in place of the time left, while the currency that can still be spent is
  // shown.
  expect([labEnd1.text, labNum.text]).toEqual(["已结束", "144"]);
  expect(htmlDesc.html).toContain("挂机币");
});
