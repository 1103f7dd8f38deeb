import { type Row, sendMail, type World } from "#server/feature";
import { isUnplayed } from "../social/unplayed";
import { type Entrant, playerOf } from "./entrants";

/** The row of a table of rewards that belongs to a place: each row names the last place of its band. */
export const bandOf = ({ tables }: World, table: string, heading: string, place: number): Row | undefined =>
  place < 1
    ? undefined
    : tables
        .get(table)
        .rows.toSorted((one, other) => one.number(heading) - other.number(heading))
        .find(row => place <= row.number(heading));

interface Prizes {
  /** From the first place on. */
  entrants: readonly Entrant[];
  /** Its columns 排名 and 奖励内容 tell the bands and what they bring. */
  table: string;
  title: string;
  /** With "{place}" for the place. */
  text: string;
}

/** Writes to all players who have won something; roles that nobody plays need nothing. */
export function rewardAll(world: World, { entrants, table, title, text }: Prizes): void {
  entrants.forEach((entrant, index) => {
    const player = playerOf(world, entrant);
    const things = bandOf(world, table, "排名", index + 1)?.pairs("奖励内容") ?? [];
    if (player && !isUnplayed(player) && things.length)
      sendMail(player, { title, text: text.replace("{place}", String(index + 1)), things });
  });
}
