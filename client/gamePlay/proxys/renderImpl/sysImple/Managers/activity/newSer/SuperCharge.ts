/*
 * Lists payment goals in the hub newSerManager, with the order of the lines held still while the
 * tab is open. The first rendering after opening sorts by the base rule and notes the resulting
 * ids; later renderings sort by that note. Opening the tab again drops it. Progress and claims
 * come from the details in _info.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { provideManager, SysRef } from "#sys/SysRef";
import { chaozhileichongUI } from "#ui/chaozhileichongUI";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { hasBit } from "../details";
import type { RewardLine } from "../GoalCell";
import { RewardTab } from "../limit/RewardTab";
import { NewSerType } from "./NewSerType";
import "./NewSerManager";

/** Rewards for what the player has paid while it runs. */
export class SuperCharge extends RewardTab<chaozhileichongUI> {
  /** The lines in their order since the tab was opened: what is claimed stays where it is until then. */
  private _order?: readonly number[];

  constructor() {
    super(chaozhileichongUI, undefined, "", false);
  }

  override get MAIN_TYPE(): number {
    return ActivityType.NEWSER;
  }

  override get SUB_TYPE(): number {
    return NewSerType.SUPER_CHARGE;
  }

  override get Master(): ActFrameManager {
    return SysRef.newSerManager;
  }

  override afterOpen(): void {
    super.afterOpen();
    // Without the note, compare falls back to the base rule at the next rendering.
    this._order = undefined;
  }

  protected override renderPanel(): void {
    super.renderPanel();
    // Read after the base has filled the list, as the sorted array is the source. The first order
    // stays, since ??= does not overwrite it.
    this._order ??= this._ui.listRwd.array.map(line => (line as RewardLine).tpl.id);
  }

  protected override compare(a: RewardLine, b: RewardLine): number {
    return this._order ? this._order.indexOf(a.tpl.id) - this._order.indexOf(b.tpl.id) : super.compare(a, b);
  }

  protected override lineOf(tpl: ActivityLine): RewardLine {
    const { dbindexvalue: count, canAwardBit } = this._info;
    // Whether a line can be claimed is read from its bit in canAwardBit, not worked out from count
    // and total; these two serve the progress text.
    return { tpl, count, total: tpl.param1, canGet: hasBit(canAwardBit, tpl), hasGet: this.isAwarded(tpl) };
  }

  override checkTip(): void {
    this.showTip(this._info.canAwardBit > 0);
  }
}

provideManager("superCharge", SuperCharge);
