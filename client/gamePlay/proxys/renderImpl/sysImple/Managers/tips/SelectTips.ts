/*
 * Presents a choice box with the rewards it offers, and leads on to opening it, storing it or
 * finding more. The rewards come from the options table by the box's base id, and the buttons
 * depend on the caller's permission, the bag and the item itself. The choice is made in
 * `SelectBoxTip`, which closes this tip together with itself once the rewards are sent.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { daojutips15UI } from "#ui/daojutips15UI";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { FunID } from "../Others/FunID";
import { VaultTips } from "../vault/VaultTips";
import { GetWayTip } from "./GetWayTip";
import { SelectBoxTip } from "./SelectBoxTip";
import { TipsBase } from "./TipsBase";

const NO_TEXT = "0";

/** Where the two large buttons stand together, and where one stands alone. */
const left = 90;
const middle = 229;
const right = 368;

/** The tip of a choice box: what the player can choose from. */
export class SelectTips extends TipsBase<daojutips15UI, KnownItem> {
  static readonly getMe = single(() => create(SelectTips, daojutips15UI, "daojutips15", "", false));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listItems, this._ui.imgArrow);
  }

  // ---- showing the box

  override preOpen(): void {
    super.preOpen();
    // The base renders at this stage only for a scene with a `backGround`; this call fills the tip
    // in either case. It relies on `_info`, which `open` sets beforehand.
    this.renderInfo();
  }

  override renderInfo(): void {
    const { imgIcon, labName, labType, listItems } = this._ui;
    const { baseInfo, dwBaseId } = this._info;
    const rewards = QueryTools.getTpl(dwBaseId, "mydb_OptionsBox_tbl")?.items;
    UITools.showItem(imgIcon, this._info).canOperate = false;
    labName.text = baseInfo.name;
    labType.text = baseInfo.typeName;
    listItems.array = ItemTool.splitAsItems(rewards);
    this.showButtons();
  }

  /** Only the bag's own boxes can be opened. */
  private showButtons(): void {
    const { btnGetWay, btnVault, btnDone } = this._ui;
    const { baseInfo, i64Id } = this._info;
    // A bag manager that does not exist yet counts as a closed bag.
    const canOper = this._canOper && Boolean(SysRef.bagManager?.isOpen);
    btnGetWay.visible = canOper && baseInfo.getWay !== NO_TEXT;
    btnDone.visible = canOper && baseInfo.useStr !== NO_TEXT;
    // Storing depends on neither `canOper` nor the open bag, but it needs an `i64Id`, so a mere
    // template cannot be stored.
    btnVault.visible = Boolean(baseInfo.vault && i64Id && SysRef.funcopenManager?.sysAvailable(FunID.VAULT));
    btnVault.x = left;
    // Beside the warehouse button, the open button stands at 368; alone it moves to 229, halfway
    // between 90 and 368.
    btnDone.x = btnVault.visible ? right : middle;
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnGetWay, btnVault } = this._ui;
    if (target === btnDone) SelectBoxTip.getMe().open(this._info);
    else if (target === btnGetWay) GetWayTip.getMe().replace(this, this._info.dwBaseId);
    else if (target === btnVault) VaultTips.getMe().open(this._info as Item);
    // Opening the choice leaves this tip in place, and `replace` is given the tip to deal with
    // itself.
    if (target === btnVault) this.closeMe();
  }
}
