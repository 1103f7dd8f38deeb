/*
 * Drives the hall of recorded fights through its buttons, lists and tabs, with a test server
 * answering, and checks what the player sees afterwards. All tests but the last enter through
 * openDuels, act on the first row and read its parts again after each answer. Some answers are
 * pushed by hand with answer, to bring about a change of the list or a stray record at a chosen
 * moment. The last test calls replay directly, with no hall on the screen.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { arena } from "#server/features/arena/arena";
import { battles } from "#server/features/battles";
import { neighbours } from "#server/features/neighbours";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { chat } from "#server/features/social/chat";
import { duels } from "#server/features/social/duels";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../arena/ArenaManager";
import "../arena/FightField";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { partsOf } from "../Others/ListCell";
import { FightType } from "./FightType";
import { MyCollectPanel } from "./MyCollectPanel";
import { OperType } from "./OperType";
import "./VideoManager";

startScreens();
const server = joinWorld(role, ...heroFeatures, neighbours, arena, battles, replays, duels, chat);
startAvatars();
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 10));
pass(1000);
/**
 * The spy lets the messages through and only records them; the tests read the last call, so each
 * check has to follow its tap directly.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { videoManager, fightField } = SysRef;

type Parts = Record<string, Container & Label & { selected: boolean }>;
/**
 * Looks the cell up at each call, so that a check after a redraw reads what the row shows now.
 */
const partOf = (list: List, row: number, name: string) => partsOf<Parts>(list.cells[row])[name];
/**
 * These are places in the tab bar, not values of FightType; the gap skips the tab at place 2.
 */
const [POPULAR, ARENA, , DUELS] = [0, 1, 2, 3];

const openDuels = () => {
  const hall = open(videoManager);
  tap(hall.tabVideo.items[DUELS]);
  return hall;
};

// Watching goes through play with OperType.VIDEO, which counts the replay and makes the hall the
// place to reopen after the battle. Statistics return from play before both the counting and the
// battle.
test("a duel is watched and leads back to the hall; its statistics play nothing", async () => {
  const { listVideo, tabVideo } = openDuels();
  // Read before the tap, because the count rises as soon as the record arrives.
  const watched = Number(partOf(listVideo, 0, "replay").text);
  tap(partOf(listVideo, 0, "btnLook"));
  await play(600);
  expect([fightField.isOpen, videoManager.isOpen]).toEqual([true, false]);
  fightField.checkFinishChlg();
  await play(600);
  expect([fightField.isOpen, videoManager.isOpen, tabVideo.selectedIndex]).toEqual([false, true, DUELS]);
  expect(Number(partOf(listVideo, 0, "replay").text)).toBe(watched + 1);
  tap(partOf(listVideo, 0, "btnData"));
  pass(500);
  expect([CombatStatisticsPanel.getMe().isOpen, fightField.combating]).toEqual([true, false]);
});

// The request leaves while the hall is open and its answer comes after closeMe. VideoManager still
// has _waitRet set then, so the first check in play lets the record pass, and it is hasLeft that
// drops it.
test.each(["btnLook", "btnData"])("on a slow line %s shows nothing to somebody who has left", async button => {
  const { listVideo } = openDuels();
  server.isLate = true;
  tap(partOf(listVideo, 0, button));
  videoManager.closeMe();
  server.isLate = false;
  await play(600);
  expect([fightField.isOpen, CombatStatisticsPanel.getMe().isOpen]).toEqual([false, false]);
});

