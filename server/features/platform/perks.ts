/*
 * Pays out one-time rewards from a table, some of which need a number of invited players. A claim
 * names a row by type and order, and passes all checks before the row's key is kept and the reward
 * given. The bulletin shows the claimed keys beside the invitation counts, which come from the
 * invitations' own record.
 */
import { stWechatPrize } from "#messages/codes";
import { bulletin, feature, record, refuseBy } from "#server/feature";
import { invitationsOf } from "./invitations";

const { ER_SUCC, ER_MATCH, ER_NOPR, ER_GET, ER_BAG, ER_ENOUGH } = stWechatPrize;
const CLAIM = "28.95";

const kept = record("perks", () => ({ claimed: [] as number[] }));

const state = bulletin("28.96", player => {
  const { today, total } = invitationsOf(player);
  return { daytimes: today, alltimes: total, log: kept.of(player).claimed.map(key => ({ key, get: 1 })) };
});

/** What players get once for things that they do on the platform: keeping the game at hand, following it, inviting others. */
export const perks = feature({
  enter: state.tell,
  midnight: state.tellNews,
  hears(player, deed) {
    if (deed.name === "playerInvited") player.atEnd(state.tellNews);
  },
  [CLAIM](player, { type, order, addtimes }) {
    const refuse = (errcode: number) => refuseBy(CLAIM, { type, order, errcode });
    // who was invited is counted when he comes
    if (addtimes || !player.world.hasPlatform) refuse(ER_MATCH);
    const kind = player.world.tables.get("mydb_wechat_tbl").rows.filter(row => row.number("功能") === type);
    if (!kind.length) refuse(ER_MATCH);
    // An unknown type was refused above with another code than an unknown order within a known
    // type.
    const row = kind.find(row => row.number("类型") === order) ?? refuse(ER_NOPR);
    const { claimed } = kept.of(player);
    if (claimed.includes(row.number("序号"))) refuse(ER_GET);
    // A row that asks for 0 invitations passes for everybody.
    if (invitationsOf(player).total < row.number("累计邀请次数")) refuse(ER_ENOUGH);
    const things = row.pairs("对应奖励");
    // Checked before the key is kept, so a player with a full bag can claim again later.
    if (!player.fits(things)) refuse(ER_BAG);
    claimed.push(row.number("序号"));
    player.reward(things);
    player.send(CLAIM, { type, order, errcode: ER_SUCC });
    state.tellNews(player);
  },
});
