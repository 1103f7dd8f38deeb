import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { findRobot, personOf, showTier } from "./people";

/** Whom a step shows, and what he looks like. */
interface Champion {
  rank: netData.stTeamRaceMember;
  bodyid: number;
}

interface Parts {
  model: Container;
  name: Label;
  point: Label;
  /** The badge of his tier. */
  title: Picture;
}

/** One of the first three, as a figure with his name and his tier. */
export class TeamArenaTop3Box extends ListCell<Champion, Parts> {
  private _figure?: Container;

  protected override showData(champion: Champion | undefined): void {
    const { model, name, point, title } = this.parts;
    this._figure?.destroy();
    this._figure = undefined;
    const person = champion && personOf(champion.rank);
    title.visible = person !== undefined;
    name.text = person && SysRef.othersManager.getPlatformName(person.name);
    point.text = person?.points;
    if (!person) return;
    showTier(title, person.points);
    this._figure = person.isRobot
      ? FeatureTool.getUIModel(findRobot(champion.rank.onlyId)!.body, false)
      : FeatureTool.getCosUIModel(champion.bodyid);
    if (this._figure) model.addChild(this._figure);
  }
}
