/*
 * Answers request 31.116 with the champions of the season asked for: championsOf finds them, and
 * each is renamed into the fields of the message. Nothing is stored or changed here.
 */
import { feature } from "#server/feature";
import { championsOf } from "../warGodBattlefield/season";

/** The hall in which the champions of all seasons stand. */
export const warGodHall = feature({
  "31.116"(player, { seasonver }) {
    const championinfos = championsOf(player.world, seasonver).map(({ group, list, supreme, entry }) => ({
      belongtype: group,
      belonggroup: list,
      issupreme: Number(supreme),
      bodyid: entry.bodyId,
      titleid: entry.titleId,
      name: entry.name,
    }));
    player.send("31.116", { playeronlyid: player.id, seasonver, championinfo: { seasonver, championinfos } });
  },
});
