import { feature, RankKind, ranking, type World } from "#server/feature";

/** How far the best players have come. */
export function worldLevelOf(world: World): number {
  const best = ranking(world, RankKind.LEVEL, 10);
  return best.length ? Math.floor(best.reduce((sum, { value }) => sum + value, 0) / best.length) : 1;
}

/** What players have been told last. */
const told = new WeakMap<World, number>();

/** The level of the world opens functions for everybody. */
export const worldLevel = feature({
  hears({ world }, deed) {
    if (deed.name !== "ranked" || deed.kind !== RankKind.LEVEL) return;
    const lev = worldLevelOf(world);
    if (lev === told.get(world)) return;
    told.set(world, lev);
    world.sendToAll(world.online, "31.5", { lev });
  },
});
