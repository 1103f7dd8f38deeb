import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";

/** A place of the hall with its title, and who stands there. */
export interface HallPlace {
  title: string;
  hero?: netData.pbHeroInfo;
}

/** One of the first three of the ladder, as a figure under his title. */
export class DazenTop3Box extends ListCell<HallPlace, { labName: Label; model: Container; imgTitle: IconApe }> {
  private _figure?: Container;

  protected override render({ title, hero }: HallPlace): void {
    const { labName, model, imgTitle } = this.parts;
    const { display } = hero ?? {};
    imgTitle.resID = title;
    labName.text = display?.myname ?? "虚位以待";
    this._figure?.destroy();
    this._figure = display ? FeatureTool.getCosUIModel(display.bodyId) : undefined;
    if (this._figure) model.addChild(this._figure);
  }
}
