import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { fuwenbeibaoUI } from "#ui/fuwenbeibaoUI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { StonePlace } from "./RuinItem";
import type { Stone } from "./stone";

/** The list has the room of the worn stone when there is none. */
const list = { withWorn: { y: 279, height: 441 }, alone: { y: 119, height: 611 } };

/** The divine stones that a hero can put on, the best first, below the one that he wears. */
export class RuneBagPanel extends ManagerBase<fuwenbeibaoUI> {
  protected override readonly keepsOthers = true;

  /** The place of the hero in view for which one is chosen. */
  pos = 0;
  private _info?: StonePlace;

  static readonly getMe = single(() => create(RuneBagPanel, fuwenbeibaoUI, "fuwenbeibao", "", false));

  /** @param worn the place whose stone is to be changed */
  showMe(worn?: StonePlace): void {
    this._info = worn;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listBag, this._ui.imgTipNext);
    this._ui.btnSure.visible = false;
  }

  override afterOpen(): void {
    const { listBag, boxEquip } = this._ui;
    const worn = this._info?.info;
    boxEquip.visible = worn !== undefined;
    if (worn) boxEquip.dataSource = worn as Stone;
    Object.assign(listBag, worn ? list.withWorn : list.alone);
    listBag.array = [...SysRef.runeManager.runeBag].sort((a, b) => b.tpl.score - a.tpl.score);
  }

  override afterClose(): void {
    this._info = undefined;
  }
}
