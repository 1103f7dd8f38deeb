/*
 * Lets the player mark curios in a list of the bag and hands them on to be taken apart. The marks
 * are ids in `_select`, which starts with the curio the panel was opened for and is emptied on
 * closing. Marking, unmarking and automatic marking change that list and then call `showMarks`, so
 * that the count and the cells agree with it. Taking apart turns the ids back into curios, asks
 * first if a good one is among them, and leaves the request itself to `ChipResolvePrePanel`.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { addUp, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { mostAtOnce } from "#client/gamePlay/rules/curios";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { gudong2UI } from "#ui/gudong2UI";
import { QualityType } from "../../../item/QualityType";
import { MessageBox } from "../../../messageBox/MessageBox";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";
import { by, type Chip } from "../chip";
import { ChipResolvePrePanel } from "./ChipResolvePrePanel";

/** The constant for the best quality that is marked by itself; from there on the player is asked. */
const PLAIN_QUALITY = 584;

/** Takes curios apart: the player marks them, and sees what comes back before they go. */
export class ChipRedoManager extends TipsBase<gudong2UI, Chip> {
  static readonly getMe = single(() => create(ChipRedoManager, gudong2UI));

  static readonly MAX_NUM = mostAtOnce;
  /** The marked ones, in the order of marking. */
  private _select: number[] = [];

  private get _maxQua(): number {
    return QueryTools.getConstant(PLAIN_QUALITY);
  }

  override open(chip: Chip): void {
    // Marked before the panel opens, so that the first drawing already counts this curio.
    this._select = [chip.chipInfo.onlyid];
    super.open(chip);
  }

  override afterOpen(): void {
    this.renderInfo();
    const { listBag } = this._ui;
    // `indexOf` compares objects and gives -1 if the list holds no such object; the list then
    // starts at the top.
    listBag.scrollTo(Math.max(0, this.list.indexOf(this._info)));
  }

  override afterClose(): void {
    this._select = [];
  }

  private get list(): readonly Chip[] {
    return this._ui.listBag.array as Chip[];
  }

  override renderInfo(): void {
    // The first key is 1 for a worn curio and 0 for a free one. The id is negated, so it runs
    // against the direction of the other keys.
    const order = by<Chip>(
      ({ chipInfo }) => Number(chipInfo.cardonlyid > 0),
      ({ chipTpl }) => chipTpl.quality,
      ({ chipTpl2 }) => chipTpl2.camp,
      ({ dwBaseId }) => dwBaseId,
      ({ chipInfo }) => -chipInfo.onlyid,
    );
    this._ui.listBag.array = SysRef.chipManager.bags.sort(order);
    this.showMarks();
  }

  private showMarks(): void {
    this._ui.labCount.text = `${this._select.length}/${ChipRedoManager.MAX_NUM}`;
    this._ui.listBag.refresh();
  }

  // ---- marking

  isSelect(id: number): boolean {
    return this._select.includes(id);
  }

  /** Marks a curio. One that a hero has is marked when the player agrees. */
  addSelect({ chipInfo: { onlyid, cardonlyid } }: Chip): boolean {
    if (this._select.length >= ChipRedoManager.MAX_NUM) {
      SendMsgTools.message("已达最大数量");
      return false;
    }
    if (cardonlyid <= 0) return this.mark(onlyid);
    const text = "该古董已被英雄穿戴，继续选择该古董会被卸下，是否继续";
    // The answer comes later, perhaps after the panel has closed; then nothing is marked. The
    // false below tells the caller that nothing is marked yet, and `mark` redraws the cells itself
    // once the player agrees.
    MessageBox.showMsg(text, () => this.isOpen && this.mark(onlyid));
    return false;
  }

  private mark(id: number): boolean {
    // An id is held once, so marking it again changes neither the count nor the order.
    if (!this.isSelect(id)) this._select.push(id);
    this.showMarks();
    return true;
  }

  delSelect(id: number): boolean {
    if (!this.isSelect(id)) return false;
    this._select = this._select.filter(one => one !== id);
    this.showMarks();
    return true;
  }

  private autoSelect(): void {
    // Worn curios and the one being converted are left out, whatever their quality.
    const plain = this.list.filter(
      ({ baseInfo, chipInfo: { onlyid, cardonlyid } }) =>
        baseInfo.quality <= this._maxQua && cardonlyid <= 0 && onlyid !== SysRef.chipManager.ChipConvertId,
    );
    const more = plain.map(({ chipInfo }) => chipInfo.onlyid).filter(id => !this.isSelect(id));
    // Earlier marks stand first, so the cut falls on the added ones. With a limit of 5 and 3
    // marks, the first two of the new ids get in.
    this._select = [...this._select, ...more].slice(0, ChipRedoManager.MAX_NUM);
    this.showMarks();
  }

  // ---- taking apart

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnAuto) this.autoSelect();
    if (target === this._ui.btnOper) this.takeApart();
  }

  private takeApart(): void {
    // Ids that are no longer in the bag drop out here, so neither the preview nor the request
    // includes them.
    const marked = this._select.flatMap(id => SysRef.chipManager.bag.get(id) ?? []);
    const best = Math.max(...marked.map(({ baseInfo }) => baseInfo.quality));
    // The limit itself is asked about: if the constant were 4, a best quality of 3 would go
    // straight to the preview and 4 would bring up the question.
    if (best < this._maxQua) return this.preview(marked);
    const quality = RTTool.cStr(`${QualityType.getName2(best)}古董`, QualityType.getDeepColor(best));
    MessageBox.showMsg(`已选择${quality},是否分解？`, () => this.preview(marked));
  }

  private preview(marked: readonly Chip[]): void {
    // What comes back is read from the row of the curio's present level.
    const items = addUp(marked.flatMap(({ chipTpl2 }) => readPairs(chipTpl2.itemBack))).map(({ type, value }) =>
      QueryTools.readItemTemplate({ dwBaseId: type, dwCount: value }),
    );
    ChipResolvePrePanel.getMe().open({ items, select: marked.map(({ chipInfo }) => chipInfo.onlyid) });
  }
}
