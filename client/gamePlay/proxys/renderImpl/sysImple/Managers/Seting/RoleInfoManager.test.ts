/*
 * Plays the player's own page and the rename panel against a joined server, checking both what the
 * screen shows and which requests leave the client. The tests share one server and one manager, so
 * looks, city and name carry over from one to the next and their order matters. Before each test
 * the login name is put back, and recorded requests and messages are emptied. Settings are mostly
 * checked through request 2.27, which goes out when the screen closes and whose answer comes back
 * under the same number.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { registerClass } from "#client/vudra/tools/classes";
import { sound } from "#engine/host/sound";
import { rename } from "#server/features/rename";
import { role } from "#server/features/role";
import { settings } from "#server/features/settings";
import { SysRef } from "#sys/SysRef";
import { answer, open, pass, screenOf, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CoinIcon } from "../shop/CoinIcon";
import "../sound/SoundCtrl";
import { RenamePanel } from "./RenamePanel";
import "./RoleInfoManager";

const CARD = 702002;
/**
 * Masks for the manager's bit positions: 4 and 5 for effects and music make 16 + 32 = 48, and
 * position 7 makes the 128 below.
 */
const SOUNDS = 16 | 32;
const DECOMPOSE = 128;

/** Whether music and effects are muted. */
const muted = () => [sound.musicMuted, sound.soundMuted];

startScreens();
registerClass("gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon", CoinIcon);
const server = joinWorld(role, settings, rename);
const { roleInfoManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");

/**
 * Closing is what sends the sound switches and the city, so tests use this to get their request
 * out.
 */
const close = () => {
  roleInfoManager.closeMe();
  pass(1000);
};

beforeEach(() => {
  LoginInfo.loginRole = "s1.晨星";
  takeRequests();
  message.mockClear();
});

test("the screen tells who the player is, and what he leaves alone stays as it is", () => {
  roleInfoManager.AutoSaf = true;
  // Setting AutoSaf has sent a request of its own; it is dropped here so that the one from closing
  // stands alone below.
  takeRequests();
  const { labName, labLev, labVIPLev, labGuild, labWin, labArenaRank, labProvince } = open(roleInfoManager);
  expect([labName, labLev, labVIPLev, labGuild, labWin, labArenaRank, labProvince].map(({ text }) => text)).toEqual([
    ...["s1.晨星", "1", "V0", "暂无", "0胜", "暂无", "请选择"],
  ]);
  close();
  // With both sounds on and decomposing switched on, the record sent is 48 + 128 = 176.
  expect(takeRequests()).toEqual([["2.27", expect.objectContaining({ dwUserConfig: SOUNDS | DECOMPOSE })]]);
  expect([roleInfoManager.AutoSaf, ...muted()]).toEqual([true, false, false]);
  expect(message).not.toHaveBeenCalled();
});

test("sound follows the server's record, and new looks are told", () => {
  tap(open(roleInfoManager).checkMusic);
  // The tap changes just the check box. Music goes silent after closing, when the server has
  // answered.
  expect(muted()).toEqual([false, false]);
  close();
  expect(muted()).toEqual([true, false]);
  answer("2.27", { headId: 70, bodyId: 70 });
  // This answer carries no dwUserConfig, so CfgBit falls back to 1; bits 4 and 5 are then clear
  // and both sounds are muted.
  expect([roleInfoManager.CfgBit, ...muted()]).toEqual([1, true, true]);
  expect(message).not.toHaveBeenCalled();
  expect(roleInfoManager.changeSetting("headId", 71)).toBe(true);
  pass(20);
  expect([message.mock.lastCall, world.data.mainRole.feature.head]).toEqual([["更换成功"], 71]);
});

test("a new connection leaves the player his looks", () => {
  const { feature } = world.data.mainRole;
  answer("2.27", { headId: 71, bodyId: 70 });
  message.mockClear();
  // Stands for a role that arrives without its looks. The same record comes again, so no message
  // is due, but the role differs from it and must get 71 and 70 back.
  Object.assign(feature, { head: 0, model: 0 });
  answer("2.27", { headId: 71, bodyId: 70 });
  expect([feature.head, feature.model]).toEqual([71, 70]);
  expect(message).not.toHaveBeenCalled();
});

test("a city is chosen in its province", () => {
  const { btnArrow1, btnArrow2, listProvince, listCity, imgProvince, labProvince, labCity } = open(roleInfoManager);
  tap(btnArrow2);
  expect(message).toHaveBeenLastCalledWith("请先选择省份");
  tap(btnArrow1);
  pass(100);
  tap(listProvince.cells[2]);
  // Picking a province also picks its first city and closes the list.
  expect([imgProvince.visible, labProvince.text, labCity.text]).toEqual([false, "河北", "石家庄"]);
  tap(btnArrow2);
  pass(100);
  tap(listCity.cells[1]);
  // The choice is in AreaID at once, before the server has been told; the request on closing must
  // carry the same id.
  const { AreaID } = roleInfoManager;
  close();
  expect(takeRequests()).toEqual([["2.27", expect.objectContaining({ dwTalkConfig: AreaID })]]);
  open(roleInfoManager);
  expect([roleInfoManager.AreaID, labProvince.text, labCity.text]).toEqual([AreaID, "河北", "唐山"]);
  close();
});

/** Types a name and presses the button. */
function choose(name: string): void {
  tap(open(roleInfoManager).btnRename);
  const { inputName, btnDone } = screenOf(RenamePanel.getMe());
  inputName.text = name;
  tap(btnDone);
}

test("a name is free once and costs a card then", () => {
  const panel = RenamePanel.getMe();
  choose("六个字太长了");
  expect(message).toHaveBeenLastCalledWith("角色名过长");
  choose("a".repeat(31));
  choose("");
  expect(message).toHaveBeenLastCalledWith("改名失败,请输入您中意的名字");
  // Of the three names one is too long by a character, one has 31 letters and one is empty. None
  // may leave the client, and the panel stays open for another try.
  expect([panel.isOpen, takeRequests()]).toEqual([true, []]);
  choose("一二三四五");
  expect([LoginInfo.loginRole, server.player.role.name]).toEqual(["s1.一二三四五", "s1.一二三四五"]);
  expect([panel.isOpen, roleInfoManager.isOpen]).toEqual([false, false]);

  // Another role takes this name first, so the server has to refuse it although two cards are
  // there.
  server.player.world.createRole("other", "s1.流云", 0);
  server.give(`${CARD}_2`);
  choose("流云");
  expect(message).toHaveBeenLastCalledWith("该名字已被使用");
  const { labFirst, boxCost1 } = screenOf(panel);
  // The free name was used up above, so from now on the card's price is shown, as owned/needed.
  expect([labFirst.visible, boxCost1.visible]).toEqual([false, true]);
  expect(boxCost1.html.html).toContain("2/1");
  server.change(({ bag }) => bag.take(CARD, 1));
  expect(boxCost1.html.html).toContain("1/1");
  choose("明月");
  // The refused name took no card: of the two, one was removed by hand and this rename uses the
  // last, leaving 0.
  expect([LoginInfo.loginRole, world.data.bag.getItemCountByBaseId(CARD)]).toEqual(["s1.明月", 0]);
  choose("清风");
  expect([LoginInfo.loginRole, message.mock.lastCall]).toEqual(["s1.明月", ["改名卡不足"]]);
});
