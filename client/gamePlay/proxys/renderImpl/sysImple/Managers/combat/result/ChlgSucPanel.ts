/*
 * Shows the rewards of a won battle and counts down to closing itself. showInfo stores the result
 * and opens the window; preOpen then fills it from the stored values, and afterOpen announces the
 * victory and starts the countdown. A click settles in _back2Sys whether the player returns, and
 * giveBack passes that answer on to the battle's field.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { countInFront } from "#sys/Managers/Others/countInFront";
import { single } from "#sys/Managers/Others/single";
import { jiesuan2UI } from "#ui/jiesuan2UI";
import type { ItemInfo } from "../../item/ItemInfo";
import { MapActType } from "../../Others/MapActType";
import { EventSoundRes } from "../../sound/EventSoundRes";
import type { CombatFieldBase } from "../CombatFieldBase";
import { ChlgRetPanel } from "./ChlgRetPanel";
import { fitRewards } from "./fitRewards";

const PATIENCE = 10;
const COLUMNS = 5;

/** A victory after which the player may go straight on. Features whose victories lead elsewhere derive their own. */
export class ChlgSucPanel extends ChlgRetPanel<jiesuan2UI> {
  /** Whether the player goes back to where the battle was started. */
  protected _back2Sys = true;
  protected _items: readonly ItemInfo[] = [];
  /** The player's level and experience before the battle, and what he has learnt. */
  protected _growth = { level: 0, exp: 0, added: 0 };

  static readonly getMe = single(() => create(ChlgSucPanel));

  constructor() {
    // those derived from it change its buttons
    super(jiesuan2UI, "jiesuan2", "jiesuan.json", false);
  }

  showInfo(
    level: number,
    exp: number,
    added: number,
    items: readonly ItemInfo[],
    instance = -1,
    mapActType: number = MapActType.CHAPTER,
  ): void {
    // A result that is still open is closed while its own values stand; were they overwritten
    // first, closing it would work with those of the new battle.
    this.closeMe();
    this._growth = { level, exp, added };
    this._items = items;
    this._insId = instance;
    this._mapActType = mapActType;
    this.openMe();
  }

  override preOpen(): void {
    const { labMapType, listItems } = this._ui;
    labMapType.text = this.instance?.typeName;
    // Seven items in five columns make a list that is 5 * 106 plus four gaps wide and 292 high,
    // since 7 > 5 asks for the second row.
    fitRewards(listItems, this._items, COLUMNS);
  }

  override afterOpen(): void {
    this.announce("1012", EventSoundRes.SUCCESS);
    SendMsgTools.dropGains();
    UITools.easeInListCell(this._ui.listItems);
    this.setTimer();
  }

  setTimer(): void {
    countInFront(this, this._ui.labCloseCD, PATIENCE, "[s]秒后关闭", () => this.closeMe());
  }

  override mouse_click(event: ClickEvent): void {
    const { btnConfirm, btnBack } = this._ui;
    super.mouse_click(event);
    if (event.target === btnConfirm || event.target === btnBack) this.leave(event.target === btnBack);
  }

  protected override pressedClose(): void {
    this.leave(true);
  }

  private leave(back: boolean): void {
    // Set before closing, because giveBack reads it. showInfo leaves the last choice standing for
    // the next result.
    this._back2Sys = back;
    this.closeMe();
  }

  protected override giveBack(field: CombatFieldBase, _kind: number): void {
    field.checkCloseFieldRelative(this._back2Sys);
  }
}
