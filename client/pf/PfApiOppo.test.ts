/*
 * Runs the Oppo adapter against the kit's host, whose calls are recorded and whose answers a test
 * can change. Time moves by runFrame, so the five minutes before the desktop offer pass at once.
 */
import { afterEach, expect, test, vi } from "vitest";
import { managers } from "#client/game/acg/render/managers";
import { UILayer } from "#client/game/display/master/ui/components/UILayer";
import { loadSubpack } from "#client/game/resource/loader/impl/platform";
import { runFrame } from "#engine/frame";
import { answers, leaveHost, startHost, takeCalls } from "#test/kit/hosts";
import { PfApiOppo } from "./PfApiOppo";

afterEach(leaveHost);

test("a quick game has all of its code, and keeps clear of the status bar", async () => {
  const adapter = startHost(PfApiOppo);
  expect(takeCalls()[0]).toEqual(["QmjQGSDK", { GameID: 11, Platform: "OPPO" }]);
  expect([adapter.wxApp, adapter.canAddDesk, UILayer.safeAreaTop]).toEqual([true, true, 30]);
  await loadSubpack(adapter, "gamePlay", () => {});
});

test("who has no icon on the desktop is offered one after five minutes", () => {
  const openMe = vi.fn(() => true);
  managers.addDeskManager = { openMe } as never;
  const adapter = startHost(PfApiOppo);
  runFrame(0);
  adapter.sendRoleInfo();
  runFrame(299_000);
  expect([openMe.mock.calls.length, adapter.deskAdded]).toEqual([0, false]);
  runFrame(300_001);
  expect(openMe).toHaveBeenCalledOnce();

  takeCalls();
  // A null answer makes the host refuse: the request and the alert are the two calls counted, and
  // deskAdded stays false.
  answers["installShortcut"] = null;
  adapter.add2Desktop();
  expect([takeCalls().length, adapter.deskAdded]).toEqual([2, false]);
  delete answers["installShortcut"];
  adapter.add2Desktop();
  expect(adapter.deskAdded).toBe(true);
  // By 700000 this second timer has run out too, but the icon is there by now, so openMe stays at
  // one call.
  adapter.sendRoleInfo();
  runFrame(700_000);
  expect(openMe).toHaveBeenCalledOnce();
});
