/*
 * Asks for the rewards of two task lists, then turns the wheel and draws with the lanterns in the
 * bag. Progress comes from the latest answers heard, and the tables say how much is enough.
 */
import { adventureTask, spendingTask, wheelTier } from "#client/gamePlay/rules/festival";
import { pbQXZQOperate, stZiXuanLottery } from "#messages/codes";
import type { Gamer } from "../Gamer";

const { ZX_CONFIRM, ZX_LOTTERY, ZX_ONE } = stZiXuanLottery;
const { EOT_DRAW, EOT_GETPRIZE } = pbQXZQOperate;
const PINWHEEL = 702231;
const LANTERNS = [702051, 702052, 702053, 702054];

/** What festivals bring: rewards of tasks, the wheel and the lanterns. */
export function fairs(me: Gamer): void {
  const { bag } = me.player;
  const { tables } = me.world;
  // A set val3 rules a task out; otherwise val2 has to reach the condition. With a condition of
  // 100, 99 is passed over and 100 is asked for.
  for (const { val1: nindex = 0, val2 = 0, val3 } of me.heard("28.79").at(-1)?.tasks ?? [])
    if (!val3 && val2 >= tables.get("mydb_xiaofeizhuli_tbl").find(nindex)!.as(spendingTask).condition)
      me.ask("28.80", { nindex }, 2);
  for (const { val1: taskid = 0, val2 = 0, val3 } of me.heard("28.87").at(-1)?.infos ?? [])
    if (!val3 && val2 >= tables.get("mydb_maoxianrenwu_tbl").find(taskid)!.as(adventureTask).con)
      me.ask("28.88", { taskid }, 2);
  turnWheel(me);
  // The position in the list is sent as the type, so the order of LANTERNS matters: 702053 draws
  // with type 2.
  for (const [qxzqtype, lantern] of LANTERNS.entries())
    if (bag.count(lantern)) {
      me.ask("28.125", { opttype: EOT_DRAW, qxzqtype }, 6);
      me.ask("28.125", { opttype: EOT_GETPRIZE, qxzqtype });
    }
}

function turnWheel(me: Gamer): void {
  const { bag } = me.player;
  const wheel = () => me.heard("28.119").at(-1);
  // The wheel is read through a function, so each round sees the newest answer.
  while (wheel() && (bag.count(PINWHEEL) || !wheel()!.free)) {
    if (!wheel()!.items?.length) {
      const items = me.world.tables
        .get("mydb_zixuanchoujiang_tbl")
        .as(wheelTier)
        .flatMap(({ type: tier, item, itemNum }) =>
          item.slice(0, itemNum).map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount, type: tier })),
        );
      me.ask("28.118", { optype: ZX_CONFIRM, items }, 20);
      if (!wheel()!.items?.length) return;
    }
    // A refusal must end the loop, since its condition may still hold.
    if (!me.ask("28.118", { optype: ZX_LOTTERY, cjtype: ZX_ONE }, 4)) return;
  }
}
