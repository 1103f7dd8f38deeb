/*
 * Plays the screens of the war gods' altar against a server that runs inside the test: offerings,
 * the fight with Chiyou, the hall of champions and the map that leads to them. Taps drive the
 * managers, and the assertions read both what the screens show and what the player owns on the
 * server. World and player are set up once for the whole file, so beforeEach moves the clock and
 * sets the balances anew. Some tests feed an answer to the client by hand, and the screen then
 * follows that answer.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import { pointer } from "#engine/Pointer";
import type { Label } from "#engine/text/Label";
import { seconds, WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { inWeek } from "#server/features/contests/timetable";
import { dailySelection } from "#server/features/dailySelection";
import { tellLineUps } from "#server/features/heroes/formations";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { chiyou } from "#server/features/warGodAltar/chiyou";
import { warGodHall } from "#server/features/warGodAltar/hall";
import { warGodOfferings } from "#server/features/warGodAltar/offerings";
import { warGodBattlefield } from "#server/features/warGodBattlefield/warGodBattlefield";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { answer, hold, open, pass, screenOf, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import "../combat/CombatInfoManager";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../spMall/SPMallManager";
import "../video/VideoManager";
import "./battle/WgBattleInfoManager";
import { BossChlgRcdPanel } from "./boss/BossChlgRcdPanel";
import { BossFailPanel } from "./boss/BossFailPanel";
import "./boss/BossField";
import { BossPanel } from "./boss/BossPanel";
import { WarGodTopPanel } from "./top/WarGodTopPanel";
import "./WgEntranManager";
import "./worship/WorshipManager";

startScreens();
const server = joinWorld(
  role,
  ...heroFeatures,
  battles,
  replays,
  dailySelection,
  warGodOfferings,
  chiyou,
  warGodHall,
  warGodBattlefield,
);
const { world, player } = server;
startAvatars();
const { wgEntranMan, worShipManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");
tell(BASE_LOADED);

/** Goes to an hour of one of the season's days, counted from 1. */
const goTo = (day: number, hour = 12) => pass((inWeek(world, 1, day, hour) - seconds()) * 1000);

const strong = [10316, 10416, 10516, 10616, 20316, 20416];
/**
 * The same six fighters serve for defeat and victory, and only lev differs: 1 loses to Chiyou, 300
 * wins. The line-up is written straight into the player, so tellLineUps has to pass it on.
 */
const setTeam = (lev: number) =>
  server.change(player => {
    setLineUp(player, 10, strong, { lev, insqua: 3 });
    tellLineUps(player);
  });

beforeEach(() => {
  goTo(1);
  // Fixed balances let the tests check exact prices: the first offering leaves 970,000 of the
  // 1,000,000 gold, so it costs 30,000.
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 45);
    player.wallet.set(WealthType.GOLD, 1_000_000);
    player.wallet.set(WealthType.YB, 2000);
  });
  pass(2000);
});

const buttonsOf = (list: List) => list.cells.map(cell => partsOf<{ btnBuy: Button }>(cell).btnBuy);
/** Puts away what tells of a gain. */
const dismiss = () => {
  pass(600);
  UIStage.getInstance().closeUIInStack();
  pass(600);
};
/**
 * Nothing here clears the spy, so this may be a message from an earlier tap; it is undefined
 * before the first one.
 */
const said = () => message.mock.lastCall?.[0];

test("offerings raise a job: each good once, until they are refreshed", () => {
  // a server may leave out jobs for which nothing was offered yet
  answer("2.100", {});
  expect([RDType.WORSHIP, RDType.WG_ENTRAN].map(dot => RDBinder.tipType(dot))).toEqual([true, true]);
  const page = open(worShipManager);
  expect([page.labLev.text, page.labProg.text, page.btnSP.visible, page.btnAll.visible]).toEqual([
    "0级",
    "0/10",
    true,
    false,
  ]);
  tap(buttonsOf(page.listWorship)[0]);
  expect([page.labLev.text, player.wallet.get(WealthType.GOLD), player.bag.count(702102)]).toEqual([
    "1级",
    970_000,
    10,
  ]);
  // What was bought can't be bought again, while the other good is still for sale. The refresh
  // below frees both.
  expect(buttonsOf(page.listWorship).map(({ disabled }) => disabled)).toEqual([true, false]);
  dismiss();
  tap(page.btnRefresh);
  expect(buttonsOf(page.listWorship).map(({ disabled }) => disabled)).toEqual([false, false]);
  // The free refresh is used up, so its button gives way to the paid one, which has 3 left.
  expect([page.btnRefresh.visible, page.btnRefresh2.visible, page.labTime.text, page.labTime2.text]).toEqual([
    false,
    true,
    "0",
    "3",
  ]);
  // nothing was bought since then
  tap(page.btnRefresh2);
  // The refresh is refused before it costs anything: the 2000 set by beforeEach are untouched.
  expect([said(), player.wallet.get(WealthType.YB)]).toEqual(["还没有购买祭品，无需刷新", 2000]);
});

