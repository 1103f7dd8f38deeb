/*
 * Plays the screens of the kings' road against the game's own server features instead of prepared
 * answers. Tests tap buttons, let time pass with pass or play, and compare labels, open panels and
 * the requests that were sent. Where a case is hard to reach by play, the standing is set on the
 * server or a single message is handed in by answer. The panels are single instances that outlive
 * a test, so whatever a test changes in them by hand it has to put back.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { kingsRoad } from "#server/features/kingsRoad/kingsRoad";
import { startAt } from "#server/features/kingsRoad/points";
import { LINE_UP, roadOf, setStanding, tiersOf } from "#server/features/kingsRoad/roads";
import { matches } from "#server/features/kingsRoad/season";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { chat } from "#server/features/social/chat";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import {
  answer,
  open,
  pass,
  screenOf,
  standIn,
  startScreens,
  takeRequests,
  tap,
  tapAtOnce,
  tell,
} from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../chat/ChatManager";
import "../../combat/CombatInfoManager";
import { MessageBox } from "../../messageBox/MessageBox";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../video/VideoManager";
import { KRChlgRcdDetailPanel } from "./KRChlgRcdDetailPanel";
import { KRChlgRcdPanel } from "./KRChlgRcdPanel";
import { KRChlgRetPanel } from "./KRChlgRetPanel";
import { KRFindFoePanel } from "./KRFindFoePanel";
import { KRLevRwdPanel } from "./KRLevRwdPanel";
import { KRSeasonRstPanel } from "./KRSeasonRstPanel";
import { KRTopPlayerPanel } from "./KRTopPlayerPanel";
import "./KingsRoadManager";

startScreens();
const server = joinWorld(role, ...heroFeatures, chat, replays, kingsRoad);
const { world, player } = server;
startAvatars();
const { krManager, krField } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");
tell(BASE_LOADED);
pass(7 * 86_400_000);

// Gives the player level 40 and six heroes in the line-up of the kings' road before each test.
// Whatever else a test needs, such as money or a standing, it sets itself.
beforeEach(() =>
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 40);
    setLineUp(player, LINE_UP, [10305, 20405, 30505, 40605, 50305, 60305], { lev: 200, insqua: 3 });
  }),
);

/**
 * Puts the player into a tier with some points above its start: stand(1, 40) is 40 points into the
 * first tier. The points come after more, so more can add wins or fights but can't replace them.
 */
const stand = (tier: number, points = 0, more = {}): void =>
  server.change(player => {
    const start = startAt(tiersOf(world), tier);
    setStanding(player, { ...start, ...more, points: start.points + points });
  });
/**
 * Reaches a part of a cell by its name, as the type of the list doesn't tell what its cells hold.
 */
const partIn = (box: Container, name: string) => partsOf<Record<string, Container & Label>>(box)[name];
/** The kinds of what was asked of the kings' road. */
const asked = () => takeRequests().flatMap(([id, body]) => (id === "31.71" ? (body as { eType: number }).eType : []));

test("the page tells the tier, the way to the next one, and the prize that waits", () => {
  stand(1, 40);
  const page = open(krManager);
  expect([page.labPoints.text, page.labNextLev.text, page.labChlgT.text]).toEqual(["40/100", "布衣二阶", "10/10"]);
  expect([page.btnGetLevRwd.label, page.imgTipLevRwd.visible]).toEqual(["领取", true]);
  // The prize can be fetched once. Afterwards the button is disabled and bears the label for a
  // prize not yet earned.
  tap(page.btnGetLevRwd);
  expect([page.btnGetLevRwd.label, page.btnGetLevRwd.disabled]).toEqual(["未达成", true]);
  expect(RDBinder.tipType(RDType.KING_ROAD)).toBe(true);

  krManager.closeMe();
  // With 100 points the tier is full, so the page speaks of the promotion matches and hides the
  // box of the next tier.
  stand(2, 100, { fights: 1, wins: 1 });
  open(krManager);
  expect([page.labUpLevDesc.text, page.boxNextLev.visible]).toEqual(["当前为升段状态，需2场1胜可升段", false]);
  krManager.closeMe();
  // The last tier has no next one and no promotion. At exactly 100 points there is no surplus to
  // show yet.
  stand(16, 100);
  open(krManager);
  expect([page.boxMaxLevInfo.visible, page.labNextLev.text, page.labUpLevDesc.visible]).toEqual([
    false,
    "已达最大段位",
    false,
  ]);
  krManager.closeMe();
  // The 30 points beyond the 100 of the last tier are what the page now shows.
  stand(16, 130);
  // Array elements are evaluated in order, so the page has been opened again before its points are
  // read.
  expect([open(krManager).boxMaxLevInfo.visible, page.labMaxLevPoints.text]).toEqual([true, "30"]);
});

