/*
 * Lists what a batch synthesis would make and what it costs, and sends the request once the player
 * agrees. `showPanel` stores the plan before it opens the panel, `afterOpen` draws it, and `make`
 * asks `_isCurrent` once more before anything is sent.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { combine2UI } from "#ui/combine2UI";
import { ManagerBase } from "../ManagerBase";
import { CombineCmd } from "./CombineCmd";
import type { Batch } from "./recipes";

const LIST_TOP = 232;
const CELL = 106;
/** From so many kinds of products on the list is a window that scrolls. */
const MANY = 5;
const WINDOW = { width: 577, height: 225 };

/** Asks before all equipment of a slot is put together. */
export class AllComPanel extends ManagerBase<combine2UI> {
  protected override readonly keepsOthers = true;

  private _batches: readonly Batch[] = [];
  private _slot = 0;
  private _gold = 0;
  /**
   * Asked only at the moment of confirming, not while the panel is open.
   */
  private _isCurrent!: () => boolean;

  static readonly getMe = single(() => create(AllComPanel, combine2UI, "combine2", "", false));

  /** @param isCurrent whether that is still all: the server would also use up what has come meanwhile */
  showPanel(batches: readonly Batch[], slot: number, gold: number, isCurrent = (): boolean => true): void {
    this._batches = batches;
    this._slot = slot;
    this._gold = gold;
    this._isCurrent = isCurrent;
    this.openMe();
  }

  override initPanel(): void {
    const { labTips, hBoxGold, boxContent, listItem } = this._ui;
    labTips.text = "是否合成以下装备？";
    labTips.visible = hBoxGold.visible = true;
    boxContent.visible = false;
    listItem.y = LIST_TOP;
  }

  override afterOpen(): void {
    const { listItem, labTip } = this._ui;
    const count = this._batches.length;
    // Cells with gaps only between them: three products with a gap of 10 take 106 * 3 + 10 * 2 =
    // 338.
    const row = CELL * count + listItem.spaceX * (count - 1);
    listItem.array = this._batches.map(({ product: { dwBaseId }, count: dwCount }) => ({ dwBaseId, dwCount }));
    if (count >= MANY) listItem.size(WINDOW.width, WINDOW.height);
    else listItem.size(row, CELL);
    labTip.text = StrTools.getCurrencyStr(this._gold);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    if (target === btnSure) this.make();
    // Both buttons close the panel, also when `make` has sent nothing because the materials
    // changed.
    if (target === btnSure || target === btnCancel) this.closeMe();
  }

  private make(): void {
    // The request names only the slot, not the products or their number. The check must therefore
    // come right before it, or more could be used up than the list showed.
    if (this._isCurrent()) this.sendRpcNotice(CombineCmd.REQ_EQUIP_COM, { isbatch: true, equippos: this._slot });
    else SendMsgTools.message("材料已变化，请重新确认");
  }
}
