import type { Player } from "#server/feature";

// A friendship has two sides and stands in one place, so that both always see the same.

const pair = (player: Player, other: number): [number, number] =>
  player.id < other ? [player.id, other] : [other, player.id];

/** The ids of a player's friends. */
export const friendsOf = ({ world, id }: Player): number[] =>
  world.database
    .prepare<[number, number], number>(
      "SELECT other FROM friends WHERE one = ? UNION ALL SELECT one FROM friends WHERE other = ?",
    )
    .pluck()
    .all(id, id);

export const areFriends = (player: Player, other: number): boolean =>
  player.world.database.prepare("SELECT 1 FROM friends WHERE one = ? AND other = ?").get(...pair(player, other)) !==
  undefined;

export function keepFriendship(player: Player, other: number): void {
  player.world.database.prepare("INSERT OR IGNORE INTO friends (one, other) VALUES (?, ?)").run(...pair(player, other));
}

export function dropFriendship(player: Player, other: number): void {
  player.world.database.prepare("DELETE FROM friends WHERE one = ? AND other = ?").run(...pair(player, other));
}
