/*
 * Drives the scene changes through `handleMapChange` alone and watches what they show, hide and
 * run. The tool keeps its state in static fields, so the second test starts from the town in which
 * the first one ends.
 */
import { expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { Container } from "#engine/Container";
import { onReport } from "#engine/report";
import { startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { MapActType } from "./MapActType";
import { MapSwitchTool } from "./MapSwitchTool";

startScreens();
// Row 1 hides its targets in kinds 2 and 3 and shows them elsewhere; row 2 shows them in kind 2
// only.
giveTables(table("mydb_jiemianguihua_tbl", "索引 活动地图类型 活动中显示", "1 2|3 0", "2 2 1"));

const goTo = (mapActType: number): void => MapSwitchTool.handleMapChange({ mapActType });

test("parts of screens follow the kind of scene", () => {
  const [hidden, shown] = [new Container(), new Container()];
  const manager = { hideByCmder: vi.fn() };
  MapSwitchTool.bindHideInAct(hidden, 1);
  MapSwitchTool.bindHideInAct(shown, 2);
  MapSwitchTool.bindHideInAct(manager, 2);
  // Binding the same target to the same row again must add no call.
  MapSwitchTool.bindHideInAct(manager, 2);
  const seen = [[hidden.visible, shown.visible]];
  for (const kind of [2, 3, MapActType.MAIN_TOWN]) {
    goTo(kind);
    seen.push([hidden.visible, shown.visible]);
  }
  expect(seen).toEqual([
    [true, false],
    [false, true],
    [false, false],
    [true, false],
  ]);
  // The arguments tell whether to hide, so they are the opposite of `shown`: one from the binding,
  // then one for each of the three changes.
  expect(manager.hideByCmder.mock.calls.map(([, hide]) => hide)).toEqual([true, false, true, true]);
});

test("entering and leaving runs what was asked for, once, even when some of it fails", () => {
  const steps: string[] = [];
  const errors = vi.fn();
  const before = onReport(errors);
  // The text takes the kind at the moment of the call, which proves that `mapActID` is already the
  // new one when a handler enters.
  const enter = (): unknown => steps.push(`enter ${MapSwitchTool.mapActID}`);
  const leave = (): never => {
    steps.push("leave");
    throw new Error("broken");
  };
  MapSwitchTool.addInOutActHandler(4, enter as () => void, leave);
  MapSwitchTool.addInOutActHandler(4, enter as () => void);
  MapSwitchTool.addInOutActHandler(5, enter as () => void);
  const told = vi.spyOn(ACGRender.proxy!, "commandHandler");
  ACGRender._this = { logicCommandHandler: (name: string) => ACGRender.proxy?.commandHandler(name) } as never;
  // The second 4 is no change of kind and runs no handler, but "uiMapChange" still goes out, three
  // times in all. Leaving 4 throws; that is reported once and 5 is entered all the same.
  for (const kind of [4, 4, 5]) goTo(kind);
  onReport(before);
  expect([steps, errors.mock.calls.length]).toEqual([["enter 4", "leave", "enter 5"], 1]);
  expect(told.mock.calls).toEqual([["uiMapChange"], ["uiMapChange"], ["uiMapChange"]]);
  expect(MapSwitchTool.isInAct(5)).toBe(true);
});
