/*
 * Draws goods for a player from weighted packs, keeps them in his record, and sells or redraws
 * them on request. Showing, buying and refreshing all get the stock through stockOf, which first
 * brings it up to date, so even showing a shop can change what is kept. tellAll sends the shops
 * and sets an appointment for the next change, which leads back to tellAll while the player is
 * connected.
 */
import type { RowFrom } from "#client/game/resource/format/columns";
import { randomShop, readParts, resets, rowForLevel, shopPack, shopPeriod } from "#client/gamePlay/rules/randomShops";
import { pbSpecialShopOperateRet as codes, pbSpecialShopOperate } from "#messages/codes";
import { appointment, drawSeveral, feature, type Player, record, refuseBy, seconds } from "#server/feature";
import { type Charges, recover } from "#server/world/charges";

type Shop = RowFrom<typeof randomShop>;

interface Goods {
  item: number;
  pack: number;
  count: number;
  bought: number;
}

/** What stands in a player's shop. */
interface Stock {
  /** The row that it was drawn for, and when that was. */
  row: number;
  drawn: number;
  free: Charges;
  /** Refreshes that were paid for since the goods last changed by themselves. */
  paid: number;
  goods: Goods[];
}

const kept = record("randomShops", (): Record<number, Stock> => ({}));

/** All shops that a player can have: of each the row for his level. */
function shopsOf({ world, level }: Player): Shop[] {
  const rows = world.tables.get("mydb_suijishangdian_tbl").as(randomShop);
  const types = new Set(rows.map(({ type }) => type));
  return [...types].flatMap(
    type =>
      rowForLevel(
        rows.filter(row => row.type === type),
        level,
      ) ?? [],
  );
}

const packOf = ({ world }: Player, pack: number) =>
  world.tables
    .get("mydb_shangdianpack_tbl")
    .as(shopPack)
    .findLast(({ packID }) => packID === pack);

/** Fills each place from its pack; nothing stands there twice. */
function drawGoods(player: Player, { items }: Shop): Goods[] {
  const goods: Goods[] = [];
  for (const [pack] of readParts(items)) {
    const others = readParts(packOf(player, pack)?.items ?? "").filter(
      ([id]) => !goods.some(({ item }) => item === id),
    );
    // A pack's part reads item, count, weight, amount: [701, 2, 50, 30] is drawn with weight 50,
    // stands here as 2 pieces, and buy charges 30 for it.
    const [drawn] = drawSeveral(others, 1, ([, , weight]) => weight);
    if (drawn) goods.push({ item: drawn[0], pack, count: drawn[1], bought: 0 });
  }
  return goods;
}

/** The stock as it is now: others come when their time has, and when he has grown out of the shop's row. */
function stockOf(player: Player, shop: Shop): Stock {
  const all = kept.of(player);
  const now = seconds();
  const { begin } = shopPeriod(shop.resetType, now);
  // New stock starts with all its free refreshes, and with row 0 and drawn -1 so that the next
  // check fills it.
  const stock = (all[shop.type] ??= { row: 0, drawn: -1, free: { left: shop.free, since: now }, paid: 0, goods: [] });
  // The free refreshes are left out of this renewal: they recover by their own clock, while the
  // paid count starts again at 0.
  if (stock.drawn < begin || stock.row !== shop.id)
    Object.assign(stock, { row: shop.id, drawn: now, paid: 0, goods: drawGoods(player, shop) });
  if (shop.resetType & resets.FREE) recover(stock.free, shop.free, shop.freeTime);
  return stock;
}

function show(player: Player, shop: Shop): netData.Body<netData.pbSingleSpecialShop> {
  const { drawn, free, paid, goods } = stockOf(player, shop);
  return {
    shoptype: shop.type,
    refreshtime: drawn,
    lastrefreshfreecounttime: free.since,
    freerefreshcount: free.left,
    costrefreshcount: paid,
    items: goods.map(showGoods),
  };
}

const showGoods = ({ item, pack, count, bought }: Goods) => ({
  itemid: item,
  itempack: pack,
  itemcount: count,
  buyedcount: bought,
});

const ALL = -1;

/** Tells all shops, and again when the first of them gets other goods or a free refresh. */
function tellAll(player: Player): void {
  const shops = shopsOf(player);
  player.send("2.51", { shoptype: ALL, shopinfos: shops.map(shop => show(player, shop)) });
  const times = shops.flatMap(shop => {
    const { free } = stockOf(player, shop);
    const waits = shop.resetType & resets.FREE && free.left < shop.free;
    // Full free refreshes wait for nothing, hence infinity. With free.since 1000 and freeTime 3600
    // the next one comes at 4600, unless the period ends earlier.
    return [shopPeriod(shop.resetType, seconds()).end, waits ? free.since + shop.freeTime : Number.POSITIVE_INFINITY];
  });
  const next = Math.min(...times);
  if (Number.isFinite(next)) news.set(player, next, {});
}

