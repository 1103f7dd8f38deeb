/*
 * Shows how many revival items the player has and how his expedition heroes fare, and asks the
 * server to use one item. Description and icon are set in initPanel, while the count and the
 * heroes are drawn at each opening and again by refresh. Using an item is only a request, so the
 * panel shows the result when it is drawn again with the changed data.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yuanzheng2UI } from "#ui/yuanzheng2UI";
import { ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";
import { SItemTips } from "../tips/SItemTips";
import { HeroExpdCmd } from "./HeroExpdCmd";

const DESCRIPTION = 1102;

/** The item that revives the fallen, and the heroes of the expedition. */
export class HExpdRelivePanel extends ManagerBase<yuanzheng2UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(HExpdRelivePanel, yuanzheng2UI, "yuanzheng2", "yuanzheng.json"));

  /**
   * Built from the configured item id at each access. The count of 1 belongs to this template;
   * what the player holds is read from the bag.
   */
  private get item() {
    return QueryTools.readItemTemplate({ dwBaseId: QueryTools.getConstant(constants.EXPEDITION_REVIVAL), dwCount: 1 });
  }
  private get count(): number {
    return world.data.bag.getItemCountByBaseId(this.item.dwBaseId);
  }

  override initPanel(): void {
    const { listHeros, imgTipNext, htmlDesc, imgIcon } = this._ui;
    UITools.bindListScrollTip(listHeros, imgTipNext);
    htmlDesc.html = StringTpl.getTipStr(DESCRIPTION);
    imgIcon.resID = `${this.item.baseInfo.icon}.png`;
  }

  override preOpen(): void {
    this.render();
  }

  /** The heroes have changed. */
  refresh(): void {
    // A closed panel needs no drawing, because preOpen renders it when it opens.
    if (this.isOpen) this.render();
  }

  /**
   * Kept apart from render so that the number can be renewed without setting the list of heroes
   * again.
   */
  protected override recount(): void {
    this._ui.labCount.text = this.count;
  }

  private render(): void {
    this.recount();
    this._ui.listHeros.array = SysRef.heroExpdManager.cardVec;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { imgIcon, btnAdd, btnUse } = this._ui;
    if (target === imgIcon || target === btnAdd) SItemTips.showTips(this.item);
    else if (target === btnUse) this.use();
  }

  private use(): void {
    // With a count of 0 nothing is sent; the player just gets the message.
    if (this.count) this.sendRpcNotice(HeroExpdCmd.REQ_USE_RELIVE_ITEM);
    else SendMsgTools.message("道具不足");
  }
}
