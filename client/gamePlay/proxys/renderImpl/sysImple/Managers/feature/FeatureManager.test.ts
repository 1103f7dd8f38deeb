/*
 * Plays the portrait, body and frame pages against the server's own features in one world that the
 * four tests share. A test opens a page, selects in its list, taps the button and lets time pass;
 * then it compares what the client holds with what `looksOf` gives on the server. State runs on
 * from test to test, so their order matters: the first leaves the player without heroes, and the
 * second starts by giving him one. Messages pile up in a spy until `told` takes them out.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Label } from "#engine/text/Label";
import { seconds } from "#server/feature";
import { giveFrame, portraitFrames } from "#server/features/looks/frames";
import { role } from "#server/features/role";
import { looksOf, settings } from "#server/features/settings";
import { RenderProxy } from "#sys/RenderProxy";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { ask, day, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import { partsOf } from "../Others/ListCell";
import "../Seting/RoleInfoManager";
import "./BorderSetManager";
import { FeatureTool } from "./FeatureTool";
import "./FeatureManager";
import "./HeadSetManager";
import "./ModelSetManager";
import type { Look } from "./looks";

const [MAN, WOMAN] = [70, 71];
/** A portrait for VIP 3, and heroes with five and with ten stars. */
const VIP_HEAD = 72;
const [COOK, GREAT_COOK] = [10305, 10310];
const [FRIENDSHIP, DEW] = [5, 6];

startScreens();
standIn({ soundCtrl: { playEffectSound() {} } });
const server = joinWorld(...heroFeatures, role, settings, portraitFrames);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
const me = server.player;
/**
 * Emptying the record with `splice` makes each call return just the messages since the one before.
 */
const told = (): string[] => message.mock.calls.splice(0).map(([text]) => text);

const idsOf = (list: { readonly array: readonly unknown[] }): number[] =>
  (list.array as Look[]).map(({ tpl }) => tpl.id);

test("a portrait is won with a VIP level or with any star of its hero", () => {
  // Opens the page anew each time, since a choice that succeeds closes it. Selecting a locked
  // portrait already sends a message, before the button is tapped.
  const choose = (id: number): void => {
    const { listHead, btnChange } = open(SysRef.headSetManager);
    listHead.selectedIndex = idsOf(listHead).indexOf(id);
    tap(btnChange);
    pass(500);
  };
  const { listHead } = open(SysRef.headSetManager);
  expect(idsOf(listHead)[0]).toBe(MAN);
  expect(idsOf(listHead), "of those that everybody has only the first is listed").not.toContain(WOMAN);
  choose(VIP_HEAD);
  choose(COOK);
  // Two messages for each choice: the selection tells how the portrait is won, then the button
  // refuses it. The hub stays open because a refusal returns before `closeMe`.
  expect(told()).toEqual(["达到VIP3可解锁", "未解锁该头像", expect.stringMatching(/^获得.+可解锁$/), "未解锁该头像"]);
  expect(SysRef.featureManager.isOpen).toBe(true);

  // Hero 10306 is of family 103 like 10305 but has six stars instead of five, so the portrait must
  // open by family alone. The VIP level is changed on the server and also sent, for the client to
  // learn it.
  server.change(player => {
    player.vipLevel = 3;
    player.send("2.3", { dwVipLevel: 3 });
    player.heroes.add(10306);
  });
  choose(VIP_HEAD);
  // Closing the page after a successful choice has closed the hub with it.
  expect([MyLogicData.role.feature.head, SysRef.featureManager.isOpen]).toEqual([VIP_HEAD, false]);
  choose(COOK);
  expect([MyLogicData.role.feature.head, looksOf(me).headId]).toEqual([COOK, COOK]);
  expect(idsOf(open(SysRef.headSetManager).listHead)[0], "the current one stands first").toBe(COOK);

  SysRef.featureManager.closeMe();
  pass(500);
  told();
  server.change(({ heroes }) => heroes.remove([...heroes.all]));
  // Opening selects the first portrait, which is the worn COOK. It counts as locked again now that
  // the heroes are gone, but the current portrait brings no message.
  open(SysRef.headSetManager);
  expect(told(), "he keeps it without the hero").toEqual([]);
});

test("a body takes the stars of its hero; one whose skin has expired gives way to the plain one", () => {
  server.change(({ heroes }) => heroes.add(10306));
  const { tabType, listModel, htmlDesc, btnChange } = open(SysRef.modelSetManager);
  // The tab has to be set before the look, because `showType` replaces the list and the index is
  // sought in the new one. The tags that colour the description are stripped before comparing.
  const look = (tab: number, id: number): (string | boolean | undefined)[] => {
    tabType.selectedIndex = tab;
    listModel.selectedIndex = idsOf(listModel).indexOf(id);
    return [htmlDesc.html.replace(/<.*?>/g, ""), btnChange.label, btnChange.disabled];
  };
  // The six stars of 10306 are enough for the body that needs five, but not for the one that needs
  // ten.
  expect(look(0, COOK)).toEqual(["当前形象已解锁", "替换", false]);
  expect(look(1, GREAT_COOK)).toEqual(["获取10星焦大釜", "未获得", true]);
  // The button acts on the selected look, so COOK is selected again after the locked one.
  look(0, COOK);
  tap(btnChange);
  expect(looksOf(me).bodyId).toBe(COOK);
  const skin = 103001;
  // Set on the client alone: the server still has COOK. While the skin is active `checkTime` must
  // send nothing, and COOK on the server proves it; once inactive, body 70 arrives on both sides.
  MyLogicData.role.feature.model = skin;
  const isActivedOnce = vi.fn(() => true);
  standIn({ cardFeatureTip: { isActivedOnce } });
  SysRef.modelSetManager.checkTime();
  pass(50);
  expect(looksOf(me).bodyId).toBe(COOK);
  isActivedOnce.mockReturnValue(false);
  SysRef.modelSetManager.checkTime();
  pass(50);
  expect([looksOf(me).bodyId, MyLogicData.role.feature.model]).toEqual([MAN, MAN]);
});

