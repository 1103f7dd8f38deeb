import { type Deed, today } from "#server/feature";
import { activityKind } from "../kinds";

const DAY = 50;
/** What players get for doing something once. The activity's text tells them. */
const worth: { readonly [Name in Deed["name"]]?: number } = {
  dayPlayed: DAY,
  quickHunt: 20,
  dailyInstance: 20,
  expedition: 10,
  stageCleared: 5,
  starUp: 20,
};

/** Rewards for merge points, which everything brings that players do every day. */
activityKind({
  tabs: [[3, 1]],
  // whoever has a part in it is there, also on the day of the merger
  start: () => ({ points: DAY, last: today() }),
  counts({ player, kept }, { name, count }) {
    const points = (worth[name] ?? 0) * count;
    if (!points || (name === "dayPlayed" && kept.last === today())) return false;
    kept.last = today();
    kept.points += points;
    player.send("28.101", { points });
    return true;
  },
  progress: ({ kept }) => kept.points,
  total: ({ kept }) => kept.points,
});
