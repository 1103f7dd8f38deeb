import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { emListType, RelationOperateRet, stUpadateRelationState } from "#messages/codes";
import { type Player, refuse } from "#server/feature";
import { isOpen } from "../functions";

import { blocked, hasBlocked } from "./blocks";
import { areFriends, dropFriendship, friendsOf, keepFriendship } from "./friendships";
import { takeOff, tellEntry, tellGone, waiting } from "./relations";
import { answered, isUnplayed } from "./unplayed";

// How players come to know each other, and how that ends. Each step tells both sides what has changed for them.

declare global {
  interface Deeds {
    /** The player has got a new friend. */
    befriended: object;
  }
}

const { LIST_FRIEND, LIST_BLOCK, LIST_VERIFY } = emListType;
const codes = RelationOperateRet;
const { EMNT_BE_FRIEND, EMNT_OFF_FRIEND, EMNT_BE_BLOCK, EMNT_OFF_BLOCK, EMNT_OFF_VERIFY } = stUpadateRelationState;

/** Whether a player can have one more friend. Roles that nobody plays have time for everybody. */
export const hasRoom = (player: Player): boolean =>
  isUnplayed(player) || friendsOf(player).length < player.world.tables.constant(constants.MOST_FRIENDS);

const notify = (player: Player, onlineState: number, { id, role }: Player): void =>
  player.send("10.27", { onlineState, szName: role.name, dwOnlyId: id });

const bothSides = (one: Player, other: Player): [Player, Player][] => [
  [one, other],
  [other, one],
];

/**
 * Asks somebody for his friendship. Whoever has asked the player himself is his friend at once, and then there is no result
 * to tell.
 */
export function apply(player: Player, other: Player): number | undefined {
  if (!isOpen(player, functions.FRIEND)) refuse(codes.ROR_FUNC);
  if (other === player) refuse(codes.ROR_ADDSELF);
  if (areFriends(player, other.id)) refuse(codes.ROR_ISFRIEND);
  if (hasBlocked(player, other.id)) refuse(codes.ROR_BLOCKED);
  if (!hasRoom(player)) refuse(codes.ROR_FRIENDFULL);
  if (isUnplayed(other) || waiting.of(player).applicants.includes(other.id)) return befriend(player, other);
  // who is blocked doesn't learn it
  if (!hasBlocked(other, player.id)) introduce(player, other);
  return codes.ROR_NONE;
}

/** A player stands among those who ask; when there are too many, the one who has waited longest goes. */
function introduce(player: Player, other: Player): void {
  const { world } = other;
  const { applicants } = waiting.of(other);
  if (applicants.includes(player.id)) return;
  applicants.push(player.id);
  tellEntry(other, LIST_VERIFY, player);
  if (applicants.length > world.tables.constant(constants.MOST_APPLICANTS))
    dismiss(other, world.player(applicants[0])!);
}

function dismiss(player: Player, applicant: Player): void {
  if (takeOff(waiting.of(player).applicants, applicant.id)) tellGone(player, LIST_VERIFY, applicant);
}

export function befriend(player: Player, other: Player): undefined {
  if (!hasRoom(player) || !hasRoom(other)) refuse(codes.ROR_FRIENDFULL);
  keepFriendship(player, other.id);
  answered(other);
  for (const [one, two] of bothSides(player, other)) {
    dismiss(one, two);
    tellEntry(one, LIST_FRIEND, two);
    notify(one, EMNT_BE_FRIEND, two);
    one.did("befriended");
  }
}

const checkApplied = (player: Player, { id }: Player): void => {
  if (!waiting.of(player).applicants.includes(id)) refuse(codes.ROR_NOVERIFY);
};

export function accept(player: Player, applicant: Player): void {
  checkApplied(player, applicant);
  befriend(player, applicant);
}

export function reject(player: Player, applicant: Player): void {
  checkApplied(player, applicant);
  dismiss(player, applicant);
  notify(applicant, EMNT_OFF_VERIFY, player);
}

/** Ends a friendship on both sides; false when there was none. */
function separate(player: Player, other: Player): boolean {
  if (!areFriends(player, other.id)) return false;
  dropFriendship(player, other.id);
  for (const [one, two] of bothSides(player, other)) tellGone(one, LIST_FRIEND, two);
  return true;
}

export function part(player: Player, other: Player): void {
  if (!separate(player, other)) refuse(codes.ROR_NOFRIEND);
  for (const [one, two] of bothSides(player, other)) notify(one, EMNT_OFF_FRIEND, two);
}

/** From now on the player hears nothing of somebody, who isn't told. */
export function block(player: Player, other: Player): void {
  const { ids } = blocked.of(player);
  if (other === player) refuse(codes.ROR_BLOCKSELF);
  if (ids.includes(other.id)) refuse(codes.ROR_ISBLOCKED);
  if (ids.length >= player.world.tables.constant(constants.MOST_BLOCKED)) refuse(codes.ROR_BLOCKFULL);
  ids.push(other.id);
  separate(player, other);
  for (const [one, two] of bothSides(player, other)) dismiss(one, two);
  tellEntry(player, LIST_BLOCK, other);
  notify(player, EMNT_BE_BLOCK, other);
}

export function unblock(player: Player, other: Player): void {
  if (!takeOff(blocked.of(player).ids, other.id)) refuse(codes.ROR_NOTBLOCKED);
  tellGone(player, LIST_BLOCK, other);
  notify(player, EMNT_OFF_BLOCK, other);
}