test("the wheel turns to another job, which has offerings of its own", () => {
  const page = open(worShipManager);
  const [warrior, , tank] = page.radioSkill.items;
  tap(tank);
  pass(400);
  // After the turn the chosen job stands at y 72, the former one at 402, and the disc at 180
  // degrees.
  expect([Math.round(tank.y), Math.round(warrior.y), page.imgCircle.rotation]).toEqual([72, 402, 180]);
  tap(buttonsOf(page.listWorship)[1]);
  expect([page.labLev.text, player.bag.count(702101)]).toEqual(["2级", 15]);
  dismiss();
  tap(warrior);
  pass(400);
  // The level 2 reached above belongs to the other job alone.
  expect(page.labLev.text).toBe("0级");
});

test("with the privilege all of today is bought at once, for what was told", () => {
  const page = open(worShipManager);
  // some servers tell of the privilege alone
  answer("28.56", { infos: [{ tequanmallid: 304 }] });
  expect([page.btnAll.visible, page.labTime2.text]).toEqual([true, "5"]);
  SysRef.sendRpcNotice("13.48", { index: 304 });
  dismiss();
  expect([page.btnAll.visible, page.btnSP.visible, page.labTime.text, page.labTime2.text]).toEqual([
    true,
    false,
    "2",
    "5",
  ]);
  // The bag is compared with what it held before, since the window only asks: nothing may arrive
  // until it is confirmed.
  const before = player.bag.count(702102);
  const question = vi.spyOn(MessageBox, "showMsg");
  tap(page.btnAll);
  expect(question.mock.lastCall?.[0]).toContain("免费次数2次、付费次数5次，花费378元宝、19万金币");
  expect(player.bag.count(702102)).toBe(before);
  tap(screenOf(question.mock.results[0].value as MessageBox).btnConfirm);
  // Confirming uses up both counts, the 2 free and the 5 paid ones, and brings 160 things.
  expect(player.bag.count(702102)).toBe(before + 16 * 10);
  expect([page.labTime.text, page.labTime2.text, page.labLev.text]).toEqual(["0", "0", "8级"]);
  dismiss();
  tap(page.btnAll);
  expect(said()).toBe("已无可用次数");
});

test("somebody fights Chiyou, gets something all the same, and watches it again", async () => {
  const panel = BossPanel.getMe();
  const page = open(panel);
  expect([page.labLev.text, page.btnChlg.label, page.labCount.text, page.labTime.visible]).toEqual([
    "1",
    "试炼挑战",
    "5",
    false,
  ]);
  // Without a line-up the challenge is refused and costs no try. The fight that follows takes the
  // count from 5 to 4, although it is lost.
  tap(page.btnChlg);
  expect(said()).toBe("尚未设置武神坛阵容");
  setTeam(1);
  tap(page.btnChlg);
  await play(600);
  SysRef.bossField.checkFinishChlg();
  await play(600);
  const defeat = screenOf(BossFailPanel.getMe());
  expect(defeat.listRwd.array).toHaveLength(3);
  expect(SendMsgTools.msgTexts, "the window tells what it has brought").toEqual([]);
  tap(defeat.btnReturn);
  pass(600);
  expect([panel.isOpen, BossFailPanel.getMe().isOpen, page.labCount.text]).toEqual([true, false, "4"]);

  tap(page.btnFormat);
  pass(600);
  SysRef.cardFormatManager.closeMe();
  pass(600);
  // a late answer doesn't lay itself over what he has opened since
  tapAtOnce(page.btnReport, page.btnFormat);
  pass(600);
  expect([SysRef.cardFormatManager.isOpen, BossChlgRcdPanel.getMe().isOpen]).toEqual([true, false]);
  SysRef.cardFormatManager.closeMe();
  tap(page.btnReport);
  const { listVideo, tabType } = screenOf(BossChlgRcdPanel.getMe());
  expect(listVideo.array).toHaveLength(1);
  tap(partsOf<{ btnLook: Button }>(listVideo.cells[0]).btnLook);
  expect([SysRef.bossField.isOpen, SysRef.bossField.isReplay]).toEqual([true, true]);
  expect(tabType.selectedIndex).toBe(0);
});

test("a victory brings more", async () => {
  setTeam(300);
  const page = open(BossPanel.getMe());
  tap(page.btnChlg);
  await play(600);
  SysRef.bossField.checkFinishChlg();
  await play(600);
  // The defeat in the test before brought 3 things.
  expect(screenOf(ChlgRwdPanel.getMe()).listRwd.array).toHaveLength(5);
});