test("the pass and the shop lie beside the road; the matches of kings are still to come", () => {
  const [openMeByIdx, openByType] = [vi.fn(), vi.fn()];
  standIn({ rewardManager: { openMeByIdx }, shopManager: { openByType } });
  const page = open(krManager);
  tap(page.boxKingReward);
  tap(page.btnShop);
  expect([openMeByIdx.mock.lastCall, openByType.mock.lastCall]).toEqual([[3], [1, 8]]);
  // The button must leave the player on the first tab and only tell him to wait.
  tap(page.btnKing);
  expect([page.tabType.selectedIndex, message.mock.lastCall?.[0]]).toEqual([0, "敬请期待"]);
});

test("matches can be bought until none is left", () => {
  // Agrees to each purchase at once instead of showing the box.
  const ask = vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, sure) => void sure?.(true) as never);
  // Enough for more than both purchases: 20 + 30 leaves 50. The third tap is thus refused because
  // none is left to buy, not for lack of money.
  server.change(player => player.wallet.set(WealthType.YB, 100));
  const page = open(krManager);
  expect(page.labChlgTByYB.text).toBe("2）");
  for (let buy = 0; buy < 3; buy++) tap(page.btnBuyChlgT);
  // The prices stand between tags, which are cut out before comparing. The third tap adds no
  // question, only the message checked below.
  expect(ask.mock.calls.map(([text]) => text.replace(/<.*>/, ""))).toEqual([
    "是否花费20购买一次匹配次数",
    "是否花费30购买一次匹配次数",
  ]);
  // Both purchases raise the count as well as the limit, from 10 to 12.
  expect([page.labChlgT.text, message.mock.lastCall?.[0]]).toEqual(["12/12", "当前购买次数已用完"]);
  ask.mockRestore();
});

test("on a slow line nobody reads the price of the last match for the next", () => {
  const ask = vi.spyOn(MessageBox, "showMsg");
  server.change(player => {
    player.wallet.set(WealthType.YB, 100);
    // Uses up the ten free matches, so that a search would have to offer a purchase.
    matches.use(player, undefined, 10);
  });
  const page = open(krManager);
  // From here on the server still acts on requests, but its answers are held back. The client
  // keeps the old price until they come.
  server.isLate = true;
  tap(page.btnBuyChlgT);
  tap(screenOf(ask.mock.results[0].value as MessageBox).btnConfirm);
  pass(1000);
  tapAtOnce(page.btnFindTarget);
  pass(500);
  tapAtOnce(screenOf(KRFindFoePanel.getMe()).btnFindTarget);
  // Three taps have led to one question, and 100 - 20 = 80 shows that one match was paid for. A
  // second question would have named the old price.
  expect([ask.mock.calls.length, player.wallet.get(WealthType.YB)]).toEqual([1, 80]);
  server.isLate = false;
  // Lets the late answer come in, after which the next question must name 30.
  pass(1000);
  KRFindFoePanel.getMe().closeMe();
  tap(page.btnBuyChlgT);
  expect(ask.mock.lastCall?.[0]).toContain("30购买");
  ask.mockRestore();
});

test("an opponent is sought once, fought once, and the result leads back", async () => {
  // Fixes what the server leaves to chance, so that the run can be repeated.
  setChance(() => 0);
  const page = open(krManager);
  tap(page.btnFindTarget);
  const finder = screenOf(KRFindFoePanel.getMe());
  expect([finder.labFoeName.text, finder.btnFindTarget.label, finder.boxTargetInfo.visible]).toEqual([
    "????",
    "匹配对手",
    false,
  ]);
  // Drops the requests of the opening, so that only those of the search are counted.
  takeRequests();
  // The second tap finds the search already running and must not send another.
  tapAtOnce(finder.btnFindTarget, finder.btnFindTarget);
  expect(finder.btnFindTarget.label).toBe("匹配中...");
  // Longer than the 1200 ms before the server is asked, so its answer is there as well.
  pass(1500);
  expect([asked(), finder.btnFindTarget.label, finder.boxTargetInfo.visible]).toEqual([[1], "立刻挑战", true]);
  expect([finder.boxFoeCard1.visible, finder.cQuickFight.visible]).toEqual([true, false]);
  tap(finder.btnFindTarget);
  await play(600);
  expect([krField.isOpen, krManager.isOpen, KRFindFoePanel.getMe().isOpen]).toEqual([true, false, false]);
  // The page must not open over a running fight.
  krManager.openMe();
  expect(krManager.isOpen).toBe(false);
  // the countdown has ended with the tap
  await play(11_000);
  // The search was already taken by the earlier check. A single 2 is left, so the end of the
  // countdown didn't challenge again after the tap.
  expect(asked()).toEqual([2]);
  krField.checkFinishChlg();
  await play(600);
  const result = screenOf(KRChlgRetPanel.getMe());
  // The expected texts follow the server's points, so the test holds for a win and for a loss.
  // With 25 points it expects "25/100" and "25", with 0 points "0/100" and "不变".
  const { points } = roadOf(player).standing;
  expect([result.labPoints.text, result.labTotalPoints.text, result.labAddPoints.text]).toEqual([
    `${points}/100`,
    `精英积分：${points}`,
    points ? "25" : "不变",
  ]);
  tap(result.btnBack2Sys);
  pass(500);
  // The duel has used one of the ten matches.
  expect([krManager.isOpen, page.labChlgT.text]).toEqual([true, "9/10"]);
});

