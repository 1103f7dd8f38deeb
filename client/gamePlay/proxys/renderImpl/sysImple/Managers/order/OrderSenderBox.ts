/*
 * Draws one hero cell and turns a press into a change of the choice that OrderSendPanel holds; the
 * cell keeps no choice of its own, so each render asks the panel and the order manager anew.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../card/cardBase/Card";
import { CardGrid, type HeroParts } from "../card/runtime/CardGrid";
import { OrderSendPanel } from "./OrderSendPanel";

/** A hero who can be sent on an order: a press chooses him, or lets him stay. */
export class OrderSenderBox extends CardGrid<HeroParts & { onWay: Container; select: Container; imgMask: Container }> {
  protected override render(hero: Card): void {
    super.render(hero);
    const { onWay, select, imgMask } = this.parts;
    onWay.visible = this.isAway;
    select.visible = OrderSendPanel.getMe().has(hero);
    imgMask.visible = onWay.visible || select.visible;
  }

  private get isAway(): boolean {
    return SysRef.orderManager.OnWayFellow.includes(this.dataSource!.OnlyID);
  }

  protected override clicked(): void {
    const hero = this.dataSource!;
    const panel = OrderSendPanel.getMe();
    // Being away is checked first, so a hero on his way only brings a message and the panel's
    // members stay as they are.
    if (this.isAway) SendMsgTools.message("该伙伴正在派送中");
    else if (panel.has(hero)) panel.delMember(hero);
    else panel.addMember(hero);
  }
}
