import type { Hero, Item, Player } from "#server/feature";

/** A piece of equipment, in the bag or on a hero. */
export interface Piece {
  item: Item;
  /** Who wears it. */
  hero?: Hero;
}

/** A piece of the player, wherever it is. */
export function findPiece(player: Player, id: number): Piece | undefined {
  const item = player.bag.find(id);
  if (item) return { item };
  for (const hero of player.heroes.all) {
    const worn = hero.worn?.find(({ i64ItemID }) => i64ItemID === id);
    if (worn) return { item: worn, hero };
  }
}
