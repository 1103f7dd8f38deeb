/*
 * Shows one way to get an item in a list and leads there on a click. Each render compares the
 * player's level with the one that the way's feature opens at, and shows either the button or the
 * level still needed. The button's visibility is also the state that the click handler goes by.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { GameAction } from "../../Others/GameAction";
import { ListCell } from "../../Others/ListCell";

type Way = RowIn<"mydb_huoqutujing_tbl">;

/** A way to get an item; a click goes there. */
export class GetItemCell extends ListCell<Way, { textWay: Label; btnGoto: Container; openDesc: Label }> {
  protected override prepare(): void {
    this.on("click", this, this.goThere);
  }

  protected override render({ desc, funid }: Way): void {
    const { textWay, btnGoto, openDesc } = this.parts;
    // A way whose feature has no row counts as open from level 0.
    const level = QueryTools.findTpl(funid, "mydb_FunctionOpen_tbl")?.dwOpenLevel ?? 0;
    const isOpen = MyLogicData.getLevel() >= level;
    textWay.text = desc;
    openDesc.visible = !isOpen;
    openDesc.text = `到达${level}级开启`;
    btnGoto.visible = isOpen && PfApi.getMe().canPay();
  }

  private goThere(): void {
    // The whole cell takes the click, so hiding the button is what blocks a closed way.
    if (this.parts.btnGoto.visible && this.dataSource) GameAction.doAction(this.dataSource.id);
  }
}
