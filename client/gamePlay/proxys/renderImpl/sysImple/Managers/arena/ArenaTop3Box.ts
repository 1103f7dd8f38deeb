import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { findLadderRobot } from "../ladder/LadderRotTpl";
import { ListCell } from "../Others/ListCell";

/** Whom a podium shows, as the lists of the contests name him. */
export interface Champion {
  /** The player, or with `robot` a robot of the ladder. */
  onlyid?: number;
  onlyId?: number;
  robot?: boolean;
  /** A robot of the arena. */
  botid?: number;
  name?: string;
  szName?: string;
  bodyId?: number;
  titleId?: number;
}

/** One of the first three of a contest, as a figure with his name. */
export class ArenaTop3Box extends ListCell<Champion, { model: Container; name: Label }> {
  private _figure?: Container;

  protected override showData(champion: Champion | undefined): void {
    this._figure?.destroy();
    const { figure, name = "" } = champion ? makeFigure(champion) : {};
    this._figure = figure;
    if (figure) this.parts.model.addChild(figure);
    this.parts.name.text = name && SysRef.othersManager.getPlatformName(name);
  }
}

function makeFigure(champion: Champion): { figure?: Container; name?: string } {
  const { onlyid, onlyId, robot, botid = 0, name, szName, bodyId = 0, titleId = 0 } = champion;
  if (robot) {
    const row = findLadderRobot(onlyId ?? 0);
    return row ? { figure: FeatureTool.getUIModel(row.body, false), name: row.name } : {};
  }
  if (onlyid || onlyId) return { figure: FeatureTool.getCosUIModel(bodyId, false, titleId), name: name ?? szName };
  const row = QueryTools.findTpl(botid, "mydb_racebot_tbl_utf8");
  const [hero] = readPairs(row?.card);
  return row && hero ? { figure: ModelType.getUIModelOfSceneID(hero.type), name: row.name } : {};
}
