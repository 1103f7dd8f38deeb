import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { FmtIndex } from "../fellow/FmtIndex";
import { QualityType } from "../item/QualityType";
import { basePicture, showBasePicture } from "./basePicture";
import { GridBase, type GridInfo } from "./GridBase";

/** A hero's row as the cell reads it. */
interface FellowRow {
  /** The file of the portrait. */
  readonly icon: string;
  readonly quality: number;
  /** One of `FmtIndex`; most have none. */
  readonly type?: number;
}

export interface FellowInfo extends GridInfo {
  /** The player's own role. */
  isMe?: boolean;
  baseInfo?: FellowRow;
  templateInfo?: FellowRow;
}

/** The head of a hero, with the name of the hero's class. */
export class FellowGrid extends GridBase<FellowInfo> {
  private readonly _frame: Image = this._staticRoot.addChild(basePicture("", this.gridWidth, this.gridHeight));
  private readonly _type: Image = this.addChild(basePicture()).pos(0, this.gridHeight - 38);

  override infoUpdate(): void {
    const row = this._info.baseInfo ?? this._info.templateInfo;
    this._model.resID = this._aptIconId || (this._info.isMe ? SexType.getMySexIcon() : row?.icon);
    showBasePicture(this._frame, QualityType.getHeadIcon(row?.quality ?? QualityType.NONE));
    showBasePicture(this._type, FmtIndex.getNameRes(row?.type ?? -1));
  }
}
