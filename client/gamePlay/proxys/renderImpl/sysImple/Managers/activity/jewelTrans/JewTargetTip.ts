import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { yibaoxuanzeUI } from "#ui/yibaoxuanzeUI";
import type { ItemInfo } from "../../item/ItemInfo";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { isOnTab } from "./treasureTexts";

interface Asking {
  /** Called with the treasure that was chosen, when the window closes. */
  readonly func: (treasure: ItemInfo) => void;
  /** The item that is chosen already, 0 for none. */
  readonly select: number;
}

/** Chooses a treasure among all that one can be exchanged for, whether the player has it or not. */
export class JewTargetTip extends TipsBase<yibaoxuanzeUI, Asking> {
  /** The item of the row that was selected last. */
  private _select = 0;

  static readonly getMe = single(() => create(JewTargetTip, yibaoxuanzeUI));

  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this.closeMe() });

  override initPanel(): void {
    const { listBag, imgArrow, tabType } = this._ui;
    UITools.bindListScrollTip(listBag, imgArrow);
    listBag.selectHandler = index => this.onBagSelect(index);
    tabType.selectHandler = () => this.renderBag();
    tabType.selectedIndex = 0;
  }

  override afterOpen(): void {
    super.afterOpen();
    this._select = this._info.select;
    this.renderBag();
  }

  private get treasures(): readonly ItemInfo[] {
    return this._ui.listBag.array as readonly ItemInfo[];
  }

  private renderBag(): void {
    const { listBag, tabType } = this._ui;
    const items = (QueryTools.getTplList("mydb_yibaozhihuan_tbl") ?? [])
      .map(({ itemID }) => itemID)
      .filter(item => isOnTab(item, tabType.selectedIndex))
      .sort((a, b) => a - b);
    listBag.selectedIndex = -1;
    listBag.array = items.map(dwBaseId => ({ ...QueryTools.readItemTemplate<ItemInfo>({ dwBaseId }), clan: true }));
    listBag.selectedIndex = items.indexOf(this._select);
  }

  private onBagSelect(index: number): void {
    this._select = this.treasures[index]?.dwBaseId ?? this._select;
  }

  override afterClose(): void {
    const chosen = this._ui.listBag.selectedItem as ItemInfo | undefined;
    if (chosen) this._info.func(QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: chosen.dwBaseId }));
  }

  /** Forgets the tab and the row. */
  clear(): void {
    if (!this._ui) return;
    this._ui.tabType.selectedIndex = 0;
    this._ui.listBag.selectedIndex = -1;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnVis) this.closeMe();
  }
}
