/*
 * Checks that screens ask for state the server hasn't sent by itself. The tests open or tap a
 * screen, compare what takeRequests returns, and feed answers back by hand. The bare imports are
 * there for their side effects, such as providing managers. Screens, player and tables are set up
 * once for the file, while the server clock is set again before each test.
 */
import { beforeEach, expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UINotice } from "#client/game/acg/render/UINotice";
import { SysRef } from "#sys/SysRef";
import { startPlayer } from "#test/kit/player";
import { answer, open, pass, screenOf, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { OptionFanPaiPanel } from "./activity/option/OptionFanPaiPanel";
import "./activity/option/OptionFanPai";
import "./combat/CombatChlgManager";
import "./domain/DomainManager";
import "./heroExpd/HeroExpdManager";
import "./training/TrainingManager";
import { partsOf } from "./Others/ListCell";
import "./practice/PracticeTowerManager";
import { RaceMainPanel } from "./race/RaceMainPanel";
import "./race/RaceTowerManager";

// A server may tell only what it is asked for.
startScreens();
startPlayer();
giveGameTables();
tell(BASE_LOADED);
beforeEach(() => {
  // A fixed server time keeps whatever depends on the date the same on any day the tests run.
  world.data.srvSysSec = 1_900_000_000;
});

test("a territory of which nothing was told is asked for", () => {
  const page = open(SysRef.domainManager);
  expect(takeRequests()).toEqual([7, 8].map(opttype => ["31.59", { opttype }]));
  answer("31.60", { curselflevel: 1 });
  expect(page.labLev.text).toBe("1");
});

test("the way to the towers asks how far the player is in them, once", () => {
  const hall = RaceMainPanel.getMe();
  open(hall);
  expect(takeRequests()).toEqual([
    ["16.24", { querytype: 0 }],
    ["16.63", { querytype: 0 }],
  ]);
  // This fills the faction towers' data, so learn stays silent at the second opening. The trial
  // tower's 16.24 is expected again, for it is asked at both openings.
  answer("16.62", { wave: 1 });
  hall.closeMe();
  open(hall);
  expect(takeRequests()).toEqual([["16.24", { querytype: 0 }]]);
});

test("whoever may be on an expedition isn't asked for its difficulty before the server was asked", () => {
  tell(UINotice.FUNC_CONDITION_INITED, undefined, true);
  pass(1100);
  // Other requests may go out in the same span, so only the presence of this one is checked.
  expect(takeRequests()).toContainEqual(["2.34"]);
  answer("2.29", { nModel: 2 });
  expect(SysRef.heroExpdManager.stageLev).toBe(2);
});

test("cards of which nothing was told are shuffled with the first big prize, and can be turned over", () => {
  const page = open(SysRef.optionFanPai);
  tap(page.boxBigPrize);
  const chooser = screenOf(OptionFanPaiPanel.getInstance());
  const { listItem } = partsOf<{ listItem: typeof chooser.lisgRwd }>(chooser.lisgRwd.cells[0]);
  tap(partsOf<{ check: typeof chooser.btnSure }>(listItem.cells[0]).check);
  // Empties the list, so that the next take holds just the request caused by btnSure.
  takeRequests();
  tap(chooser.btnSure);
  const [[, request]] = takeRequests();
  // The request is sent back as its own answer, so the server confirms exactly what was chosen.
  answer("28.120", request!);
  pass(5000);
  SysRef.optionFanPai.IsTips = true;
  tap(page.boxCards.children[3]);
  expect(takeRequests()).toEqual([["28.120", { optype: 1, index: 3 }]]);
});
