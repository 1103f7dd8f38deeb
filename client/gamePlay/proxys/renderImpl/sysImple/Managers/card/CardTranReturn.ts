/*
 * Lists what the player gets back in a swap and runs the caller's action once he agrees. The list
 * is worked out in `showPanel`, before the popup opens, and stays as it was then. The action
 * itself, such as sending the request, belongs to the caller.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { jicheng2UI } from "#ui/jicheng2UI";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";
import { CardTool } from "./cardBase/CardTool";
import { heroItem, showInTray } from "./returnItems";

const RULES = 1165;

/** Asks before a hero becomes another, and tells what comes back for those who are given. */
export class CardTranReturn extends ManagerBase<jicheng2UI> {
  protected override readonly keepsOthers = true;

  private _items: readonly ItemInfo[] = [];
  private _confirmed!: () => void;

  static readonly getMe = single(() => create(CardTranReturn, jicheng2UI));

  /**
   * @param heroIds those who are given
   * @param forms the templates of the heroes whom the player gets for them
   */
  showPanel(heroIds: readonly number[], forms: readonly number[], confirmed: () => void): void {
    // Copies of the old hero aren't merged: six equal templates in `forms` make six entries, after
    // the merged and sorted returns.
    this._items = [...returnsFor(heroIds), ...forms.map(form => heroItem(form))];
    this._confirmed = confirmed;
    this.openMe();
  }

  override initPanel(): void {
    const { listItem, imgNext, imgPre } = this._ui;
    UITools.bindListScrollTip(listItem, imgNext, imgPre);
  }

  override afterOpen(): void {
    this._ui.htmlDesc.html = StringTpl.getTipStr(RULES);
    showInTray(this._ui.listItem, this._items);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnCancel } = this._ui;
    // Only this button runs the action; cancelling closes the popup and leaves the swap's choices
    // as they were.
    if (target === btnDone) this._confirmed();
    if (target === btnDone || target === btnCancel) this.closeMe();
  }
}

/** One entry an item. */
function returnsFor(heroIds: readonly number[]): ItemInfo[] {
  // Each id must still belong to a hero of the player, as `getBackItems` works on the hero
  // himself.
  const heroes = heroIds.map(id => CardTool.getCard(id)!);
  // The empty list to start from makes this work without heroes too, and gives `addItem` a fresh
  // array, which the sort below may reorder.
  const returns = heroes.map(CardTool.getBackItems).reduce(CardTool.addItem, []);
  return returns.sort((a, b) => a.dwBaseId - b.dwBaseId).map(item => QueryTools.readItemTemplate<ItemInfo>(item));
}
