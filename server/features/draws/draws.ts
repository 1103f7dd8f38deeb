import { constants } from "#client/gamePlay/rules/constants";
import { pbQueryChoukaRet as codes } from "#messages/codes";
import {
  answeredAs,
  dailyRecord,
  draw as drawOne,
  feature,
  type Player,
  record,
  seconds,
  WealthType,
} from "#server/feature";
import { heroOf } from "../heroes/roster";
import { sacrifice } from "../heroes/shrine";
import { letsCommonLeave } from "../settings";
import { Draw, type DrawKind, drawKinds, type Prize } from "./kinds";

/** What a player has drawn of one kind. */
interface Counted {
  /** The second from which the next draw is free. */
  freeFrom: number;
  total: number;
  /** Since the promised prize came last. */
  since: number;
  era?: number;
}

const kept = record("draws", (): Record<number, Counted> => ({}));
/** How many draws of a kind were paid with ingots today. */
const ingotDraws = dailyRecord("ingotDraws", (): Record<number, number> => ({}));

/** The draw score, which buys a hero. */
export const score = record("drawScore", () => ({ points: 0 }));

/** Heroes up to this star are given up at once when the player wants that; of each camp he keeps some of the best of them. */
const common = { star: 3, kept: 8 } as const;

/** Where "3.64" has counters of its own, by the numbers of the records. */
const counters: { readonly [kind: number]: { draws: keyof Totals; ingots?: keyof Totals } | undefined } = {
  29: { draws: "oaupchoukatimes", ingots: "oachoukaybtimes2" },
  48: { draws: "oaupchoukatimes2", ingots: "oachoukaybtimes2" },
  49: { draws: "oaupchoukatimes3" },
  57: { draws: "oaupchoukatimes4" },
  72: { draws: "oaupchoukatimes5", ingots: "oachoukaybtimes5" },
  93: { draws: "oaupchoukatimes6", ingots: "oachoukaybtimes6" },
};
type Totals = Omit<netData.pbChoukaData, "choukajifen" | "infos" | "AutoSacrifice">;

/** Everything that is drawn with "3.62", whatever it is: ./kinds says what tells one kind from another. */
export const draws = feature({
  enter: tellDraws,
  midnight: tellDraws,

  "3.62": answeredAs("3.63", (player, request) => {
    const draw = new Draw(player, request);
    const { kind, count, type } = draw;
    checkRoom(draw);
    pay(draw);
    const things = Array.from({ length: count }, () => throwDice(draw));
    keep(draw, things);
    kind.drawn?.(draw);
    tellDraws(player);
    player.did("draw", count, { type });
    return {
      code: codes.EC_SUCC,
      parm1: kind.result ?? type,
      parm2: count,
      parm3: request.counttype,
      erritems: things.map(thing => thing.type),
      deleteitems: things.map(({ value }) => value),
    };
  }),
});

// ---- what was drawn before

const numberOf = ({ record, types }: DrawKind): number => (typeof record === "number" ? record : types[0]);

/** What a player has drawn of a kind; nothing where that isn't counted, or can't be drawn now. */
export function countedOf(player: Player, kind: DrawKind): Counted | undefined {
  const era = kind.era?.(player);
  if (!kind.record || (kind.era && era === undefined)) return undefined;
  const all = kept.of(player);
  const number = numberOf(kind);
  if (all[number]?.era !== era) delete all[number];
  return (all[number] ??= { freeFrom: 0, total: 0, since: 0, era });
}

/** How often he drew in an era, also when that is over and nobody has drawn in the next one. */
export const drawnIn = (player: Player, kind: DrawKind, era: number): number => {
  const counted = kept.of(player)[numberOf(kind)];
  return counted?.era === era ? counted.total : 0;
};

/** Whether a player's next draw of a kind that is free from time to time costs nothing. */
export const isFreeNow = (player: Player, kind: DrawKind): boolean =>
  seconds() >= (countedOf(player, kind)?.freeFrom ?? Infinity);

/** Tells how often the player has drawn, and when he can do it again for nothing. */
function tellDraws(player: Player): void {
  const totals: { -readonly [Name in keyof Totals]?: number } = {};
  const infos = [...drawKinds].flatMap(kind => {
    const counted = countedOf(player, kind);
    if (!counted) return [];
    const number = numberOf(kind);
    const { draws, ingots } = counters[number] ?? {};
    if (draws) totals[draws] = counted.total;
    if (ingots) totals[ingots] = ingotDraws.of(player)[number] ?? 0;
    const isSpent = seconds() < counted.freeFrom;
    return {
      choukatype: number,
      freetimesused: Number(isSpent),
      nextresettime: isSpent ? counted.freeFrom : 0,
      totalins: counted.total,
      instime: counted.total ? counted.since : (kind.headStart?.(player) ?? 0),
      oainstime: counted.since,
    };
  });
  player.send("3.64", { choukajifen: score.of(player).points, infos, ...totals });
}

