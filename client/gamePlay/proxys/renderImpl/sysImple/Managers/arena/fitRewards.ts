import type { Pair } from "#client/game/resource/format/lists";
import type { List } from "#engine/controls/List";

const CELL = 106;

/** Shows rewards on a list that is as wide as they need. */
export function fitRewards(list: List, rewards: readonly Pair[]): void {
  list.array = rewards.map(reward => ({ ...reward }));
  list.width = rewards.length * (CELL + list.spaceX) - list.spaceX;
}
