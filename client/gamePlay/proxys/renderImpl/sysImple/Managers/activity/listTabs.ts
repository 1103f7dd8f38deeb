import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ActivityRow } from "#client/gamePlay/rules/activityTables";
import type { SlotState } from "./ActFrameManager";

/** A tab: the activity that it shows, and whether something waits to be claimed there. */
export interface TabEntry {
  readonly tpl: ActivityRow;
  dot: boolean;
}

interface TabRules {
  /**
   * Hubs differ in what decides about a tab. With true the row that runs does, and kinds that belong under another tab have
   * none; otherwise the first row of the kind does.
   */
  byRunning: boolean;
  /** The player's. */
  level: number;
  /** Activities that nobody may open. */
  blocked: readonly number[];
}

/**
 * The tabs of a hub in the order of their numbers, from its places and what runs in them. An activity that belongs under
 * another one's tab has none of its own while that one runs; else all that belong there share the tab.
 */
export function listTabs(
  places: readonly ActivityRow[],
  slotOf: (row: ActivityRow) => SlotState | undefined,
  { byRunning, level, blocked }: TabRules,
): TabEntry[] {
  const rows = TplTable.getTbl("mydb_huodongzhu_tbl_utf8");
  const entries: TabEntry[] = [];
  for (const place of places) {
    const slot = slotOf(place);
    if (!slot?.isopen || blocked.includes(slot.subid) || (byRunning && place.hook)) continue;
    const running = rows.getTplInfo(slot.subid)!;
    if ((byRunning ? running : place).openLev > level) continue;
    const shown = running.hook ? rows.getTplInfo(running.hook) : running;
    const host = shown && shown !== running ? slotOf(shown) : undefined;
    if (shown && !host?.isopen && !blocked.includes(shown.mainID)) {
      const same = entries.find(({ tpl }) => tpl === shown);
      if (same) same.dot ||= slot.hasdot;
      else entries.push({ tpl: shown, dot: slot.hasdot });
    }
    if (host && !byRunning) host.hasdot ||= slot.hasdot;
  }
  return entries.sort((a, b) => a.tpl.rankID - b.tpl.rankID);
}
