import { constants } from "#client/gamePlay/rules/constants";
import { pbQueryChouka } from "#messages/codes";
import { type Row, WealthType } from "#server/feature";
import type { Gamer } from "../Gamer";

const { ECT_ONE, ECT_TEN } = pbQueryChouka;
/** The pool of great heroes takes ingots, and the last one the score that it brings. */
const GREAT = 3;
const FOR_SCORE = 0;
/** So many ingots he keeps for other things. */
const savings = 500;

/** Draws heroes, ten at once where it reaches. */
export function draws(me: Gamer): void {
  const { tables } = me.world;
  const draw = (choukatype: number, counttype: number): boolean =>
    me.ask("3.62", { choukatype, counttype }, counttype === ECT_ONE ? 8 : 15);
  for (const { choukatype = 0, freetimesused } of me.heard("3.64").at(-1)?.infos ?? [])
    if (!freetimesused && choukatype <= GREAT) draw(choukatype, ECT_ONE);
  for (const row of tables.get("mydb_lotterycontrol_tbl").rows.filter(row => row.number("召唤类型") <= GREAT)) {
    const type = row.number("召唤类型");
    while (affords(me, row, 10) && draw(type, ECT_TEN));
    while (affords(me, row, 1) && draw(type, ECT_ONE));
  }
  while (
    me.player.wallet.get(WealthType.YB) > tables.constant(constants.TEN_DRAWS_PRICE) + savings &&
    draw(GREAT, ECT_TEN)
  );
  while (draw(FOR_SCORE, ECT_ONE));
}

/** Whether the player has what so many draws take, ingots aside. */
function affords({ player }: Gamer, row: Row, count: number): boolean {
  const [item] = row.pairs("道具消耗");
  const [coin] = row.pairs("资源消耗");
  if (item) return player.bag.spare(item.type) >= item.value * count;
  return coin.type !== WealthType.YB && player.wallet.get(coin.type) >= coin.value * count;
}
