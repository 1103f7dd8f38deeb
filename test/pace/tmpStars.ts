/*
 * Plays seven days of an activity with one player at level 25, and prints for each day how his
 * counts of two items stand around a visit.
 */
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { Gamer } from "./Gamer";
import { openWorld, passUntil } from "./world";
import { astrology } from "./habits/astrology";

const { world, server } = await openWorld();
const me = new Gamer(server, world, "star");
me.visit(1);
world.change(() => me.player.wallet.set(WealthType.LEVEL, 25));
startActivity(world, 46104);
for (let day = 0; day < 7; day++) {
  passUntil(world, day, 12);
  const before = me.player.bag.count(702239);
  me.visit(60);
  const told = me.heard("28.140").at(-1);
  console.log(day, me.player.level, told?.tasknum, "light", before, me.player.bag.count(702239), "plates", me.player.bag.count(702238), told?.cheattimes);
}
// Uses the import as a value, so that it doesn't count as unused.
void astrology;
