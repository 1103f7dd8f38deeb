import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import { showMedal } from "../../Others/runtime/medals";

/** A place among those who have wounded a boss; without a name nobody stands there yet. */
export interface DamagePlace {
  rank: number;
  name?: string;
  szname?: string;
  damage?: number;
}

interface Parts {
  rank: Picture;
  name: Label;
  dmg: Label;
}

/** Where the name stands: over the damage, or alone. */
const nameY = { taken: 2, free: 14 };

/** One of the first who have wounded a boss, with his damage. */
export class ClanBossDmgCell extends ListCell<DamagePlace, Parts> {
  protected override showData(place: DamagePlace | undefined): void {
    if (place) this.render(place);
  }

  protected override render({ rank, szname, name = szname, damage = 0 }: DamagePlace): void {
    const { parts } = this;
    showMedal(parts.rank, rank);
    parts.name.text = name || "虚位以待";
    parts.name.y = name ? nameY.taken : nameY.free;
    parts.dmg.text = name ? `[${StrTools.getCurrencyStr(damage)}]` : "";
  }
}
