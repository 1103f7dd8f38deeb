/*
 * Draws one pack whose contents are partly chosen by the player, and starts both the choosing and
 * the purchase. The picks come in through slotsOf and are changed in OptBoxTip, not here. As long
 * as a slot is empty the cell offers the button for choosing; once all are filled, the button for
 * buying takes its place and sends the picks along.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { writePicks } from "#client/gamePlay/rules/packChoice";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell, partsOf } from "../../Others/ListCell";
import { priceOf } from "../../recharge/price";
import { EconomySrv } from "../../Server/EconomySrv";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { OptBoxTip } from "./OptBoxTip";
import { isSoldOut, type OpenPack, slotsOf } from "./Picks";

/** From this id on packs are free. */
export const FREE = 10_000_000;
const SIZE = 24;
const colors = { text: "#87655e", left: "#3b9063" } as const;
const say = (text: string | number, color: string): string => StrTools.getHtmlStr(String(text), color, SIZE);

interface Parts {
  name: Label;
  /** What is in it in any case. */
  rwd: Container;
  /** Holds what the player chooses. */
  add: Container;
  /**
   * How many purchases are left, hidden once there are none.
   */
  desc: HtmlText;
  /** Chooses; where all is chosen, `buy` stands in its place. */
  done: Button;
  buy: Button;
  /**
   * Marks a pack that is sold out.
   */
  gotted: Container;
}

/** A pack of which the player chooses a part. */
export class OptBoxCell extends ListCell<OpenPack, Parts> {
  /**
   * The list of slots is nested in the add container, so it takes a second look-up of parts.
   */
  private get slots(): List {
    return partsOf<{ rwds: List }>(this.parts.add).rwds;
  }

  protected override prepare(): void {
    const { done, buy } = this.parts;
    // The pack is read at the click, so the handler serves whichever pack the cell holds by then.
    done.on("click", this, () => OptBoxTip.getMe().open(this.dataSource!));
    buy.on("click", this, this.buy);
    this.slots.selectHandler = index => {
      if (index < 0) return;
      // Taking the selection back lets the same slot be clicked again. It can call this handler
      // once more with -1, which the check above ends.
      this.slots.selectedIndex = -1;
      if (!isSoldOut(this.dataSource!)) OptBoxTip.getMe().openIndex(this.dataSource!, index);
    };
  }

  protected override render(pack: OpenPack): void {
    const { name, rwd, add, desc, done, buy, gotted } = this.parts;
    const { rTpl, times } = pack;
    const slots = slotsOf(pack);
    const isOver = isSoldOut(pack);
    const isFree = rTpl.id >= FREE;
    // A val of 0 is a slot without a pick. A pack without slots is never open and can be bought at
    // once; a sold-out one isn't open either, so it shows the buy button, disabled.
    const isOpen = !isOver && slots.some(({ val }) => !val);
    name.text = `【${rTpl.name}】`;
    UITools.showItem(rwd, ItemTool.splitAsItems(rTpl.rwd)[0]);
    this.slots.array = slots;
    add.visible = slots.length > 0;
    gotted.visible = buy.disabled = isOver;
    desc.visible = !isOver;
    // A pack with reset set, a limitCnt of 3 and one purchase reads "每日限购2次".
    desc.html =
      say(rTpl.reset ? "每日限购" : "限购", colors.text) +
      say(rTpl.limitCnt - times, colors.left) +
      say("次", colors.text);
    done.visible = isOpen;
    done.label = isFree ? "免费选择" : "选择奖励";
    buy.visible = !isOpen;
    buy.label = isOver ? "已购买" : isFree ? "免费领取" : priceOf(rTpl.id);
  }

  /**
   * The VIP level is checked before anything is sent. Ids below FREE go through the recharge with
   * the picks as text, the others are claimed by a direct request. The button is only usable when
   * no slot is empty, so every pick is set here.
   */
  private buy(): void {
    const pack = this.dataSource!;
    const { id, vip } = pack.rTpl;
    const picks = writePicks(slotsOf(pack).map(({ val }) => val));
    if (MyLogicData.VipLev < vip) SendMsgTools.message("VIP等级不足");
    else if (id < FREE) EconomySrv.rechargeGoods(id, String(picks));
    else SysRef.sendRpcNotice(ActivityCmd.REQ_CHARGE_BOX, { recharindex: id, chooseval: picks });
  }
}