test("the countdown fights by itself, and one who has waited is there again", async () => {
  tap(open(krManager).btnFindTarget);
  const finder = screenOf(KRFindFoePanel.getMe());
  tap(finder.btnFindTarget);
  pass(1500);
  const name = finder.labFoeName.text;
  expect(finder.labCD4Fight.text).not.toBe("");
  // Closing the panel gives up neither the opponent nor the countdown. The same name after the
  // next opening shows that nobody new was sought.
  tap(finder.btnClose);
  tap(open(krManager).btnFindTarget);
  pass(500);
  expect(finder.labFoeName.text).toBe(name);
  tap(finder.btnClose);
  // The panel is closed now, so only the countdown can have started the fight.
  await play(11_000);
  expect(krField.isOpen).toBe(true);
  krField.checkFinishChlg();
  await play(600);
  tap(screenOf(KRChlgRetPanel.getMe()).btnConfirm);
});

test("the fight waits while the player changes his line-up", () => {
  tap(open(krManager).btnFindTarget);
  const finder = screenOf(KRFindFoePanel.getMe());
  tap(finder.btnFindTarget);
  pass(1500);
  tap(finder.btnFmt);
  takeRequests();
  // Far longer than the countdown, yet with the line-up panel in front no challenge may be sent.
  pass(25_000);
  expect([SysRef.cardFormatManager.isOpen, asked()]).toEqual([true, []]);
  SysRef.cardFormatManager.closeMe();
  // Once that panel is closed, the rest of the countdown runs off and sends exactly one.
  pass(11_000);
  expect(asked()).toEqual([2]);
});

test("a tap just after the countdown doesn't challenge again, and nobody waits into the next season", () => {
  tap(open(krManager).btnFindTarget);
  const finder = screenOf(KRFindFoePanel.getMe());
  tap(finder.btnFindTarget);
  pass(1500);
  // Nothing reaches the server, so no answer comes to free the challenge. This is the moment
  // between the countdown and the answer.
  const send = vi.spyOn(krManager, "sendOper").mockImplementation(() => {});
  pass(11_000);
  // The challenge of the countdown is still open, so this tap must send nothing.
  tap(finder.btnFindTarget);
  expect(send.mock.calls).toEqual([[2]]);
  send.mockRestore();
  // Long enough for a new season to begin, whose summary makes the panel forget the opponent.
  pass(14 * 86_400_000);
  expect([finder.labFoeName.text, finder.btnFindTarget.label]).toEqual(["????", "匹配对手"]);
});

test("a promotion shows both tiers", () => {
  const panel = KRChlgRetPanel.getMe();
  // Tier 3 ends where tier 4 begins, at 300 points. The promotion itself therefore changes no
  // points: 300 - 300 gives "不变" without an arrow, and the new tier starts with 0.
  const change = { oldId: 3, newId: 4, oldVal: 300, newVal: 300, newTmpVal: 45, prizes: [] };
  panel.showRet(change as unknown as netData.stReturnDuanweiBattleResult);
  const result = screenOf(panel);
  expect([result.boxUpLev.visible, result.labLastLev.text, result.labNewLev.text]).toEqual([
    true,
    "布衣三阶",
    "侠士一阶",
  ]);
  expect([result.labAddPoints.text, result.imgPtArrow.visible, result.labCurPoitns.text]).toEqual([
    "不变",
    false,
    "段位积分：0",
  ]);
});

