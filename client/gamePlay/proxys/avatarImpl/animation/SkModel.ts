/*
 * Plays figures by the rules of SkEffect, but with the files of avatars and with run times from
 * the model table. The row is fetched when resID changes and read again before each motion.
 */
import type { RowOf } from "#client/game/resource/pattern/resource/templates/columns";
import type { ModelConfigTpl } from "#client/game/resource/pattern/resource/templates/ModelConfigTpl";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ResType } from "#client/game/resource/utils/ResType";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SkEffect } from "./SkEffect";

type ModelRow = RowOf<ModelConfigTpl>;

/** The figure of somebody that is played like an effect, but stays: after each motion it stands idle. */
export class SkModel extends SkEffect {
  private _modelCfg?: ModelRow;

  override get url(): string {
    return getFullResUrl(ResType.AVATAR, this.resID, `${this.resID}.sk`);
  }

  override queryMotionCfg(): void {
    this._modelCfg = TplTable.getTbl("mydb_moxingshuju_tbl").getTplInfo(this.resID);
  }

  override updateMotionCfg(): void {
    // A motion without a time in the row gets 0, so playMotion keeps the file's own speed.
    this.circleT = this._modelCfg?.[this.motion as keyof ModelRow] || 0;
  }

  protected override runOver(): void {
    // Takes the place of the dispose in SkEffect; idle loops, so its end doesn't lead here again.
    this.changeMotion("idle", true);
  }
}
