import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import type { CBStage } from "./ClanBattleManager";

/** A stage of the war with what it brings at the end of the season. */
export class CBStageCell extends ListCell<CBStage, { imgStage: IconApe; labName: Label; listRwd: List }> {
  protected override render({ icon, name, seasonRwd }: CBStage): void {
    const { imgStage, labName, listRwd } = this.parts;
    imgStage.resID = icon;
    labName.text = name;
    listRwd.array = ItemTool.splitAsItems(seasonRwd);
  }
}
