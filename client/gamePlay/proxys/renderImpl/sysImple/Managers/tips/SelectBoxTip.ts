import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { boxtips2UI } from "#ui/boxtips2UI";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import type { Choice, SelectNumGrid } from "./SelectNumGrid";
import { SelectTips } from "./SelectTips";
import { TipsBase } from "./TipsBase";

const CELL_HEIGHT = 188;
const COLUMNS = 3;

/** Shares the boxes of a stack out over the rewards that the player chooses. */
export class SelectBoxTip extends TipsBase<boxtips2UI, KnownItem> {
  /** The boxes in the stack, and how many of them have a reward. */
  private _max = 0;
  private _used = 0;

  static readonly getMe = single(() => create(SelectBoxTip, boxtips2UI));

  override initPanel(): void {
    this._ui.pList.scrollBar.on("change", this, this.showArrow);
  }

  override renderInfo(): void {
    const { listItems } = this._ui;
    const { dwBaseId: srcID, dwCount = 1 } = this._info;
    const rewards = ItemTool.splitAsItems(QueryTools.getTpl(srcID, "mydb_OptionsBox_tbl")?.items);
    const rows = Math.ceil(rewards.length / COLUMNS);
    this._max = dwCount;
    listItems.array = rewards.map((item, index): Choice => ({ item, index, srcID, tip: this }));
    listItems.height = rows * CELL_HEIGHT + Math.max(0, rows - 1) * listItems.spaceY;
    this.showArrow();
    this.Used = 0;
  }

  private showArrow(): void {
    const { pList, imgArrow } = this._ui;
    imgArrow.visible = pList.scrollBar.value < pList.scrollBar.max;
  }

  // ---- counts

  private get cells(): SelectNumGrid[] {
    return this._ui.listItems.cells as SelectNumGrid[];
  }

  /** How many boxes have no reward yet. */
  get Max(): number {
    return this._max - this._used;
  }

  get Used(): number {
    return this._used;
  }
  set Used(count: number) {
    if (count < 0 || count > this._max) return;
    this._used = count;
    this._ui.labLeft.text = `剩余宝箱：${this.Max}`;
    for (const cell of this.cells) cell.refresh();
  }

  /** What the cells say, without the rewards that got no box. */
  private get chosen() {
    return this.cells.map(cell => cell.SelectItem).filter(choice => choice?.itemcount) as netData.stBaseItemInfo[];
  }

  /** The chosen rewards, by their places in the list. */
  get hasSelect(): ReadonlySet<number> {
    return new Set(this.chosen.map(({ itemid }) => itemid));
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone } = this._ui;
    if (target === btnDone) this.openBoxes();
  }

  private openBoxes(): void {
    const items = this.chosen;
    if (!items.length) return SendMsgTools.message("请先选择奖励");
    this.sendRpcNotice("3.39", { dwBaseID: this._info.dwBaseId, items });
    SelectTips.getMe().closeMe();
    this.closeMe();
  }
}
