import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { DollUnit } from "./DollUnit";

/** The light around a figure: a part that has its place and time from the table of the effects. */
export class WarbeamEff extends DollUnit {
  private _motionCfg: TplRows["mydb_texiaocanshu_tbl"] = {};

  protected override resChanged(): void {
    this._motionCfg = TplTable.getTbl("mydb_texiaocanshu_tbl").getTplInfo(this.resID) ?? {};
    this.updateMotionCfg();
  }

  updateMotionCfg(): void {
    const row = this._motionCfg[this.motion];
    if (!row) return;
    this.pivotX = row.pivotX;
    this.pivotY = row.pivotY;
    this.circleT = row.cycleTime;
  }

  protected override motionChanged(): void {
    super.motionChanged();
    this.updateMotionCfg();
  }
}
