import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import type { TopPlace } from "../practice/PracticeTowerTop";
import { EMPTY_PLACE } from "../rank/RankCell";

/** One of the best of the endless trial; `model` is an appearance. */
export interface Leader extends TopPlace {
  head: number;
  model: number;
}

interface Parts {
  imgRank: Picture;
  model: Container;
  name: Label;
  value: Label;
}

/** One of the first three of the endless trial as a figure. */
export class TopThreeRoleBox extends ListCell<Leader, Parts> {
  private _figure?: Container;

  protected override render({ name, noOne, floor, model }: Leader): void {
    const { parts } = this;
    parts.name.text = noOne ? EMPTY_PLACE : name;
    parts.value.text = noOne ? "--" : `${floor}关`;
    parts.imgRank.visible = parts.model.visible = !noOne;
    this._figure?.destroy();
    this._figure = noOne ? undefined : FeatureTool.getCosUIModel(model);
    if (this._figure) parts.model.addChild(this._figure);
  }
}
