import { AdventureEvents, boardFoe, lapReward } from "#client/gamePlay/rules/diceBoard";
import { mirage, mirageBits } from "#client/gamePlay/rules/mirages";
import { pbFAQueryOperate, pbQueryCrossBoss } from "#messages/codes";
import { idOf, rowsOf } from "#server/features/crossServerBoss/bosses";
import type { Gamer } from "../Gamer";

const { EOT_DICE, EOT_PROCESSEVENT, EOT_GETROUNDPRIZE } = pbFAQueryOperate;
/** Where the points for mirages are spent. */
const SHOP = 25056;

/** The world boss and the mirages, while they are there. */
export function bosses(me: Gamer): void {
  const { tables } = me.world;
  const boss = tables.get("mydb_shijieboss_tbl").find(me.heard("28.66").at(-1)?.oakey3 ?? 0);
  if (boss) while (me.fight(boss.number("副本ID"), "28.67", {}));
  for (const { itemid: nindex = 0, itemcount = 0 } of me.heard("28.77").at(-1)?.infos ?? [])
    if (!(itemcount & mirageBits.killed))
      me.fight(tables.get("mydb_shenlonghuanjing_tbl").find(nindex)!.as(mirage).insId, "28.78", { nindex });
  const goods = tables.get("mydb_huodongzi_tbl").rows.filter(row => row.number("主条目|mainId") === SHOP);
  for (const row of goods) while (me.ask("28.12", { mainid: SHOP, subid: row.number("子条目|subId"), num: 1 }));
}

/** So long a fight against a boss of all servers takes that is skipped, in seconds. */
const FIGHT = 10;

/** The bosses of all servers, the strongest first, as long as he has tries. */
export function crossServerBosses(me: Gamer): void {
  for (const boss of rowsOf(me.world).toReversed())
    while (me.ask("16.76", { optype: pbQueryCrossBoss.op_kill, bossid: idOf(boss) }, FIGHT));
}

/** The dice board, as far as his dice reach. */
export function diceBoard(me: Gamer): void {
  const rolls = () => me.heard("28.85").filter(({ errcode }) => !errcode).length;
  for (let before = -1; me.heard("28.86").length && rolls() > before; ) {
    before = rolls();
    me.ask("28.84", { opttype: EOT_DICE });
    const { eventtype, param1: foe = 0 } = me.heard("28.85").at(-1)?.celleventDetail ?? {};
    if (eventtype !== AdventureEvents.FIGHT) me.ask("28.84", { opttype: EOT_PROCESSEVENT });
    else
      me.fight(me.world.tables.get("mydb_qimiaorobot_tbl").find(foe)!.as(boardFoe).copyid, "28.84", {
        opttype: EOT_PROCESSEVENT,
      });
  }
  for (const { id: param1 } of me.world.tables.get("mydb_qimiaoquanshu_tbl").as(lapReward))
    me.ask("28.84", { opttype: EOT_GETROUNDPRIZE, param1 });
}
