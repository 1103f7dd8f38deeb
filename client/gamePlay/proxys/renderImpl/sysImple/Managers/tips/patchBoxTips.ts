/*
 * Runs the window that exchanges several of one item for another. initPanel fits the boxtips
 * layout, which random boxes use too, to this purpose; renderInfo then fills it for the item shown
 * and limits the chooser to what the player's stock allows. The done button sends the item and the
 * chosen count as 2.111 and closes the window, and the answer 2.112 brings the message.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { hearing } from "#sys/Managers/ManagerBase";
import { single } from "#sys/Managers/Others/single";
import { boxtipsUI } from "#ui/boxtipsUI";
import type { KnownItem } from "../item/ItemTool";
import { CountChooser } from "./CountChooser";
import { TipsBase } from "./TipsBase";

const ENOUGH = "#87655e";
const SHORT = "#bc3131";

/** Makes another item of several of one kind: the player chooses how many. */
export class patchBoxTips extends TipsBase<boxtipsUI, KnownItem> {
  /**
   * Made in initPanel, so it must not be used before the view has been set up.
   */
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(patchBoxTips, boxtipsUI, "boxtips", "", false));

  protected override readonly hears = hearing({
    "2.112": ({ thecode }) => {
      // The code picks the message, for success as for refusal; 0 means that the exchange was
      // made.
      SendMsgTools.msgByOper("2.112", thecode);
      if (thecode === 0) this.closeMe();
    },
  });

  override initPanel(): void {
    const { sliderVal: slider, btnRec: less, btnAdd: more } = this._ui;
    const { icon1, icon2, labNumBox, btnRwd, labNum, labnums, labNumKey, labNumKeys } = this._ui;
    this._ui.labnumsStr.text = "兑换数量";
    this._ui.labStr.text = "拥有";
    for (const part of [icon1, icon2, labNumBox, btnRwd, labNum]) part.visible = false;
    for (const part of [labnums, labNumKeys]) part.visible = true;
    // icon2 is hidden, so the owned amount moves into its place.
    labNumKey.x = icon2.x;
    this._chooser = new CountChooser({ slider, less, more }, count => {
      labnums.text = count;
    });
  }

  // ---- how many

  override renderInfo(): void {
    const { boxItem, btnDone, labPanelTitle, labnums, labNumKey, labNumKeys } = this._ui;
    const [target, need] = this._info.baseInfo.isDuihuan;
    const owned = world.data.bag.getItemCountByBaseId(this._info.dwBaseId);
    const item = QueryTools.readItemTemplate({ dwBaseId: target, dwCount: 1 });
    // With 35 owned and 10 needed this is 3; with 5 it is 0, which turns the numbers red while the
    // chooser still offers 1.
    const affordable = Math.floor(owned / need);
    boxItem.dataSource = item;
    btnDone.label = "兑换";
    labPanelTitle.text = "提示";
    labNumKey.text = owned;
    labNumKeys.text = `/${need}`;
    // Must follow the new text of labNumKey, whose width decides where the needed amount begins.
    labNumKeys.x = labNumKey.x + labNumKey.textWidth;
    for (const label of [labnums, labNumKey]) label.color = affordable ? ENOUGH : SHORT;
    // what doesn't stack is made one by one
    this._chooser.offer(1, item.baseInfo.overlapCount > 1 ? Math.max(1, affordable) : 1, 1);
  }

  /** What the player has chosen stays. */
  protected override recount(): void {
    // Read first, because renderInfo offers the range anew and starts it at 1 again.
    const { count } = this._chooser;
    this.renderInfo();
    this._chooser.choose(count);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone } = this._ui;
    // A count that the player can't pay for is sent as well; the server refuses it and its answer
    // tells why.
    if (target === btnDone)
      this.sendRpcNotice("2.111", { srcitem: this._info.dwBaseId, exchangecount: this._chooser.count });
    if (target === btnDone) this.closeMe();
  }
}