test("a record tells what was done, and is shared once a minute", () => {
  // Two wins in three fights are 66.67 percent, which the record rounds down to "66%".
  server.change(player =>
    Object.assign(roadOf(player).feats, { fights: 3, wins: 2, mostWins: 2, mostDamage: 1234, mostTier: 1 }),
  );
  tap(open(krManager).btnSeasonRst);
  const record = screenOf(KRSeasonRstPanel.getMe());
  expect([record.labWinRate.text, record.labWinT.text, record.labLev.text]).toEqual(["66%", "2", "布衣一阶"]);
  expect([record.labFoeName.text, record.labNoFoeTip.visible, record.btnPreSeason.disabled]).toEqual([
    "暂无",
    true,
    true,
  ]);
  const hear = vi.spyOn(SysRef.chatManager, "sendMsg");
  // No time to speak of lies between the two rounds, so the second falls into the pause of 60
  // seconds and must reach no chat.
  for (let share = 0; share < 2; share++) {
    tap(record.btnShare);
    tap(record.btnShare2);
  }
  expect([hear.mock.calls.length, message.mock.lastCall?.[0]]).toEqual([1, "分享功能冷却中，每次分享需间隔60秒"]);
  // The shared text ends with the player's id, by which readers can open his record.
  expect(hear.mock.lastCall![0].szChatMsg).toContain(`|49|${player.id}~}`);

  // Somebody who has never fought has neither a tier nor a rate, and another player's record can't
  // be shared.
  const other = server.join("朝露");
  KRSeasonRstPanel.getMe().showRstOfTar(other.player.id);
  pass(500);
  expect([record.btnShare.visible, record.labLev.text, record.labWinRate.text]).toEqual([false, "无", "0%"]);
});

test("duels are listed, and watched from their details", async () => {
  tap(open(krManager).btnChlgRcd);
  const list = screenOf(KRChlgRcdPanel.getMe());
  expect(list.listRcd.array).toEqual([]);
  // The first tab is empty, as the player hasn't fought yet. The second lists duels that are there
  // without him.
  list.tabRcdType.selectedIndex = 1;
  pass(500);
  expect(list.listRcd.array.length).toBeGreaterThan(3);
  tap(partIn(list.listRcd.cells[0], "btnDetail"));
  const detail = screenOf(KRChlgRcdDetailPanel.getMe());
  const [row] = detail.listChlgRcd.cells;
  expect(detail.labLeftName.text).toBe(partIn(partIn(list.listRcd.cells[0], "boxLeft"), "labName").text);
  // Starts a replay, for which the search panel keeps no result.
  tap(partIn(row, "btnFightRcd"));
  await play(600);
  expect(krField.isOpen).toBe(true);
  krField.checkFinishChlg();
  await play(600);
  // Without a kept result the field goes back to the details rather than to the result panel, and
  // the page of the road is open again.
  expect([krField.isOpen, krManager.isOpen, KRChlgRetPanel.getMe().isOpen]).toEqual([false, true, false]);
});

test("all tiers bring something, the highest first", () => {
  tap(open(krManager).btnRwdInfo);
  const { listLevRwd, tabRwdType, labFirstDesc } = screenOf(KRLevRwdPanel.getMe());
  // All 16 tiers have a prize for first reaching them, so the filter drops none, and the reversed
  // order puts the last tier on top.
  expect([listLevRwd.array.length, partIn(listLevRwd.cells[0], "labLevName").text]).toEqual([16, "王者"]);
  expect(labFirstDesc.visible).toBe(true);
  // Setting the index runs the handler of the tab, as a tap on it would.
  tabRwdType.selectedIndex = 1;
  expect(labFirstDesc.visible).toBe(false);
});

test("places without a player wait for one", () => {
  tap(open(krManager).btnSeasonTop);
  const top = screenOf(KRTopPlayerPanel.getMe());
  expect([top.labSeason.text, top.btnNextSeason.disabled]).toEqual(["第1赛季", true]);
  // Two players for six places: the second place shows its name, while the third has nobody and
  // keeps its notice.
  const infos = ["慕容雪", "云中鹤"].map(szName => ({ szName, nBodyId: 10305 }));
  answer("31.80", { nSeasonIndex: 1, infos });
  expect(partIn(partIn(top.boxTop2, "boxStage"), "labName").text).toBe("云中鹤");
  expect([partIn(top.boxTop2, "labNoTip").visible, partIn(top.boxTop3, "labNoTip").visible]).toEqual([false, true]);
});

test("nobody is asked to buy a match at midnight, when there are new ones", () => {
  tap(open(krManager).btnFindTarget);
  expect(KRFindFoePanel.getMe().isOpen).toBe(true);
  // The change of day has to close the page and the search panel above it, so no question about a
  // purchase is left.
  tell(DAY_CHANGED);
  expect([krManager.isOpen, KRFindFoePanel.getMe().isOpen]).toEqual([false, false]);
});

test("a record from the chat is of the season that runs, also for players who haven't seen the road yet", () => {
  // Puts the manager back to where no summary has come. The field is private, hence the detour
  // through Reflect.
  Reflect.set(krManager, "_sumInfo", undefined);
  // Holds back the server's own answer, so that the summary of season 5 below is the one the panel
  // hears.
  server.isLate = true;
  KRSeasonRstPanel.getMe().showRstOfTar(99);
  answer("31.72", { seasonIndex: 5 });
  expect(screenOf(KRSeasonRstPanel.getMe()).labSeason.text).toBe("第5赛季");
  // The panel is a single instance and would keep season 5 beyond this test.
  KRSeasonRstPanel.getMe().curSeason = 1;
});
