import { Dice } from "#server/battle/dice";
import { type Player, record, type World } from "#server/feature";

/** A side of a pair: the left one is 0. */
export type SideIndex = 0 | 1;

/** A pair on which everybody can bet once. */
export interface Offer {
  /** A number of the contest's own. */
  match: number;
  /** The combat power of both sides; more bet on the stronger one. */
  powers: readonly [number, number];
  /** In seconds: bets are taken from here to there. */
  from: number;
  to: number;
}

export interface Bet {
  match: number;
  side: SideIndex;
  stake: number;
  /** The gain; nothing until the pair has fought. */
  gain?: number;
}

interface Plan {
  name: string;
  /** The wallet of the coin, a `WealthType`. */
  wealth: number;
  /** The global constant with the ten-thousandths of a stake that a won bet brings, and the one with the highest stake. */
  rate: number;
  limit: number;
}

/** Each player gets so much with each pair. */
export const FREE_COINS = 60;

/** So many players remember their bets. */
const mostKept = 20;

/** The crowd that bets besides the players: so many, each with up to so many coins. */
export const CROWD = 40;
const mostStaked = 60;

export interface Bets {
  /** Offers another pair. The one before it must have been settled. */
  offer(world: World, offer: Offer): void;
  offered(world: World): Offer | undefined;
  /** Gives the free coins of the offered pair to a player who hasn't got them yet; tells whether he has now. */
  grant(player: Player): boolean;
  /** Takes a bet on the offered pair; nothing when he has too few coins. Whoever calls it has checked the rest. */
  place(player: Player, side: SideIndex, stake: number): Bet | undefined;
  /** His bet on a pair. */
  betOn(player: Player, match: number): Bet | undefined;
  /** All his bets, the newest first. */
  betsOf(player: Player): readonly Bet[];
  mostStake(world: World): number;
  /** The coins on both sides at this second. */
  popularity(world: World, time: number): [number, number];
  /** Pays all who have bet on the winner, also those who are away, and gives everybody who has bet. */
  settle(world: World, winner: SideIndex): { player: Player; bet: Bet }[];
}

/**
 * Declares the bets of a contest, as `record` declares what is kept:
 *
 * ```ts
 * const championBets = bets({ name: "championBets", wealth: WealthType.JJ_POINTS, rate: 100, limit: 417 });
 * ```
 */
export function bets({ name, wealth, rate, limit }: Plan): Bets {
  const offers = record(name, () => ({
    offer: undefined as Offer | undefined,
    coins: [0, 0] as [number, number],
    bettors: [] as number[],
  }));
  const own = record(`${name}Own`, () => ({ granted: 0, bets: [] as Bet[] }));

  return {
    offer(world, offer) {
      Object.assign(offers.of(world), { offer, coins: [0, 0], bettors: [] });
    },
    offered: world => offers.of(world).offer,
    grant(player) {
      const { offer } = offers.of(player.world);
      const kept = own.of(player);
      if (!offer || kept.granted === offer.match) return false;
      kept.granted = offer.match;
      player.wallet.add(wealth, FREE_COINS);
      return true;
    },
    place(player, side, stake) {
      if (!player.wallet.spend(wealth, stake)) return undefined;
      const { offer, coins, bettors } = offers.of(player.world);
      const bet: Bet = { match: offer!.match, side, stake };
      const kept = own.of(player);
      kept.bets = [bet, ...kept.bets].slice(0, mostKept);
      coins[side] += stake;
      bettors.push(player.id);
      return bet;
    },
    betOn: (player, match) => own.of(player).bets.find(bet => bet.match === match),
    betsOf: player => own.of(player).bets,
    mostStake: ({ tables }) => tables.constant(limit),
    popularity(world, time) {
      const { offer, coins } = offers.of(world);
      const sums: [number, number] = [...coins];
      if (!offer) return sums;
      const dice = new Dice(offer.match);
      const [left, right] = offer.powers;
      for (let one = 0; one < CROWD; one++) {
        const at = offer.from + dice.next() * (offer.to - offer.from);
        const side = dice.happens(left / (left + right)) ? 0 : 1;
        const stake = Math.ceil(dice.next() * mostStaked);
        if (at <= time) sums[side] += stake;
      }
      return sums;
    },
    settle(world, winner) {
      const { offer, bettors } = offers.of(world);
      const factor = world.tables.constant(rate) / 10_000;
      const settled = bettors.map(role => {
        const player = world.player(role)!;
        const bet = own.of(player).bets.find(({ match }) => match === offer!.match)!;
        bet.gain = bet.side === winner ? Math.floor(bet.stake * factor) : 0;
        if (bet.gain) player.wallet.add(wealth, bet.gain);
        return { player, bet };
      });
      offers.of(world).offer = undefined;
      return settled;
    },
  };
}
