import type { ScaleButton } from "#client/customUI/ScaleButton";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ActivityPack } from "#client/gamePlay/rules/activityTables";
import { PfApi } from "#client/pf/PfApi";
import type { List } from "#engine/controls/List";
import { timer } from "#engine/Timer";
import type { HtmlText } from "#engine/text/HtmlText";
import { ItemTool } from "../../../item/ItemTool";
import { ListCell } from "../../../Others/ListCell";
import { EconomySrv } from "../../../Server/EconomySrv";

/** A pack for money, and how often the player has bought it. */
export interface Pack {
  tpl?: ActivityPack;
  info?: netData.pbLuaOARechargePack;
}

const SHINE = "1166";

/** A pack that is bought for money: what is in it, how many are left, and its price on the button. */
export class LotteGiftBox extends ListCell<Pack, { item: List; html: HtmlText; buy: ScaleButton }> {
  protected override prepare(): void {
    this.parts.buy.on("click", this, this.buyPack);
  }

  protected override render({ tpl, info }: Pack): void {
    if (!tpl) return;
    const { item, html, buy } = this.parts;
    const left = tpl.limitCnt - (info?.boughttimes ?? 0);
    item.array = ItemTool.splitAsItems(tpl.rwd);
    html.html =
      RTTool.cStr("剩余", "#87655e") + RTTool.cStr(left, left ? "#3b9063" : "#bc3131") + RTTool.cStr("次", "#87655e");
    buy.disabled = left <= 0;
    buy.label = buy.disabled ? "已售空" : PfApi.getMe().rmb2PFMoneyDesc(this.goods?.needMoney ?? 0);
  }

  private get goods() {
    const id = this.dataSource?.tpl?.id;
    return id === undefined ? undefined : TplTable.getTbl("mydb_recharge_tbl").getTplInfo(id);
  }

  private buyPack(): void {
    const { goods } = this;
    if (goods) EconomySrv.gotoPrepay(goods);
  }

  /** Lets the button call for attention. */
  playEff(): void {
    timer.frameOnce(1, this, () => {
      const { buy } = this.parts;
      if (buy && !buy.disabled) UITools.playBtnEff(buy, this, SHINE, "texiao", false);
    });
  }
}
