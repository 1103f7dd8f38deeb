import { COSTUME, type CostumePack, costumePack } from "#client/gamePlay/rules/costumeShop";
import { functions } from "#client/gamePlay/rules/functions";
import {
  bulletin,
  dayOf,
  feature,
  type Player,
  type Row,
  record,
  seconds,
  sells,
  startOf,
  today,
  type World,
} from "#server/feature";
import { isOpen as isFunctionOpen } from "./functions";
import { kept as skins } from "./heroes/skins";

const TABLE = "mydb_shizhuangShop_tbl";

/** How often a player has bought each costume. */
const bought = record("costumes", (): Record<number, number> => ({}));

/** The second at which a costume opens: that of the last time while it is on sale, else that of the next one. */
function openingOf(world: World, { id, duraT }: CostumePack): number {
  const plan = world.tables.get("mydb_server_costumes").find(id)!;
  const period = plan.number("周期");
  const first = dayOf(world.openingTime) + plan.number("开服第几天") - 1;
  if (!period || today() < first) return startOf(first);
  const last = today() - ((today() - first) % period);
  return startOf(seconds() < startOf(last) + duraT ? last : last + period);
}

/** Seconds until it opens, until it ends and until its discount does; 0 for what has happened. */
function timesOf(world: World, pack: CostumePack) {
  const past = seconds() - openingOf(world, pack);
  const left = (length: number): number => (past < 0 ? 0 : Math.max(0, length - past));
  return { begintime: Math.max(0, -past), endtime: left(pack.duraT), rebateEndtime: left(pack.discDuraT) };
}

/** Who wears it already has no use for another one. */
const isSpare = (player: Player, { id, limitT, fashionID }: CostumePack): boolean =>
  (bought.of(player)[id] ?? 0) >= limitT || skins.of(player).ends[fashionID] === 0;

const news = bulletin("4.1", player => ({
  goodsInfos: player.world.tables
    .get(TABLE)
    .as(costumePack)
    .filter(({ type }) => type === COSTUME)
    .map(pack => ({
      index: pack.id,
      ...timesOf(player.world, pack),
      buys: isSpare(player, pack) ? pack.limitT : (bought.of(player)[pack.id] ?? 0),
    })),
}));

function isOpen(player: Player, row: Row): boolean {
  const pack = row.as(costumePack);
  const { begintime, endtime } = timesOf(player.world, pack);
  return isFunctionOpen(player, functions.FASHION_SHOP) && !begintime && (!pack.duraT || endtime > 0);
}

/** What holds for both prices of a costume. */
const costume = {
  table: TABLE,
  things: "奖励道具",
  name: () => "时装礼包",
  isSpare: (player: Player, row: Row) => isSpare(player, row.as(costumePack)),
  sold(player: Player, row: Row) {
    const { id } = row.as(costumePack);
    const own = bought.of(player);
    own[id] = (own[id] ?? 0) + 1;
    news.tellNews(player);
  },
};

/** Costumes for heroes that come and go, each cheaper at first. */
export const costumeShop = feature({
  enter: news.tell,
  midnight: news.tellNews,
  hears(player, { name }) {
    if (name === "skinUnlocked") news.tellNews(player);
  },
  shop: sells(
    { ...costume, goods: "充值档位", isOpen },
    {
      ...costume,
      goods: "折扣档位id",
      isOpen: (player, row) => isOpen(player, row) && timesOf(player.world, row.as(costumePack)).rebateEndtime > 0,
    },
  ),
});
