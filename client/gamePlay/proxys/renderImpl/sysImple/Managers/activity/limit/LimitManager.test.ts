/*
 * Plays through the limited-time hub as a player would: it starts activities on a test server,
 * reports deeds, moves the clock and reads what the screens list. Server, screens and the spy on
 * messages are made once for the whole module, so tests run in order on the same player and the
 * same time. UpStarReturn and TreaReturn are imported for their effect, as LimitManager itself
 * gives no page to their kinds.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/starUps";
import "#server/features/activities/upgrades";
import "#server/features/activities/weekend";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import type { TabEntry } from "../listTabs";
import { LimitType } from "./LimitType";
import "./TreaReturn";
import type { RewardLine } from "../GoalCell";
import "./UpStarReturn";
import type { DayChest } from "./WeekendwelfareCell";

const { UPSTAR, WEEKEND_WELFARE, DOMAIN_RETURN, GRAPH_UP, ZHENFA_UP, TREA_RETURN, QIANKUN_UP } = LimitType;

startScreens();
const server = joinWorld(role, activities);
server.change(player => player.wallet.set(WealthType.LEVEL, 60));
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");

const tabs = () => (open(SysRef.limitManager).listTab.array as TabEntry[]).map(({ tpl }) => tpl.subType);

/** The list on the tab of a kind. */
function listOf(subType: number): List {
  // The page is read only after the clock has moved on a second, and is taken to be the last child
  // of boxContent.
  SysRef.limitManager.openByType(2, subType);
  pass(1000);
  const { boxContent } = SysRef.limitManager.UI!;
  const page = boxContent.children.at(-1) as Scene & { listRwd?: List; listItems?: List };
  // The layouts don't agree on the name of their list, so whichever of the two exists is taken.
  return (page.listRwd ?? page.listItems)!;
}

/** What can be claimed on it: numbers, progress and goals. */
const claimable = (subType: number) =>
  (listOf(subType).array as RewardLine[])
    .filter(({ canGet, hasGet }) => canGet && !hasGet)
    .map(({ tpl, count, total }) => [tpl.subID, count, total]);

/**
 * The line is its place in the list as shown, not its subID, and the places can change after a
 * claim. The panel with the gains is closed again so that it doesn't stand in the way of the next
 * step.
 */
const claim = (list: List, line: number, button: string) => {
  tap(partsOf<Record<string, never>>(list.cells[line])[button]);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};

test("each kind counts what belongs to it", () => {
  // The id of an activity is 2000 plus its kind, so DOMAIN_RETURN, 74, is started as 2074.
  for (const kind of [UPSTAR, DOMAIN_RETURN, GRAPH_UP, ZHENFA_UP, TREA_RETURN, QIANKUN_UP])
    startActivity(server.world, 2000 + kind);
  expect(tabs()).toEqual([UPSTAR, DOMAIN_RETURN, GRAPH_UP, ZHENFA_UP, TREA_RETURN, QIANKUN_UP]);
  server.change(player => {
    // One hero raised to six stars counts once on both lines, which is why each shows 1 of 1.
    player.did("starUp", 1, { star: 6 });
    player.did("raid", 7);
    // Raids add up: 7 + 2 = 9 passes the goals of 3 and 8, though the first report alone would
    // miss the second goal.
    player.did("raid", 2);
    player.did("inscriptionUp", 5);
    player.did("formationUp", 14);
    player.did("treasureHunt", 30);
  });
  // The last list is empty because none of the deeds above counts for QIANKUN_UP.
  expect([UPSTAR, DOMAIN_RETURN, GRAPH_UP, ZHENFA_UP, TREA_RETURN, QIANKUN_UP].map(claimable)).toEqual([
    [
      [1, 1, 1],
      [2, 1, 1],
    ],
    [
      [1, 9, 3],
      [2, 9, 8],
    ],
    [[1, 5, 5]],
    [[1, 14, 5]],
    [
      [1, 30, 5],
      [2, 30, 15],
      [3, 30, 30],
    ],
    [],
  ]);
  // Once claimed, the only ready line is no longer claimable and has moved to the end of the list.
  claim(listOf(GRAPH_UP), 0, "go");
  expect([claimable(GRAPH_UP), (listOf(GRAPH_UP).array.at(-1) as RewardLine).tpl.subID]).toEqual([[], 1]);
});

test("the chests of the weekend open on their day only", () => {
  startActivity(server.world, 2070);
  const chests = () =>
    (listOf(WEEKEND_WELFARE).array as DayChest[]).map(({ canGet, hasGet, isPast }) =>
      hasGet ? "open" : canGet ? "ready" : isPast ? "missed" : "closed",
    );
  expect(chests()).toEqual(["ready", "closed", "closed"]);
  claim(listOf(WEEKEND_WELFARE), 0, "imgIcon");
  // The third chest isn't due on the first day: it must stay closed and the press must bring the
  // message.
  claim(listOf(WEEKEND_WELFARE), 2, "imgIcon");
  expect([chests(), message.mock.lastCall?.[0]]).toEqual([["open", "closed", "closed"], "请在对应的日期领取"]);
  // Two days on it is the third chest's turn. The second was never opened and is missed, while the
  // first stays open.
  pass(2 * day);
  expect(chests()).toEqual(["open", "missed", "ready"]);
  // the next one has begun on Friday, and nothing is left of this one
  pass(day);
  // The first chest was opened in the last run, yet shows as missed: these are the chests of the
  // new run, on its second day.
  expect(chests()).toEqual(["missed", "ready", "closed"]);
  pass(2 * day);
  expect(tabs()).not.toContain(WEEKEND_WELFARE);
});

test("the hub opens with the kind that was asked for last, unless somebody wants another one", () => {
  const selected = () => (open(SysRef.limitManager).listTab.selectedItem as TabEntry).tpl.subType;
  for (const kind of [UPSTAR, DOMAIN_RETURN, GRAPH_UP, ZHENFA_UP]) startActivity(server.world, 2000 + kind);
  // A wish by kind lasts, one through openByType holds for a single opening: after the second
  // closing GRAPH_UP is back.
  SysRef.limitManager.OpenTabBySubType(GRAPH_UP);
  expect(selected()).toBe(GRAPH_UP);
  SysRef.limitManager.closeMe();
  SysRef.limitManager.openByType(2, DOMAIN_RETURN);
  expect(selected()).toBe(DOMAIN_RETURN);
  SysRef.limitManager.closeMe();
  expect(selected()).toBe(GRAPH_UP);
  SysRef.limitManager.closeMe();
  // A name wins over the kind that is still remembered.
  SysRef.limitManager.OpenTabByName("阵法有礼");
  expect(selected()).toBe(ZHENFA_UP);
  // the last wish counts, also while it is open
  SysRef.limitManager.OpenTabBySubType(GRAPH_UP);
  expect(selected()).toBe(GRAPH_UP);

  // a refused one is forgotten
  SysRef.limitManager.closeMe();
  // The name is asked for while the kind of the hub is blocked. After the block is lifted it must
  // not come up again, so the hub falls back to the remembered GRAPH_UP.
  answer("28.122", { blocktypes: [2] });
  SysRef.limitManager.OpenTabByName("阵法有礼");
  answer("28.122", {});
  expect(selected()).toBe(GRAPH_UP);
});
