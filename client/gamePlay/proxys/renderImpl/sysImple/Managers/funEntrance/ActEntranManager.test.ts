/*
 * Drives the home screen with notices, taps and drags, and reads what its boxes, labels, dots and
 * layers show afterwards. The tests share one manager and one screen, and the level, the clock and
 * the requests for entrances carry over from one to the next. Several tests therefore begin with
 * reach and end by taking back what they changed. Two of them build their own EntranceButtons, to
 * look at the entrances apart from the shared screen.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { pointer } from "#engine/Pointer";
import { SysRef } from "#sys/SysRef";
import { pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { giveGameTables, giveTables, table } from "#test/kit/tables";
import { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { managerTable } from "../../managerTable";
import "../combat/adventure/StageRwdManager";
import "../funcOpen/FuncOpenManager";
import { ManagerBase } from "../ManagerBase";
import { GameAction } from "../Others/GameAction";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../sound/SoundCtrl";
import { BtnID } from "./BtnID";
import { EntranceButtons } from "./EntranceButtons";
import "./FunEntranceManager";
import "./ActEntranManager";
import { ways } from "./ways";

const DAY = 86_400;
/**
 * Midnight in local time, one day before the first bubble of the table below begins.
 */
const now = new Date(2026, 0, 12).getTime() / 1000;
/**
 * Two features that ask for entrances; all that matters is that they are different objects.
 */
const [hub, other] = [{}, {}];

startScreens();
giveGameTables();
// Both bubbles run on the 13th, and the second runs on alone through the 14th.
giveTables(
  table(
    "mydb_kaoshangqipao_tbl",
    "序号 显示时间 关闭时间 气泡图",
    "1 2026-1-13-00-00-00 2026-1-14-00-00-00 first.png",
    "2 2026-1-13-00-00-00 2026-1-15-00-00-00 second.png",
  ),
);
const home = SysRef.actEntranceManager;
// Asked for before the screen exists: the request has to be kept and show up once the buttons are
// bound.
home.setBtnState(BtnID.NEWSER, true, hub);
world.data.srvSysSec = now;
tell("baseLoadingOk");
tell("2.47");
const ui = screenOf(home);

/**
 * The values are written before the notices go out, because the home screen's handlers take
 * nothing from the message and look up the level themselves. Without a second argument the vip
 * level falls back to 0.
 */
function reach(level: number, vip = 0): void {
  world.data.wealth.sv(6, level);
  world.data.mainRole.feature.btVipLev = vip;
  tell("masterBaseAttriChange", { dwLevel: level }, true);
  tell("masterLevelChange", { finalValue: level }, true);
  tell("vipLevChange", undefined, true);
}

/**
 * Lists the names in the left and the right box. Folded entrances remain children with visible
 * off, so they are counted here too.
 */
const shown = (screen = ui) => [screen.boxLT1, screen.boxRT1].map(box => box.children.map(({ name }) => name).join());

test("an entrance is seen while a feature asks for it and the player has come far enough", () => {
  reach(0);
  expect(shown()).toEqual(["", ""]);
  reach(9);
  expect(shown()).toEqual(["btnNewRank", ""]);
  // The hub asks twice but counts once: further down, one withdrawal by each of the two is enough
  // to remove the welfare entrance.
  for (const id of [BtnID.OFFER_TASK, BtnID.VIP_SERVICE, BtnID.FEST_ACT, BtnID.WELFARE])
    for (const sender of [hub, other, hub]) home.setBtnState(id, true, sender);
  expect(shown()).toEqual(["btnNewRank", "btnWelfare"]);
  reach(15, 5);
  expect(shown()).toEqual(["btnNewRank,btnOffer,btnFest", "btnWelfare,btnVIPService"]);
  // The vip level drops from 5 to 0, which takes the VIP service away again.
  reach(15);
  // Any falsy value withdraws a request. The offer task stays because the other feature still asks
  // for it, the festival goes once both have withdrawn, and KOI was never asked for, so nothing
  // happens.
  for (const id of [BtnID.FEST_ACT, BtnID.OFFER_TASK, BtnID.KOI]) home.setBtnState(id, 0, hub);
  home.setBtnState(BtnID.FEST_ACT, false, other);
  expect(shown()).toEqual(["btnNewRank,btnOffer", "btnWelfare"]);
  expect(ui.btnFold2.visible).toBe(true);
  home.setBtnState(BtnID.WELFARE, false, hub);
  home.setBtnState(BtnID.WELFARE, false, other);
  pass(3000);
  expect(ui.btnFold2.visible).toBe(false);
  // The VIP service counts as true although its entrance is hidden: the request and the level
  // decide here, not the vip level. Nobody asks for 999, so it is false.
  const asked = [BtnID.VIP_SERVICE, BtnID.OFFER_TASK, BtnID.FEST_ACT, BtnID.KOI, 999];
  expect(asked.map(id => home.getBtnFuncVis(id))).toEqual([true, true, false, false, false]);
});

