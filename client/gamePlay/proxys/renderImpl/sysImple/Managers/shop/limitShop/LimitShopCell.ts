/*
 * Shows one limited pack with its contents, what is left of it and a button to take it. The same
 * button serves two ways: a free pack is requested from the server directly, one for money goes
 * through a recharge. The manager supplies the pack with its count, and the cell derives the rest
 * from these two.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { EconomySrv } from "../../Server/EconomySrv";
import { LimitShopCmd } from "./LimitShopCmd";
import type { LimitShopRow } from "./LimitShopTpl";

/** A pack, and how often the player has had it. */
export interface LimitedPack {
  readonly tpl: LimitShopRow;
  readonly times: number;
}

/**
 * A negative id marks a pack without payment. It still names the pack when the reward is
 * requested.
 */
const isFree = ({ nrechargeid }: LimitShopRow): boolean => nrechargeid < 0;

interface Parts {
  btnCharge: ScaleButton;
  listItem: List;
  count: HtmlText;
  imgTip: Container;
}

/** A pack of the day, the week or the month. */
export class LimitShopCell extends ListCell<LimitedPack, Parts> {
  protected override prepare(): void {
    this.parts.btnCharge.on("click", this, this.take);
  }

  protected override render({ tpl, times }: LimitedPack): void {
    const { btnCharge, listItem, count, imgTip } = this.parts;
    const { reward, count: most, price } = tpl;
    const isSoldOut = times >= most;
    btnCharge.disabled = isSoldOut;
    btnCharge.label = isSoldOut ? "已售罄" : price;
    // The mark calls only for a free pack that can still be taken.
    imgTip.visible = isFree(tpl) && !isSoldOut;
    listItem.array = ItemTool.splitAsItems(reward);
    // With 3 allowed and 1 taken this shows 2; a count above the limit shows 0, not a negative
    // number.
    count.html = `剩余：${Math.max(0, most - times)}`;
  }

  private take(): void {
    const { tpl } = this.dataSource!;
    const { nrechargeid } = tpl;
    if (isFree(tpl)) SysRef.sendRpcNotice(LimitShopCmd.REQ_LIMITSHOP_REWARD, { nrechargeid });
    else EconomySrv.rechargeGoods(nrechargeid);
  }
}
