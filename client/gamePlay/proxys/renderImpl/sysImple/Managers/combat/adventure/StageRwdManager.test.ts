/*
 * Plays the chests, the header and the advert buttons against a server that runs within the test.
 * Progress is changed on the server's player and then told to the client, so the managers receive
 * it as a message, and the tests read what the controls show. The advert test replaces the
 * platform's adverts and parts of the panel with spies, and gives data to a single cell directly.
 */
import { expect, test, vi } from "vitest";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import { StageReward } from "#kit";
import { adventure } from "#server/features/adventure/adventure";
import { progress, tellProgress } from "#server/features/adventure/progress";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { makePart } from "#test/kit/cells";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, open, pass, screenOf, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../funcOpen/FuncOpenManager";
import { ActADTipPanel } from "../../funEntrance/ActADTipPanel";
import "../../funEntrance/ActEntranManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { MapActType } from "../../Others/MapActType";
import { MapSwitchTool } from "../../Others/MapSwitchTool";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "./AutoHuntingManager";
import "./HuntHeadManager";
import type { StageRwdCell } from "./StageRwdCell";
import "./StageRwdManager";

startScreens();
const server = joinWorld(role, ...heroFeatures, adventure);
const { stageRwdManager: chests, huntHeadManager: header } = SysRef;
/**
 * Strips the tags, so that the wording can be compared without its colours and sizes.
 */
const plain = (html: string): string => html.replace(/<[^>]+>/g, "");

/** Brings the player so far. */
const come = (cleared: number): void =>
  server.change(player => {
    // The player stands at the stage after the last one cleared: `come(8)` puts him at stage 9.
    Object.assign(progress.of(player), { stage: cleared + 1, cleared });
    tellProgress(player);
  });

/** Presses a button, and closes what shows the things that it has brought. */
function take(button: Container): void {
  tap(button);
  // The panel with the items has to be closed before another button is pressed, as the next gift
  // opens it again.
  screenOf(ItemGetPanel.getMe());
  ItemGetPanel.getMe().closeMe();
  pass(500);
}

/** The controls of a cell by name. */
const part = (cell: Container, name: string) => cell.getChildByName(name) as Container & { text: string };

test("what can be taken comes first, what was taken last", () => {
  come(8);
  const { listRwds } = open(chests);
  const look = () =>
    listRwds.cells.slice(0, 4).map(cell => {
      // One of these three is visible at a time, so the first one found is the state of the row.
      const state = ["btnGet", "btnGoto", "labGotTip"].find(name => part(cell, name).visible);
      return [part(cell, "labReqDesc").text, part(cell, "labProg").text, state];
    });
  // With 8 stages cleared, the chests for 3 and 6 can be taken and lead; those for 9 and 12
  // follow, still out of reach.
  expect(look()).toEqual([
    ["通关3关", "8/3", "btnGet"],
    ["通关6关", "8/6", "btnGet"],
    ["通关9关", "8/9", "btnGoto"],
    ["通关12关", "8/12", "btnGoto"],
  ]);
  tap(part(listRwds.cells[0], "btnGet"));
  pass(500);
  // The chest for 3 stages has moved behind those not yet taken, so the one for 6 is now first.
  expect(look()[0]).toEqual(["通关6关", "8/6", "btnGet"]);
  // The tip stays on although chest 1 is taken, because the chest for 6 stages is still waiting.
  expect([chests.stageData(1)?.got, RDBinder.hasSender(chests, RDType.STAGE_RWD)]).toEqual([true, true]);
});

