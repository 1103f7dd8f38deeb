/*
 * Feeds server answers and client calls to the screens and checks what the player and other
 * features get from them: results of requests, changes of the bag, the wallet on labels, rewards,
 * and small helpers for numbers, names and ids. Most tests set `world.data` or send a message by
 * `answer` or `tell`, then read spies or the scene. The world, the tables and the managers are
 * shared by all tests, so values set in one remain for the next.
 */
import { beforeAll, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { BagType } from "#client/gamePlay/proxys/logicImpl/containers/BagType";
import { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import { pointer } from "#engine/Pointer";
import { onReport } from "#engine/report";
import { stage } from "#engine/Stage";
import { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { common } from "#server/features/common";
import { SysRef } from "#sys/SysRef";
import { answer, ask, pass, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import type { gongxihuodeUI } from "#ui/gongxihuodeUI";
import { ItemCmd } from "../item/ItemCmd";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { CoinType } from "../shop/CoinType";
import { OthersCmd } from "./OthersCmd";
import { QuickListener } from "./QuickListener";

startScreens();
const server = joinWorld(common);
const { othersManager } = SysRef;

// The first table words the result 4.18.3. Item 101 is the only one known, which makes 999 an
// unknown item below.
beforeAll(() => {
  giveTables(
    table("mydb_tishipiaozi_tbl", "消息号 提示文字 提示位置", "4.18.3 [4]得到[1]个，还差[2]个 0"),
    table("mydb_item_base_tbl_utf8", "物品编号 物品名称_su8", "101 辣椒"),
    table("mydb_vipconfig_tbl", "vip等级 特权枚举 寻宝精力上限", "0 3_5|8_2 60"),
  );
});

test("a result reaches the features with all that it says, and the player as a text", () => {
  const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
  const handler = vi.fn();
  SendMsgTools.addOperMsgHandler("4.18", handler);
  const items = [{ itemid: 101, itemcount: 2 }];
  const result = { thestr: "慕容雪", parm1: 7, parm2: 1, parm5: 9, deleteitems: [5], erritems: [6], items };
  // The command 4, the subcommand 18 and the code 3 make up the table's key "4.18.3"; the first
  // two also make "4.18", by which the handler is found.
  answer("2.6", { maincmd: 4, subcmd: 18, code: 3, ...result });
  const told = { nParam1: 7, nParam2: 1, nParam5: 9, szParam4: "慕容雪", operItems: [5], errItems: [6], items };
  expect(handler).toHaveBeenCalledExactlyOnceWith("4.18", 3, expect.objectContaining(told));
  // In the wording, [4] takes `thestr`, [1] takes `parm1` and [2] takes `parm2`.
  expect(message.mock.calls).toEqual([["慕容雪得到7个，还差1个"]]);
  message.mockRestore();
});

test("screens hear of the bag and of what is worn, not of other places", () => {
  const heard: unknown[] = [];
  for (const call of [ItemCmd.UPDATE_BAG_ITEM, ItemCmd.UPDATE_EQUIP_ITEM])
    QuickListener.getMe().registerNotice(call, true, heard, body => heard.push([call, body]));
  const item = { dwBaseId: 101 };
  const changes: [call: string, body?: object][] = [
    ["uiInitEquipment"],
    ...[BagType.BACKPACK, BagType.EQUIP, BagType.VAULT].flatMap((btPosition): [string, object][] => [
      ["propsInitBack", { btPosition }],
      ["propsAddBack", { btPosition, item, oldItem: item }],
      ["propsDeleteBack", { dwPos: btPosition, dwBaseId: 101, item }],
    ]),
    ["bagDeleteIcon", { dwBaseId: 101, item }],
  ];
  for (const [call, body] of changes) tell(call, body, true);
  const { UPDATE_BAG_ITEM: bag, UPDATE_EQUIP_ITEM: worn, SUB_INIT, SUB_ADD_OR_UPDATE, SUB_DELETE } = ItemCmd;
  // News of the bag names the item's template, with -1 when the whole bag is new. News of what is
  // worn carries neither a template nor the old item.
  expect(heard).toEqual([
    [worn, { type: SUB_INIT }],
    [bag, { type: SUB_INIT, tplID: -1 }],
    [bag, { type: SUB_ADD_OR_UPDATE, tplID: 101, opItem: item, oldItem: item }],
    [bag, { type: SUB_DELETE, tplID: 101, opItem: item }],
    [worn, { type: SUB_INIT }],
    [worn, { type: SUB_ADD_OR_UPDATE, opItem: item }],
    [worn, { type: SUB_DELETE, opItem: item }],
    [bag, { type: SUB_DELETE, tplID: 101, opItem: item }],
  ]);
});

test("labels follow the wallet, and a click leads to more", () => {
  const [first, second] = [new Label(), new Label()];
  const buy = stage.addChild(new Container()).size(50, 50);
  const changed = vi.fn();
  const getCoinWay = vi.spyOn(CoinType, "getCoinWay").mockReturnValue();
  othersManager.bindWealth(3, first, buy, changed);
  // A repeated binding counts once: `changed` hears the 0 of the first binding and then the new
  // amount, each a single time.
  othersManager.bindWealth(3, first, buy, changed);
  // The same label now serves two kinds, and whichever was written last is what it shows.
  othersManager.bindWealth(5, first);
  // nobody has said anything of this one yet
  othersManager.bindWealth(15, second);
  expect(second.text).toBe("0");
  world.data.wealth.sv(3, 250_000);
  tell("updateBagWealth", { type: 3 }, true);
  // 250,000 is written in units of ten thousand, which gives 25.
  expect([first.text, changed.mock.calls]).toEqual(["25万", [[0], [250_000]]]);
  world.data.wealth.sv(15, 4);
  tell("masterBaseAttriChange", {}, true);
  // The first label now shows the 0 of kind 5, although kind 3 still has 250,000.
  expect([first.text, second.text]).toEqual(["0", "4"]);
  tap(buy);
  // The button was bound twice as well, yet one tap asks only once.
  expect(getCoinWay.mock.calls).toEqual([[CoinType.GOLD]]);

  othersManager.releaseWealth(15);
  world.data.wealth.sv(15, 5);
  tell("updateBagWealth", { type: 15 }, true);
  // The wallet says 5 by now; a released label keeps its last text.
  expect(second.text).toBe("4");
});

test("small rewards are told in passing", () => {
  // Within this test `tell` is the spy and hides the helper of that name.
  const tell = vi.spyOn(SendMsgTools, "messageItem");
  answer("28.43", { infos: [{ itemid: 101, itemcount: 3 }], inPassing: true });
  pass(500);
  expect([tell.mock.calls, ItemGetPanel.getMe().isOpen]).toMatchObject([[[{ dwBaseId: 101, dwCount: 3 }]], false]);
  tell.mockRestore();
});

test("what the player has got is shown until he clicks beside it", () => {
  const errors = vi.fn();
  const before = onReport(errors);
  answer("28.43", { infos: [{ itemid: 999, itemcount: 1 }] });
  onReport(before);
  const popup = ItemGetPanel.getMe();
  pass(500);
  // The unknown item is reported as one error and opens nothing. The answer after it must still
  // work, so the failure may not block the popup.
  expect([errors.mock.calls.length, popup.isOpen]).toEqual([1, false]);

  answer("28.43", { infos: [{ itemid: 101, itemcount: 3 }] });
  pass(1000);
  const { listRwd, imgBg } = popup.uiLoader!.view as gongxihuodeUI;
  expect(listRwd.array).toMatchObject([{ dwBaseId: 101, dwCount: 3 }]);
  const { x, y } = imgBg.localToGlobal({ x: imgBg.width / 2, y: imgBg.height / 2 });
  // the item, and the band beside it
  pointer.tap(x, y);
  expect(popup.isOpen).toBe(true);
  pointer.tap(x - 200, y);
  expect(popup.isOpen).toBe(false);
});

test("numbers, names and other small answers", () => {
  const steps = [100, 150, 12_000, 12_345, 99_999, 100_000].map(amount => othersManager.getInte(amount));
  // The result is strictly greater than the amount: an even 12,000 goes on to 13,000. The step is
  // 100 for the two small ones, 1,000 up to 99,999 and 10,000 from 100,000.
  expect(steps).toEqual([200, 200, 13_000, 13_000, 100_000, 110_000]);

  const { data } = world;
  data.openSrvSec = new Date(2030, 4, 6, 9, 30).getTime() / 1000;
  // Only `Date` stands still, so that time passing during the test can't shift the hours.
  vi.useFakeTimers({ toFake: ["Date"] });
  data.srvSysSec = new Date(2030, 4, 7, 22).getTime() / 1000;
  // Days count from the one on which the server opened, as day 0, and end at midnight whatever the
  // opening hour. At 22:00 on day 1, that day has 2 hours left, the next 26, and day 0 ended 22
  // hours ago.
  expect([1, 2, 0].map(day => othersManager.getLeftTime(day) / 3_600_000)).toEqual([2, 26, -22]);
  vi.useRealTimers();

  data.wealth.sv(6, 31);
  // Kind 1 reads the wallet's entry 6; the others have nothing yet and give 0.
  expect([1, 2, 3, 4].map(kind => othersManager.getValByType(kind))).toEqual([31, 0, 0, 0]);
  expect([othersManager.MaxEnergy, othersManager.getVIPTimeByType(3)]).toEqual([60, 0]);

  // This must come before `PlatForm` is set: without it a name stays bare. Afterwards a bare name
  // gets the platform and zone, and one that has a prefix keeps it.
  expect(othersManager.getPlatformName("无名")).toBe("无名");
  data.PlatForm = { platform: "s", zoneid: 12 };
  expect(["无名", "t3.无名"].map(name => othersManager.getPlatformName(name))).toEqual(["s12.无名", "t3.无名"]);
  // where servers meet, some write the player's own before his name, and some don't
  LoginInfo.loginRole = "无名";
  // The player's own name counts with his own prefix or without one; the same name from "t3" is
  // somebody else.
  expect(["无名", "s12.无名", "t3.无名"].map(MyLogicData.isMe)).toEqual([true, true, false]);

  const alert = vi.spyOn(page, "alert").mockReturnValue();
  expect(othersManager.getBotIcon(8)).toBeUndefined();
  expect(alert).toHaveBeenCalledWith("机器人id->8");
});

test("long ids come back as they were sent", () => {
  // This is 2^53 - 1, the largest integer up to which a number is exact, so a loss of digits on
  // the way would show.
  const body = { item64id: [9_007_199_254_740_991], dwCount: [2] };
  answer("6.55", body);
  expect(takeRequests()).toEqual([["6.55", body]]);
});

test("the server knows whether a player exists", () => {
  const exists: boolean[] = [];
  const hear = (answer: unknown) => exists.push((answer as netData.pbCheckCrossHasPlayerRet).hasplayer);
  QuickListener.getMe().registerNotice(OthersCmd.RET_VALID_GUID, false, exists, hear);
  server.change(player => player.wallet.set(WealthType.LEVEL, 60));
  // The first id is the player's own, the second belongs to nobody; the answers come in the order
  // of the questions.
  for (const targetonlyid of [server.player.id, 987_654]) ask(OthersCmd.REQ_VALID_GUID, { targetonlyid });
  expect(exists).toEqual([true, false]);
});
