// A sensible player goes through his first four weeks: an hour, and then three visits a day. It shows how the game's pace feels.
//
//   npm run pace                 what he has when, when he had to wait, what came from where
//   npm run pace -- days=1       only his first day; with 0 only the first hour
//   npm run pace -- start=7      he comes a week after the world has opened
//   npm run pace -- fit          makes all monsters as strong as `ladders` wants it, and writes their tables and the robots
import { Dice } from "#server/battle/dice";
import { setChance } from "#server/world/chance";
import { Fitting } from "./Fitting";
import { Gamer } from "./Gamer";
import { print } from "./report";
import { openWorld, passUntil } from "./world";

const words = process.argv.slice(2);
const option = (name: string, usual: number): number =>
  Number(words.find(word => word.startsWith(`${name}=`))?.slice(name.length + 1) ?? usual);

/** The hours of his visits, and how many minutes he stays at most. */
const firstDay = [14, 21];
const otherDays = [8, 13, 21];
const visit = 25;

setChance(new Dice(option("seed", 1)).source);
const { world, server } = await openWorld();
const start = option("start", 0);
const fitting = words.includes("fit") ? new Fitting(world) : undefined;
const gamer = new Gamer(server, world, "新人", fitting);
passUntil(world, start, 10);
gamer.visit(60, true);
for (let day = start; day < start + option("days", 28); day++)
  for (const hour of day === start ? firstDay : otherDays) {
    passUntil(world, day, hour);
    gamer.visit(visit);
  }
print(gamer);
fitting?.write();
