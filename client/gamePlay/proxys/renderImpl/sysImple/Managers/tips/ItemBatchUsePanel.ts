import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { daojutips5UI } from "#ui/daojutips5UI";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";
import { ItemTips } from "./ItemTips";
import { TipsBase } from "./TipsBase";

const NO_USE = "0";

/** Uses several items of a stack at once: the player sets how many by slider, buttons or typing. */
export class ItemBatchUsePanel extends TipsBase<daojutips5UI> {
  private static _me?: ItemBatchUsePanel;

  private _curItem!: KnownItem;
  private _useCnt = 1;
  private _max = 1;

  static getMe(): ItemBatchUsePanel {
    ItemBatchUsePanel._me ??= create(ItemBatchUsePanel, daojutips5UI, "zhuangbeixinxi6");
    return ItemBatchUsePanel._me;
  }

  batchUse(item: ItemInfo): void {
    this._curItem = item as KnownItem;
    this.openMe();
  }

  override initPanel(): void {
    super.initPanel();
    const { inputCnt, sliderNum, btnVault } = this._ui;
    inputCnt.restrict = "0-9";
    inputCnt.on("focus", this, this.showCount).on("blur", this, this.showCount).on("input", this, this.typed);
    sliderNum.min = 0;
    sliderNum.changeHandler = count => {
      this.useCnt = count;
    };
    btnVault.visible = false;
  }

  override afterOpen(): void {
    const { boxItem, labName, boxNum, btnUse, sliderNum } = this._ui;
    const { baseInfo, dwCount = 1, i64Id } = this._curItem;
    this._max = Math.max(1, Math.min(this.mostAtOnce, dwCount));
    boxItem.dataSource = this._curItem;
    labName.text = baseInfo.name;
    boxNum.visible = baseInfo.useStr !== NO_USE && Boolean(i64Id);
    btnUse.label = baseInfo.useStr;
    btnUse.x = 192;
    sliderNum.max = this._max;
    this.useCnt = this._max;
  }

  private get mostAtOnce(): number {
    return this._curItem.baseInfo.maxCnt4Batch || Number.POSITIVE_INFINITY;
  }

  // ---- how many

  get useCnt(): number {
    return this._useCnt;
  }
  set useCnt(count: number) {
    this._useCnt = Math.min(Math.max(count, 1), this._max);
    this._ui.sliderNum.value = this._useCnt;
    this.showCount();
  }

  /** While the player types, the field is his. */
  private showCount(): void {
    const { inputCnt } = this._ui;
    const [count, most] = [this._useCnt, this._max].map(StrTools.getCurrencyStr);
    if (!inputCnt.focus) inputCnt.text = `${count}/${most}`;
  }

  private typed(): void {
    this.useCnt = Number.parseInt(this._ui.inputCnt.text, 10) || 0;
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnAdd1, btnAdd10, btnReduce1, btnReduce10, btnItem, btnUse } = this._ui;
    if (target === btnAdd1) this.useCnt += 1;
    else if (target === btnReduce1) this.useCnt -= 1;
    else if (target === btnAdd10) this.useCnt = this._max;
    else if (target === btnReduce10) this.useCnt = 1;
    else if (target === btnItem) ItemTips.getIns().openTips(this._curItem, undefined, true);
    else if (target === btnUse) this.use();
  }

  private use(): void {
    const { i64Id, baseInfo } = this._curItem;
    // what comes out needs room, one cell more than there are items
    if (baseInfo.maxCnt4Batch && !world.data.bag.gridEnough(this._useCnt + 1)) SendMsgTools.message("背包空间不足");
    else this.sendRpcNotice("3.26x", { i64ID: i64Id, nCnt: this._useCnt });
    this.closeMe();
  }
}
