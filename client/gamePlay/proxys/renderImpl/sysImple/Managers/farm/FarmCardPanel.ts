/*
 * Shows the rewards and privileges of the farm's card and leads to its payment. The privileges are
 * filled in once, while rewards and button are set on each opening, because they depend on whether
 * the card is active. FarmManager closes the panel when news of the card arrive.
 */
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { farm3UI } from "#ui/farm3UI";
import { ItemTool } from "../item/ItemTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { StringTpl } from "../Others/tpl/StringTpl";
import { EconomySrv } from "../Server/EconomySrv";

const CELL = 106;
/** What the card is good for, a text each. */
const privileges = [1112, 1113, 1114, 1115, 1116, 1117];

/** Offers the farm's card: what comes with it, and what it is good for. */
export class FarmCardPanel extends ManagerBase<farm3UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(FarmCardPanel, farm3UI, undefined, "farm.json"));

  /** What is paid for it. */
  private get goods(): RowIn<"mydb_recharge_tbl"> {
    return TplTable.getTbl("mydb_recharge_tbl").getTplInfo(SysRef.farmManager.cardTpl.rechargeId)!;
  }

  override initPanel(): void {
    this._ui.listDesc.array = privileges.map(text => ({ desc: StringTpl.getTipStr(text) }));
  }

  override afterOpen(): void {
    const { listRwd, btnGet } = this._ui;
    const { isAct, cardTpl } = SysRef.farmManager;
    const items = ItemTool.splitAsItems(cardTpl.rwds);
    // The list is made as wide as its content, with gaps only between cells: 3 items with a spaceX
    // of 10 take 3 * 106 + 2 * 10 = 338.
    listRwd.width = CELL * items.length + (items.length - 1) * listRwd.spaceX;
    // Each item is copied with its marks, so the split items themselves stay unchanged.
    listRwd.array = items.map(item => ({ ...item, setGray: isAct, got: isAct }));
    btnGet.disabled = isAct;
    btnGet.label = isAct ? "已激活" : this.goods.name;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGet) EconomySrv.gotoPrepay(this.goods);
  }
}
