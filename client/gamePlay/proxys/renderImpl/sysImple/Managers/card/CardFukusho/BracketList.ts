import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { deputyPowerRows } from "#client/gamePlay/rules/companions";
import { create } from "#engine/create";
import type { fujiang2UI } from "#ui/fujiang2UI";
import { ManagerBase } from "../../ManagerBase";
import type { Card } from "../cardBase/Card";
import { type Bracket, CardFJCell } from "./CardFJCell";

const columns = ["fujiang1", "fujiang2", "fujiang3", "fujiang4"] as const;

/** A list of what deputies give, by how much they are worth. */
export class BracketList extends ManagerBase<fujiang2UI> {
  protected override readonly keepsOthers = true;
  private readonly _cells: CardFJCell[] = [];
  private _brackets: readonly Bracket[] = [];

  /** Opens for a place of a hero, from 1; `power` is that of somebody who could serve there. */
  protected list({ Sign }: Card, pos: number, power?: number): void {
    this._brackets = deputyPowerRows(Sign)
      .flatMap(id => QueryTools.findTpl(id, "mydb_fujiangzhanlixs_tbl") ?? [])
      .map(row => ({ least: row.cp, power, attributes: row[columns[pos - 1]] }));
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.panelAttr, this._ui.imgTipDown);
  }

  override afterOpen(): void {
    const { vBox } = this._ui;
    for (const [index, bracket] of this._brackets.entries()) {
      this._cells[index] ??= vBox.addChild(create(CardFJCell));
      this._cells[index].show(bracket);
    }
  }
}
