import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { type ShareRow, shareRow, sharesOf, WechatShareType } from "#client/gamePlay/rules/sharing";
import { stWechatShare } from "#messages/codes";
import { bulletin, dailyRecord, feature, type Player, record, refuseBy, sendMail } from "#server/feature";
import { guestsAt, invitationsOf, inviterOf } from "./invitations";

const { OP_ADD, OP_GETPRIZE, ER_SUCC, ER_MATCH, ER_NOPR, ER_GET, ER_BAG, ER_ENOUGH, ER_WMAX } = stWechatShare;
const { shareDaily, shareRegs, shareLev30, shareLev60, shareHB } = WechatShareType;

const INGOT = 701002;

/** What a player has shared today, and what he has had for it. */
const day = dailyRecord("shares", () => ({ shares: 0, packets: 0, claimed: [] as number[] }));
/** Rewards for his friends that he has claimed, and the ingots that he got when they recharged. */
const kept = record("sharing", () => ({ claimed: [] as number[], ingots: 0 }));

/** What the rewards of each kind count. */
const counts: { readonly [kind: number]: (player: Player) => number } = {
  [shareDaily]: player => day.of(player).shares,
  [shareRegs]: player => invitationsOf(player).total,
  [shareLev30]: player => guestsAt(player, 30),
  [shareLev60]: player => guestsAt(player, 60),
  [shareHB]: packetsLeft,
};

const rowsOf = ({ world }: Player): ShareRow[] =>
  world.tables.get("mydb_fenxiang_tbl").rows.map(row => row.as(shareRow));

/** Each share brings a red packet, up to so many a day. */
function packetsLeft(player: Player): number {
  const { shares, packets } = day.of(player);
  return Math.min(shares, player.world.tables.constant(constants.SHARED_PACKETS)) - packets;
}

const friends = bulletin("2.115", player => ({
  newusercount: invitationsOf(player).total,
  total30count: guestsAt(player, 30),
  total60count: guestsAt(player, 60),
  totalgotyb: kept.of(player).ingots,
  unusedhongbaocount: packetsLeft(player),
  usedhongbaocount: day.of(player).packets,
  onlyid: player.id,
}));

const shares = bulletin("28.117", player => ({
  prize: [...day.of(player).claimed, ...kept.of(player).claimed].map(index => ({ index, getprize: true })),
  daynum: day.of(player).shares,
}));

function tellNews(player: Player): void {
  friends.tellNews(player);
  shares.tellNews(player);
}

/** Rewards for sharing the game, and for the friends who come by that. */
export const sharing = feature({
  // heroes are stronger by friends; the client reckons with that as soon as it knows them
  order: 4,
  enter(player) {
    friends.tell(player);
    shares.tell(player);
  },
  midnight: tellNews,
  hears(player, deed) {
    if (deed.name === "playerInvited" || deed.name === "guestRose") player.atEnd(tellNews);
    if (deed.name === "recharge") thank(inviterOf(player), deed.count);
  },
  "28.116"(player, { index, type, operate }) {
    const answer = (errcode: number) => ({ index, type, operate, errcode });
    const refuse = (errcode: number) => refuseBy("28.116", answer(errcode));
    if (!player.world.hasPlatform) refuse(ER_MATCH);
    if (operate === OP_ADD) share(player, refuse);
    else if (operate === OP_GETPRIZE) claim(player, index, type, refuse);
    else refuse(ER_MATCH);
    player.send("28.116", answer(ER_SUCC));
    tellNews(player);
  },
});

type Refuse = (errcode: number) => never;

/** Nobody but the player's host knows whether he has shared, so no more count in a day than bring something. */
function share(player: Player, refuse: Refuse): void {
  const today = day.of(player);
  const most = Math.max(...sharesOf(rowsOf(player), shareDaily).map(({ shareNum }) => shareNum));
  if (today.shares >= most) refuse(ER_WMAX);
  today.shares++;
}

function claim(player: Player, id: number, kind: number, refuse: Refuse): void {
  const count = counts[kind] ?? refuse(ER_MATCH);
  const row = sharesOf(rowsOf(player), kind).find(row => row.id === id) ?? refuse(ER_NOPR);
  if (kind === shareHB) {
    if (count(player) <= 0) refuse(ER_ENOUGH);
    day.of(player).packets++;
  } else {
    const { claimed } = kind === shareDaily ? day.of(player) : kept.of(player);
    if (claimed.includes(id)) refuse(ER_GET);
    if (count(player) < row.shareNum) refuse(ER_ENOUGH);
    claimed.push(id);
  }
  const things = readPairs(row.items);
  if (!player.fits(things)) refuse(ER_BAG);
  player.reward(things);
}

/** Whoever has invited a player gets a share of what that one recharges. */
function thank(inviter: Player | undefined, recharged: number): void {
  if (!inviter) return;
  const percent = inviter.world.tables.get("mydb_server_sharing").rows[0].number("充值返利百分比");
  const value = Math.floor((recharged * percent) / 100);
  if (!value) return;
  kept.of(inviter).ingots += value;
  const text = "你邀请的好友刚刚充值，这份元宝是给你的谢礼。{br}江湖路远，有朋友相伴真好！";
  sendMail(inviter, { title: "好友充值返利", text, things: [{ type: INGOT, value }] });
  inviter.atEnd(tellNews);
}
