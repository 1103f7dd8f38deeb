import { readInts } from "#client/game/resource/format/lists";
import { dayOf, feature, type Player, today } from "#server/feature";
import { Part } from "./Part";

/** What the showcase promotes: each of its rows stands for the first of its activities that runs. */
export function tellShowcase(player: Player): void {
  // on his first day a player has other things to see
  const isNew = dayOf(player.role.created) === today();
  const rows = isNew ? [] : player.world.tables.get("mydb_huodongzhanshi_tbl").rows;
  const running = new Set(Part.all(player).map(({ run }) => run.row.mainID));
  const data = rows.flatMap(row => {
    const mainid = readInts(row.text("主条目"), "|").find(activity => running.has(activity));
    return mainid === undefined ? [] : { mainid, tzid: row.number("跳转id") };
  });
  player.send("28.100", { data: data.map((entry, index) => ({ order: index + 1, ...entry })) });
}

/** The showcase of activities. It may open over the town at once, so everything else is told before. */
export const showcase = feature({ order: Number.POSITIVE_INFINITY, enter: tellShowcase, midnight: tellShowcase });
