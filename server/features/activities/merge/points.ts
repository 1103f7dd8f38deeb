import type { Deed } from "#server/feature";
import { activityKind } from "../kinds";

/** What players get for doing something once. The activity's text tells them. */
const worth: { readonly [Name in Deed["name"]]?: number } = {
  dayPlayed: 50,
  quickHunt: 20,
  dailyInstance: 20,
  expedition: 10,
  stageCleared: 5,
  starUp: 20,
};

/** Rewards for merge points, which everything brings that players do every day. */
activityKind({
  tabs: [[3, 1]],
  start: () => ({ points: 0 }),
  counts({ player, kept }, { name, count }) {
    const points = (worth[name] ?? 0) * count;
    if (!points) return false;
    kept.points += points;
    player.send("28.101", { points });
    return true;
  },
  progress: ({ kept }) => kept.points,
  total: ({ kept }) => kept.points,
});
