import type { ScaleButton } from "#client/customUI/ScaleButton";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { priceOf } from "../recharge/price";
import { EconomySrv } from "../Server/EconomySrv";

/** A pack of today, and how often the player has bought it. */
export interface Pick {
  readonly tpl: RowIn<"mydb_meirijingxuan_tbl">;
  readonly times: number;
}

interface Parts {
  btnCharge: ScaleButton;
  listItem: List;
  desc: HtmlText;
  name: Label;
  count: Label;
}

/** A pack of the daily selection. */
export class ChoicenessBox extends ListCell<Pick, Parts> {
  protected override prepare(): void {
    const { btnCharge, listItem } = this.parts;
    btnCharge.on("click", this, () => buyPick(this.dataSource!.tpl));
    listItem.renderHandler = (cell, index) => {
      cell.getChildByName("imgDouble")!.visible = index === 0;
    };
  }

  protected override render({ tpl, times }: Pick): void {
    const { btnCharge, listItem, desc, name, count } = this.parts;
    const left = tpl.limit - times;
    name.text = tpl.name;
    desc.html = StrTools.formatHTML(tpl.desc);
    count.text = left > 0 ? `限购${left}次` : "";
    btnCharge.disabled = left <= 0;
    btnCharge.label = left > 0 ? priceOf(tpl.rechargeid) : "已购买";
    listItem.array = ItemTool.splitAsItems(tpl.rwd);
  }
}

/** Orders a pack, or tells who it is for. */
export function buyPick({ reqVip, rechargeid }: Pick["tpl"]): void {
  if (reqVip > MyLogicData.VipLev) SendMsgTools.message(`vip${reqVip}才可购买`);
  else EconomySrv.rechargeGoods(rechargeid);
}
