import { feature, type Items, type Player, record } from "#server/feature";

/** Item type of hero fragments; they don't lie in the bag. */
const FRAGMENT = 19;

/** Hero fragments by their item id. */
export const fragments = record("fragments", () => ({}) as Record<number, number>);

/** All that the player's items need to be shown; how items are used, sold and made is for other features. */
export const bag = feature({
  order: 2,
  enter(player) {
    const { bag, warehouse, treasures } = player;
    tellCells(player);
    for (const place of [bag, warehouse, treasures])
      player.send("3.3", { btPosition: place.position, items: place.all.map(item => place.shown(item)) });
    const infos = Object.entries(fragments.of(player)).map(([id, itemcount]) => ({ itemid: Number(id), itemcount }));
    if (infos.length) player.send("3.41", { infos });
  },
  rooms: { bag: ({ bag }) => bag.cells - bag.all.length },
  keeps: {
    [FRAGMENT]: {
      add(player, pieceid, count) {
        const finalcount = (fragments.of(player)[pieceid] ?? 0) + count;
        fragments.of(player)[pieceid] = finalcount;
        player.send("3.42", { pieceid, finalcount });
      },
    },
  },
});

const showCells = ({ cells }: Items) => ({ btBagCount: cells, maxcount: cells });

/** Without the counts of cells both places look full. */
export function tellCells(player: Player): void {
  player.send("3.14", { btBagType: 1, ...showCells(player.bag) });
  player.send("3.14", { btBagType: 2, ...showCells(player.warehouse) });
}
