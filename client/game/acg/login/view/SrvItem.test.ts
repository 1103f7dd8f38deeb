/*
 * Checks how raw server records turn into rows of the list: readServerList makes numbers of texts,
 * then SrvItem derives the name and the lamp picture.
 */
import { expect, test } from "vitest";
import { readServerList } from "../business/servers";
import { SrvItem } from "./SrvItem";

test("numbers come as texts, and a page holds at least one server", () => {
  const list = readServerList({ data: [{ id: "7", state: "4", gamePort2: "81" }], pagenum: "0", total: "3" });
  expect(list).toMatchObject({ data: [{ id: 7, state: 4, gamePort2: 81 }], pagenum: 1, total: 3 });
  expect(() => readServerList({ error: "busy" })).toThrow();
});

// State 5 is 4 + 1, and maintenance goes before recommended, hence lamp 3; state 0 has no bit set
// and ends at lamp 2.
test.each([
  [{ id: 7, name: "晨曦" }, "晨曦", 1],
  [{ id: 7, mpf: "1", state: 1 }, "安卓7服", 1],
  [{ id: 7, mpf: 2, state: 2 }, "苹果7服", 2],
  [{ id: 7, state: 0 }, "7服", 2],
  [{ id: 7, state: 5 }, "7服", 3],
  // closed goes before maintenance
  [{ id: 7, state: 12 }, "7服", 4],
])("%j is shown as %s", (raw, name, lamp) => {
  // The spread comes last, so a row's own state replaces the default 1.
  const [server] = readServerList({ data: [{ state: 1, ...raw }] }).data;
  expect([SrvItem.getSrvName(server), SrvItem.getSrvStateRes(server)]).toEqual([name, `ui/denglu/art_fu${lamp}.png`]);
});
