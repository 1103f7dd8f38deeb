import { expect, test, vi } from "vitest";
import type { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import { ScrollArea } from "#engine/controls/ScrollArea";
import { onReport } from "#engine/report";
import { stage } from "#engine/Stage";
import { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { SysRef } from "#sys/SysRef";
import { allFeatures, load } from "#test/kit/all";
import { day, pass, screenOf, startScreens, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { managerTable } from "../managerTable";
import { ManagerBase } from "./ManagerBase";
import { ListCell } from "./Others/ListCell";

await load("client/gamePlay/proxys/renderImpl/sysImple/Managers");
startScreens();
const server = joinWorld(...(await allFeatures()));

/** Maps that a finger moves: what is beyond the edge comes in sight. */
const maps = ["zhujiemian1", "kuafuzhucheng0"];
/** Lower lists are strips of rewards. */
const TALL = 200;

/** All that is shown, but for what can be scrolled. */
function* partsOf(part: Container): Generator<Container> {
  if (!part.visible) return;
  yield part;
  if (!(part instanceof ScrollArea)) for (const child of part.children) yield* partsOf(child);
}

function isCut(part: Container): boolean {
  const [from, to] = [part.localToGlobal({ x: 0, y: 0 }), part.localToGlobal({ x: part.width, y: 0 })];
  return from.x < -2 || to.x > stage.width + 2;
}

/** A tall list that was told that there is nothing, and doesn't tell it on. */
const isBlank = (part: Container): boolean =>
  part instanceof List && part.scroll === "vertical" && part.height >= TALL && part.isEmpty && !part.nothing;

function faultOf(part: Container): string | undefined {
  if (part.name === "btnClose" && isCut(part)) return "lies beyond the page";
  if (part instanceof Label && part.text && isCut(part)) return `is cut: ${part.text}`;
  return isBlank(part) ? "is blank" : undefined;
}

/** Some managers have no screen, and some screens open only with something to show. */
function opens(manager: ManagerBase): boolean {
  try {
    manager.openMe();
  } catch {
    return false;
  }
  pass(1000);
  return manager.isOpen;
}

/** The cells that are drawn because of something while nobody sees them. */
function drawnUnseen(change: () => void): string[] {
  const draw = vi.spyOn(ListCell.prototype as unknown as { showData(): void }, "showData");
  change();
  pass(1000);
  const cells = draw.mock.contexts as unknown as Container[];
  return cells.filter(({ onStage }) => !onStage).map(cell => cell.constructor.name);
}

test("screens stay within the page, empty lists say so, and closed ones rest when the player has more", {
  timeout: 120_000,
}, () => {
  onReport(() => {});
  for (const notice of ["gamePlayLoaded", "baseLoadingOk", "loginOK"]) tell(notice);
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 100);
    for (const row of server.world.tables.get("mydb_huodongzhu_tbl_utf8").rows)
      startActivity(server.world, row.number("主条目|mainId"));
  });
  pass(day);
  const faults: string[] = [];
  for (const { field } of managerTable) {
    const manager: unknown = Reflect.get(SysRef, field);
    if (!(manager instanceof ManagerBase)) continue;
    if (!opens(manager)) continue;
    const screen = screenOf(manager);
    if (maps.includes(screen.name)) continue;
    for (const part of partsOf(screen)) if (faultOf(part)) faults.push(`${screen.name}: ${part.name} ${faultOf(part)}`);
    manager.closeMe();
  }
  expect(faults).toEqual([]);
  expect(drawnUnseen(() => server.give("701001_1|703001_1"))).toEqual([]);
});