test("the header tells of the next chest and the next gift", () => {
  MapSwitchTool.handleMapChange({ mapActType: MapActType.AUTO_HUNT });
  const ui = open(header);
  come(7);
  const chest = () => plain(ui.labStageRwdReq.html);
  const gift = () => [ui.labNoobRwdReq.text, ui.btnGetNoobRwd.visible, ui.labNoobRwdDesc.visible];
  expect([chest(), gift()]).toEqual(["有奖励可领取", ["7/2", true, false]]);
  take(ui.btnGetNoobRwd);
  take(ui.btnGetNoobRwd);
  // The second gift was within reach of 7 stages too; the third needs 12, so its description
  // replaces the button and the tip goes out.
  expect([gift(), RDBinder.hasSender("mydb_maoxianxinshoujiangli_tbl", RDType.STAGE)]).toEqual([
    ["7/12", false, true],
    false,
  ]);
  server.change(player => {
    progress.of(player).chests = [1, 2];
    tellProgress(player);
  });
  // With chests 1 and 2 taken the next one needs 9 stages, and 9 - 7 leaves 2.
  expect(chest()).toBe("2关后领取");
  server.change(player => {
    const chests = player.world.tables.get("mydb_maoxianjieduanjiangli_tbl").rows;
    progress.of(player).chests = chests.map(row => row.number("序号"));
    tellProgress(player);
  });
  // Once every chest is taken there is no next one to tell of, and the box disappears.
  expect(ui.boxStageRwd.visible).toBe(false);
  server.change(player => {
    const gifts = player.world.tables.get("mydb_maoxianxinshoujiangli_tbl").rows;
    progress.of(player).gifts = gifts.map(row => row.number("序号"));
    tellProgress(player);
  });
  expect(ui.boxStageNoobRwd.visible).toBe(false);

  // other features show themselves here
  expect([ui.boxOnline.visible, ui.btnOrder.visible]).toEqual([false, false]);
  header.setState4Rwd("可领取", { rwd: "701001_500" }, true);
  header.funcVis(RDType.ORDER, true);
  expect([ui.boxOnline.visible, ui.labState.text, ui.imgTipRwd.visible, ui.btnOrder.visible]).toEqual([
    true,
    "可领取",
    true,
    true,
  ]);
});

test("every advert button claims the lowest chest; the peach garden has rewards of its own", async () => {
  know(ActADTipPanel);
  const panel = ActADTipPanel.getMe();
  // The answer to an advert refreshes the panel only while it is open, so it has to pass for open
  // here.
  vi.spyOn(panel, "isOpen", "get").mockReturnValue(true);
  const refresh = vi.spyOn(panel, "refreshPanel").mockReturnValue();
  server.change(player => {
    Object.assign(progress.of(player), { stage: 8, cleared: 7, advertChest: 2 });
    tellProgress(player);
  });
  vi.spyOn(PfApi.getMe(), "supportAd", "get").mockReturnValue(true);
  // Calls back at once, as if the advert had been watched, so the request goes out within the same
  // tap.
  vi.spyOn(PfApi.getMe(), "showAd").mockImplementation((_position, _name, rewarded) => rewarded(0));
  const cell = await makePart<StageRwdCell>(StageReward({ advert: true }));
  const press = (name: string): unknown[] => {
    // Drops what was sent earlier, so that just the requests of this tap are returned.
    takeRequests();
    tap(part(cell, name));
    return takeRequests();
  };
  // The row has id 9, yet the request below names 3, the chest after `advertChest` 2.
  cell.dataSource = { tpl: { id: 9, reqStage: 5, rwdInfo: "701001_1" }, got: false, adGot: false };
  expect(press("btnAD")).toEqual([["2.120", { index: 3 }]]);
  // News of the progress refreshes the panel as well; those calls are forgotten so that the next
  // check proves the effect of the answer.
  refresh.mockClear();
  answer("2.121", { thecode: 0 });
  expect(refresh).toHaveBeenCalled();

  // The same cell still has its advert button, but peach data uses the plain ones: level 12 of 10
  // is reached and not taken, so `btnGet` shows.
  cell.dataSource = { treeIndex: 1, curIndex: 4, reqLev: 10, curLev: 12, rwd: [], hasGet: false };
  expect([part(cell, "labReqDesc").text, part(cell, "labProg").text, part(cell, "btnGet").visible]).toEqual([
    "通关10级",
    "12/10",
    true,
  ]);
});