test("the server takes only looks that the player has, and keeps his other settings", () => {
  const before = looksOf(me);
  for (const locked of [
    { headId: 73 },
    { headId: 7 },
    { headId: 103001 },
    { bodyId: GREAT_COOK },
    { headframeid: 4 },
  ]) {
    // `locked` is spread last, so each request differs from the present looks in a single one, and
    // that one is enough to have it refused.
    ask("2.27", { ...before, dwUserConfig: 1, ...locked });
    expect(looksOf(me)).toEqual(before);
    expect(told()).toContain("尚未解锁该外观");
  }
  // The same looks as before are accepted. 16 differs from the 1 in the refused requests, so it
  // can't be left over from them.
  ask("2.27", { ...before, dwUserConfig: 16 });
  expect(SysRef.roleInfoManager.getSetting("dwUserConfig")).toBe(16);
  const sister = server.world.createRole("晚霞", "s1.晚霞", 0)!;
  expect(looksOf(server.world.player(sister.id)!), "who has chosen nothing").toEqual({
    headId: WOMAN,
    bodyId: WOMAN,
    headframeid: 0,
  });
});

test("a timed frame is worn until its second, for its owner and for others", () => {
  const { listBorder, labRestT, btnChange } = open(SysRef.borderSetManager);
  // Read from the cells at each call, because the worn frame moves to the front and the indexes
  // change.
  const names = (): string[] => listBorder.cells.map(cell => partsOf<{ labName: Label }>(cell).labName.text);
  const look = (name: string): (string | boolean | undefined)[] => {
    listBorder.selectedIndex = names().indexOf(name);
    pass(20);
    return [labRestT.text, btnChange.label, btnChange.disabled];
  };
  expect([labRestT.text, btnChange.label], "the worn one is shown first").toEqual(["(永久)", "已穿戴"]);
  expect(look("素木")).toEqual(["(永久)", "已穿戴", true]);
  expect(look("晨露")).toEqual(["(未获得)", "前往", false]);
  const drawPortraits = vi.fn();
  RenderProxy._this!.registerNotice(UINotice.AVATAR_FEATURE_CHANGE, { exeNotice: drawPortraits }, true);
  // Without a number of days the frame is permanent; the other one lasts seven days.
  server.change(player => {
    giveFrame(player, FRIENDSHIP);
    giveFrame(player, DEW, 7);
  });
  expect(drawPortraits, "only now is it known how long the worn one lasts").toHaveBeenCalled();
  pass(20);
  expect(look("同心")).toEqual(["(永久)", "更换", false]);
  // A few milliseconds after the gift the rest may read as six days and 23 hours or still as seven
  // days, so the pattern takes both.
  expect(look("晨露")).toEqual([expect.stringMatching(/^[67]天\d+小时$/), "更换", false]);
  tap(btnChange);
  pass(50);
  expect([names()[0], looksOf(me).headframeid, look("晨露")[1]]).toEqual(["晨露", DEW, "已穿戴"]);
  expect(SysRef.borderSetManager.getExpreT(DEW)).toBeGreaterThan(world.data.srvSysSec);

  // Leaves about one hour of the seven days. The pattern below again allows for the moments that
  // have already passed.
  pass(7 * day - 3_600_000);
  open(SysRef.borderSetManager);
  expect(look("晨露")[0]).toMatch(/^(0小时\d+分|1小时0分)$/);
  // Forgets the earlier notices, so that the single call counted below is the one for the expiry.
  drawPortraits.mockClear();
  // One second more than the hour that was left, which carries the clock past the end.
  pass(3_601_000);
  expect(drawPortraits).toHaveBeenCalledOnce();
  expect([labRestT.text, btnChange.label, names()[0]]).toEqual(["(已过期)", "已穿戴", "晨露"]);
  // The two sides differ from here on: others get frame 0 from the server, while the client still
  // names DEW as the worn frame and shows it as expired.
  expect([looksOf(me).headframeid, FeatureTool.getMyCosBorderID()]).toEqual([0, DEW]);
  // A day is 86,400 seconds, so the bound leaves 400 to spare. It fails if the new day is counted
  // from the old end instead of from now.
  server.change(player => giveFrame(player, DEW, 1));
  expect(SysRef.borderSetManager.getExpreT(DEW), "a day from now").toBeGreaterThan(seconds() + 86_000);
});
