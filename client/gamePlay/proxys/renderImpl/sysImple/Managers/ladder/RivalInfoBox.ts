/*
 * Draws one challengeable rival on the ladder page with figure, name, strength and place, or a
 * vacant place if there is none. Clicks are handled by LadderManager, which finds the rival by the
 * index of the box.
 */
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import type { Rival } from "./people";

interface Parts {
  boxModel: Container;
  /** The sign with his place. */
  boxRank: Container;
  labName: Label;
  labCP: Label;
}

/** Figures stand here larger than on other screens. */
const SIZE = 1.5;

/** Somebody on the ladder whom the player can challenge. */
export class RivalInfoBox extends ListCell<Rival, Parts> {
  private _figure?: Container;

  /**
   * Accepts undefined as well, because a box without a rival still has to be cleared and labelled.
   */
  protected override showData(rival: Rival | undefined): void {
    const { boxModel, boxRank, labName, labCP } = this.parts;
    // The box is used again for other rivals, so the old figure goes first; otherwise figures
    // would pile up in boxModel.
    this._figure?.destroy();
    this._figure = rival && makeFigure(rival);
    if (this._figure) boxModel.addChild(this._figure);
    const { name, fightscore, rank } = rival?.basemsg ?? {};
    boxRank.visible = rival !== undefined;
    labName.text = name ?? "虚位以待";
    labCP.text = rival ? `战力${fightscore}` : "";
    // Places count from 0 in the data and from 1 on the sign, so rank 0 reads 1.
    (boxRank.getChildByName("labRank") as Label).text = rival ? Number(rank) + 1 : "";
  }
}

function makeFigure({ basemsg: { robot, bodyid } }: Rival): Container | undefined {
  const figure = robot ? FeatureTool.getUIModel(robot.body, false) : FeatureTool.getCosUIModel(bodyid, true);
  figure?.scale(SIZE);
  return figure;
}
