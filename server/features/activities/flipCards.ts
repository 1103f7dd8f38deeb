/*
 * Lays cards with discounted goods, which a player can buy one by one or exchange for a new set.
 * Chances pay for new sets; they return with time and are also earned by recharging and spending,
 * and an item stands in when there are none. A card is sold for ingots by "28.60" or through the
 * `shop` entry, and both mark the same kept card as bought. `gainChances` works out the returned
 * chances only when called, so it has to run before the chances are read or used.
 */
import { inSeconds } from "#client/game/resource/format/times";
import { flipConstants as constants, type FlipCard, flipCard } from "#client/gamePlay/rules/flipCards";
import { emHerosellRet as codes } from "#messages/codes";
import {
  answeredAs,
  feature,
  INGOT,
  type Player,
  pick,
  refuse,
  seconds,
  sells,
  WealthType,
  YUAN,
} from "#server/feature";
import { activityKind } from "./kinds";
import { tellChange } from "./news";
import { Part } from "./Part";

/** How long a chance takes to come back. */
const PAUSE = 4 * inSeconds.hour;
const RESULT = "28.58";

interface Kept {
  cards: { id: number; bought: boolean }[];
  chances: number;
  /** Since when the next chance is on its way. */
  since: number;
  /** In yuan and in ingots. */
  recharged: number;
  spent: number;
}

/** Cards with things at a discount; the player sees what they are when he turns them, and may have others. */
const flipCards = activityKind<Kept>({
  tabs: [[9, 31]],
  start: () => ({ cards: [], chances: 1, since: seconds(), recharged: 0, spent: 0 }),
  reaches: () => false,
  counts(part, deed) {
    // The sum is kept in yuan and may hold a fraction; only what is told to the client is rounded
    // down.
    if (deed.name === "recharge") count(part, "recharged", deed.count / YUAN, constants.recharge);
    else if (deed.name === "spent" && deed.thing === WealthType.YB)
      count(part, "spent", deed.count, constants.spending);
    else return false;
    return true;
  },
  tell(part) {
    const { player, kept } = part;
    // Comes first because it moves `since` on, from which the seconds left are worked out below.
    gainChances(part);
    player.send(RESULT, {
      refreshVal: kept.chances,
      refreshSec: Math.max(0, kept.since + PAUSE - seconds()),
      datas: kept.cards.map(({ id, bought }) => ({ itemid: id, itemcount: Number(bought) })),
      rmbLog: Math.floor(kept.recharged),
      ybLog: kept.spent,
    });
  },
});

/** Each time that a sum is full brings a chance. */
function count({ player, kept }: Part<Kept>, sum: "recharged" | "spent", amount: number, constant: number): void {
  const each = player.world.tables.constant(constant);
  // Comparing full sums before and after lets the remainder carry over. If a chance takes 100 and
  // 80 were kept, 150 more make 230: two chances now, and 30 towards the next.
  const before = Math.floor(kept[sum] / each);
  kept[sum] += amount;
  kept.chances += Math.floor(kept[sum] / each) - before;
}

/** Chances come back with the time, up to a number; those that were earned stay above it. */
function gainChances({ player, kept }: Part<Kept>): void {
  const most = player.world.tables.constant(constants.chances);
  const gained = Math.floor((seconds() - kept.since) / PAUSE);
  // Moves on by whole pauses only, so begun time isn't lost: after 9 hours two chances are due and
  // one hour already counts for the next. It moves on at full chances too, so that time can't be
  // saved up.
  kept.since += gained * PAUSE;
  // With a limit of 3, having 2 and gaining 4 gives 3, while 5 that were earned stay 5.
  if (kept.chances < most) kept.chances = Math.min(most, kept.chances + gained);
}

const partOf = (player: Player) => Part.in(player, flipCards);

const rowsOf = ({ world }: Player): readonly FlipCard[] => world.tables.get("mydb_fanpai_tbl").as(flipCard);

/** Lays other cards, each of them once. */
function lay({ player, kept }: Part<Kept>): void {
  // A copy, because the cards picked are cut out of it and the table's own rows must stay whole.
  // The table needs at least as many rows as cards are laid.
  const rest = [...rowsOf(player)];
  kept.cards = Array.from({ length: player.world.tables.constant(constants.cards) }, () => {
    const { id } = pick(rest);
    rest.splice(
      rest.findIndex(row => row.id === id),
      1,
    );
    return { id, bought: false };
  });
}

const lying = (player: Player, id: number) => partOf(player)?.kept.cards.find(card => card.id === id);

export const flipShop = feature({
  "28.59": answeredAs(RESULT, player => {
    const part = partOf(player) ?? refuse(codes.EC_OPEN);
    gainChances(part);
    // the first ones only have to be turned
    if (part.kept.cards.length) {
      // A chance goes first, and the item is asked for only when none is left.
      if (part.kept.chances) part.kept.chances--;
      else player.pay([{ type: player.world.tables.constant(constants.item), value: 1 }], codes.EC_ITEM);
    }
    lay(part);
    tellChange(part);
  }),

  "28.60": answeredAs(RESULT, (player, { indexVal }) => {
    const part = partOf(player) ?? refuse(codes.EC_OPEN);
    const card = lying(player, indexVal) ?? refuse(codes.EC_INDEX);
    const row = rowsOf(player).find(({ id }) => id === indexVal) ?? refuse(codes.EC_INDEX);
    if (card.bought) refuse(codes.EC_DONE);
    if (!row.isCostYB) refuse(codes.EC_MTYPE);
    const [type, value] = row.item;
    const price = [{ type: INGOT, value: row.price[1] }];
    // Ingots and room are both checked before paying, so a full bag costs nothing.
    if (!player.has(price)) refuse(codes.EC_YB);
    if (!player.fits([{ type, value }])) refuse(codes.EC_NONE);
    player.pay(price, codes.EC_YB);
    player.gain([{ type, value }]);
    player.show([{ type, value }]);
    card.bought = true;
    tellChange(part);
    return codes.EC_SUCC;
  }),

  shop: sells({
    table: "mydb_fanpai_tbl",
    goods: "充值id",
    things: (_, row) => {
      const [type, value] = row.as(flipCard).item;
      return [{ type, value }];
    },
    name: () => "翻牌商店",
    // Only a card that lies before the player and isn't bought can be sold; without such a card
    // the comparison with `undefined` gives false.
    isOpen: (player, row) => lying(player, row.as(flipCard).id)?.bought === false,
    sold(player, row) {
      const card = lying(player, row.as(flipCard).id);
      // Other cards may have been laid since, and then there is none to mark.
      if (!card) return;
      card.bought = true;
      tellChange(partOf(player)!);
    },
  }),
});
