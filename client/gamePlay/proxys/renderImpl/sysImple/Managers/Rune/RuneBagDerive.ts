/*
 * Lets the player tick stones for a breakthrough and hands the ticked ones back on confirmation.
 * It uses the same layout as the bag of stones, with the worn stone hidden and a tick in each row.
 * The ticks themselves are kept by RuneBreakPanel: the rows ask it what is selected and tell it of
 * each press, so that panel has to exist while stones are chosen.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import { fuwenbeibaoUI } from "#ui/fuwenbeibaoUI";
import { found } from "../found";
import { ManagerBase } from "../ManagerBase";
import { partsOf } from "../Others/ListCell";
import { single } from "../Others/single";
import type { Stone } from "./stone";

const GAP = 30;

/** Chooses the stones that a breakthrough uses up. */
export class RuneBagDerive extends ManagerBase<fuwenbeibaoUI> {
  protected override readonly keepsOthers = true;

  private _runes: readonly Stone[] = [];
  private _callBack?: (chosen: readonly Stone[]) => void;

  static readonly getMe = single(() => create(RuneBagDerive, fuwenbeibaoUI, "fuwenbeibao", "", false));

  /** @param callBack gets what is ticked when the player confirms it; closed in another way, nothing changes */
  showMe(stones: readonly Stone[], callBack: (chosen: readonly Stone[]) => void): void {
    // Both are stored before opening, because afterOpen fills the list from them.
    this._runes = stones;
    this._callBack = callBack;
    this.openMe();
  }

  override initPanel(): void {
    const { boxEquip, listBag, btnSure, imgTipNext } = this._ui;
    boxEquip.visible = false;
    Object.assign(listBag, { y: 118, height: 595 });
    listBag.renderHandler = cell => this.bagRender(cell);
    btnSure.visible = true;
    // the button takes the arrow's place
    imgTipNext.pos(btnSure.x + btnSure.width / 2 + GAP, btnSure.y - imgTipNext.height / 2);
    UITools.bindListScrollTip(listBag, imgTipNext);
  }

  override afterOpen(): void {
    const { listBag } = this._ui;
    listBag.array = [...this._runes];
  }

  override afterClose(): void {
    // A callback belongs to one opening only; the next showMe brings its own.
    this._callBack = undefined;
  }

  /** The rows have a tick in place of their button. */
  private bagRender(cell: Container): void {
    const { state, btnOper } = partsOf<{ state: CheckBox; btnOper: Container; attr: List }>(cell);
    const stone = (cell as Container & { dataSource?: Stone }).dataSource;
    if (!stone) return;
    btnOper.visible = false;
    state.visible = true;
    // The box must not flip by itself, as a press can be refused. Its state is set from the
    // owner's answer instead.
    state.toggles = false;
    state.selected = this.owner?.isInUpArr(stone) === true;
    // A cell is rendered again for other stones, so the old handler is taken off first; otherwise
    // one press would also change the stone shown before.
    state.off("click", this).on("click", this, () => this.change(stone, state));
  }

  private get owner() {
    return found("RuneBreakPanel")?.getMe();
  }

  private change(stone: Stone, state: CheckBox): void {
    const { owner } = this;
    if (!owner) return;
    // With two ticked, a third is refused, but a ticked one can still be pressed to free its
    // place.
    if (!owner.isInUpArr(stone) && owner.isEnough) SendMsgTools.message("最多只能选择2个神石");
    else owner.setInUpArr(stone);
    state.selected = owner.isInUpArr(stone);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnSure) return;
    // The callback runs before closing, since afterClose drops it. The stones are passed in the
    // order of the list, not in that of the presses.
    this._callBack?.(this._runes.filter(stone => this.owner?.isInUpArr(stone)));
    this.closeMe();
  }
}
