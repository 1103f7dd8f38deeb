/*
 * Shows what the next recruiting advert costs and sends the request for it. Opening draws the last
 * known count with btnConfirm disabled and asks for the members; dailyRecruit in the answer sets
 * _published, from which cost follows, and the button is enabled. Publishing closes the panel
 * without counting locally, so _published changes only with the next RET_CLAN_ALL_MASS.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { guild6UI } from "#ui/guild6UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ClanCmd } from "./ClanCmd";

/** Publishes an advert for new members in the world's chat. Each one of a day costs more than the last, whoever pays it. */
export class ClanRecruitPanel extends ManagerBase<guild6UI> {
  protected override readonly keepsOthers = true;

  /** How many were published today. */
  private _published = 0;

  static readonly getMe = single(() => create(ClanRecruitPanel, guild6UI));

  protected override readonly hears = hearing({
    [ClanCmd.RET_CLAN_ALL_MASS]: ({ dailyRecruit }) => {
      this._published = dailyRecruit;
      if (this.isOpen) this.render(true);
    },
  });

  private get cost(): number {
    const { GUILD_ADVERT_PRICE, GUILD_ADVERT_RAISE } = constants;
    // With a price of 100 and a raise of 50, the first advert costs 100 and the third, when
    // _published is 2, costs 200.
    return QueryTools.getConstant(GUILD_ADVERT_PRICE) + QueryTools.getConstant(GUILD_ADVERT_RAISE) * this._published;
  }

  /** Nobody pays before he reads what it costs now. */
  override afterOpen(): void {
    this.render(false);
    this.sendRpcNotice(ClanCmd.REQ_CLAN_ALL_MASS);
  }

  private render(isCurrent: boolean): void {
    const { labCostDesc, labCost, labFreeTip, boxCost, labRestT, btnConfirm } = this._ui;
    const { cost, _published: published } = this;
    btnConfirm.disabled = !isCurrent;
    const owned = MyLogicData.totalYB();
    labCostDesc.text = `${cost}发布招募广告`;
    labCost.text = `${StrTools.getCurrencyStr(owned)}/${StrTools.getCurrencyStr(cost)}`;
    labCost.color = owned >= cost ? "#493333" : "#bc3131";
    boxCost.visible = cost > 0;
    // One of the two shows at a time: at a cost of 0 the free tip stands in for the price.
    labFreeTip.visible = !boxCost.visible;
    labRestT.text = `剩余次数:${QueryTools.getConstant(constants.GUILD_ADVERTS) - published}`;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCancel) this.closeMe();
    else if (target === this._ui.btnConfirm) this.publish();
  }

  private publish(): void {
    // Owning exactly the cost is enough. With less, nothing is sent and the panel stays open.
    if (MyLogicData.totalYB() < this.cost) return SendMsgTools.message("所需资源不足");
    this.sendRpcNotice(ClanCmd.REQ_RECRUIT_MEM);
    this.closeMe();
  }
}
