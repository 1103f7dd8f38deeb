/*
 * Drives a minimal subclass of the hub base through prepared server answers and checks what it
 * asks for and what it draws. The tables hold two activities of type 42 that differ in `subType`,
 * and two lines that belong to 421. The subclass only records: each drawing adds the `subID`s of
 * its lines, each accepted claim adds its code, so the arrays show which answers got through.
 */
import { expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { create } from "#engine/create";
import { answer, open, startScreens, takeRequests } from "#test/kit/screens";
import { giveTables, tableFor } from "#test/kit/tables";
import { shengxingyouliUI } from "#ui/shengxingyouliUI";
import { SingleActBase } from "./SingleActBase";
import { ActivityMainTpl } from "./tpl/ActivityMainTpl";
import { ActivitySubTpl } from "./tpl/ActivitySubTpl";

const now = 1_700_000_000;

/** A hub that is one activity. */
class Mirror extends SingleActBase<shengxingyouliUI> {
  /**
   * Matches the `subType` of 421 and not that of 422.
   */
  protected override readonly kind = 1;
  readonly drawn: unknown[] = [];
  readonly results: number[] = [];

  constructor() {
    super(shengxingyouliUI, "mirror");
  }
  override get MainID() {
    return [42];
  }
  override get ButtonID() {
    return 0;
  }
  override get RdType() {
    return 990_002;
  }
  protected override renderPanel(): void {
    this.drawn.push(this._subTpls.map(({ subID }) => subID));
  }
  protected override handleGetRwd({ code }: netData.stClickOAItem): void {
    this.results.push(code);
  }
}

startScreens();
const mirror = create(Mirror);
giveTables(
  tableFor(
    "mydb_huodongzhu_tbl_utf8",
    ActivityMainTpl,
    { mainID: 421, type: 42, subType: 1 },
    { mainID: 422, type: 42, subType: 2 },
  ),
  tableFor("mydb_huodongzi_tbl", ActivitySubTpl, { id: 1, mainID: 421, subID: 1 }, { id: 2, mainID: 421, subID: 2 }),
);

test("a hub without tabs asks for the activity of its kind, and draws only that", () => {
  const { labTickAct } = open(mirror);
  world.data.srvSysSec = now;
  const details = { subid: 421, begintime: now, duretime: 3 };
  // These details come before the hub knows its activity, so they must be dropped and `drawn`
  // stays empty.
  answer("28.22", details);
  answer("28.20", { mainid: 42 });
  expect([mirror.drawn, takeRequests()]).toEqual([[], [["28.11", { mainid: 42 }]]]);
  // 422 stands first on purpose: taking simply the first that runs would ask for the wrong one.
  answer("28.20", { mainid: 42, infos: [{ subid: 422 }, { subid: 421 }] });
  expect(takeRequests()).toEqual([["28.21", { mainid: 42, subid: 421 }]]);
  answer("28.22", { ...details, subid: 7 });
  answer("28.22", details);
  // A claim of another activity; only the code 0 of the next answer may reach `results`.
  answer("28.12", { mainid: 7, code: 1 });
  answer("28.12", { mainid: 421, code: 0 });
  // One drawing, although details came three times: too early, for 7, and for 421. A start at
  // `now` with a `duretime` of 3 leaves three full days.
  expect([mirror.drawn, mirror.results, labTickAct.text]).toEqual([[[1, 2]], [0], "3天00小时"]);
});
