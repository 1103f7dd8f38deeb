import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell, partsOf } from "../../Others/ListCell";
import { topTitles } from "./topTitles";

/** Somebody on a podium. */
export interface TopPlayer {
  szName: string;
  /** The looks of the player. */
  nBodyId: number;
  scoreVal?: number;
  /** The title over his head; without one it is that of his place. */
  titleid?: number;
  /** His place from 0. */
  index?: number;
}

interface Parts {
  boxStage: Container;
  /** Shown while nobody stands there. */
  labNoTip: Label;
}

interface Stage {
  boxModel: Container;
  labName: Label;
  labCP?: Label;
}

/** A place of honour: the figure of its player with his title and his name. */
export class KRTopPlayerCell<Player extends TopPlayer = TopPlayer> extends ListCell<Player, Parts> {
  private _figure?: PlayerUIRole;

  protected override showData(player: Player | undefined): void {
    const { boxStage, labNoTip } = this.parts;
    const { boxModel, labName, labCP } = partsOf<Stage>(boxStage);
    this._figure?.dispose();
    this._figure = player && makeFigure(player);
    if (this._figure) boxModel.addChild(this._figure);
    labName.text = player?.szName;
    boxStage.visible = player !== undefined;
    if (labCP) labCP.text = player ? `战斗力：${StrTools.getCurrencyStr(player.scoreVal ?? 0)}` : "";
    labNoTip.visible = player === undefined;
  }
}

const makeFigure = ({ nBodyId, titleid, index = 0 }: TopPlayer): PlayerUIRole | undefined =>
  FeatureTool.getCosUIModel(nBodyId, false, titleid ?? topTitles()[index]);
