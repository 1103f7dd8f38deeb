/*
 * Turns cards while there are feathers, then draws for a hero while a draw is free or letters are
 * left. Both loops read the latest message again on each pass, so they see what the request before
 * has changed, and a refused request ends them.
 */
import { CARDS } from "#client/gamePlay/rules/prizeCards";
import { pbQueryChouka, stZixuanFanpai } from "#messages/codes";
import type { Gamer } from "../Gamer";

const { OP_CONFIRM, OP_LOTTERY, OP_CONTINUE } = stZixuanFanpai;
const { ECT_ONE } = pbQueryChouka;
const [FEATHER, LETTER] = [702232, 702233];
/** The draws for a chosen hero. */
const CHOSEN = 49;

/** Events in which he says himself what he wants: cards that hide it, and draws for a hero. */
export function pickedPrizes(me: Gamer): void {
  const { bag } = me.player;
  while (bag.count(FEATHER) && me.heard("28.121").length && turnCard(me));
  const record = () =>
    me
      .heard("3.64")
      .at(-1)
      ?.infos?.find(({ choukatype }) => choukatype === CHOSEN);
  const [hero] = me.world.tables.get("mydb_zixuanzhaomu_tbl").rows;
  const draw = { choukatype: CHOSEN, counttype: ECT_ONE, herocardid: hero.number("英雄道具id") };
  while (record() && (bag.count(LETTER) || !record()!.freetimesused) && me.ask("3.62", draw, 8));
}

function turnCard(me: Gamer): boolean {
  const board = () => me.heard("28.121").at(-1)!;
  if (!board().bigprize?.itemid) {
    const { existprize = [], round: now = 1 } = board();
    // Takes the last prize already open in this round; one without a round counts as open from the
    // first.
    const wish = existprize.findLast(({ index, round = 1 }) => index && round <= now);
    me.ask("28.120", { optype: OP_CONFIRM, bigprize: wish?.prize ?? null }, 6);
    if (!board().bigprize?.itemid) return false;
  }
  const { bigprize, prizepool = [], round } = board();
  // Once the wanted prize lies among the turned cards, the next round is due. Item and amount must
  // both match.
  if (prizepool.some(({ prize }) => prize?.itemid === bigprize!.itemid && prize?.itemcount === bigprize!.itemcount)) {
    me.ask("28.120", { optype: OP_CONTINUE }, 3);
    if (board().round !== round) return true;
  }
  const places = Array.from({ length: CARDS }, (_, place) => place);
  // The lowest place without a card; a card without an index lies at 0. With cards at 0, 1 and 3
  // it is 2.
  const index = places.find(place => !prizepool.some(card => (card.index ?? 0) === place));
  return index !== undefined && me.ask("28.120", { optype: OP_LOTTERY, index }, 2);
}
