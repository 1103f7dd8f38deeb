import { seconds } from "./clock";
import type { Player } from "./Player";
import type { World } from "./World";

/** How long one is good, in seconds. */
const lifetime = 5;

/** Counts what players have reached in rankings, and at which count each of them has done so last. */
let count = 0;
const lastOf = new WeakMap<Player, number>();

/** A player has another place: the next that he sees is new. */
export const outdate = (player: Player): void => void lastOf.set(player, ++count);

/**
 * Declares what is the same for all who ask and takes long to gather, such as a ranking with its players. It is kept for
 * some seconds, but whoever has changed his own place sees that at once:
 *
 * ```ts
 * const leaders = snapshot((world, kind: number) => ranking(world, kind).map(show));
 * player.send("16.2", { info: leaders(player, kind) });
 * ```
 */
export function snapshot<Value, Key = void>(
  gather: (world: World, key: Key) => Value,
): (asker: Player, key: Key) => Value {
  const kept = new WeakMap<World, Map<Key, { value: Value; until: number; count: number }>>();
  return (asker, key) => {
    const { world } = asker;
    const all = kept.get(world) ?? new Map();
    kept.set(world, all);
    const now = seconds();
    const known = all.get(key);
    if (known && known.until > now && (lastOf.get(asker) ?? 0) <= known.count) return known.value;
    for (const [other, { until }] of all) if (until <= now) all.delete(other);
    const value = gather(world, key);
    all.set(key, { value, until: now + lifetime, count });
    return value;
  };
}
