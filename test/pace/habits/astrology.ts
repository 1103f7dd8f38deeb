/*
 * Works from the latest 28.140 message: a missing pool level is requested first, then finished
 * tasks are claimed, and single draws come last.
 */
import { starConstants, starTask } from "#client/gamePlay/rules/astrology";
import { stZhanXingDestinyOperate as codes } from "#messages/codes";
import type { Gamer } from "../Gamer";

/** Claims what the star wheel's tasks bring, and draws for it. */
export function astrology(me: Gamer): void {
  // Looked up anew at each call, so the draw loop sees messages that came after earlier requests.
  const told = () => me.heard("28.140").at(-1);
  if (!told()) return;
  const { tables } = me.world;
  if (!told()!.poollevel) me.ask("28.139", { optype: codes.OP_LEVEL }, 2);
  for (const { val1: index = 0, val2, val3 = 0 } of told()!.task ?? [])
    if (!val2 && val3 >= tables.get("mydb_zhanxingrenwu_tbl").find(index)!.as(starTask).taskCondition)
      me.ask("28.139", { optype: codes.OP_PRIZE, index }, 2);
  const token = tables.constant(starConstants.token);
  // At freetimes 0 he draws even without a token, from 1 on only while the bag holds one.
  // Returning on a refusal prevents an endless loop when nothing changes.
  while (!told()!.freetimes || me.player.bag.count(token))
    if (!me.ask("28.139", { optype: codes.OP_CHOUKAONE }, 4)) return;
}