test("the reduced version has two entrances only", () => {
  reach(15);
  // At level 15 both entrances would be seen in the full version, so the level can't be what hides
  // one.
  LoginInfo.varsiontype = "1";
  const buttons = new EntranceButtons();
  const screen = create(zhujiemian1UI);
  for (const id of [BtnID.WELFARE, BtnID.NEWSER]) buttons.setBtnState(id, true, hub);
  buttons.bind(screen, vi.fn());
  buttons.setBtnState(BtnID.DAY_CHARGE, true, hub);
  // Set back before the check, so that a failure doesn't leave the later tests in the reduced
  // version.
  LoginInfo.varsiontype = "0";
  expect(shown(screen)).toEqual(["", "btnWelfare"]);
});

test("a table that names a button that nobody has is an error", () => {
  const headings = "索引 类型 顺序 控件名 等级条件 vip限制 功能名称";
  // The row asks for level 1 and no vip, which leaves the unknown name btnNone as the cause of the
  // error.
  giveTables(table("mydb_zhujiemiantubiao_tbl", headings, "999 1 1 btnNone 1 0 福利"));
  const bind = () => new EntranceButtons().bind(create(zhujiemian1UI), vi.fn());
  expect(bind).toThrow("无法找到该控件btnNone请重新对照表格和UI");
  giveGameTables();
});

test("where nobody may pay, no entrance is seen", () => {
  // The answer is read when the event comes, so the event has to follow the change here, and again
  // after the restore.
  const canPay = vi.spyOn(PfApi.getMe(), "canPay").mockReturnValue(false);
  EventBridge.getMe().event("canPayChange");
  expect(ui.boxIcon.visible).toBe(false);
  canPay.mockRestore();
  EventBridge.getMe().event("canPayChange");
  expect(ui.boxIcon.visible).toBe(true);
});

test("features write times, gifts and letters on their entrances", () => {
  home.setEndTime(0, "1天02小时");
  // An empty text must leave the label as it was, and index 9, the last of the ten labels, must
  // not touch the first.
  for (const [index, text] of [
    [0, ""],
    [9, "5"],
  ] as const)
    home.setEndTime(index, text);
  expect(ui.labZhuwangTime.text).toBe("1天02小时");

  // The second gift has the index of the first and is ignored, so the picture stays. The third has
  // a new index, and its "0" clears the picture.
  const gifts = [
    { index: 1, icon: "jinbi" },
    { index: 1, icon: "yuanbao" },
    { index: 2, icon: "0" },
  ];
  const icons = gifts.map(gift => {
    home.setLoginIcon(gift);
    return ui.imgAddLogin.skin;
  });
  expect(icons).toEqual(["ui/baseUI/jinbi.png", "ui/baseUI/jinbi.png", ""]);

  home.refreshMailTip(3, true);
  expect([ui.imgTipMail.visible, ui.labMail.text]).toEqual([true, "3"]);
  // A count of 0 is written as a space, and without the second argument the dot goes out.
  home.refreshMailTip(0);
  expect([ui.imgTipMail.visible, ui.labMail.text]).toEqual([false, " "]);
});

