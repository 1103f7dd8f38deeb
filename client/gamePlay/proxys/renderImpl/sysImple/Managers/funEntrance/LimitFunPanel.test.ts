/*
 * Drives the entrance of timed plays through its reports and through presses, against the game
 * tables and a server clock set by hand. One set of function ids stands in for the real check of
 * what the player may open, so a test unlocks a play by adding its id. Panel and set are shared by
 * both tests, so each reported play has to be withdrawn again before the next test starts.
 */
import { afterEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "../funcOpen/FuncOpenManager";
import { FunID } from "../Others/FunID";
import { GameAction } from "../Others/GameAction";
import { partsOf } from "../Others/ListCell";
import "../sound/SoundCtrl";
import "./ActEntranManager";
import { LimitFunPanel } from "./LimitFunPanel";

const HOUR = 3600;

startScreens();
giveGameTables();
const open = new Set<number>([FunID.CLAN_BATTLE, FunID.ESCORT, FunID.CS_CHAPION]);
vi.spyOn(SysRef.funcopenManager, "sysAvailable").mockImplementation(id => open.has(id));
vi.spyOn(SysRef.funcopenManager, "panelCanOpen").mockImplementation(id => open.has(id));
world.data.srvSysSec = 1_000_000;
/**
 * Reports are told apart by object identity, so four separate empty objects count as four senders.
 */
const [battle, escort, race, contest] = [{}, {}, {}, {}];
const plays = LimitFunPanel.getMe();
const home = SysRef.actEntranceManager;
tell("baseLoadingOk");
tell("2.47");
const town = screenOf(home);

const lines = () => {
  const { cells, array } = screenOf(plays).listFun;
  return cells.slice(0, array.length).map(cell => {
    const { labName, labOpen, labState } = partsOf<Record<string, Label>>(cell);
    return [labName.text, labOpen.text + labState.text];
  });
};

afterEach(() => {
  plays.setVis(false, battle, FunID.CLAN_BATTLE);
  plays.setVis(false, escort, FunID.ESCORT);
  plays.setVis(false, contest, FunID.CS_CHAPION);
});

test("the entrance is seen with the town, while a play is open for the player", () => {
  expect(plays.isOpen).toBe(false);
  plays.setVis(true, race, FunID.CHAPIONSHIP, world.data.srvSysSec + HOUR);
  expect(plays.isOpen).toBe(false);
  open.add(FunID.CHAPIONSHIP);
  // The panel looks again 1000 ms after the level change, so passing 1500 ms covers the wait.
  tell("playerLevelChange", { oldLv: 29, curLv: 30 }, true);
  pass(1500);
  expect(plays.isOpen).toBe(true);
  home.hideByCmder("test", true);
  expect(plays.isOpen).toBe(false);
  home.hideByCmder("test", false);
  expect(plays.isOpen).toBe(true);
  plays.setVis(false, race, FunID.CHAPIONSHIP);
  expect(plays.isOpen).toBe(false);
});

test("each play tells when it opens or that it runs, and leads to it", () => {
  const now = world.data.srvSysSec;
  plays.setVis(true, battle, FunID.CLAN_BATTLE, now + HOUR);
  // This second report is ignored because the sender is already known, so the list still counts
  // down one hour, not two.
  plays.setVis(true, battle, FunID.CLAN_BATTLE, now + 2 * HOUR);
  plays.setVis(true, escort, FunID.ESCORT);
  // The hours shown leave out whole days, so 25 hours read as 01:00:00.
  plays.setVis(true, contest, FunID.CS_CHAPION, now + 25 * HOUR);
  const ui = screenOf(plays);
  expect(ui.listFun.visible).toBe(false);
  const message = vi.spyOn(SendMsgTools, "message");
  tap(ui.btnLimit);
  // a button of the town has the same name, and leads elsewhere
  expect(message).not.toHaveBeenCalled();
  expect(lines()).toEqual([
    ["家族战", expect.stringMatching(/^(01:00:00|00:59:\d\d)后开启$/)],
    ["跨服冠军赛", expect.stringMatching(/^(01:00:00|00:59:\d\d)后开启$/)],
    ["军需护送", "翻倍奖励进行中"],
  ]);
  const go = vi.spyOn(GameAction, "doAction").mockReturnValue(true);
  tap(ui.listFun.cells[2]);
  // Row 2 is the escort, as rows follow the table and not the order of the reports.
  expect([go.mock.calls, ui.listFun.visible]).toEqual([[[138]], false]);
  tap(ui.btnLimit);
  tap(town.btnExpend);
  expect(ui.listFun.visible).toBe(false);
});
