/*
 * Shows the owner, helper, defenders and loot of a cart the player has chosen, and starts the
 * robbery. The manager's choose asks for the details; the answer is kept in _detail and opens the
 * window, whose afterOpen draws from it. Drawing also sets the manager's tpl, from which the won
 * fight later takes its reward.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { junxu1UI } from "#ui/junxu1UI";
import { CardCamp } from "../card/type/CardCamp";
import { FeatureTool } from "../feature/FeatureTool";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { EscortCmd } from "./EscortCmd";
import type { Defender } from "./EscortDetaiCardBox";
import { shortVip } from "./shortVip";

const ITEM_WIDTH = 106;

/** A cart with those who defend it, which the player can rob. */
export class EscortDetai extends ManagerBase<junxu1UI> {
  protected override readonly keepsOthers = true;

  /**
   * Set before openMe, because afterOpen draws from it.
   */
  private _detail?: netData.pbEscortDetailInfo;

  constructor() {
    super(junxu1UI);
  }

  protected override readonly hears = hearing({
    [EscortCmd.RET_ESCORTDETAIINFO]: ({ detailInfo }) => {
      if (!detailInfo) return;
      // An answer without a quality means the cart is gone. This comes before the check below, so
      // the cart is forgotten even if the player has closed the page or chosen another.
      if (!detailInfo.quality) return this.missCart(detailInfo.playeronlyid);
      // who has gone elsewhere meanwhile isn't called back, and who has pressed another cart sees that one
      if (!SysRef.escort.isOpen || detailInfo.playeronlyid !== SysRef.escort.EscortTargetOnlyId) return;
      this._detail = detailInfo;
      this.openMe();
    },
  });

  private missCart(owner: number): void {
    // Without a second argument setEscoer deletes the entry, so the menu refreshed below no longer
    // gets this cart.
    SysRef.escort.setEscoer(owner);
    SendMsgTools.message("未找到目标镖车");
    if (SysRef.escortMenu.isOpen) SysRef.escortMenu.refreshArr(SysRef.escort.escortSimple);
  }

  override afterOpen(): void {
    const { _detail: detail } = this;
    // Opened without a loaded cart, the window closes again at once.
    if (!detail?.quality) return this.closeMe();
    this.renderOwner(detail);
    this.renderHelper(detail);
    this.renderDefenders(detail);
    this.renderLoot(detail);
  }

  private renderOwner(owner: netData.pbEscortDetailInfo): void {
    const { labName, labCP, imgIcon, imgPortBorder, labLev, labVIPLev, labClan, labCp } = this._ui;
    labName.text = owner.playername;
    labCP.text = owner.fightscore;
    imgIcon.resID = FeatureTool.getIcon(owner.headid);
    FeatureTool.setCosPortBorder(imgPortBorder, owner.headframeid);
    labLev.text = owner.playerlev;
    labVIPLev.text = shortVip(owner.viplev);
    labClan.text = owner.clanname || "暂无";
    labCp.text = "";
  }

  private renderHelper({ assistname, assistfightscore }: netData.pbEscortDetailInfo): void {
    const { labAssistName, labAssistCp } = this._ui;
    labAssistName.text = assistname ? `名字：${assistname}` : "无协助者";
    labAssistCp.text = assistfightscore ? `战力：${assistfightscore}` : "";
  }

  private renderDefenders({ zhenfatype, cardinfos }: netData.pbEscortDetailInfo): void {
    this._ui.imgZhenfa1.skin = CardCamp.getWordRes(zhenfatype);
    // Empty places have cardid 0 and are dropped before numbering, so the indexes have no gaps:
    // cards 7, 0, 9 get the indexes 0 and 1.
    this._ui.listCard.array = cardinfos
      .filter(({ cardid }) => cardid)
      .map(
        ({ cardid, cardlev }, index): Defender => ({
          index,
          cardId: cardid,
          cardlev,
          tpl: QueryTools.getTpl(cardid, "mydb_cardobj_tbl")!,
        }),
      );
  }

  private renderLoot({ quality }: netData.pbEscortDetailInfo): void {
    const { listItem, labTip } = this._ui;
    const { escort } = SysRef;
    // EscortField reads this row after a won fight, so it has to belong to the cart that is about
    // to be robbed.
    escort.tpl = escort.rowOf(quality);
    const items = ItemTool.splitAsItems(escort.tpl?.lootItem);
    // The width follows the number of items: three of them with a spacing of 10 take 106 * 3 + 10
    // * 2 = 338.
    listItem.width = ITEM_WIDTH * items.length + listItem.spaceX * (items.length - 1);
    listItem.array = items;
    labTip.text = `今日剩余次数：${escort.robberiesLeft}`;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnCha) return;
    // The owner comes from the details on show, not from the manager's latest target.
    SysRef.escort.rob(this._detail!.playeronlyid);
    this.closeMe();
  }
}

provideManager("escortDetai", EscortDetai);
