/*
 * Runs the activity manager against made-up tables and server answers, and checks what the player
 * would see. The screens and tables are set up once, before both tests. Each test feeds answers by
 * command number, then reads the open screen, the messages or the world's data.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { answer, pass, startScreens, tap } from "#test/kit/screens";
import { giveGameTables, giveTables, tableFor } from "#test/kit/tables";
import type { rmblibaoUI } from "#ui/rmblibaoUI";
import { ManagerBase } from "../ManagerBase";
import { partsOf } from "../Others/ListCell";
import { ReChargeTpl } from "../recharge/ReChargeTpl";
import { EconomySrv } from "../Server/EconomySrv";
import "./ActivityManager";
import { RmbTpl } from "./tpl/RmbTpl";

startScreens();
giveGameTables();
// Both tables share the ids 71 and 72: the limit of a pack comes from one row, its price from the
// other.
giveTables(
  tableFor(
    "mydb_rmblibao_tbl",
    RmbTpl,
    { id: 71, limitCnt: 3, rwd: "703001_5|701002_60" },
    { id: 72, limitCnt: 1, rwd: "702020_1" },
  ),
  tableFor("mydb_recharge_tbl", ReChargeTpl, { id: 71, needMoney: 6 }, { id: 72, needMoney: 30 }),
);

test("packs tell how many are left, and their buttons lead to the purchase", () => {
  const buy = vi.spyOn(EconomySrv, "gotoPrepay").mockReturnValue(true);
  // Pack 72 is bought once of 1, so 0 are left and its button is disabled; 71 isn't listed and
  // keeps all 3.
  answer("28.14", { infos: [{ rechargeindex: 72, boughttimes: 1 }] });
  SysRef.activityMan.openRMBPanel([71, 72], "藏宝礼包");
  pass(1000);
  const ui = ManagerBase.getOpenedUI("rmblibao") as rmblibaoUI;
  // A function, so that the cells are read afresh after each answer.
  const packs = () => ui.listGift.cells.map(cell => partsOf<{ html: HtmlText; buy: Button }>(cell));
  const look = () => packs().map(({ html, buy }) => [html.html.replace(/<.*?>/g, ""), buy.label, buy.disabled]);
  expect([ui.labPanelTitle.text, look()]).toEqual([
    "藏宝礼包",
    [
      ["剩余3次", expect.stringContaining("6"), false],
      ["剩余0次", "已售空", true],
    ],
  ]);
  tap(packs()[0].buy);
  expect(buy.mock.calls.map(([goods]) => goods.id)).toEqual([71]);
  // The purchase itself is mocked; this answer brings the count of pack 71 from 3 to 2.
  answer("28.15", { packinfo: { rechargeindex: 71, boughttimes: 1 } });
  expect(look()[0][0]).toBe("剩余2次");
  tap(ui.btnClose);
  expect(ManagerBase.getOpenedUI("rmblibao")).toBeUndefined();
});

test("results of claims are told, and amounts of currencies taken over", () => {
  const message = vi.spyOn(SendMsgTools, "message");
  // Code 3 has a text of its own, while 99 falls back to the general one with command and code.
  answer("28.12", { mainid: 1, code: 3 });
  answer("28.12", { mainid: 1, code: 99 });
  expect(message.mock.calls.flat()).toEqual(["背包空间不足", "操作返回：id->28.12 结果->99"]);
  answer("13.40", { infos: [{ resid: 1, value: 77 }] });
  // The answer's `resid` 1 is read back as type 3: the two numberings differ.
  expect(world.data.wealth.getNumByType(3)).toBe(77);
});
