import { activityKind } from "./kinds";

/** Rewards for raising heroes: a line wants a star from its first key to its second. */
export const starUps = activityKind({
  tabs: [
    [2, 18],
    [4, 18],
  ],
  start: () => ({ stars: [] as number[] }),
  counts({ kept }, deed) {
    if (deed.name !== "starUp" || kept.stars.includes(deed.star)) return false;
    kept.stars.push(deed.star);
    return true;
  },
  progress: ({ kept }, { param2 }) => Math.max(0, ...kept.stars.filter(star => star <= param2)),
  tell: ({ player, kept, run }) => player.send("13.47", { starlev: kept.stars, verno: run.row.verNo, oaisopen: true }),
});
