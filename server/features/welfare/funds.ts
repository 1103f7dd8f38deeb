import { functions } from "#client/gamePlay/rules/functions";
import { pbGetFundsPrize as codes } from "#messages/codes";
import { bulletin, feature, type Player, type Row, record, refuse, sells, today } from "#server/feature";
import { isOpen } from "../functions";
import { freeSweeps } from "../tower";

/** The bought stages by "kind_stage": a bit for each claimed reward, and the day of the last claim. */
const kept = record("funds", (): Record<string, { claimed: number; lastClaim: number }> => ({}));

/** What the kinds of funds ask for. */
const progress: { readonly [type: number]: (player: Player) => number } = {
  1: player => player.level,
  3: player => freeSweeps(player).top,
};

const keyOf = (row: Row): string => `${row.number("基金类型")}_${row.number("阶段")}`;
const rowsOf = ({ world }: Player): readonly Row[] => world.tables.get("mydb_ChaoZhiJin_tbl").rows;

const news = bulletin("13.33", player => ({
  info: Object.entries(kept.of(player)).map(([key, { claimed, lastClaim }]) => {
    const [type, step] = key.split("_").map(Number);
    return { type, step, nawardlog: claimed, todayget: Number(lastClaim === today()) };
  }),
}));

/** A stage is for sale when nothing is left of the one before. */
function isNext(player: Player, row: Row): boolean {
  const [type, stage] = [row.number("基金类型"), row.number("阶段")];
  const before = kept.of(player)[`${type}_${stage - 1}`];
  const rewards = rowsOf(player).filter(other => keyOf(other) === `${type}_${stage - 1}`);
  return rewards.every(reward => before && before.claimed & (1 << reward.number("阶段奖励排序")));
}

/** Funds that are bought by stages; each reward waits until the player has come far enough. */
export const funds = feature({
  enter: news.tell,
  midnight: news.tellNews,
  shop: sells({
    table: "mydb_ChaoZhiJin_tbl",
    goods: "充值档位id",
    things: () => [],
    name: () => "成长基金",
    isOpen: (player, row) => isOpen(player, functions.FUND) && isNext(player, row),
    isSpare: (player, row) => kept.of(player)[keyOf(row)] !== undefined,
    sold(player, row) {
      kept.of(player)[keyOf(row)] = { claimed: 0, lastClaim: 0 };
      news.tellNews(player);
    },
  }),

  "13.32"(player, { type, step, order }) {
    const own = (row: Row): boolean => keyOf(row) === `${type}_${step}` && row.number("阶段奖励排序") === order;
    const row = rowsOf(player).find(own) ?? refuse(codes.EC_NODATA);
    const stage = kept.of(player)[keyOf(row)] ?? refuse(codes.EC_NO);
    if (stage.claimed & (1 << order)) refuse(codes.EC_GET);
    if (progress[type](player) < row.number("奖励领取条件")) refuse(codes.EC_CONDI);
    stage.claimed |= 1 << order;
    stage.lastClaim = today();
    player.reward(row.pairs("奖励"), codes.EC_BAG);
    news.tellNews(player);
    return codes.EC_SUCC;
  },
});
