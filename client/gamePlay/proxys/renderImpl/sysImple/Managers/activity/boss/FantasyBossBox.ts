import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import type { ClickableItem } from "../../Others/IconGridNameCellL";
import { ListCell } from "../../Others/ListCell";
import { FantasyBossFightPanel } from "./FantasyBossFightPanel";
import type { Floor } from "./FantasyBossManager";

interface Parts {
  lalFloor: Label;
  /** What the mirage leaves; when that is taken, what its pack brings. */
  listItem: List;
  imgKill: Container;
  imgDot: Container;
}

/** A floor of the mirages. */
export class FantasyBossBox extends ListCell<Floor, Parts> {
  protected override prepare(): void {
    this.on("click", this, () => FantasyBossFightPanel.getMe().open(this.dataSource!.tpl));
  }

  protected override render({ tpl, isKilled, isBought }: Floor): void {
    const { lalFloor, listItem, imgKill, imgDot } = this.parts;
    lalFloor.text = `【第${tpl.floor}层】`;
    imgKill.visible = isKilled;
    imgDot.visible = !isKilled;
    const items = ItemTool.splitAsItems(isKilled ? tpl.addRwds : tpl.killRwds);
    // the whole row leads to the mirage
    listItem.array = items.map((item): ClickableItem => ({ ...item, got: isBought, clan: true }));
  }
}