/** Who is away hears of it when he comes. */
const news = appointment("randomShops", (player: Player) => {
  if (player.connection) tellAll(player);
});

type Request = netData.Requests["2.52"];

/**
 * Ends the request with an answer that repeats what was asked; callers rely on it not to return,
 * as they go on without a check.
 */
const refuse = (code: number, { querytype, shoptype, itemindex }: Request) =>
  refuseBy("2.53", { thecode: code, querytype, shoptype, index: itemindex });

function refresh(player: Player, shop: Shop, request: Request): void {
  const stock = stockOf(player, shop);
  const { resetType, resetCost, resetTime } = shop;
  if (!(resetType & (resets.FREE | resets.COIN | resets.ITEM))) refuse(codes.EC_CANT, request);
  // Free refreshes go first; only when none is left does a refresh cost something and count
  // against resetTime.
  if (resetType & resets.FREE && stock.free.left) {
    // The clock starts when the first of a full set is used. Left at an old time, it would count
    // hours in which nothing was missing.
    if (stock.free.left === shop.free) stock.free.since = seconds();
    stock.free.left--;
  } else {
    if (!(resetType & (resets.COIN | resets.ITEM)) || stock.paid >= resetTime) refuse(codes.EC_NOREFRESHTIMES, request);
    const [type, value] = resetCost;
    if (!player.has([{ type, value }])) refuse(codes.EC_NOITEMRET, request);
    player.pay([{ type, value }], codes.EC_NOITEMRET);
    stock.paid++;
  }
  stock.drawn = seconds();
  stock.goods = drawGoods(player, shop);
}

function buy(player: Player, shop: Shop, request: Request): Goods {
  const { itemindex, buynum } = request;
  const goods = stockOf(player, shop).goods[itemindex] ?? refuse(codes.EC_NOITEM, request);
  // Figures that the row leaves out become 0, which here means no limit, no VIP level and no cap
  // on one purchase.
  const [, limit = 0, , vip = 0, atOnce = 0] = readParts(shop.items)[itemindex];
  if (buynum < 1 || (atOnce && buynum > atOnce)) refuse(codes.EC_TOOMANY, request);
  if (vip > player.vipLevel) refuse(codes.EC_VIP, request);
  // With limit 5 and 3 bought, asking for 3 makes 6 and is too many, though 2 would pass; with 5
  // bought the answer is that the limit is reached.
  if (limit && goods.bought + buynum > limit)
    refuse(goods.bought < limit ? codes.EC_TOOMANY : codes.EC_BUYTIMEMAX, request);
  const pack = packOf(player, goods.pack) ?? refuse(codes.EC_NOPACK, request);
  const [, , , amount] = readParts(pack.items).find(([id]) => id === goods.item) ?? refuse(codes.EC_NOITEM, request);
  const price = [{ type: pack.cost1 || pack.cost2, value: amount * buynum }];
  // Price and things both grow with buynum, but bought counts purchases: 3 times a count of 2
  // brings 6 items and adds 3.
  const things = [{ type: goods.item, value: goods.count * buynum }];
  if (!player.has(price)) refuse(codes.EC_NOBUYRES, request);
  player.pay(price, codes.EC_NOBUYRES);
  if (!player.fits(things)) refuse(codes.EC_BAGFULL, request);
  player.gain(things);
  goods.bought += buynum;
  return goods;
}

/** Shops whose goods are drawn for each player, and change with the day or when he asks for others. */
export const randomShops = feature({
  enter: tellAll,
  hears(player, deed) {
    if (deed.name === "levelUp") player.atEnd(tellAll);
  },

  "2.52"(player, request) {
    const { querytype, shoptype, itemindex, buynum } = request;
    const shop = shopsOf(player).find(({ type }) => type === shoptype) ?? refuse(codes.EC_ERRSHOPTYPE, request);
    if (shop.dwOpenLev > player.level || shop.dwOpenDay >= player.world.openDays) refuse(codes.EC_ERRSHOPTYPE, request);
    const answer = { thecode: codes.EC_SUCC, querytype, shoptype, index: itemindex };
    if (querytype === pbSpecialShopOperate.QT_BUY) {
      const goods = buy(player, shop, request);
      // its window shows all that came
      player.send("2.53", { ...answer, itemupdate: { ...showGoods(goods), itemcount: goods.count * buynum } });
    } else {
      // Whatever isn't QT_BUY counts as a refresh. tellAll must follow, as a used free refresh can
      // bring the next change forward.
      refresh(player, shop, request);
      player.send("2.53", answer);
      tellAll(player);
    }
  },
});
