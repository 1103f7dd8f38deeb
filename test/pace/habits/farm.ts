import { pbFarmQuery } from "#messages/codes";
import { fieldsOf, seedRow, sowingRefusal } from "#server/features/farm/fields";
import type { Gamer } from "../Gamer";

const { QT_GET, QT_PLAT } = pbFarmQuery;
/** The best seed first; what brings gold grows where nothing else does. */
const seeds = [7, 6, 4, 3, 5, 2, 1];

/** Takes home what grows, and sows wherever the land has rested. */
export function farm(me: Gamer): void {
  const { player, world } = me;
  for (const field of fieldsOf(player)) {
    const { fieldindex: plot } = field;
    const grows = (id: number): boolean => {
      const seed = seedRow(world, id, 1);
      return seed !== undefined && !sowingRefusal(player, field, seed);
    };
    if (field.growupseed) me.ask("2.78", { querytype: QT_GET, parm1: plot }, 2);
    const seed = seeds.find(grows);
    // a sown seed is ripe at once
    if (seed) me.ask("2.78", { querytype: QT_PLAT, parm1: seed, parm2: 1, parm3: plot }, 3);
    if (field.growupseed) me.ask("2.78", { querytype: QT_GET, parm1: plot }, 2);
  }
}
