import { stCardPrize_Ret as codes } from "#messages/codes";
import { bulletin, feature, type Player, type Row, record, refuse, startOf, today } from "#server/feature";
import { recharged } from "../recharge";

/** Of the cards that ever ran: the day on which it began last, that of the last claim, and what was recharged since the end. */
const kept = record("privilegeCards", (): Record<number, { begin: number; lastClaim: number; sum: number }> => ({}));

const rowsOf = ({ world }: Player): readonly Row[] => world.tables.get("mydb_chaozhiyueka_tbl_utf8").rows;
const typeOf = (row: Row): number => row.number("序号");

/** How many of its days have passed. */
const passed = (player: Player, row: Row): number =>
  Math.min(row.number("持续天数"), today() - kept.of(player)[typeOf(row)].begin);
const isOver = (player: Player, row: Row): boolean => passed(player, row) === row.number("持续天数");

/** Whether a player has a card that runs. */
export function runsCard(player: Player, type: number): boolean {
  const row = rowsOf(player).find(row => typeOf(row) === type);
  return row !== undefined && type in kept.of(player) && !isOver(player, row);
}

const [CLAIMED, OVER] = [1, 2];

const news = bulletin("13.55", player => ({
  infos: rowsOf(player)
    .filter(row => kept.of(player)[typeOf(row)])
    .map(row => {
      const { begin, lastClaim, sum } = kept.of(player)[typeOf(row)];
      return {
        cardtype: typeOf(row),
        begintime: startOf(begin),
        cardflag: (lastClaim === today() ? CLAIMED : 0) + (isOver(player, row) ? OVER : 0),
        prizegotdayindex: passed(player, row),
        rechargeyb: sum,
      };
    }),
}));

/** Begins what was recharged for: the first time all counts, later what was paid since the end. */
function activate(player: Player): void {
  const cards = kept.of(player);
  for (const row of rowsOf(player)) {
    const card = cards[typeOf(row)];
    const sum = card ? card.sum : recharged.of(player).sum;
    if ((!card || isOver(player, row)) && sum >= row.number("累充金额"))
      cards[typeOf(row)] = { begin: today(), lastClaim: card?.lastClaim ?? 0, sum: 0 };
  }
  news.tellNews(player);
}

/** Cards that run once enough was recharged, and bring something each day until they end. */
export const privilegeCards = feature({
  enter: news.tell,
  midnight: news.tellNews,
  hears(player, { name, count }) {
    if (name !== "recharge") return;
    for (const row of rowsOf(player)) {
      const card = kept.of(player)[typeOf(row)];
      if (card && isOver(player, row)) card.sum += count;
    }
    player.atEnd(activate);
  },

  "13.54"(player, { cardtype }) {
    const row = rowsOf(player).find(row => typeOf(row) === cardtype);
    const card = kept.of(player)[cardtype];
    if (!row || !card) refuse(codes.EC_NOCARD);
    if (isOver(player, row)) refuse(codes.EC_EXPIRE);
    if (card.lastClaim === today()) refuse(codes.EC_GOT);
    card.lastClaim = today();
    player.reward(row.pairs("可领奖励"), codes.EC_CELL);
    news.tellNews(player);
    return codes.EC_SUCC;
  },
});
