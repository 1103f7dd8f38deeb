/*
 * Plays the reveal of a new skin in two steps: showPanel stores the look and prepares its figure,
 * then next first presents it and after that closes the panel.
 */
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { create } from "#engine/create";
import { zhaohuan2UI } from "#ui/zhaohuan2UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { single } from "../../Others/single";
import { HeroReveal } from "../../summon/HeroReveal";
import type { SkinRow } from "./SkinStore";

/** A hero steps out of the light in his new clothes. */
export class FashionAniPanel extends HeroReveal {
  protected override readonly isRare = true;

  private _look!: { fashion: SkinRow; card: HeroRow };
  private _isShown = false;

  static readonly getMe = single(() => create(FashionAniPanel, zhaohuan2UI, "zhaohuan2", "zhaohuan.json", false));

  showPanel(look: { fashion: SkinRow; card: HeroRow }): void {
    this._look = look;
    // The panel is a single shared one, so the mark of the last reveal has to go, or the first
    // step would close it at once.
    this._isShown = false;
    this.prepareFigures([look.fashion.modelUI]);
    this.openMe();
  }

  protected override next(): void {
    if (this._isShown) return this.closeMe();
    this._isShown = true;
    const { fashion, card } = this._look;
    this.present(fashion.name, card, FeatureTool.getUIModel(fashion.modelUI, false));
  }
}
