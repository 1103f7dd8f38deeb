import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import { create } from "#engine/create";
import { CardTool } from "../../card/cardBase/CardTool";
import type { CardGrid } from "../../card/runtime/CardGrid";
import { FellowGrid } from "../../grid/FellowGrid";
import { ListCell } from "../../Others/ListCell";
import { type Fellow, lives } from "./fellows";
import { WHOLE } from "./foes";

interface Parts {
  /** Holds the portrait. */
  imgBg: Container;
  /** What there is to be known of the hero. */
  card: CardGrid;
  progHP: ProgressBar;
  imgDead: Container;
}

/** Somebody of the party with what is left of his life; places without anybody stay empty. */
export class FRiftFellowStateCell extends ListCell<Fellow, Parts> {
  /** What was left of him before the last potion; -1 for nothing known. */
  LastHp = -1;
  private _portrait?: FellowGrid;

  /** Also true for an empty place. */
  isDead(): boolean {
    return !lives(this.dataSource);
  }

  protected override showData(fellow: Fellow | undefined): void {
    const { imgBg, card, progHP, imgDead } = this.parts;
    imgBg.visible = fellow !== undefined;
    progHP.visible = lives(fellow);
    imgDead.visible = fellow !== undefined && !lives(fellow);
    imgBg.gray = card.gray = imgDead.visible;
    card.dataSource = fellow && CardTool.genCard(fellow.tpl.id, fellow.insData.cardinfo!.cardlev);
    if (!fellow) return;
    progHP.value = fellow.insData.curhp / WHOLE;
    const info = { templateInfo: fellow.tpl };
    if (this._portrait) this._portrait.info = info;
    else imgBg.addChild((this._portrait = create(FellowGrid, info)));
  }
}
