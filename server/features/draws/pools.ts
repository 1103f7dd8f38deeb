import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbQueryChoukaRet as codes, pbQueryChouka } from "#messages/codes";
import { dayOf, feature, ok, type Player, record, refuse, seconds, today, WealthType } from "#server/feature";
import { HeroBook } from "#server/world/HeroBook";
import { isOpen } from "../functions";
import { heroOf } from "../heroes/roster";
import { countedOf, score } from "./draws";
import { type Draw, drawKind, oneOrTen, type Prize } from "./kinds";

const SUMMON = 26;
/** What a batch holds at most. */
const MOST = 100;
/** What a draw of the advanced pool adds to the score. */
const POINTS = 10;

const isGreat = ({ star = 0 }: Prize): boolean => star >= 5;

function hasFamilyOf(player: Player, { type }: Prize): boolean {
  const form = HeroBook.of(player.world.tables).form(heroOf(player, type));
  return player.heroes.all.some(hero => player.heroes.formOf(hero).sign === form?.sign);
}

/** So many draws in a row may bring no great hero. */
const mostInVain = ({ world }: Player): number => world.tables.constant(constants.GREAT_HERO_PROMISE) - 1;

function checkOpen(draw: Draw): void {
  if (!isOpen(draw.player, SUMMON)) draw.refuse(codes.EC_FUNC);
}

const freeIn = (time: number) => () => seconds() + time;

/** For friendship points. */
drawKind({ types: [1], record: true, check: checkOpen });

/** For tokens that come every day. */
drawKind({
  types: [2],
  record: true,
  check: checkOpen,
  freeAgain: freeIn(inSeconds.day),
  shortage: codes.EC_ITEM1,
});

/** Where great heroes come from. */
drawKind({
  types: [3],
  record: true,
  check: checkOpen,
  freeAgain: freeIn(2 * inSeconds.day),
  spareFree: useAdvert,
  tenPrice: constants.TEN_DRAWS_PRICE,
  count: draw => (draw.request.counttype === pbQueryChouka.ECT_HUNDRED ? batchOf(draw) : oneOrTen(draw)),
  promise({ player, kind, prizes }) {
    if (countedOf(player, kind)?.total) return { after: mostInVain(player), holds: isGreat };
    // the first draw of all brings one too, who can stand beside the heroes of the beginning
    const fitting = prizes.filter(prize => isGreat(prize) && !hasFamilyOf(player, prize));
    return { after: 0, holds: fitting.length ? prize => fitting.includes(prize) : isGreat };
  },
  headStart: mostInVain,
  drawn({ player, count }) {
    score.of(player).points += POINTS * count;
  },
});

/** The score brings a great hero for sure. */
drawKind({
  types: [0],
  check: checkOpen,
  pay(draw) {
    const { player, row } = draw;
    const points = score.of(player);
    const price = draw.priceOf(draw.count).coins?.value ?? 0;
    if (player.vipLevel < row.vipLev) draw.refuse(codes.EC_VIP);
    if (points.points < price) draw.refuse(codes.EC_JIFEN);
    points.points -= price;
  },
});

/** As many as the player has tokens for, else as ingots pay, and never more than he has room for. */
function batchOf(draw: Draw): number {
  const { player } = draw;
  if (!isOpen(player, functions.CRAZY_SUMMON)) draw.refuse(codes.EC_FUNC);
  const room = Math.min(MOST, player.heroes.cells - player.heroes.all.length);
  if (room <= 0) draw.refuse(codes.EC_NOHEROPACK);
  const { items, coins } = draw.priceOf(MOST);
  const tokens = items ? Math.floor((MOST * player.bag.spare(items.type)) / items.value) : 0;
  const paid = coins ? Math.floor((MOST * player.wallet.get(WealthType.YB)) / coins.value) : 0;
  return Math.min(room, tokens || paid) || draw.refuse(codes.EC_YB);
}

// ---- free draws for adverts

const adverts = record("drawAdverts", () => ({ waiting: 0, seen: 0 }));
const ONCE_A_DAY = 1;

function useAdvert(player: Player): boolean {
  const { waiting } = adverts.of(player);
  if (!waiting) return false;
  adverts.of(player).waiting--;
  tellAdverts(player);
  return true;
}

function tellAdverts(player: Player): void {
  const { waiting, seen } = adverts.of(player);
  player.send("3.176", { logs: { itemid: waiting, itemcount: seen } });
}

/** An advert a day brings a draw of the advanced pool. */
export const drawAdverts = feature({
  enter: tellAdverts,
  "3.177"(player) {
    const own = adverts.of(player);
    if (dayOf(own.seen) === today()) refuse(ONCE_A_DAY);
    own.waiting++;
    own.seen = seconds();
    tellAdverts(player);
    return ok;
  },
});
