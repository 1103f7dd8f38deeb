/*
 * Plays the arena's screens against a server joined once for both tests. Before each test the
 * player is given three line-ups; a test then opens the arena, goes from an opponent's button to
 * the tip and presses its challenge button. The helper challenge also skips the fights and checks
 * that the arena is back afterwards. The tests themselves print what the screens, the wallet and
 * the message spy hold, so the expectations stand only in that helper.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { type Player, WealthType } from "#server/feature";
import { strangersOf } from "#server/features/contests/strangers";
import { crossServerArena } from "#server/features/crossServerArena";
import { lineUpsOf, tellLineUps } from "#server/features/heroes/formations";
import { replays } from "#server/features/replays";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, day, drag, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { PartnerPanel } from "../../arena/PartnerPanel";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../combat/CombatInfoManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { findBot } from "./CSArenaBotTpl";
import { CSArenaFailPanel } from "./CSArenaFailPanel";
import { CSArenaSucPanel } from "./CSArenaSucPanel";
import type { PrizeCard } from "./RollBox";
import "./CSArenaManager";
import { CSArenaObsTip } from "./CSArenaObsTip";
import { CSArenaRecTip } from "./CSArenaRecTip";

const hour = 3_600_000;

startScreens();
const server = joinWorld(role, ...heroFeatures, replays, crossServerArena);
startAvatars();
/**
 * The spy still lets messages through. Nothing in these tests clears it, so lastCall may hold a
 * message from an earlier step.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { csArenaManager } = SysRef;
// a Thursday
pass(15 * day);

/** Three teams as players have them at that time. */
function strengthen(player: Player): void {
  player.wallet.set(WealthType.LEVEL, 45);
  const teams = [
    [10305, 20405, 30505, 40605, 50305, 60305],
    [70305, 10205, 20505],
    [30405, 40405],
  ];
  // The teams go to line-ups 7, 8 and 9, the same keys that the test without teams empties again.
  teams.forEach((forms, team) => {
    lineUpsOf(player)[7 + team].heroes = forms.map((form, pos) => {
      // Index 0 is falsy, so the first team gets level 120 and the other two 60. The place is the
      // index in the row: 20505 stands at place 2.
      return { id: player.heroes.add(form, { lev: team ? 60 : 120, insqua: 3 }).cardonlyid, pos };
    });
  });
  player.atEnd(tellLineUps);
}
beforeEach(() => server.change(strengthen));

type Parts = Record<string, Container & Label>;
const partOf = (list: List, cell: number, name: string) => partsOf<Parts>(list.cells[cell])[name];

/** Whichever panel tells how a challenge has ended. */
const result = () =>
  screenOf([CSArenaSucPanel, CSArenaFailPanel].map(panel => panel.getMe()).find(({ isOpen }) => isOpen)!);

/** Challenges an opponent, and skips all fights. */
async function challenge(cell: number): Promise<void> {
  const page = screenOf(csArenaManager);
  tap(partOf(page.listModel, cell, "chlg2"));
  pass(500);
  tap(screenOf(CSArenaObsTip.getMe()).btnChlg2);
  await play(600);
  // The arena has to give way to the battle, otherwise curField below would not belong to this
  // challenge.
  expect(csArenaManager.isOpen).toBe(false);
  const field = SysRef.combatChlgManager.curField!;
  // One round for each of the three teams at most. The loop ends earlier when the field closes,
  // and a field that stays open fails the expectation below instead of looping on.
  for (let fight = 0; fight < 3 && field.isOpen; fight++) {
    field.checkFinishChlg();
    await play(600);
  }
  expect([field.isOpen, csArenaManager.isOpen]).toEqual([false, true]);
}

test("midnight with the cards open", async () => {
  // Each draw gives 0, so the cards come out the same in each run.
  setChance(() => 0);
  server.change(one => one.wallet.set(WealthType.YB, 500));
  open(csArenaManager);
  pass(500);
  await challenge(0);
  // Thirteen hours pass midnight only when the clock stands at 11:00 or later: from noon they lead
  // to 01:00.
  pass(13 * hour);
  const { listRoll, labFree } = result();
  console.log("after midnight", labFree.visible, JSON.stringify(listRoll.array), server.player.wallet.get(WealthType.YB));
  tap(partOf(listRoll, 1, "iMask"));
  await play(1500);
  console.log("after the tap", labFree.visible, JSON.stringify(listRoll.array), server.player.wallet.get(WealthType.YB), message.mock.lastCall);
});
test("no teams", async () => {
  // Runs after beforeEach has filled these line-ups, and so takes them away again.
  server.change(one => { for (const t of [7,8,9]) lineUpsOf(one)[t].heroes = []; one.atEnd(tellLineUps); });
  const page = open(csArenaManager);
  pass(500);
  console.log(page.listModel.array.map(t => (t as any)?.rank + " " + (t as any)?.botid));
  // The steps are taken singly here, since challenge expects the arena to close for a battle.
  tap(partOf(page.listModel, 0, "chlg2"));
  pass(500);
  tap(screenOf(CSArenaObsTip.getMe()).btnChlg2);
  pass(500);
  console.log(message.mock.lastCall, CSArenaObsTip.getMe().isOpen);
  // both buttons of refresh
  tap(page.btnRefresh); console.log(page.btnRefresh.label, page.btnRefresh.disabled); pass(4000); console.log(page.btnRefresh.label, page.btnRefresh.disabled);
});
