/*
 * Shows a defeat and offers up to four ways to grow stronger, then hands the battle back to its
 * field. `showPanel` or `endlessPassDay` sets the kind and opens the panel, `preOpen` fills it,
 * and `afterOpen` starts the countdown. Both buttons and the countdown end in `closeMe`; the base
 * class's `afterClose` then calls `giveBack`, which decides where the player goes.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pointer } from "#engine/Pointer";
import { countInFront } from "#sys/Managers/Others/countInFront";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { jiesuan1UI } from "#ui/jiesuan1UI";
import { MapActType } from "../../Others/MapActType";
import { EventSoundRes } from "../../sound/EventSoundRes";
import { returnBehind } from "../adventure/returnBehind";
import type { CombatFieldBase } from "../CombatFieldBase";
import { ChlgRetPanel } from "./ChlgRetPanel";

const PATIENCE = 10;
const MOST_WAYS = 4;
const CELL = { width: 93, space: 5 };

/** The defeat, with the nearest ways to grow stronger. */
export class ChlgFailPanel extends ChlgRetPanel<jiesuan1UI> {
  /** Whether the player goes back to where the battle was started. */
  private _back2Sys = false;
  /** The battle was lost because its day has passed: to be stronger wouldn't have helped. */
  private _passDay = false;

  static readonly getMe = single(() => create(ChlgFailPanel));

  constructor() {
    super(jiesuan1UI, "jiesuan1", "jiesuan.json");
  }

  /**
   * Closes before it stores anything, because `afterClose` sets `_mapActType` to 0 and would wipe
   * the new kind.
   */
  showPanel(mapActType: number, instance = -1): void {
    this.closeMe();
    this._mapActType = mapActType;
    this._insId = instance;
    this.openMe();
  }

  /** The endless trial ends with its day. */
  endlessPassDay(): void {
    // Holds for one opening: `preOpen` skips the ways because of it and then resets it.
    this._passDay = true;
    this._mapActType = MapActType.ENDLESS_PRACTICE;
    this.openMe();
  }

  override preOpen(): void {
    const { instance } = this;
    this._ui.labMapType.text = instance ? `当前战斗：${instance.typeName}` : "";
    if (!this._passDay) this.showWays();
    this._passDay = false;
    const { boxStronger, listStronger, btnBack2Sys, boxWays } = this._ui;
    boxStronger.visible = listStronger.array.length > 0;
    // whoever is still in the battle goes back with either button
    btnBack2Sys.visible = SysRef.combatChlgManager.curField !== this.field;
    boxWays.changeItems();
  }

  /**
   * A way with a `funID` is offered when that function is available, whatever its `lev` says; the
   * others need the player's level. Sorting comes before the cut, so the four with the lowest
   * `order` stay.
   */
  private showWays(): void {
    const { listStronger } = this._ui;
    const level = MyLogicData.getLevel();
    const ways = TplTable.getTbl("mydb_shibaibianqiang_tbl")
      .getTplUnits()
      .filter(({ funID, lev }) => (funID ? SysRef.funcopenManager.sysAvailable(funID) : level >= lev))
      .sort((one, other) => one.order - other.order)
      .slice(0, MOST_WAYS);
    // There is no space after the last cell: four ways take 4 * 98 - 5 = 387. Without ways the sum
    // would be -5, hence the floor of 0.
    listStronger.width = Math.max(0, ways.length * (CELL.width + CELL.space) - CELL.space);
    listStronger.array = ways;
  }

  override afterOpen(): void {
    this.announce("1013", EventSoundRes.FAILED);
    countInFront(this, this._ui.labRestT4Close, PATIENCE, "[ss]秒后关闭", () => this.closeMe());
  }

  /**
   * The base class deals with the statistics button, which leaves the panel open. The choice is
   * stored before closing because `giveBack` reads it.
   */
  override mouse_click(event: ClickEvent): void {
    const { btnConfirm, btnBack2Sys } = this._ui;
    super.mouse_click(event);
    if (event.target !== btnConfirm && event.target !== btnBack2Sys) return;
    this._back2Sys = event.target === btnBack2Sys;
    this.closeMe();
  }

  /**
   * For a chapter, `returnBehind` may settle everything by itself. Otherwise the player goes back
   * only if that button was chosen, and then only with a tap or with no floating panel open.
   */
  protected override giveBack(field: CombatFieldBase, kind: number): void {
    if (kind === MapActType.CHAPTER && returnBehind(field)) return;
    // nobody who is busy elsewhere is led away without a tap
    const goesBack = this._back2Sys && (pointer.tapped !== undefined || !UIStage.getInstance().hasFloatUI());
    // Worked out before `checkCloseFieldRelative`, so `isOpen` is the field's state from before
    // that call.
    const goesOn = kind === MapActType.CHAPTER && (goesBack || field.isOpen);
    field.checkCloseFieldRelative(goesBack);
    if (goesOn) SysRef.funEntranceManager.changeUI2CombatMode();
  }
}
