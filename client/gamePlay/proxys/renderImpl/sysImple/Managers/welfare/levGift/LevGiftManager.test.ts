/*
 * Checks the level gifts from the panel to the server's count of copies. The player is at level 26
 * and claims one gift, then a second player joins the same world and claims another. The counts
 * are finally read from the answer to the second player, which shows that both draw on the same
 * stock.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/levelGifts";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { LevelGift } from "./LevGiftCell";
import "./LevGiftManager";

const GIFTS = 1001;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, activities);
tell("baseLoadingOk");
startActivity(server.world, GIFTS);
server.change(player => player.wallet.set(WealthType.LEVEL, 26));

const list = () => screenOf(SysRef.levGiftManager).listRwds;
const gifts = () => list().array as LevelGift[];
const button = (place: number) => list().cells[place].getChildByName("done")!;

test("a gift is there for who reaches its level before the copies are gone", () => {
  SysRef.welfareManager.openByType(1, 1);
  pass(500);
  // The gifts within reach are sorted to the front, so the fourth place holds the first one that
  // level 26 doesn't reach.
  expect(gifts().map(({ tpl, canGet }) => [tpl.param1, canGet])[3]).toEqual([30, false]);
  tap(button(0), button(0));
  expect(server.player.bag.count(702_020)).toBe(1);
  // Claiming moves a gift to the end of the list.
  const claimed = gifts().at(-1)!;
  expect([claimed.tpl.param1, claimed.hasGet, claimed.val]).toEqual([15, true, 499]);

  // somebody else takes one too
  const neighbour = server.join("晚霞");
  server.world.change(() => neighbour.player.wallet.set(WealthType.LEVEL, 60));
  neighbour.ask("28.12", { mainid: GIFTS, subid: 8, num: 1 });
  neighbour.hear();
  neighbour.ask("28.21", { mainid: 1, subid: GIFTS });
  const [[, details]] = neighbour.hear() as [string, netData.stQueryDetailOAInfo_RET][];
  // The first count still lacks the copy of the first player, and the last one that of the
  // neighbour, who claimed subid 8.
  expect(details.infos.map(({ oavalue }) => oavalue)).toEqual([499, 400, 300, 200, 150, 100, 60, 29]);
});
