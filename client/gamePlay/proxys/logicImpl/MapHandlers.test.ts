/*
 * Checks what entering a map and the repeated beat leave behind in the shared world state. Before
 * each test world.data is replaced and the map and loader become recording stubs, while template
 * lookups are answered from fixed rows. The tests send map changes through goTo, or push the timer
 * on by hand, then read world.data and the recorded calls.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { timer } from "#engine/Timer";
import { AI } from "./behave/AI";
import { Data } from "./Data";
import { MapHandlers } from "./MapHandlers";
import { Cret } from "./materias/Cret";
import type { DropItem } from "./materias/DropItem";
import { SimpleCret } from "./materias/SimpleCret";
import { QueryTools } from "./QueryTools";

const entered = vi.fn();
const commands = vi.fn();
const abandon = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  timer.clearAll(undefined);
  world.data = new Data();
  world.map = { handleLogicCommand: commands };
  world.loader = { handleLogicCommand: abandon };
  vi.spyOn(QueryTools, "getTpl").mockImplementation((id: number) => ({ id, value: 4000 }) as never);
  // The rows are numbered 1 to 3 before they are filtered. The last one is dropped from the
  // effects and the second is the safe point, so the survivors keep ids 1 and 2.
  vi.spyOn(QueryTools, "findTpl").mockImplementation(
    (id: number) => [{ type: 0 }, { type: 1 }, { type: 4 }].map(row => ({ ...row, map: id })) as never,
  );
});

const goTo = (map: MapHandlers, dwMapId: number, dwTmpId: number) =>
  map.handleMapInit({ location: { dwMapId, wCurX: 5, wCurY: 6 }, dwTmpId, btDir: 2, btMapType: 0, dwCurLine: 1 });

test("on a new map only the main role is left; the same map keeps its effects", () => {
  const { data } = world;
  const map = new MapHandlers(() => true, entered);
  data.crets.set(3, new Cret());
  data.dropItems.set(4, {} as DropItem);
  goTo(map, 20, 8);
  expect([[...data.crets], data.dropItems.size, data.mainRole.location?.wCurX]).toEqual([[[8, data.mainRole]], 0, 5]);
  expect(data.map?.effects.map(effect => effect.tmpId)).toEqual([1, 2]);
  expect(data.map?.safeEffects).toMatchObject([{ tmpId: 2, map: 20 }]);
  const { effects } = data.map!;
  goTo(map, 20, 9);
  expect([data.map?.effects, abandon.mock.calls.length, data.crets.has(8)]).toEqual([effects, 0, false]);
  goTo(map, 21, 9);
  // The first entry has no earlier map to abandon and 20 to 20 skips the read, so the loader hears
  // of 20 to 21 alone.
  expect([data.map?.dwBaseId, abandon.mock.calls.length, entered.mock.calls.length]).toEqual([21, 1, 1]);
  expect([AI.healHPPercent, commands.mock.calls.length]).toEqual([0.4, 3]);
});

test("the beat moves the creatures and forgets what is out of sight", () => {
  const update = vi.spyOn(AI, "updateIns").mockImplementation(() => {});
  const map = new MapHandlers(() => true, entered);
  goTo(map, 20, 8);
  // Entering the map already sent mapInitMap, which would break the exact single call expected
  // below.
  commands.mockClear();
  const { data } = world;
  data.sv("operRole", data.mainRole);
  const far = new SimpleCret();
  far.sv("location", { wCurX: 16, wCurY: 6 });
  data.simpleCrets.set(1, far);
  // The role stands at x 5, so this item is 10 cells off and stays, while the figure at 16 is 11
  // off and goes.
  data.dropItems.set(2, { dwCurx: 15, dwCury: 6 } as DropItem);
  timer.update(0);
  for (let time = 16; time < 600; time += 16) timer.update(time);
  expect([data.simpleCrets.size, data.dropItems.size, update.mock.calls.length > 20]).toEqual([0, 1, true]);
  expect(commands).toHaveBeenCalledExactlyOnceWith("removeCret", { dwTmpId: 1, btCretType: 3, removeType: 1 });
});
