/*
 * Shows a place as a figure with a name, and picks the figure by what the row tells: the player
 * himself, another player, or a robot. Each new row replaces the figure before it, and an empty
 * place has none. A click leads to the line-up, or to a notice for a robot that comes with its
 * table row.
 */
import { world } from "#client/game/acg/logic/world";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { EMPTY_PLACE } from "./RankCell";
import type { RankRow } from "./RankRow";
import { showLineUp } from "./visit";

/** One of the first three of a ranking as a figure. A click shows his line-up. */
export class RankRoleBox extends ListCell<RankRow, { model: Container; name: Label }> {
  private _figure?: Container;

  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override showData(row: RankRow | undefined): void {
    const { model, name } = this.parts;
    // The old figure goes first; otherwise it would stay in the model beside the new one.
    this._figure?.destroy();
    this._figure = row && makeFigure(row);
    if (this._figure) model.addChild(this._figure);
    model.visible = row !== undefined;
    name.text = row?.tpl?.name ?? row?.szName ?? EMPTY_PLACE;
  }

  private clicked(): void {
    const row = this.dataSource;
    if (row?.tpl) page.alert("这个是机器人");
    else showLineUp(row?.guid || row?.onlyid);
  }
}

function makeFigure(row: RankRow): Container | undefined {
  const { disInfo, onlyid, bodyId, titleId, tpl, botid } = row;
  // The id must be set before it is compared, or a row without one could pass for the player while
  // his own id is missing.
  if (onlyid && onlyid === world.data.OnlyId) return FeatureTool.getMyUIModel(false);
  // The looks in disInfo go before those of the row itself; with neither, body 0 is used.
  if (disInfo || onlyid)
    return FeatureTool.getCosUIModel(disInfo?.bodyId ?? bodyId ?? 0, false, disInfo?.titleid ?? titleId);
  if (tpl) return makeRobot(tpl);
  // of a player's looks the server may tell nothing
  return botid ? makeRobot(findRobot(botid)) : undefined;
}

function findRobot(id: number): { card: string } | undefined {
  const row = QueryTools.findTpl(id, "mydb_racebot_tbl_utf8");
  if (!row) page.alert(`未找到机器人数据,id->${id}`);
  return row;
}

/** Robots look like their first hero. */
function makeRobot(robot?: { card: string }): Container | undefined {
  // A robot that wasn't found, or has no heroes, gives no pair and therefore no figure.
  const [hero] = readPairs(robot?.card);
  return hero && ModelType.getUIModelOfSceneID(hero.type);
}
