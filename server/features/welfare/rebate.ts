import { addUp } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { stYingHeFanLi as codes } from "#messages/codes";
import { bulletin, feature, type Player, type Row, record, refuseBy, sendMail, today, YUAN } from "#server/feature";
import { isOpen } from "../functions";
import { recharged, rechargedToday } from "../recharge";

/** The channels whose players get something back. */
const channels: readonly string[] = ["RIVOZOZO", "QMJ_OPPO"];
const [DAILY, EVER] = [1, 2];
/** The functions of both kinds. */
const functionOf: { readonly [type: number]: number } = {
  [DAILY]: functions.HADR_REBATE_DAY,
  [EVER]: functions.HADR_REBATE_ACH,
};

/** A bit for each claimed rebate of the whole recharge; the last day on which he recharged, and how many ingots. */
const kept = record("rebate", () => ({ claimed: 0, day: 0, sum: 0 }));

const rowsOf = ({ world }: Player, type: number): Row[] =>
  world.tables.get("mydb_yinghefanli_tbl").rows.filter(row => row.number("类型") === type);
const priceOf = (row: Row): number => row.number("返利金额需求") * YUAN;
const isHere = ({ world }: Player): boolean => channels.includes(world.channel);
const isOffered = (player: Player, type: number): boolean => isHere(player) && isOpen(player, functionOf[type]);

const news = bulletin("28.133", player => ({
  rmbday: rechargedToday(player) / YUAN,
  prizelog: kept.of(player).claimed,
  rmball: recharged.of(player).sum / YUAN,
}));

/** A day that is over pays what it has reached. */
function settle(player: Player): void {
  const own = kept.of(player);
  if (!own.sum || own.day === today()) return;
  const reached = isOffered(player, DAILY) ? rowsOf(player, DAILY).filter(row => own.sum >= priceOf(row)) : [];
  const things = addUp(reached.flatMap(row => row.pairs("返利奖励")));
  if (things.length) sendMail(player, { title: "每日返利", text: `昨日充值${own.sum / YUAN}元，返利请查收。`, things });
  own.sum = 0;
}

/** What comes back of recharging: for each day by mail, for the whole sum once when it is claimed. */
export const rebate = feature({
  enter(player) {
    settle(player);
    news.tell(player);
  },
  midnight(player) {
    settle(player);
    news.tellNews(player);
  },
  hears(player, { name, count }) {
    if (name !== "recharge") return;
    settle(player);
    const own = kept.of(player);
    own.day = today();
    own.sum += count;
    player.atEnd(news.tellNews);
  },

  "28.132"(player, { type, order }) {
    const refuse = (errcode: number): never => refuseBy("28.132", { type, order, errcode });
    if (!isHere(player)) refuse(codes.ER_YINGHE);
    if (!isOffered(player, EVER)) refuse(codes.ER_OPEN);
    const row = type === EVER && rowsOf(player, EVER).find(row => row.number("类型内排序") === order);
    if (!row) return refuse(codes.ER_EXIST);
    const own = kept.of(player);
    const bit = 1 << (order - 1);
    if (own.claimed & bit) refuse(codes.ER_GET);
    if (recharged.of(player).sum < priceOf(row)) refuse(codes.ER_RMB);
    own.claimed |= bit;
    player.reward(row.pairs("返利奖励"));
    player.send("28.132", { type, order, errcode: codes.ER_SUCC });
    news.tellNews(player);
  },
});
