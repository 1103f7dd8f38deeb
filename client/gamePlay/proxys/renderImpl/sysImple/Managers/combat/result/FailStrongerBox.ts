/*
 * Draws one way to grow stronger as a list cell: the row it is given supplies icon and name, and a
 * click runs the action of that same row.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { GameAction } from "../../Others/GameAction";
import { ListCell } from "../../Others/ListCell";

type Way = TplRows["mydb_shibaibianqiang_tbl"];

/** A way to grow stronger; a click goes there. */
export class FailStrongerBox extends ListCell<Way, { btnAction: Button; labName: Label }> {
  protected override prepare(): void {
    this.on("click", this, this.go);
  }

  protected override render({ res, funName }: Way): void {
    this.parts.btnAction.skin = getFullResUrl("uiAtlasClip", "jiesuan", `${res}.png`);
    this.parts.labName.text = funName;
  }

  private go(): void {
    // A cell that holds no row has no action, so a click on it does nothing.
    if (this.dataSource) GameAction.doAction(this.dataSource.gameActionID);
  }
}
