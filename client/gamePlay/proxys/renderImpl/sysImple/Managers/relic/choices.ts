import { RELICS, type RelicRow } from "#client/gamePlay/rules/relics";
import type { List } from "#engine/controls/List";
import { SysRef } from "#sys/SysRef";
import type { RelicGrid, RelicLook } from "./RelicGrid";
import type { RelicRecord } from "./Relics";
import { relicRows } from "./relicRows";

/** A relic that can be chosen, for a line-up or to be fused into another. */
export interface RelicOffer extends RelicLook {
  tpl: RelicRow;
  data: RelicRecord;
  acted: boolean;
  /** The relic is the present choice. */
  isEquiped: boolean;
  /** The team of the group that has it, from 1; 0 for none. */
  teamEquip?: number;
  /** The player wants it; 0 for none at all. */
  choose(relic: number): void;
}

/** What the screens of both choices have. */
interface ChoiceUI {
  boxEquip: RelicGrid;
  listRelic: List;
}

/** Where the list stands below the present choice, and without one. */
const belowChosen = { y: 255, height: 460 };
const alone = { y: 120, height: 565 };

/** All relics but the one that can't be chosen. */
export function offersOf(chosen: number, choose: (relic: number) => void, without = 0): RelicOffer[] {
  const { Acting } = SysRef.relicManager;
  return relicRows()
    .filter(({ id }) => id !== without)
    .map(tpl => ({
      tpl,
      data: SysRef.relicManager.getData(tpl.id),
      acted: tpl.id < (Acting?.index ?? RELICS + 1),
      isEquiped: tpl.id === chosen,
      choose,
    }));
}

/** The present choice stands above the others. */
export function showOffers({ boxEquip, listRelic }: ChoiceUI, offers: readonly RelicOffer[]): void {
  const chosen = offers.find(({ isEquiped }) => isEquiped);
  boxEquip.visible = chosen !== undefined;
  const top: RelicOffer | undefined = chosen && { ...chosen, teamEquip: 0 };
  boxEquip.dataSource = top;
  Object.assign(listRelic, chosen ? belowChosen : alone);
  listRelic.array = offers.filter(offer => offer !== chosen);
}