// ---- one request

/** Other pages than the summoning hall have no switch for it, and ask for nothing. */
const isSifted = ({ player, request }: Draw): boolean => request.autosacrifice || letsCommonLeave(player);

/**
 * Whatever comes has to find room: whoever asked that afterwards would let a full bag choose. For heroes one place is enough
 * when the common ones leave at once.
 */
function checkRoom(draw: Draw): void {
  const { player, prizes, count } = draw;
  const sifted = isSifted(draw);
  for (const { type, value } of prizes) {
    const times = sifted && heroOf(player, type) ? 1 : count;
    const things = [{ type, value: value * times }];
    if (!player.bag.fits(things)) draw.refuse(codes.EC_PACK);
    if (!player.fits(things)) draw.refuse(codes.EC_NOHEROPACK);
  }
}

function pay(draw: Draw): void {
  const { player, kind, row, count } = draw;
  if (kind.pay) return kind.pay(draw);
  if (count === 1 && row.freeCnt && useFree(draw)) return;
  const { items, coins } = draw.priceOf(count);
  if (items && player.has([items])) return player.pay([items], codes.EC_ITEM);
  if (!coins) draw.refuse(kind.shortage ?? codes.EC_ITEM);
  const isIngots = player.world.wealthOf(coins.type) === WealthType.YB;
  if (!player.has([coins])) draw.refuse(isIngots ? codes.EC_YB : codes.EC_YOUQING);
  if (isIngots) buyWithIngots(draw);
  player.pay([coins], codes.EC_YB);
}

function useFree({ player, kind }: Draw): boolean {
  const counted = countedOf(player, kind);
  if (counted && kind.freeAgain && seconds() >= counted.freeFrom) {
    counted.freeFrom = kind.freeAgain();
    return true;
  }
  return kind.spareFree?.(player) ?? false;
}

function buyWithIngots(draw: Draw): void {
  const { player, kind, count } = draw;
  const { tables } = player.world;
  const today = ingotDraws.of(player);
  const number = numberOf(kind);
  today[number] = (today[number] ?? 0) + count;
  if (kind.ingotDraws && today[number] > tables.constant(kind.ingotDraws)) draw.refuse(codes.EC_NOYBTIMES);
  gainPurchase(player, count);
}

/** What ingots buy when they pay for so many draws. */
export function gainPurchase(player: Player, count: number): void {
  const { tables } = player.world;
  player.gain([
    { type: tables.constant(constants.DRAW_ITEM), value: tables.constant(constants.DRAW_ITEM_COUNT) * count },
  ]);
}

/** One prize. When the time of a promise has come, only what was promised can come. */
function throwDice(draw: Draw): Prize {
  const { player, kind, prizes } = draw;
  const counted = countedOf(player, kind);
  const promise = kind.promise?.(draw);
  const isDue = counted && promise && counted.since >= promise.after;
  const prize = drawOne(isDue ? prizes.filter(promise.holds) : prizes, ({ weight }) => weight);
  if (counted) {
    counted.total++;
    counted.since = promise?.holds(prize) ? 0 : counted.since + 1;
  }
  return prize;
}

/** Gives the player what he has drawn, or what common heroes bring who leave at once. */
function keep(draw: Draw, things: readonly Prize[]): void {
  const { player } = draw;
  if (!isSifted(draw)) return player.gain(things);
  const { heroes, world } = player;
  const before = new Set(heroes.all);
  for (const thing of things) {
    const { type, value } = thing;
    // whoever stays does so even when there are more heroes than places
    if (heroOf(player, type)) world.keeperOf(type)?.add(player, type, value);
    else player.gain([thing]);
  }
  const left: Record<number, number> = {};
  for (const { star, camp } of heroes.all.map(hero => heroes.formOf(hero)))
    if (star === common.star) left[camp] = (left[camp] ?? 0) + 1;
  const leaving = heroes.all.filter(hero => {
    const { star, camp, canBack } = heroes.formOf(hero);
    if (before.has(hero) || !canBack || star > common.star) return false;
    return star < common.star || left[camp]-- > common.kept;
  });
  if (leaving.length) sacrifice(player, leaving);
}
