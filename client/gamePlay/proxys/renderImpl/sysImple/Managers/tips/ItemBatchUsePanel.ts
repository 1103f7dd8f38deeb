/*
 * Lets the player use part of a stack and sends a single request for it. `batchUse` stores the
 * item before opening, `afterOpen` shows it and gives the chooser its range, and a tap on the use
 * button sends the chosen count. The count lives in the chooser alone; `useCnt` passes reads and
 * writes on to it.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { daojutips5UI } from "#ui/daojutips5UI";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";
import { CountChooser } from "./CountChooser";
import { ItemTips } from "./ItemTips";
import { TipsBase } from "./TipsBase";

const NO_USE = "0";

/** Uses several items of a stack at once: the player sets how many by slider, buttons or typing. */
export class ItemBatchUsePanel extends TipsBase<daojutips5UI> {
  /**
   * Set by batchUse before opening; everything after that reads it.
   */
  private _curItem!: KnownItem;
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(ItemBatchUsePanel, daojutips5UI, "zhuangbeixinxi6"));

  batchUse(item: ItemInfo): void {
    this._curItem = item as KnownItem;
    this.openMe();
  }

  override initPanel(): void {
    const { sliderNum: slider, inputCnt: field, btnReduce1: less, btnAdd1: more } = this._ui;
    // The buttons named after ten act as jumps to the lowest and highest count.
    const { btnReduce10: least, btnAdd10: most, btnVault } = this._ui;
    this._chooser = new CountChooser({ slider, field, less, more, least, most });
    btnVault.visible = false;
  }

  override afterOpen(): void {
    const { boxItem, labName, boxNum, btnUse } = this._ui;
    // An item without a count is treated as a single one.
    const { baseInfo, dwCount = 1, i64Id } = this._curItem;
    this._ui.subject = i64Id;
    boxItem.dataSource = this._curItem;
    labName.text = baseInfo.name;
    boxNum.visible = baseInfo.useStr !== NO_USE && Boolean(i64Id);
    btnUse.label = baseInfo.useStr;
    btnUse.x = 192;
    // A stack of 30 with a limit of 10 offers 1 to 10. The outer maximum keeps the range from
    // ending below 1 when the stack is 0.
    this._chooser.offer(1, Math.max(1, Math.min(this.mostAtOnce, dwCount)));
  }

  private get mostAtOnce(): number {
    // 0 or a missing limit becomes infinity, so that the size of the stack alone decides.
    return this._curItem.baseInfo.maxCnt4Batch || Number.POSITIVE_INFINITY;
  }

  /** How many are to be used. */
  get useCnt(): number {
    return this._chooser.count;
  }
  set useCnt(count: number) {
    this._chooser.choose(count);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnItem, btnUse } = this._ui;
    if (target === btnItem) ItemTips.getIns().openTips(this._curItem, undefined, true);
    else if (target === btnUse) this.use();
  }

  private use(): void {
    // Room is checked just for items with a limit: using 10 needs 11 free cells. Either way the
    // panel closes, so after a refusal the player has to open it again.
    const { i64Id, baseInfo } = this._curItem;
    // what comes out needs room, one cell more than there are items
    if (baseInfo.maxCnt4Batch && !world.data.bag.gridEnough(this.useCnt + 1)) SendMsgTools.message("背包空间不足");
    else this.sendRpcNotice("3.26x", { i64ID: i64Id, nCnt: this.useCnt });
    this.closeMe();
  }
}
