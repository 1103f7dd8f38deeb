import { constants } from "#client/gamePlay/rules/constants";
import { emListType, RelationOperateRet } from "#messages/codes";
import { dailyRecord, feature, type Player, WealthType } from "#server/feature";

import { areFriends } from "./friendships";
import { takeOff, tellEntry, tellGone, waiting } from "./relations";
import { answered, isUnplayed } from "./unplayed";

declare global {
  interface Deeds {
    /** A friend got a gift. */
    giftSent: object;
  }
}

const { ROR_NONAME, ROR_NOFRIEND, ROR_NORECEIVE, ROR_NOGIFT, ROR_RECEIVED, ROR_NOGIVE, ROR_GAVE, ROR_GIVEN } =
  RelationOperateRet;

/** To whom a player has sent gifts today, and how many he has collected. */
const log = dailyRecord("friendGifts", () => ({ sent: [] as number[], collected: 0 }));

/** Friends send each other a gift a day, which is worth friendship points to the one who gets it. */
export const gifts = feature({
  enter: tellLog,
  midnight: tellLog,
  "10.4": (player, { sznames }) => forEach(player, sznames, give, ROR_GIVEN),
  "10.5": (player, { sznames }) => forEach(player, sznames, collect, ROR_RECEIVED),
});

function tellLog(player: Player): void {
  const { sent, collected } = log.of(player);
  const names = sent.flatMap(id => player.world.player(id)?.role.name ?? []);
  player.send("10.7", { Give: sent.length, Recieve: collected, names });
}

/** Does something with each of these players; it succeeds when it does with one of them. */
function forEach(
  player: Player,
  names: readonly string[],
  action: (player: Player, other: Player) => number,
  success: number,
): number {
  const others = names.flatMap(name => player.world.playerNamed(name) ?? []);
  const results = others.map(other => action(player, other));
  if (!results.includes(success)) return results[0] ?? ROR_NONAME;
  tellLog(player);
  return success;
}

function give(player: Player, friend: Player): number {
  const { sent } = log.of(player);
  if (!areFriends(player, friend.id)) return ROR_NOFRIEND;
  if (sent.includes(friend.id)) return ROR_GAVE;
  if (sent.length >= player.world.tables.constant(constants.SENT_GIFTS)) return ROR_NOGIVE;
  hand(player, friend);
  player.did("giftSent");
  if (isUnplayed(friend) && !log.of(friend).sent.includes(player.id)) {
    answered(friend);
    hand(friend, player);
  }
  return ROR_GIVEN;
}

function hand(player: Player, friend: Player): void {
  log.of(player).sent.push(friend.id);
  waiting.of(friend).gifts.push(player.id);
  tellEntry(friend, emListType.LIST_GIFT, player);
}

function collect(player: Player, giver: Player): number {
  const { gifts } = waiting.of(player);
  const today = log.of(player);
  if (!gifts.includes(giver.id)) return ROR_NOGIFT;
  if (today.collected >= player.world.tables.constant(constants.COLLECTED_GIFTS)) return ROR_NORECEIVE;
  takeOff(gifts, giver.id);
  today.collected++;
  player.wallet.add(WealthType.FRIEND_POINT, worthOf(player));
  // an older one may still wait
  if (!gifts.includes(giver.id)) tellGone(player, emListType.LIST_GIFT, giver);
  return ROR_RECEIVED;
}

const worthOf = ({ world }: Player): number => world.tables.get("mydb_server_friendGift").rows[0].number("友情点");