test("a fight is liked once, collected, and shared from the hall at the hall's pace", () => {
  const { listVideo, imgOpt, btnjob1, btnjob2, btnjob3, btnCollect } = openDuels();
  const likes = Number(partOf(listVideo, 0, "like").text);
  tap(partOf(listVideo, 0, "btnLike"));
  expect([Number(partOf(listVideo, 0, "like").text), partOf(listVideo, 0, "like").color]).toEqual([
    likes + 1,
    "#493333",
  ]);
  tap(partOf(listVideo, 0, "btnCollect"));
  expect([message.mock.lastCall, partOf(listVideo, 0, "btnCollect").selected]).toEqual([["收藏成功"], true]);

  tap(partOf(listVideo, 0, "btnShare"));
  expect([imgOpt.visible, imgOpt.height, btnjob3.visible]).toEqual([true, 175, false]);
  // Being turned away for want of a family doesn't start the pause between shares: btnjob1 works
  // right after it.
  tap(btnjob2);
  expect(message.mock.lastCall).toEqual(["暂无家族"]);
  tap(btnjob1);
  expect([imgOpt.visible, partOf(listVideo, 0, "share").text]).toEqual([false, "1"]);
  pass(10_000);
  // The pause set by SHARE_PAUSE is still running here. shareVideo returns before it renews
  // _lastTime, so a refused try doesn't lengthen the wait.
  tap(partOf(listVideo, 0, "btnShare"));
  tap(btnjob1);
  expect(message.mock.lastCall).toEqual(["操作太过频繁，请稍后再试"]);
  // Two ways to turn away from an open menu: a tap on the row outside its button, and scrolling
  // the list. Each round opens the menu anew first.
  for (const turnAway of [() => tap(partOf(listVideo, 0, "btnLook").parent!), () => (listVideo.scrollBar.value = 20)]) {
    tap(partOf(listVideo, 0, "btnShare"));
    expect(imgOpt.visible).toBe(true);
    turnAway();
    expect(imgOpt.visible).toBe(false);
  }

  tap(btnCollect);
  const collection = screenOf(MyCollectPanel.getMe());
  expect(collection.labCount.text).toBe("1");
  // The hall's pause is still running, yet sharing from the collection succeeds. The count goes
  // from 1 to 2 and not to 3, since count gathers the listed and the collected fights in a Set and
  // raises a shared object once.
  tap(partOf(collection.listVideo, 0, "btnShare"));
  tap(collection.btnjob1);
  expect(partOf(collection.listVideo, 0, "share").text).toBe("2");
  // The same button puts a collected fight back, because collect asks hasCollect which of the two
  // requests to send.
  tap(partOf(collection.listVideo, 0, "btnCollect"));
  expect([message.mock.lastCall, collection.labCount.text]).toEqual([["取消收藏成功"], "0"]);
});

test("where a fight can be shared is never offered beside another one", () => {
  const { listVideo, imgOpt } = openDuels();
  const fights = (listVideo.array as { fight: netData.pbFightBriefing }[]).map(({ fight }) => fight);
  // Opens the menu on the first row, then sends the list again with another number in that row.
  // The copy keeps its timetick, so sorting leaves it in first place and only fightindex can tell
  // the menu that its fight has gone.
  const tellOf = (fightindex: number) => {
    tap(partOf(listVideo, 0, "btnShare"));
    answer("2.71", { fightresulttype: FightType.FIGHT, infos: fights.with(0, { ...fights[0], fightindex }) });
    return imgOpt.visible;
  };
  expect([fights[0].fightindex, 999].map(tellOf)).toEqual([true, false]);
});

test("fights are filtered by what matters in their kind", () => {
  const { tabVideo, listVideo, listCon, btnChoose, imgProvince, labCon } = openDuels();
  const all = listVideo.array.length;
  tap(btnChoose);
  // The labels come from the parts of the tab's filter: "0" reads 全部, "1_30" becomes 1-30级, and
  // "51", having no upper end, becomes 51级以上.
  expect(listCon.array).toMatchObject([
    { text: "全部" },
    { text: "1-30级" },
    { text: "31-50级" },
    { text: "51级以上" },
  ]);
  // An open-ended part keeps a fight if either player has at least that level; here nobody reaches
  // 51, so the list empties.
  tap(listCon.cells[3]);
  expect([labCon.text, imgProvince.visible, listVideo.array.length, all > 0]).toEqual(["51级以上", false, 0, true]);
  // Changing the tab goes back to the first part of the filter, so the choice of 51 doesn't carry
  // over.
  tap(tabVideo.items[ARENA]);
  expect([labCon.text, listVideo.array.length]).toEqual(["全部", 0]);
  tap(tabVideo.items[POPULAR]);
  // The tip needs the popular tab, the hall's own list, a like left for today and a fight not
  // liked yet.
  expect([listVideo.array.length, partOf(listVideo, 0, "tip").visible]).toEqual([all, true]);
});

test("after a refused replay the next record belongs to whoever has asked for it", () => {
  // Replaced by an empty function, so that no battle starts if the record should get through.
  const plays = vi.spyOn(SysRef.combatChlgManager, "handleChlgCombat").mockReturnValue();
  const GONE = 999_999;
  videoManager.replay(FightType.FIGHT, GONE, OperType.CHAT);
  // Leaves time for the refusal, which clears _waitRet in handleRet. Without that, the record
  // below would pass as the awaited one and be played for the chat.
  pass(500);
  answer("2.72", { recordindex: 1, fightrecord: {} });
  expect(plays).not.toHaveBeenCalled();
  plays.mockRestore();
});
