import { create } from "#engine/create";
import { FIRST_REALM } from "../grid/starRules";
import { CardPanel } from "./CardPanel";

/** Monsters have climbed all ranks and layers that there are. */
const TOP_RANK = 6;
const TOP_LAYER = 9;
/** Where the name stands without the buttons beside it. */
const NAME_X = 466;

/** The hero's screen for a monster, which can only be looked at. */
export class MonsCardPanel extends CardPanel {
  private static _monster?: MonsCardPanel;

  static override getMe(): MonsCardPanel {
    MonsCardPanel._monster ??= create(MonsCardPanel);
    return MonsCardPanel._monster;
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  protected override renderPanel(): void {
    super.renderPanel();
    const { btnGraph, btnLegend, btnComment, btnSkillPrev, btnOper, boxOper, imgDesc, boxName } = this._ui;
    for (const part of [btnGraph, btnLegend, btnComment, btnSkillPrev, btnOper, boxOper, imgDesc]) part.visible = false;
    boxName.centerX = undefined;
    boxName.x = NAME_X;
    const { Star, Insqua } = this.card!;
    if (Star >= FIRST_REALM) this._page.showRealm(Star, TOP_LAYER);
    else this._page.showRank(Insqua, TOP_RANK);
  }
}
