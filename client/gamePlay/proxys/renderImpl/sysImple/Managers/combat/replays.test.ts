/*
 * Checks, for each registered kind of battlefield, that a replay which is closed midway leaves the
 * player alone afterwards. The whole client runs against a test world, with each incoming record
 * forced through as a replay. Setup comes first because `test.each` spreads the map of fields
 * while the tests are being collected.
 */
import { expect, test, vi } from "vitest";
import { registerModules } from "#client/classes";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#server/feature";
import { SysRef } from "#sys/SysRef";
import { allFeatures, load } from "#test/kit/all";
import { cast, play, record, startAvatars, unit } from "#test/kit/battle";
import { answer, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { GuideSpeakPanel } from "../guide/GuideSpeakPanel";
import type { CombatFieldBase } from "./CombatFieldBase";

registerModules(await load("client/gamePlay"));
registerModules(await load("build/ui"), "gamePlay.ui");
startScreens();
const server = joinWorld(...(await allFeatures()));
startAvatars();
standIn({ guideManager: {} });
vi.spyOn(GuideSpeakPanel.getMe(), "speak").mockReturnValue();
tell("baseLoadingOk");
server.change(player => player.wallet.set(WealthType.LEVEL, 80));
// what comes by itself at this level is there now
pass(120_000);

const { combatChlgManager, combatInfoManager, bagManager } = SysRef;
/**
 * Read by reflection, since the manager's map is reached by its name only.
 */
const fields: ReadonlyMap<number, CombatFieldBase> = Reflect.get(combatChlgManager, "_fields");
const places = QueryTools.getTplList("mydb_fightins_tbl") ?? [];

// each record that comes is an old one, which the player wants to see again
const take = combatChlgManager.handleChlgCombat.bind(combatChlgManager);
// `take` was bound before the spy replaced the method; calling the method by name in here would
// call the mock again without end.
vi.spyOn(combatChlgManager, "handleChlgCombat").mockImplementation(fight => take(fight, true));

const screens = (): string[] => ACGRender.myFloat.children.map(({ name }) => name);

test.each([...fields])("whoever leaves a replay of kind %i is disturbed by nothing later", async (kind, field) => {
  const place = places.findLast(({ mapActType }) => mapActType === kind);
  // nothing is fought there yet
  if (!place) return;
  // One blow is enough: the battle only has to be under way when it is closed.
  const blow = { allaction: { actions: [cast(1, 1, 11, -400, 600)] } };
  answer("7.11", record([unit("left", 0), unit("right", 0)], [blow], { insid: place.id, win: true }));
  await play(1200);
  expect(field.isOpen).toBe(true);
  tap(combatInfoManager.view!.btnClose);
  pass(600);
  open(bagManager);
  // Taken after the bag has opened, so that any panel which comes or goes in the time that follows
  // shows up as a difference.
  const seen = screens();
  await play(1000);
  pass(20_000);
  // Compared as one array, so a failure shows all three states together.
  expect([field.isOpen, bagManager.isOpen, screens()]).toEqual([false, true, seen]);
  bagManager.closeMe();
});
