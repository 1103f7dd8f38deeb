// A sensible player goes through his first four weeks: an hour, and then three visits a day. It shows how the game's pace feels.
//
//   npm run pace                 what he has when, when he had to wait, what came from where
//   npm run pace -- days=1       only his first day; with 0 only the first hour
//   npm run pace -- start=7      he comes a week after the world has opened
//   npm run pace -- seed=2       he has other luck
//   npm run pace -- visits=1     he comes only in the evening
//   npm run pace -- strength=1.15    in battles he is so much stronger than his heroes should be
//   npm run pace -- fit          makes all monsters as strong as `ladders` wants it, and writes their tables and the robots
//   npm run pace -- bosses       the same for the later stages of the adventure alone, without a player
import { Dice } from "#server/battle/dice";
import { setChance } from "#server/world/chance";
import { change, Fitting } from "./Fitting";
import { Gamer } from "./Gamer";
import { print } from "./report";
import { openWorld, passUntil } from "./world";

const words = process.argv.slice(2);
const option = (name: string, usual: number): number =>
  Number(words.find(word => word.startsWith(`${name}=`))?.slice(name.length + 1) ?? usual);

/** The hours of his visits, and how many minutes he stays at most. */
const isRare = option("visits", 3) === 1;
const firstDay = isRare ? [21] : [14, 21];
const otherDays = isRare ? [21] : [8, 13, 21];
const visit = 25;

setChance(new Dice(option("seed", 1)).source);
const { world, server } = await openWorld();
const strength = option("strength", 1);
for (const [table, column] of [
  ["mydb_server_fightins", "强度"],
  ["mydb_maoxianfuben_tbl", "推荐战力"],
])
  for (const row of world.tables.get(table).rows) change(row, column, row.number(column) / strength);
const start = option("start", 0);
const fitting = words.includes("fit") ? new Fitting(world) : undefined;
const gamer = new Gamer(server, world, "新人", fitting);
passUntil(world, start, 10);
gamer.visit(60, true);
for (let day = start; day < start + option("days", fitting ? 32 : 28); day++)
  for (const hour of day === start ? firstDay : otherDays) {
    passUntil(world, day, hour);
    gamer.visit(visit);
  }
print(gamer);
fitting?.write();
