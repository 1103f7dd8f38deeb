/*
 * Draws one order as a list cell and turns presses on its buttons into requests. For each row it
 * gets, the cell fills in the texts, rewards and price from the order's template, then shows the
 * buttons, bar and time that fit the order's state. A running order also gets a countdown that
 * moves the bar and the price; at its end the order manager sorts and draws the whole list again.
 * Presses send a message or open the panel for choosing heroes, and the cell waits to be drawn
 * anew instead of changing its own state.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { formatDuration } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { MessageBox } from "../messageBox/MessageBox";
import { countDown, stopCountDown } from "../Others/countDown";
import { ListCell, partsOf } from "../Others/ListCell";
import { OrderCmd } from "./OrderCmd";
import { OrderSendPanel } from "./OrderSendPanel";
import { energyOf, type OrderRow, OrderState, secondsLeft, stateOf } from "./orderRows";

interface Parts {
  ordername: Label;
  desc: Label;
  listItem: List;
  imgQuality: Picture;
  /** Sends heroes; beside it stands the energy that this takes. */
  btnGet: Button;
  labCost: Label;
  btnFinish: Button;
  /** Brings the heroes back at once. */
  btnOnWay: Button;
  labTime: Label;
  barTime: ProgressBar;
  finish: Container;
}

/** An order in the list: what it brings, and how it stands. */
export class OrderBox extends ListCell<OrderRow, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ tpl, data }: OrderRow): void {
    const { ordername, desc, listItem, imgQuality, labCost } = this.parts;
    ordername.text = tpl.name;
    desc.text = tpl.desc;
    listItem.array = ItemTool.splitAsItems(tpl.rwds);
    imgQuality.skin = getFullResUrl("uiAtlasClip", "Takeawayfood", `tx_baozang${tpl.quality}.png`);
    labCost.text = energyOf(tpl);
    this.showState(stateOf(data));
  }

  private showState(state: number): void {
    const { btnGet, labCost, btnOnWay, btnFinish, finish, barTime, labTime } = this.parts;
    const { tpl, data } = this.dataSource!;
    btnGet.visible = labCost.visible = state === OrderState.OPEN;
    btnOnWay.visible = state === OrderState.RUNNING;
    btnFinish.visible = finish.visible = state === OrderState.DONE;
    barTime.visible = labTime.visible = state !== OrderState.OPEN;
    barTime.value = 1;
    // The cell may have shown a running order before, and that countdown would go on writing into
    // the label, so it is stopped before the text is set.
    stopCountDown(labTime);
    labTime.text = "100%";
    if (state !== OrderState.RUNNING) return;
    const back = (): void => SysRef.orderManager.renderList();
    countDown(labTime, data.nSec, left => this.showLeft(left, tpl.time), back);
  }

  private showLeft(left: number, time: number): string {
    const { btnOnWay, barTime } = this.parts;
    // The share of the time that has passed: with 3600 seconds in all and 900 left, the bar stands
    // at 0.75.
    barTime.value = (time - left) / time;
    partsOf<{ cost: Label }>(btnOnWay).cost.text = SysRef.orderManager.getCost(left);
    return formatDuration(left, "[hh]:[mm]:[ss]");
  }

  /**
   * btnFinish fetches the reward of an order that is done; ending a running one early goes through
   * btnOnWay and its question.
   */
  private clicked({ target }: ClickEvent): void {
    const { btnGet, btnFinish, btnOnWay } = this.parts;
    const { nIndex: nID } = this.dataSource!.data;
    if (target === btnFinish) SysRef.sendRpcNotice(OrderCmd.REQ_GET_PRIZE, { nID });
    if (target === btnGet) OrderSendPanel.getMe().open(this.dataSource!);
    if (target === btnOnWay) this.callBack(nID);
  }

  private callBack(nID: number): void {
    // The price is worked out at the press, for the question; the request itself carries just the
    // order's number.
    const cost = SysRef.orderManager.getCost(secondsLeft(this.dataSource!.data));
    MessageBox.showMsg(`是否花费${RTTool.cStr(cost, "#a57610")}元宝提前完成夺宝`, () =>
      SysRef.sendRpcNotice(OrderCmd.REQ_FINISH, { nID }),
    );
  }
}
