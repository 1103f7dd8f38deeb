import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { answer, open, pass, standIn, startScreens, tap } from "#test/kit/screens";
import { giveGameTables, giveTables, tableFor } from "#test/kit/tables";
import { showOpened } from "../funcOpen/locks";
import { GameAction } from "../Others/GameAction";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { type RiftRow, RiftTpl } from "../rift/RiftTpl";
import { pairWays } from "./CrossServerManager";

startScreens();
giveGameTables();
/**
 * All are of type 1, so none is paired and the hub has seven rows. Way 1 has funID 51 and
 * chosenAct 10.
 */
const rows = [1, 2, 3, 4, 5, 6, 7].map(id => ({ id, listRank: id, funID: 50 + id, type: 1, chosenAct: 10 * id }));
giveTables(tableFor("mydb_kuafuzhanchang_tbl", RiftTpl, ...rows));
const doAction = vi.spyOn(GameAction, "doAction").mockReturnValue(true);
let level: number;
beforeEach(() => {
  level = 10;
});
const functions = {
  sysAvailable: () => level >= 40,
  panelCanOpen: () => level >= 10,
  panelOpenDesc: () => "40级开启",
};
standIn({ funcopenManager: functions, cardBagManager: { maxStar: 5 } });
const { csManager } = SysRef;

const way = (funID: number, listRank: number, type = 1, res = 1) => ({ funID, listRank, type, res }) as RiftRow;

test("ways stand in their order, and two that share a row where the first of them would", () => {
  const [a, b, c, d] = [way(1, 1, 2, 2), way(2, 2), way(3, 3, 2, 1), way(4, 4)];
  // Sorted, a comes first and finds c by their common type 2. Its res of 2 puts it on the right,
  // and c is skipped when its own turn comes.
  expect(pairWays([d, c, b, a])).toEqual([{ left: c, right: a }, b, d]);
});

test("the hub is as high as its rows, of which four are seen", () => {
  const { listRifts, TipsImg, imgArrow, height } = open(csManager);
  // Four rows of 212 with a spacing of 10 give 4 * 222 + 10 - 15 = 883.
  expect([listRifts.height, TipsImg.y, height]).toEqual([883, listRifts.y + 883, 883]);
  expect(imgArrow.visible).toBe(true);

  const [cell] = listRifts.cells;
  const { imgMask, imgBgLeft } = partsOf<Record<string, Container>>(cell);
  expect([cell.gray, imgMask.visible]).toEqual([true, true]);
  tap(imgBgLeft);
  // A tap on a locked way is passed on all the same, with the chosenAct of the first row.
  expect(doAction).toHaveBeenLastCalledWith(10);
  level = 40;
  showOpened();
  pass(1);
  expect([cell.gray, imgMask.visible]).toEqual([false, false]);
});

test("it opens at its top, or where the first red dot is seen", () => {
  const firstSeen = () => {
    const { listRifts } = open(csManager);
    const { startIndex } = listRifts;
    // Leaves the list far from its top, so the next opening has to scroll by itself.
    listRifts.scrollTo(6);
    csManager.closeMe();
    pass(500);
    return startIndex;
  };
  RDBinder.sendTip(csManager, 56_000, true);
  // Dot 56000 belongs to funID 56, the row at index 5. Four rows are seen, so the list starts at 5
  // - 4 + 1 = 2 and that row is the lowest.
  expect(firstSeen()).toBe(2);
  RDBinder.sendTip(csManager, 52_000, true);
  // Both dots are on now and the first row counts: index 1 gives -2, which is held at 0.
  expect(firstSeen()).toBe(0);
  for (const dot of [52_000, 56_000]) RDBinder.sendTip(csManager, dot, false);
  expect(firstSeen()).toBe(0);
});

test("it stays closed until its function is open, and tells when a record is gone", () => {
  level = 1;
  expect([csManager.openMe(), csManager.isOpen]).toEqual([false, false]);
  const message = vi.spyOn(SendMsgTools, "message");
  answer("31.39", { thecode: 1 });
  expect(message.mock.lastCall?.[0]).toBe("这场战斗的录像已经不在了");
});
