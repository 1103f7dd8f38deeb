import { dailyRecord, draw as drawOne, type Player, WealthType } from "#server/feature";
import { activityKind } from "../activities/kinds";
import { Part } from "../activities/Part";
import { gainPurchase } from "../draws/draws";
import { oddsOf, type Prize } from "../draws/kinds";
import { announceWins, ownWinsIn, type Win, winsIn } from "./news";

/** What pays for draws. */
export type Payment = "free" | "tokens" | "ingots";

/** Why nothing is drawn: it doesn't run, the bag is full, the payment is missing, or ingots have paid often enough today. */
export type Obstacle = Payment | "closed" | "room" | "spent";
type Refuse = (obstacle: Obstacle) => never;

interface Terms {
  /** The tab of its activity. What it brings stands under both numbers in content/heroes/draws.csv: 16002 for 16 and 2. */
  tab: readonly [type: number, subType: number];
  /** The line's prizes, where they stand elsewhere. */
  prizes?(part: Part): readonly Prize[];
  /** The constant that names the item which pays for a draw. */
  token: number;
  /** The constant that says what a draw costs in ingots, if these pay too, and how many draws they may pay for a day. */
  price?: number;
  ingotDraws?: number;
  /** The constant that says how many draws a day are free; one without it. */
  free?: number;
  /** The prizes for having drawn often begin anew when all of them are claimed. */
  inRounds?: boolean;
  /** Tells a player how often he has drawn. */
  tell(player: Player): void;
}

interface Drawn {
  draws: number;
}

const todays = dailyRecord("lotteries", (): Record<number, { free: number; ingots: number }> => ({}));

/** A lottery that runs as an activity. How it is asked for and what it answers is up to its feature. */
export class Lottery {
  private readonly _id: number;

  constructor(private readonly _terms: Terms) {
    const { tab, inRounds, tell } = _terms;
    const id = 1000 * tab[0] + tab[1];
    this._id = id;
    activityKind<Drawn>({
      tabs: [tab],
      inRounds,
      start: () => ({ draws: 0 }),
      counts({ kept }, deed) {
        if (deed.name !== "draw" || deed.type !== id) return false;
        kept.draws += deed.count;
        return true;
      },
      progress: ({ kept }) => kept.draws,
      dot: ({ player }) => this.hasFree(player),
      tell: ({ player }) => tell(player),
    });
  }

  private partOf(player: Player): Part<Drawn> | undefined {
    const [type, subType] = this._terms.tab;
    const part = Part.all(player).find(({ run: { row } }) => row.type === type && row.subType === subType);
    return part?.isOpen ? (part as unknown as Part<Drawn>) : undefined;
  }

  /** All draws since it began. */
  drawsOf(player: Player): number {
    return this.partOf(player)?.kept.draws ?? 0;
  }

  /** How many draws were free today, and how many were paid with ingots. */
  todayOf(player: Player): { free: number; ingots: number } {
    return (todays.of(player)[this._id] ??= { free: 0, ingots: 0 });
  }

  /** What was won lately, the newest last. */
  winsFor(player: Player): { selflogs: Win[]; svrlogs: Win[] } {
    return { selflogs: [...ownWinsIn(player, this._id)], svrlogs: [...winsIn(player, this._id)] };
  }

  private hasFree(player: Player): boolean {
    const { free } = this._terms;
    return this.todayOf(player).free < (free ? player.world.tables.constant(free) : 1);
  }

  /** Draws for what the player has: a free draw goes first, then tokens, and ingots at last. */
  drawForAny(player: Player, count: number, refuse: Refuse): netData.Body<netData.stBaseItemInfo>[] {
    const { token, price } = this._terms;
    const hasTokens = player.bag.spare(player.world.tables.constant(token)) >= count;
    const payment = count === 1 && this.hasFree(player) ? "free" : hasTokens || !price ? "tokens" : "ingots";
    return this.draw(player, count, payment, refuse);
  }

  /** Draws, and gives the player what he has won. */
  draw(player: Player, count: number, payment: Payment, refuse: Refuse): netData.Body<netData.stBaseItemInfo>[] {
    const part = this.partOf(player) ?? refuse("closed");
    const prizes = this._terms.prizes?.(part) ?? oddsOf(player, this._id);
    // whatever comes has to find room
    if (!prizes.every(({ type, value }) => player.fits([{ type, value: value * count }]))) refuse("room");
    this.pay(player, count, payment, refuse);
    const won = Array.from({ length: count }, () => drawOne(prizes, ({ weight }) => weight));
    player.gain(won);
    announceWins(player, this._id, won);
    player.did("draw", count, { type: this._id });
    return won.map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount }));
  }

  private pay(player: Player, count: number, payment: Payment, refuse: Refuse): void {
    const { token, price = 0, ingotDraws } = this._terms;
    const { tables } = player.world;
    const today = this.todayOf(player);
    if (payment === "free") {
      if (!this.hasFree(player)) refuse("free");
      today.free += count;
    } else if (payment === "tokens") {
      if (!player.bag.take(tables.constant(token), count)) refuse("tokens");
    } else {
      today.ingots += count;
      if (ingotDraws && today.ingots > tables.constant(ingotDraws)) refuse("spent");
      if (!player.wallet.spend(WealthType.YB, tables.constant(price) * count)) refuse("ingots");
      gainPurchase(player, count);
    }
  }
}
