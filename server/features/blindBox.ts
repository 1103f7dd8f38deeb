import type { Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbQueryGetTongziRet as codes } from "#messages/codes";
import {
  asItem,
  bulletin,
  dailyRecord,
  drawSeveral,
  feature,
  type Player,
  record,
  refuseBy,
  seconds,
  sells,
  today,
} from "#server/feature";
import { hasEntrance, isOpen } from "./functions";

/** So many things lie in a box, and so many more are hidden. */
const size = { shown: 10, hidden: 2 };

interface Box {
  things: Pair[];
  hidden: Pair[];
  bought: number;
}

const kept = dailyRecord("blindBox", (): Box => ({ things: [], hidden: [], bought: 0 }));

/** What a player has last wanted to buy: that is his also when he pays after midnight. */
const wanted = record("wantedBox", () => ({ day: 0, things: [] as Pair[] }));

/** The box of today; it is packed when the player comes. */
function boxOf(player: Player): Box {
  const box = kept.of(player);
  if (!box.things.length) {
    const rows = player.world.tables.get("mydb_server_blindBox").rows;
    const pack = (hidden: number, count: number): Pair[] =>
      drawSeveral(
        rows.filter(row => row.number("隐藏") === hidden),
        count,
        row => row.number("权重"),
      ).flatMap(row => row.pairs("奖励"));
    Object.assign(box, { things: pack(0, size.shown), hidden: pack(1, size.hidden) });
  }
  return box;
}

const box = bulletin("2.84", player => {
  const { things, hidden, bought } = boxOf(player);
  return { buyedcount: bought, items: things.map(asItem), hideitems: hidden.map(asItem) };
});

/** Why he can't buy it now. */
function obstacleTo(player: Player): number {
  const { tables } = player.world;
  const time = new Date(seconds() * 1000);
  const isWeekend = [0, 6].includes(time.getDay());
  if (!isOpen(player, functions.TONGZI) || !hasEntrance(player, "btnLuckBox")) return codes.EC_NOFUNC;
  if (boxOf(player).bought) return codes.EC_BOUGHT;
  const isOpenNow =
    !isWeekend &&
    time.getHours() >= tables.constant(constants.LUCK_BOX_OPENS) &&
    time.getHours() < tables.constant(constants.LUCK_BOX_CLOSES);
  return isOpenNow ? codes.EC_SUCC : codes.EC_TIME;
}

/** Each working day a box waits whose content one may see before one buys it. */
export const blindBox = feature({
  enter: box.tell,
  midnight: box.tell,

  "2.85"(player) {
    const obstacle = obstacleTo(player);
    if (obstacle) refuseBy("2.86", { thecode: obstacle });
    const { things, hidden } = boxOf(player);
    Object.assign(wanted.of(player), { day: today(), things: [...things, ...hidden] });
    player.send("2.86", { thecode: codes.EC_SUCC });
  },

  shop: sells({
    table: "mydb_recharge_tbl",
    goods: ({ world }, row) => {
      const id = row.number("编号|id");
      return id === world.tables.constant(constants.LUCK_BOX_GOODS) ? id : undefined;
    },
    things(player) {
      const { things, hidden } = boxOf(player);
      const own = wanted.of(player).things;
      return own.length ? own : [...things, ...hidden];
    },
    name: "备注",
    isOpen: player => !obstacleTo(player),
    sold(player) {
      const own = wanted.of(player);
      // yesterday's box leaves that of today
      if (!own.day || own.day === today()) boxOf(player).bought++;
      Object.assign(own, { day: 0, things: [] });
      box.tell(player);
    },
  }),
});
