/*
 * Keeps the choice of materials for raising one curio by a level. renderInfo reads the cost of the
 * next level, empties the choice and lists what is eligible; the list's cells then add and remove
 * entries through addSelect and delSelect. Each change ends in showChoice, which updates this tip
 * and ChipIntenTip if they are open. There are never more entries chosen than _costs.value, and
 * autoSelect relies on that.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { gudongxuanze1UI } from "#ui/gudongxuanze1UI";
import { found } from "../../../found";
import type { KnownItem } from "../../../item/ItemTool";
import { MessageBox } from "../../../messageBox/MessageBox";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";
import { by, type Chip } from "../chip";

/** What a level can take: a curio, or a nameless thing that stands for one. Each entry counts by itself. */
export type Material = KnownItem & Partial<Pick<Chip, "chipInfo">>;

/** Chooses the curios that are used up for another one's next level. */
export class ChipIntenBagTip extends TipsBase<gudongxuanze1UI, Chip> {
  static readonly getMe = single(() => create(ChipIntenBagTip, gudongxuanze1UI));

  /** The type and the number of the curios that are asked for. */
  private _costs = { type: 0, value: 0 };
  /**
   * Choosing pushes into this array, while removing, clearing and renderInfo put a new one in its
   * place. A reference taken from select can therefore go stale and should be read anew each time.
   */
  private _select: Material[] = [];

  get select(): readonly Material[] {
    return this._select;
  }

  override renderInfo(): void {
    const { dwBaseId, chipInfo } = this._info;
    // The row is found by the level to be reached: a curio at level 4 reads row 5. Without such a
    // row the cost becomes 0 of type 0, so the choice counts as full from the start.
    const next = QueryTools.findTpl(dwBaseId, "mydb_gudongshengji_tbl")?.[chipInfo.level + 1];
    this._costs = readPairs(next?.chipCost)[0] ?? { type: 0, value: 0 };
    this._select = [];
    // _costs and _select must be set before this line: both sources read the cost, and the cells
    // ask isSelect. Nameless things come first, so autoSelect uses them up before curios.
    this._ui.listBag.array = [...this.nameless(next?.commonChip ?? 0), ...this.curios()];
    this.showChoice();
  }

  private curios(): Material[] {
    const { ChipConvertId, bags } = SysRef.chipManager;
    const own = this._info.chipInfo.onlyid;
    // Left out are the curio itself, the one being converted, those that a hero has, and those of
    // another type than the cost asks for.
    return bags
      .filter(
        ({ chipInfo: { onlyid, cardonlyid }, chipTpl2 }) =>
          onlyid !== own && onlyid !== ChipConvertId && cardonlyid <= 0 && chipTpl2.type === this._costs.type,
      )
      .sort(by(({ chipInfo }) => chipInfo.level));
  }

  private nameless(id: number): Material[] {
    if (!id) return [];
    // No more entries than could be used: with 3 needed and 5 in the bag there are 3, with 2 in
    // the bag there are 2. Each is an object of its own, since the choice tells entries apart by
    // identity.
    const count = Math.min(this._costs.value, world.data.bag.getItemCountByBaseId(id));
    return Array.from({ length: count }, () => QueryTools.readItemTemplate({ dwBaseId: id, dwCount: 1 }));
  }

  private showChoice(): void {
    if (this.isOpen) {
      this._ui.labCnt.text = `${this._select.length}/${this._costs.value}`;
      this._ui.listBag.refresh();
    }
    // Runs even while this tip is closed, because clear can change the choice then and the other
    // tip shows it too.
    const tip = found("ChipIntenTip")?.getMe();
    if (tip?.isOpen) tip.refresh2();
  }

  // ---- choosing

  isSelect(entry: Material): boolean {
    return this._select.includes(entry);
  }

  private get isFull(): boolean {
    return this._select.length >= this._costs.value;
  }

  /** Chooses an entry. One that was raised before is chosen when the player agrees. */
  addSelect(entry: Material): boolean {
    if (this.isFull) {
      SendMsgTools.message("已达最大数量");
      return false;
    }
    if (!entry.chipInfo?.level) return this.choose(entry);
    const text = "已选择被强化过的古董，消耗后会返还全部材料，是否继续？";
    // The answer comes later, when the tip may have been closed or the last room taken, so both
    // are checked again before choosing.
    MessageBox.showMsg(text, () => this.isOpen && !this.isFull && this.choose(entry));
    return false;
  }

  private choose(entry: Material): boolean {
    if (!this.isSelect(entry)) this._select.push(entry);
    this.showChoice();
    return true;
  }

  delSelect(entry: Material): boolean {
    if (!this.isSelect(entry)) return false;
    this._select = this._select.filter(one => one !== entry);
    this.showChoice();
    return true;
  }

  clear(): void {
    if (!this._select.length) return;
    this._select = [];
    this.showChoice();
  }

  /** Fills up with what nobody has worked on. */
  private autoSelect(): void {
    const plain = (this._ui.listBag.array as Material[]).filter(
      entry => !entry.chipInfo?.level && !this.isSelect(entry),
    );
    // With 5 needed and 2 chosen, at most 3 are added. The difference must not be negative, as
    // slice would then count from the end and add entries beyond the limit.
    this._select.push(...plain.slice(0, this._costs.value - this._select.length));
    this.showChoice();
  }

  override mouse_click({ target }: ClickEvent): void {
    // btnCancel fills up the choice here. btnSure only closes the tip and leaves the choice in
    // _select, where others read it through select.
    if (target === this._ui.btnCancel) this.autoSelect();
    if (target === this._ui.btnSure) this.closeMe();
  }
}