test("only the champion challenges Chiyou, and everybody pursues him", () => {
  setTeam(1);
  const panel = BossPanel.getMe();
  const page = open(panel);
  // A hidden label is put down as false. Of the time only the leading number counts: 5400 seconds
  // are an hour and a half, so parseInt keeps the 1 and a few passing seconds don't matter.
  const shown = () => [
    page.btnChlg.label,
    page.btnChlg.disabled,
    page.labTime.visible && `${page.labTimeType.text}${Number.parseInt(page.labTime.text, 10)}`,
    page.labCount.visible && page.labCountType.text + page.labCount.text,
    RDBinder.tipType(RDType.WAR_BOSS),
  ];
  const limitendtime = seconds() + 5400;
  // One value fills all three counters, whichever of them the state reads. Three tries are given:
  // used 0 shows 3, used 1 shows 2, and used 3 shows 0.
  const enter = (cyfightstate: number, godonlyid = 0, used = 0) => {
    const selfinfo = { fighttimeused: used, cfighttimeused: used, slfighttime: used };
    answer("2.106", { cylev: 6, cyfightstate, limitendtime, godonlyid, selfinfo });
    return shown();
  };
  // State 1 is for the champion: with godonlyid 0 the button is locked and the dot off, with the
  // player's own id the button opens and the dot lights up.
  expect(enter(1)).toEqual(["挑战", true, "限时挑战：1", "挑战次数：3", false]);
  expect(enter(1, player.id, 1)).toEqual(["挑战", false, "限时挑战：1", "挑战次数：2", true]);
  expect([page.listSkill.array.length, page.listRwd.array.length, panel.showHp]).toEqual([4, 5, false]);
  // In state 2 the button is open without being champion, but with no try left the dot stays off
  // and a press only brings a message.
  expect(enter(2, 0, 3)).toEqual(["追击", false, "限时追击：1", "追击次数：0", false]);
  expect([page.listRwd.array.length, panel.showHp]).toEqual([4, true]);
  tap(page.btnChlg);
  expect(said()).toBe("没有追击次数");
  expect(enter(3)).toEqual(["挑战", true, false, false, false]);
  enter(1, player.id);
  // Two seconds after limitendtime the challenge has to be closed, though no further answer was
  // fed in.
  pass(5_402_000);
  expect(shown().slice(0, 4)).toEqual(["挑战", true, false, false]);
});

test("the hall shows the champions of each season and group", () => {
  const hall = open(WarGodTopPanel.getMe());
  const names = () =>
    [hall.boxTop1, hall.boxTop2, hall.boxTop3].map(
      seat => partsOf<{ labName: Label }>(seat.getChildByName("boxStage")!).labName.text,
    );
  expect(hall.labCon.text).toBe("第1赛季");
  const first = names();
  expect(first.slice(1)).toContain(first[0]);
  hall.tabType.selectedIndex = 2;
  expect(names()).not.toEqual(first);
  tap(hall.btnChoose);
  hall.listSeason.selectedIndex = 1;
  pass(50);
  // The second season has no champions here, so each seat shows the placeholder.
  expect([hall.labCon.text, names()]).toEqual(["第2赛季", ["虚位以待", "虚位以待", "虚位以待"]]);
});

test("the map leads to all of them; a long press only drags it, and it steps aside for battles", () => {
  const map = open(wgEntranMan);
  // On the first day the season is only announced: boxWill shows while the period is above 0 and
  // below 3, boxDoing from 3 until before 12.
  expect([map.boxWill.visible, map.boxDoing.visible]).toEqual([true, false]);
  expect(SysRef.actEntranceManager.isOpen).toBe(false);
  // folded away, the shortcuts still tell that there is mail
  map.imgTipMail.visible = true;
  tap(map.btnExpend);
  expect([map.boxTip.visible, map.boxTip.children.map(({ visible }) => visible)]).toEqual([true, [true]]);
  // This is one millisecond over the 200 that AltarMap allows for a tap, so the press leads
  // nowhere.
  hold(map.imgWorship, 201);
  expect(worShipManager.isOpen).toBe(false);
  pass(2000);
  // a slow phone hears late that a quick finger has left
  const { x, y } = map.imgWorship.localToGlobal({ x: map.imgWorship.width / 2, y: map.imgWorship.height / 2 });
  pointer.down(x, y);
  pass(500);
  // The release is stamped 400 ms back, so of the 500 ms that passed only 100 count as held, and
  // the press is still a tap.
  pointer.up(x, y, performance.now() - 400);
  pass(600);
  expect(worShipManager.isOpen).toBe(true);
  worShipManager.closeMe();
  SysRef.funEntranceManager.changeUI2CombatMode(SysRef.bossField);
  // For a battle the map is hidden but stays open, so it can come back without opening again. Only
  // closing it brings the town back.
  expect([wgEntranMan.isOpen, map.visible]).toEqual([true, false]);
  SysRef.funEntranceManager.changeUI2HomeMode();
  expect(map.visible).toBe(true);
  wgEntranMan.closeMe();
  expect(SysRef.actEntranceManager.isOpen).toBe(true);
});
