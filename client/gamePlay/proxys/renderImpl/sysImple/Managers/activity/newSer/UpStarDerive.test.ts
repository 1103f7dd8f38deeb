/*
 * Follows the rewards for raised heroes in the hub of a new server, from the server's event to the
 * text of the lines. Heroes are raised by reporting an event to the server, and the tests compare
 * labels, order of lines, the hub's dot and its entrance button. They cover claiming and the next
 * day, a second activity that counts the same events, and the end after two weeks.
 */
import { expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/starUps";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { shengxingyouliUI } from "#ui/shengxingyouliUI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import type { RewardLine } from "../GoalCell";
import "./UpStarDerive";

const STAR_DUST = 702102;
/**
 * A place in the list as first shown, not a subID; after a claim another line stands there.
 */
const FOUR_STARS = 0;

startScreens();
const entrances = new Map<number, unknown>();
// Records the last state set for each entrance button, so that the tests can ask for it without
// the real entrances.
standIn({
  actEntranceManager: { setBtnState: (id: number, show: unknown) => entrances.set(id, show), hideByCmder() {} },
});
const server = joinWorld(role, activities);
tell(BASE_LOADED);

/** The lines in sight. */
const lines = () =>
  screenOf(SysRef.upStarDerive).listRwd.cells.map(cell => partsOf<{ labPro: Label; go: Button }>(cell));
const look = () => lines().map(({ labPro, go }) => `${labPro.text} ${go.label}`);
/** The numbers of all lines in their order. */
const order = () =>
  (SysRef.upStarDerive.uiLoader!.view as shengxingyouliUI).listRwd.array.map(line => (line as RewardLine).tpl.subID);
/**
 * The star travels with the event, as the goals depend on which star was reached.
 */
const raiseHero = (star: number) => server.change(player => player.did("starUp", 1, { star }));

test("a raised hero brings rewards, each once, and they are still there tomorrow", () => {
  const hub = open(SysRef.newSerManager);
  expect([look()[FOUR_STARS], RDBinder.tipType(RDType.NEWSER)]).toEqual(["0/1 前往", false]);

  raiseHero(5);
  // One hero raised to five stars fulfils the first two lines at once, but not the third.
  expect(look().slice(0, 3)).toEqual(["1/1 领取", "1/1 领取", "0/1 前往"]);
  expect(RDBinder.tipType(RDType.NEWSER)).toBe(true);

  tap(lines()[FOUR_STARS].go);
  expect(world.data.bag.getItemCountByBaseId(STAR_DUST)).toBe(20);
  expect([look().slice(0, 2), order()]).toEqual([
    ["1/1 领取", "0/1 前往"],
    [2, 3, 4, 5, 6, 7, 1],
  ]);
  tap(screenOf(ItemGetPanel.getMe()).btnConfirm);
  tap(lines()[0].go);
  expect(RDBinder.tipType(RDType.NEWSER)).toBe(false);

  pass(day);
  // The change of day closes the hub, so it has to be opened again to look at the lines.
  expect(hub.onStage).toBe(false);
  open(SysRef.newSerManager);
  expect([look()[0], order()]).toEqual(["0/1 前往", [3, 4, 5, 6, 7, 1, 2]]);
});

test("another event that counts raised heroes takes nothing away", () => {
  open(SysRef.newSerManager);
  for (const star of [4, 7]) raiseHero(star);
  const before = look();
  // Makes sure that there is something to lose; otherwise the comparison below would prove little.
  expect(before).toContain("1/1 领取");
  startActivity(server.world, 2018);
  // Raised while both activities run, so the event is counted with the second one present.
  raiseHero(4);
  SysRef.newSerManager.closeMe();
  open(SysRef.newSerManager);
  expect(look()).toEqual(before);
});

test("it runs for two weeks, then its tab and the hub's button are gone", () => {
  expect(entrances.get(8)).toBe(true);
  pass(13 * day);
  const { listTab } = open(SysRef.newSerManager);
  // On the last day the tab is still there and its remaining time is told in hours.
  expect([listTab.array.length, screenOf(SysRef.upStarDerive).labTickAct.text]).toEqual([
    1,
    expect.stringContaining("小时"),
  ]);
  pass(day);
  expect(entrances.get(8)).toBe(false);
  open(SysRef.newSerManager);
  expect(listTab.array).toEqual([]);
  // Progress that comes after the end must not open the tab again.
  raiseHero(10);
  expect(SysRef.upStarDerive.isOpen).toBe(false);
});