test("the bubble shows what is on today, and the next one when that is over", () => {
  // Sets the clock, has the home screen look for its bubble again, and gives the bare file name,
  // or nothing when no bubble is on.
  const look = (seconds: number) => {
    world.data.srvSysSec = seconds;
    tell("28.29");
    return ui.imgReward.skin.replace(/.*\//, "");
  };
  // Day 1 has both bubbles, and the first of the table wins. On day 2 the first has closed at
  // midnight, and on day 3 the second has too.
  expect([0, 1, 2, 3].map(day => look(now + day * DAY))).toEqual(["", "first.png", "second.png", ""]);
  // One second before the first bubble closes. The clock then moves on without a notice, so the
  // bubble itself has to find out that its time is over.
  look(now + 2 * DAY - 1);
  world.data.srvSysSec = now + 2 * DAY;
  pass(2000);
  expect(ui.imgReward.skin).toContain("second.png");
});

test("the chest is there for players of level 20 where adverts can be watched", () => {
  vi.spyOn(PfApi.getMe(), "supportAd", "get").mockReturnValue(true);
  const look = () => [ui.btnAD.visible, RDBinder.tipType(RDType.ACT_AD), home.cntEnough];
  // At level 19 the chest is hidden although cntEnough is true: the level is checked apart from
  // the adverts that are left.
  reach(19);
  expect(look()).toEqual([false, false, true]);
  reach(20);
  expect(look()).toEqual([true, true, true]);
  // Five adverts watched reach the day's limit, and with no stage reward open the entrance goes as
  // well.
  tell("28.115", { nVal: 5 });
  expect(look()).toEqual([false, false, false]);
});

test("the lantern folds the activities away and tells what is new there", () => {
  const look = () => [ui.boxLT1.y, ui.boxTipAct.visible, ui.imgTipActPanel.visible, ui.btnActPanel.skin.slice(10)];
  home.setBtnState(BtnID.OFFER_TASK, true, hub);
  reach(15);
  RDBinder.sendTip(hub, RDType.REWARD, true);
  tap(ui.btnActPanel);
  pass(400);
  expect(look()).toEqual([-500, true, true, "sbtn_zhankai.png"]);
  RDBinder.sendTip(hub, RDType.REWARD, false);
  expect(ui.imgTipActPanel.visible).toBe(false);
  // Three presses without a pause: open, folded, open. The last one must win, and the box must
  // return to exactly 88.
  for (let press = 0; press < 3; press++) tap(ui.btnActPanel);
  pass(400);
  expect(look()).toEqual([88, false, false, "sbtn_shouqi.png"]);
});

test("the corner at the lower left folds into its button", () => {
  reach(15);
  // Kept from before the fold, to show that folding and unfolding doesn't shift the box.
  const { x } = ui.boxLDH;
  RDBinder.sendTip(hub, RDType.FRIEND, true);
  tap(ui.btnExpend);
  pass(400);
  expect([ui.boxLDH.visible, ui.boxLDV.visible, ui.boxTip.visible]).toEqual([false, false, true]);
  tap(ui.btnExpend);
  pass(400);
  expect([ui.boxLDH.visible, ui.boxLDH.x, ui.boxTip.visible]).toEqual([true, x, false]);
});

// ---- the town

/** Moves a finger over the town; `from` is what it presses. */
function drag(from: Container, distance: number): void {
  // The finger goes down in the middle of the pressed thing and moves in ten steps of 16 ms; a
  // distance of -200 makes steps of 20 to the left.
  const { x, y } = from.localToGlobal({ x: from.width / 2, y: from.height / 2 });
  pointer.down(x, y);
  for (let step = 1; step <= 10; step++) {
    pointer.move(x + (distance * step) / 10, y);
    pass(16);
  }
  // The finger rests before it is lifted, and the long wait after that lets the town come to a
  // stop.
  pass(200);
  pointer.up(x + distance, y);
  pass(3000);
}

const map = ui.imgSysMap;
/**
 * A spy without a replacement lets the real action run, so a press on a building still has its
 * effect.
 */
const doAction = vi.spyOn(GameAction, "doAction");

test("a drag moves the town and opens nothing, and every layer ends where the town ends", () => {
  const start = map.x;
  // The town starts in the middle of a width of 750.
  expect(start).toBe((750 - map.width) / 2);
  drag(ui.imgPractice, -200);
  expect([map.x < start - 100, map.y, doAction.mock.calls.length]).toEqual([true, 30, 0]);
  // Each layer has an x of its own on top of the map's, so its edge on the screen is the sum of
  // both. At the left end that must be 0 and at the right end 750; otherwise a gap would show or a
  // part could never be reached.
  for (const layer of [ui.imgScrollBg1, ui.imgScrollBg2, ui.imgScrollBg3, ui.imgScrollBg4]) {
    home.checkTween2Sys(ui.imgFate);
    pass(1100);
    expect(map.x + layer.x).toBe(0);
    home.checkTween2Sys(ui.imgCrossServer);
    pass(1100);
    expect(map.x + layer.x + layer.width).toBeCloseTo(750);
  }
  // A building away from the ends comes to the middle of the screen, 750 / 2 = 375.
  home.checkTween2Sys(ui.imgPalace);
  pass(1100);
  expect(ui.imgPalace.localToGlobal({ x: ui.imgPalace.width / 2, y: 0 }).x).toBeCloseTo(375);
});

test("what costs money comes last and is folded away; its dot shows outside", () => {
  const offers = {};
  reach(60);
  // Folded entrances are still children, so visible has to be checked here.
  const seen = () => ui.boxLT1.children.filter(({ visible }) => visible).map(({ name }) => name);
  const ids = [BtnID.RECHARGE, BtnID.LUX_CHARGE, BtnID.WELFARE, BtnID.TURN_TABLE, BtnID.TOTAL_LOGIN];
  for (const id of ids) home.setBtnState(id, true, offers);
  pass(400);
  const free = seen();
  expect([free.includes("btnAddLog"), free.includes("btnCharge"), ui.imgTipFold.visible]).toEqual([true, false, false]);
  RDBinder.sendTip(offers, RDType.LUX_CHARGE, true);
  expect(ui.imgTipFold.visible).toBe(true);
  tap(ui.btnFold2);
  pass(400);
  // The two that cost money come after everything that was seen before, in an order that unfolding
  // leaves alone.
  expect(seen()).toEqual([...free, "btnCharge", "btnLuxFirst"]);
  tap(ui.btnFold2);
  pass(400);
  expect(seen()).toEqual(free);
  // Withdrawn in the name of the same object that asked; requests of other features for these
  // entrances stay.
  for (const id of ids) home.setBtnState(id, false, offers);
});

test("on a short phone a third row of entrances folds away; brought back, it hides no sign of the towers", () => {
  // what others ask for stays when it goes
  const festival = {};
  reach(60);
  // How far down the screen the sign of a tower stands; a greater number means that the land has
  // given way.
  const top = () => ui.imgPractice.getChildByName("lock")!.localToGlobal({ x: 0, y: 0 }).y;
  const high = top();
  const ids = [
    BtnID.WELFARE,
    BtnID.NEWSER,
    BtnID.LIMIT,
    BtnID.TOTAL_LOGIN,
    BtnID.RISE,
    BtnID.FEST_ACT,
    BtnID.NEW_CARD,
    BtnID.WORLD_BOSS,
  ];
  // With six entrances to a row, these push the left box into a further row.
  const more = [BtnID.OFFER_TASK, BtnID.YB_LOTTE, BtnID.CHLG_BOOK, BtnID.LUCKGOD, BtnID.TURN_TABLE, BtnID.GOLDEGG];
  for (const id of [...ids, ...more]) home.setBtnState(id, true, festival);
  pass(400);
  const last = ui.boxLT1.children.at(-1)!;
  // While the last row is folded the land keeps its height.
  expect([last.visible, ui.imgTipFold.visible, top()]).toEqual([false, false, high]);
  RDBinder.sendTip(festival, RDType.LUCKGOD, true);
  expect(ui.imgTipFold.visible).toBe(true);
  tap(ui.btnFold2);
  pass(400);
  // Once the entrance itself can be seen, the fold's dot has nothing left to stand for.
  expect([last.visible, ui.imgTipFold.visible]).toEqual([true, false]);
  RDBinder.sendTip(festival, RDType.LUCKGOD, false);
  expect(top()).toBeGreaterThan(high);
  // The lowest entrance may reach less than 20 into the sign of the tower.
  expect(last.localToGlobal({ x: 0, y: last.height }).y - last.pivotY).toBeLessThan(top() + 20);
  // The rows are still unfolded here, so it is the shorter box that lets the land rise again.
  for (const id of more) home.setBtnState(id, false, festival);
  pass(100);
  expect(top()).toBe(high);
  for (const id of ids) home.setBtnState(id, false, festival);
  // the next player finds them folded
  home.mouse_click({ target: ui.btnFold2 } as never);
});

test("the town stands still while the guide waits for the player", () => {
  const start = map.x;
  // A guide that is forced and waits for the player; the drag must then leave the map exactly
  // where it was.
  Object.assign(SysRef, { guideManager: { curGuide: { curProg: { isForce: true, waitingOper: true } } } });
  drag(ui.imgPalace, -100);
  expect(map.x).toBe(start);
  Object.assign(SysRef, { guideManager: undefined });
});

test("a press on a building leads inside; a closed one tells why it is closed", () => {
  reach(20);
  const message = vi.spyOn(SendMsgTools, "message");
  const look = (house: Container) => ["lock", "content"].map(name => house.getChildByName(name)?.visible);
  // At level 20 the palace, which needs 26, shows its lock in place of its content, while the
  // combine building is open.
  expect([look(ui.imgPalace), look(ui.imgCombine), ui.labMelt.visible]).toEqual([[true, false], [false, true], true]);
  const desc = ui.imgPalace.getChildByName("lock")?.getChildByName<Container & { text: string }>("desc");
  expect(desc?.text).toBe("26级开启");
  expect([ui.imgTipPalace.alpha, ui.imgTipCombine.alpha]).toEqual([0, 1]);
  standIn({ cardupstarMan: undefined });
  tap(ui.imgPalace);
  // The action is started for a closed building as well; the answer is the message with its name
  // and level.
  expect(doAction).toHaveBeenLastCalledWith(83);
  expect(message).toHaveBeenLastCalledWith("英灵殿26级开启");
});

// ---- clicks

test("every button leads to a feature that the program knows, and tells when that is still to come", () => {
  const message = vi.spyOn(SendMsgTools, "message");
  /** The buttons that lead nowhere yet. */
  const press = (): string[] =>
    Object.entries(ways).flatMap(([name, way]) => {
      // Cleared before each way, so that the last message can't come from the button before it.
      message.mockClear();
      way();
      return message.mock.lastCall?.[0] === "敬请期待" ? [name] : [];
    });
  // Managers that aren't loaded here become undefined, so what leads to them must answer that it
  // is still to come.
  for (const { field } of managerTable)
    if (!(Reflect.get(SysRef, field) instanceof ManagerBase)) standIn({ [field]: undefined });
  // these have one object, but no field
  const panels = ["btnService", "btnZSHL"];
  expect(press()).toEqual(Object.keys(ways).filter(name => !panels.includes(name)));
  // Now every manager field holds something that can be opened, and btnFmt is the one button that
  // still announces its feature.
  const feature = { openMe: vi.fn(), open: vi.fn(), openByCombating: () => false };
  for (const { field } of managerTable) Object.assign(SysRef, { [field]: feature });
  expect(press()).toEqual(["btnFmt"]);
  // panels that are still loading open, so that they are closed with the others
  pass(100);
});

test("the entrance of limited plays keeps clear of the chat, however long the column is", () => {
  const chat = { left: 660, top: 762 };
  // Covers both places of the entrance. A column of 430 puts it below at 650, where its right edge
  // passes 660 and it must end above the chat. A column of 540 is over the limit of 450, so it
  // moves to 558, and 558 + 100 = 658 keeps it left of the chat.
  for (let column = 100; column < 800; column += 110) {
    ui.boxRT1.changeHandler!(column);
    const { x, y } = ui.boxLimit.localToGlobal({ x: 100, y: 100 });
    // The height is part of the compared value, so a failure tells which column it was.
    expect([column, x <= chat.left || y <= chat.top]).toEqual([column, true]);
  }
});
