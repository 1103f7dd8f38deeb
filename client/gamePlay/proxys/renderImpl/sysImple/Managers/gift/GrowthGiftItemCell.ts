/*
 * Shows a step of a growth pack with its free and its paid half. Each half has its own flag for
 * being taken, but both open and close together, when the hero has reached the step and the time
 * isn't over. The free button asks the server for the prize by the step's hero id, and the paid
 * one starts a recharge. Neither marks anything as taken here; that comes with the next data.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { EconomySrv } from "../Server/EconomySrv";
import { GrowthGiftCmd } from "./GrowthGiftCmd";
import type { GrowthStep } from "./GrowthPack";

interface Parts {
  listFree: List;
  listCost: List;
  btnFree: ScaleButton;
  btnCost: ScaleButton;
  htmlDesc: HtmlText;
}

/** A step: what it brings for nothing, and what it sells. */
export class GrowthGiftItemCell extends ListCell<GrowthStep, Parts> {
  protected override prepare(): void {
    const { btnFree, btnCost } = this.parts;
    // The step is read at the click: the handler is set once, while the cell may show another step
    // later.
    btnFree.on("click", this, () =>
      SysRef.sendRpcNotice(GrowthGiftCmd.REQ_HEROPACKS_PRIZE, { heroid: this.dataSource!.tpl.heroId }),
    );
    btnCost.on("click", this, () => EconomySrv.rechargeGoods(this.dataSource!.tpl.nrechargeid));
  }

  protected override render({ tpl, isReached, freeGot, paidGot, endtime }: GrowthStep): void {
    const { listFree, listCost, btnFree, btnCost, htmlDesc } = this.parts;
    // The last second still counts: with an end at 1000, the step is open at 1000 and closed at
    // 1001.
    const isOpen = isReached && world.data.srvSysSec <= endtime;
    listFree.array = ItemTool.splitAsItems(tpl.freeReward, "|", "_", undefined, { got: freeGot, setGray: freeGot });
    listCost.array = ItemTool.splitAsItems(tpl.payReward, "|", "_", undefined, { got: paidGot, setGray: paidGot });
    htmlDesc.html = StrTools.formatHTML(tpl.desc);
    btnFree.label = freeGot ? "已领取" : "领取";
    btnFree.disabled = freeGot || !isOpen;
    btnCost.label = paidGot ? "已购买" : tpl.sPrice;
    // The button can be disabled for either reason, and the label tells which: a price means that
    // the step is closed, not that it was bought.
    btnCost.disabled = paidGot || !isOpen;
  }
}
