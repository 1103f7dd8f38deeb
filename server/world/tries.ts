import type { Player } from "./Player";
import { dailyRecord } from "./records";
import { WealthType } from "./Wallet";

/** What tries are had for. `Kind` tells them apart where a feature counts several, such as a row of its table. */
interface Terms<Kind> {
  /** The number under which a kind is counted. */
  idOf?(kind: Kind): number;
  /** How many are free each day, and how many more can be bought. */
  free(player: Player, kind: Kind): number;
  buys(player: Player, kind: Kind): number;
  /** What the next one costs, in ingots, after so many have been bought. */
  price(player: Player, bought: number, kind: Kind): number;
  /** The price may come back: whoever uses the try reports the deed `spent` when it doesn't. */
  pledge?: boolean;
}

/** Ends a request that can't have more tries. */
interface Refusals {
  soldOut(): never;
  tooDear(): never;
}

/**
 * Declares tries that begin anew every day:
 *
 * ```ts
 * const sweeps = tries("sweeps", { free: () => 2, buys: () => 5, price: (_, bought) => 20 + 10 * bought });
 * if (!sweeps.use(player)) refuse(NO_TRIES);
 * sweeps.buy(player, { soldOut: () => refuse(NO_MORE), tooDear: () => refuse(NO_INGOTS) });
 * ```
 */
export function tries<Kind = void>(name: string, { idOf = () => 0, free, buys, price, pledge }: Terms<Kind>) {
  const kept = dailyRecord(name, (): Record<number, { used: number; bought: number }> => ({}));
  /** What a player has used and bought today. */
  const today = (player: Player, kind: Kind) => (kept.of(player)[idOf(kind)] ??= { used: 0, bought: 0 });
  const left = (player: Player, kind: Kind): number => {
    const { used, bought } = kept.seenOf(player)[idOf(kind)] ?? { used: 0, bought: 0 };
    return free(player, kind) + bought - used;
  };
  return {
    today,
    left,
    /** False when there aren't so many. */
    use(player: Player, kind: Kind, count = 1): boolean {
      if (left(player, kind) < count) return false;
      today(player, kind).used += count;
      return true;
    },
    /** Gives what they have cost. */
    buy(player: Player, { soldOut, tooDear }: Refusals, kind: Kind, count = 1): number {
      const uses = today(player, kind);
      if (uses.bought + count > buys(player, kind)) soldOut();
      let cost = 0;
      for (const end = uses.bought + count; uses.bought < end; uses.bought++) cost += price(player, uses.bought, kind);
      cost = Math.round(cost);
      if (!player.wallet.spend(WealthType.YB, cost, pledge)) tooDear();
      return cost;
    },
  };
}
