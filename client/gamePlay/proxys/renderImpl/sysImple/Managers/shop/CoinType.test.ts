/*
 * Checks CoinType against small tables and CoinIcon on both kinds of picture. The tables are given
 * once and shared by the tests, and the windows and managers are replaced by spies that record
 * what would have opened. Currency 99 has no row, so it shows the fallbacks.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { registerClass } from "#client/vudra/tools/classes";
import { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { stage } from "#engine/Stage";
import { standIn, startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { CoinIcon } from "./CoinIcon";
import { CoinType } from "./CoinType";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
const openID = vi.fn();
const openId = vi.fn();
const openMe = vi.fn();

startScreens();
giveTables(
  table("mydb_item_base_tbl_utf8", "物品编号 物品名称_su8 物品图标", "701 金币 41 ", "702 元宝 42"),
  table(
    "mydb_ziyuanmeiju_tbl",
    "ID 资源说明 对应物品 VCT",
    "1 金币 701 3",
    "2 元宝 702 5",
    "7 竞技 0 11",
    "6 贡献 702 3",
  ),
);
registerClass(`${screens}.tips.GetWayTip`, Object.assign(class {}, { getMe: () => ({ openID }) }));
registerClass(`${screens}.tips.ItemTips`, Object.assign(class {}, { getIns: () => ({ openId }) }));
standIn({ goldManager: { openMe }, rechargeManager: { openMe } });

test("a currency's item, wallet and amount; the table first, then what was always so", () => {
  world.data.wealth.sv(3, 500);
  world.data.wealth.sv(5, -4);
  world.data.wealth.sv(37, 70);
  // Currency 6 skips its row's wallet type 3 and reads the clan contribution, 70; the -4 of
  // currency 2 is raised to 0.
  expect([1, 6, 2, 99].map(CoinType.getCoinNum)).toEqual([500, 70, 0, 0]);
  expect([1, 8, 99].map(CoinType.getWealthTypeByType)).toEqual([3, 7, 0]);
  // Rows 1 and 6 both name wallet type 3, and the first match wins; type 7 has no row and falls
  // back to the fixed list.
  expect([3, 7, 4].map(CoinType.getTypeByWealthType)).toEqual([1, 8, 0]);
  expect([1, 7, 99].map(CoinType.getCoinItem)).toEqual([701, 0, 99]);
  expect([1, 99].map(CoinType.getCoinName)).toEqual(["金币", ""]);
  expect([CoinType.getCoinIcon(1), CoinType.getCoinIcon(99)]).toEqual(["icon/41.png", ""]);
});

test("everything that is short leads to where there is more", () => {
  for (const coin of [1, 2, 6, 7, 99, 0]) CoinType.getCoinWay(coin);
  // Currencies 1 and 2 share the spy openMe. Currency 7 has item 0, so its way comes from the
  // fixed list, and 0 opens nothing.
  expect([openMe.mock.calls.length, openID.mock.calls]).toEqual([2, [[702], [701007], [99]]]);
});

test("a picture shows either a currency or an item, also when it was told before it had its picture", () => {
  for (const owner of [new Image(), new IconApe()]) {
    const icon = new CoinIcon();
    icon.coinType = 1;
    icon.owner = owner;
    stage.addChild(owner);
    const shown = (): string => (owner instanceof IconApe ? owner.resID : owner.skin.replace("icon/", ""));
    expect(shown()).toBe("41.png");
    icon.itemID = 702;
    expect([shown(), icon.coinType]).toEqual(["42.png", 0]);
    // With neither a currency nor an item set, the icon leaves the last picture standing.
    icon.itemID = 0;
    expect(shown()).toBe("42.png");
    icon.coinType = 1;
    owner.event("click");
    expect(openId).toHaveBeenLastCalledWith(701);
    openId.mockClear();
    // The button is two levels up, so the search must climb past the direct parent.
    new Button().addChild(new Container()).addChild(owner);
    owner.event("click");
    expect(openId, "whoever presses a button means the button").not.toHaveBeenCalled();
  }
});
