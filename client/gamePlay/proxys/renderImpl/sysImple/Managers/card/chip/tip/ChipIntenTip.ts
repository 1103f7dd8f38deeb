/*
 * Shows a curio at its present level beside the next one, with gains and costs, and sends the
 * request to raise it or opens the tip for setting it back. Drawing starts from `_info` and the
 * row that `next` looks up; without such a row the curio counts as fully raised, and costs and
 * arrows are hidden. After a change `refresh` fetches the curio again, clears the choice kept in
 * `ChipIntenBagTip` and redraws. Closing clears that choice too.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import type { CurioLevel } from "#client/gamePlay/rules/curios";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { gudong3UI } from "#ui/gudong3UI";
import { AttrType } from "../../../attr/AttrType";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";
import type { Chip } from "../chip";
import { ChipBackTip } from "./ChipBackTip";
import { ChipIntenBagTip } from "./ChipIntenBagTip";

const HELP = 1146;

const gainsOf = ({ campGains, jobGains }: CurioLevel) => sumAttributes(campGains, jobGains);

/** Raises a curio by a level. */
export class ChipIntenTip extends TipsBase<gudong3UI, Chip> {
  protected override readonly rules = HELP;
  static readonly getMe = single(() => create(ChipIntenTip, gudong3UI));

  /** Something has changed: what was chosen counts no more. */
  refresh(): void {
    // The bag is asked by id, since it may hold another object for the same curio by now. If the
    // curio has left the bag, the old object stays on show.
    this._info = SysRef.chipManager.bag.get(this._info.chipInfo.onlyid) ?? this._info;
    ChipIntenBagTip.getMe().clear();
    this.renderInfo();
  }

  override afterClose(): void {
    ChipIntenBagTip.getMe().clear();
  }

  private get next(): CurioLevel | undefined {
    // The rows are indexed by level: at level 3 this reads row 4. Past the last row it gives
    // undefined, which the drawing methods take for the top level.
    const { dwBaseId, chipInfo } = this._info;
    return QueryTools.findTpl(dwBaseId, "mydb_gudongshengji_tbl")?.[chipInfo.level + 1];
  }

  override renderInfo(): void {
    const { boxItem, labLev, labLev2, labFull, boxCost1, btnBack } = this._ui;
    const { chipInfo } = this._info;
    const { next } = this;
    boxItem.dataSource = this._info;
    labLev.text = chipInfo.level;
    labLev2.text = next ? chipInfo.level + 1 : "已满级";
    labFull.visible = !next;
    boxCost1.visible = next !== undefined;
    btnBack.disabled = chipInfo.level <= 0;
    this.showGains(next);
    if (next) this.showCosts(next);
    this.refresh2();
  }

  private showGains(next?: CurioLevel): void {
    const now = gainsOf(this._info.chipTpl2);
    const nowOf = (type: number): number => now.find(one => one.type === type)?.value ?? 0;
    // The rows follow the next level, and the present value is looked up by type. If a type has
    // 100 now and 120 next, both are shown; a type that the next level adds starts from 0. At the
    // top level the present gains are listed without a second value.
    this._ui.listAttrs.array = (next ? gainsOf(next) : now).map(({ type, value }) => ({
      labName: `${AttrType.toName(type, false)}：`,
      labAttr: AttrType.toStr(type, nowOf(type)),
      labNext: next ? AttrType.toStr(type, value) : "",
      imgArrow: { visible: next !== undefined },
    }));
  }

  private showCosts({ costItem, costCoin }: CurioLevel): void {
    const { boxC1, boxC2 } = this._ui;
    // Just the first pair of each list is shown. Both lists must hold one, for its fields are read
    // without a check.
    const [item] = readPairs(costItem);
    const [coin] = readPairs(costCoin);
    boxC1.dataSource = { itemID: item.type, cost: item.value };
    boxC2.dataSource = { coinType: coin.type, cost: coin.value };
  }

  /** Draws the line of the curios that the level takes. */
  refresh2(): void {
    const { listCost } = this._ui;
    // At the top level there is no row, so no pair comes out and the line is hidden and emptied.
    const [cost] = readPairs(this.next?.chipCost);
    listCost.visible = cost !== undefined;
    listCost.array = cost ? [{ chip: this._info, need: cost.value }] : [];
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnIntens, btnBack } = this._ui;
    if (target === btnIntens) SysRef.chipManager.reqIntens(this._info.chipInfo.onlyid);
    if (target === btnBack) ChipBackTip.getMe().open(this._info);
  }
}
