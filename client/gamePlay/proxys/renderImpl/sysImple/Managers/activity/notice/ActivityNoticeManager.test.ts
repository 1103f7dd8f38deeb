/*
 * Checks the list of coming activities against a clock that the tests move forward themselves. The
 * first test compares the announcement table with the activities it announces; the others feed
 * small tables through announce or giveTables and read the panel back through look. BASE_LOADED
 * has to be told after the tables are given, because that is when the manager picks up its rows.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { activityRow } from "#client/gamePlay/rules/activityTables";
import type { Label } from "#engine/text/Label";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, pass, screenOf, standIn, startScreens, tell } from "#test/kit/screens";
import { giveTables, table, tableFor } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { partsOf } from "../../Others/ListCell";
import type { ComingActivity } from "./ActivityNoticeManager";
import { ActivityNoticeTpl } from "./ActivityNoticeTpl";
import "./ActivityNoticeManager";

startScreens();
const entrances = new Map<number, unknown>();
standIn({
  actEntranceManager: { setBtnState: (id: number, show: unknown) => entrances.set(id, show), hideByCmder() {} },
  funcopenManager: { sysAvailable: (id: number) => id === 100 },
});
const server = joinWorld(role);
const message = vi.spyOn(SendMsgTools, "message");

/** What is announced, with the time until then. */
function look(): string[] {
  SysRef.activityNotice.open({});
  const { listImage } = screenOf(SysRef.activityNotice);
  const times = listImage.cells.map(cell => partsOf<{ labTickAct: Label }>(cell).labTickAct.text);
  return (listImage.array as ComingActivity[]).map(({ tpl }, index) => `${tpl.index}: ${times[index]}`);
}

test("the game announces activities when they really begin", () => {
  const activities = server.world.tables.get("mydb_huodongzhu_tbl_utf8");
  for (const row of server.world.tables.get("mydb_huodongyugao_tbl").rows) {
    // The first number in the picture's name is the id of the activity that the row announces.
    const activity = activities.find(row.text("活动资源图").match(/\d+/)![0])!;
    const { type, openDay } = activity.as(activityRow);
    const days = row.number("开服活动时间");
    if (days) expect([type, openDay]).toEqual([4, days]);
    else {
      // The hour may be missing from the first day and then counts as 0, so "2027-1-1" has to be
      // announced as "2027-1-1-0-0-0".
      const [year, month, day, hour = 0] = activity.text("首日").split("-");
      expect(row.text("固定日期活动开始时间")).toBe([year, month, day, hour, 0, 0].join("-"));
      const ages = ["周期", "开服天数"].map(name => activity.number(name));
      expect([row.number("周期"), row.number("开服时间显示")]).toEqual(ages);
    }
  }
});

/**
 * A beginTime of "0" goes with rows that count from the server's opening; openSrvSec is then a
 * number of days, in spite of its name.
 */
const row = (index: number, beginTime: string, openSrvSec: number, isOpen = 0, period = 0) => ({
  ...{ index, beginTime, openSrvSec, isOpen, period, picRes: "yg_4002.png" },
});
const announce = (...rows: ReturnType<typeof row>[]): void => {
  giveTables(tableFor("mydb_huodongyugao_tbl", ActivityNoticeTpl, ...rows));
  tell(BASE_LOADED);
};

test("what is to come leaves the list when it begins", () => {
  // the test begins on the 15th at noon, on the server's first day
  announce(
    row(1, "0", 3),
    row(2, "2030-5-16-10-0-0", 0),
    row(3, "2030-5-1-0-0-0", 0),
    row(4, "2030-5-15-12-1-0", 0),
    row(5, "0", 5, 1),
  );
  tell(SERVER_READY);
  expect(entrances.get(61)).toBe(true);
  // Row 3 lies in the past and has no period, and row 5 needs more than one day since the opening,
  // so both are absent. Row 1 begins three days after the opening day's midnight, which at noon is
  // just under two and a half days away.
  expect(look()).toEqual(["4: 00分钟59秒", "2: 21小时59分钟", "1: 2天11小时"]);
  const { listImage } = screenOf(SysRef.activityNotice);
  const { height } = listImage;
  pass(60_000);
  // Row 4 began after the minute, so two rows remain and the list has become shorter.
  expect([listImage.array.length, listImage.height < height]).toEqual([2, true]);
  pass(day);
  expect(SysRef.activityNotice.isOpen).toBe(false);
  // On the second day row 5 qualifies, while row 2 began at ten that morning.
  expect(look()).toEqual(["1: 1天11小时", "5: 3天11小时"]);
  pass(4 * day);
  SysRef.activityNotice.open({});
  // Row 5 began at midnight of the 20th, so nothing is left and the panel refuses to open with a
  // message.
  expect([SysRef.activityNotice.isOpen, message.mock.lastCall]).toEqual([false, ["暂无最新活动预告"]]);
});

test("in a table without periods everything comes once", () => {
  const headings = "序号 活动资源图 固定日期活动开始时间 开服时间显示 开服活动时间";
  giveTables(table("mydb_huodongyugao_tbl", headings, "1 yg_4002.png 2030-5-16-10-0-0 0 0"));
  tell(BASE_LOADED);
  expect(look()).toEqual(["1: 21小时59分钟"]);
});

test("what comes round is told a week before, each time", () => {
  announce(row(1, "2030-4-19-18-0-0", 0, 0, 28), row(2, "2030-4-26-18-0-0", 0, 0, 28));
  // Row 1 comes round 28 days after 19 April, on 17 May at 18:00. Row 2 follows on 24 May, more
  // than a week ahead, and stays hidden until the last step below.
  expect(look()).toEqual(["1: 2天05小时"]);
  pass(2 * day);
  expect(look()).toEqual(["1: 05小时59分钟"]);
  pass(day);
  expect(look()).toEqual(["2: 6天05小时"]);
});

test("a long list that is scrolled much later still tells the right times", () => {
  announce(...Array.from({ length: 9 }, (_, index) => row(11 + index, `2030-6-${1 + index}-0-0-0`, 0)));
  const before = look()[0];
  const { listImage } = screenOf(SysRef.activityNotice);
  pass(day / 4);
  // Scrolling to the last row and back makes the list show its first row again, six hours after it
  // was filled.
  for (const place of [8, 0]) {
    listImage.scrollTo(place);
    pass(500);
  }
  const [cell] = listImage.cells;
  expect([before, partsOf<{ labTickAct: Label }>(cell).labTickAct.text]).toEqual(["11: 16天11小时", "16天05小时"]);
});
