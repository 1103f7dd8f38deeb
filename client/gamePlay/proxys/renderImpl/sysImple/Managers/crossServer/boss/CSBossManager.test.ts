/*
 * Drives the boss page against a server that runs in the same process, from choosing a boss
 * through the fight to his death and return. server.change alters the server's world directly,
 * taps and pass move the client on, and the checks read what the page shows. All tests share one
 * world, one clock and one player, so wounds and used tries last from one test to the next. That
 * is why each test first heals the boss it works with.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { idOf, lifeOf, rowsOf, stateOf, wound } from "#server/features/crossServerBoss/bosses";
import { crossServerBoss } from "#server/features/crossServerBoss/crossServerBoss";
import { ADVENTURE } from "#server/features/heroes/formations";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/cardBase/CardBagManager";
import "../../combat/CombatInfoManager";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "./CSBossManager";
import { CSBossRankTip } from "./CSBossRankTip";

startScreens();
const server = joinWorld(role, ...heroFeatures, crossServerBoss);
const { world, player } = server;
startAvatars();
const hour = 3_600_000;
const { csBossManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");
tell(BASE_LOADED);
pass(14 * day);

beforeEach(() => {
  // each player chooses anew
  Reflect.set(csBossManager, "_first", true);
  // This team is enough for the second boss but not for the fourth, and the tests below count on
  // both.
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 45);
    setLineUp(player, ADVENTURE, [10305, 20405, 30505, 40605, 50305, 60307], { lev: 120, insqua: 3 });
  });
});

const names = (list: { cells: readonly Parameters<typeof partsOf>[0][] }) =>
  list.cells.map(cell => partsOf<{ name: Label }>(cell).name.text);

/** As if he had just come back. */
const heal = (index: number): void => void stateOf(world, rowsOf(world)[index]).wounds.splice(0);

test("the hardest boss whom he can fight is shown first; he fights him, and sees what that has brought", async () => {
  server.change(() => heal(1));
  // nothing floats by any more
  pass(3000);
  const page = open(csBossManager);
  expect([page.labName.text, page.labChapter.visible, page.labChlgTime.text]).toEqual(["焚野赤蛟", false, "5/5"]);
  expect(RDBinder.tipType(RDType.CS_BOSS)).toBe(true);
  // Kept to prove that the server takes the damage off at once, while the client has only begun to
  // play the fight.
  const before = lifeOf(world, rowsOf(world)[1]);
  tap(page.btnChlg);
  // what the fight brings isn't told before it is over
  expect([csBossManager.isOpen, SendMsgTools.msgTexts]).toEqual([false, []]);
  expect(lifeOf(world, rowsOf(world)[1])).toBeLessThan(before);
  await play(600);
  // Ends the playback early; the result has been settled since the answer came.
  SysRef.combatChlgManager.curField!.checkFinishChlg();
  await play(600);
  const { listRwd, btnDone } = screenOf(ChlgRwdPanel.getMe());
  expect(listRwd.array.length).toBeGreaterThan(1);
  tap(btnDone);
  pass(500);
  // The page comes back by itself because it is the field's endOpenPanel, and one of five tries is
  // gone.
  expect([csBossManager.isOpen, page.labChlgTime.text]).toEqual([true, "4/5"]);
  tap(page.btnDetail);
  expect(names(screenOf(CSBossRankTip.getMe()).listRank)).toContain(player.role.name);
});

test("whoever pages on quickly sees nothing of another boss", () => {
  server.change(() => {
    heal(0);
    // With 5,000,000 taken off, half of his life is left, which the page must show as 50%.
    wound(world, rowsOf(world)[0], player.id, 5_000_000);
  });
  const page = open(csBossManager);
  const shown = () => [page.labHP.text, names(page.listDmg)[0]];
  page.listBoss.selectedIndex = 0;
  pass(1);
  expect(shown()).toEqual(["50%", player.role.name]);
  // From here on answers are held back, so the page has to draw the fourth boss from what it
  // already knows. The ranking it holds is still about the first boss, so the top place must look
  // vacant.
  server.isLate = true;
  page.listBoss.selectedIndex = 3;
  expect(shown()).toEqual([expect.not.stringContaining("50%"), "虚位以待"]);
  // The server is shared, so later tests would wait for their answers if this stayed on.
  server.isLate = false;
});

test("a dead boss is grey and comes back, and one who asks for more says so", () => {
  server.change(() => heal(0));
  const page = open(csBossManager);
  page.listBoss.selectedIndex = 0;
  pass(1);
  expect(page.btnChlg.gray).toBe(false);
  // before he comes to it, the last blow falls
  server.change(() => wound(world, rowsOf(world)[0], player.id, lifeOf(world, rowsOf(world)[0])));
  tap(page.btnChlg);
  pass(2000);
  // The refused challenge made the page ask again, and so it learned of his death. The countdown
  // starts from twelve hours, which leaves 11:59 and some seconds after the two that have passed.
  expect([page.btnChlg.gray, page.labHP.text, page.labTime.text.slice(0, 2)]).toEqual([true, "0%", "11"]);
  expect(names(page.listDmg)[0]).toBe(player.role.name);
  // The button is grey but still takes taps; the refusal is what tells the player why.
  tap(page.btnChlg);
  expect(message.mock.lastCall?.[0]).toBe("首领尚未复活");
  pass(12 * hour);
  // Leaves time for the page's short wait after the countdown and for the answer to its new
  // question.
  pass(3000);
  expect([page.btnChlg.gray, page.labTime.visible]).toEqual([false, false]);
  // His return clears the old wounds, so the ranking starts empty for this player.
  expect(names(page.listDmg)).not.toContain(player.role.name);
  page.listBoss.selectedIndex = 3;
  pass(1);
  expect([page.labChapter.visible, page.labChapter.text]).toEqual([true, "注：拥有3个8星英雄方可挑战"]);
  tap(page.btnChlg);
  expect(message.mock.lastCall?.[0]).toBe("英雄条件不满足，无法挑战");
  expect(idOf(rowsOf(world)[3])).toBe(1_020_004);
});
