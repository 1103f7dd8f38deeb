/*
 * Shows a rival's profile and line-up and lets the player challenge him. showPanel() stores the
 * rival, and afterOpen() fills the page from him. The layout is made for another purpose, so
 * initPanel() gives its buttons new labels and places. The challenge itself is sent by
 * LadderManager, after a purchase if no challenge is left.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { PK4UI } from "#ui/PK4UI";
import type { Partner } from "../arena/PartnerItem";
import { placeCells } from "../card/format/placeCells";
import { CardCamp } from "../card/type/CardCamp";
import { FeatureTool } from "../feature/FeatureTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { Rival } from "./people";

/** So much lower the buttons stand, in the middle of their room. */
const LOWER = 40;

/** A rival on the ladder with his line-up, from where he can be challenged. */
export class RivalPartnerPanel extends ManagerBase<PK4UI> {
  protected override readonly keepsOthers = true;

  private _rival?: Rival;

  static readonly getMe = single(() => create(RivalPartnerPanel, PK4UI, "PK4", "pk.json", false));

  get rivalInfo(): Rival | undefined {
    return this._rival;
  }

  showPanel(rival: Rival): void {
    this._rival = rival;
    this.openMe();
  }

  override initPanel(): void {
    const { btnPriChat, btnCha, btnAdd, btnBlock, labFormat, btnCopy } = this._ui;
    // These three have no use here. btnPriChat still lends its position to the cancel button
    // below.
    btnPriChat.visible = btnCha.visible = btnCopy.visible = false;
    btnAdd.label = "挑 战";
    btnBlock.label = "取 消";
    // both stand side by side, as all that is left
    const row = btnPriChat.parent!;
    // A position is relative to the parent, so btnBlock has to move into the row of btnPriChat
    // before it can take over that button's coordinates.
    row.addChild(btnBlock);
    btnBlock.pos(btnPriChat.x, btnPriChat.y);
    row.y += LOWER;
    labFormat.text = "天梯阵容";
  }

  override afterOpen(): void {
    if (!this._rival) return;
    const { basemsg, zhenfatype } = this._rival;
    const { robot } = basemsg;
    const { labClan, labName, labCP, labLev, labVip, labID, boxId, imgHead, imgBorder, imgZhenfa, imgBG } = this._ui;
    // A robot has no clan shown, whatever the message holds, and a player without one gets the
    // same placeholder.
    labClan.text = (!robot && basemsg.clanname) || "暂无";
    labName.text = robot ? robot.name : SysRef.othersManager.getPlatformName(basemsg.name);
    labCP.text = basemsg.fightscore;
    labLev.text = basemsg.lev;
    // Measured after the level has been written, so that the background fits the text with 10 to
    // spare.
    imgBG.width = labLev.textWidth + 10;
    labVip.text = StrTools.getVIPStr(basemsg.viplevel, true);
    labID.text = basemsg.onlyid;
    // The id is meant for players; for robots its box is hidden.
    boxId.visible = !robot;
    imgHead.resID = robot ? `${robot.head}.png` : FeatureTool.getIcon(basemsg.headid);
    if (robot) SysRef.othersManager.setBotPortBorder(imgBorder, robot.id, robot);
    else FeatureTool.setCosPortBorder(imgBorder, basemsg.headframeid);
    imgZhenfa.skin = CardCamp.getWordRes(zhenfatype);
    this.renderHeroes(this._rival);
  }

  private renderHeroes({ cards, basemsg: { onlyid } }: Rival): void {
    // Each cell gets an object of its own, and those without a card stay empty, so the list keeps
    // its full number of cells.
    const cells: Partner[] = placeCells.map(() => ({}));
    cards.forEach(({ itemid, itemcount: lev }, place) => {
      // The index in cards is a place in the formation, and placeCells turns it into a cell of the
      // list. If placeCells[0] were 3, the first card would appear in cell 3. An itemid of 0 marks
      // an empty place; otherwise it names the creature, and itemcount holds its level.
      if (itemid) cells[placeCells[place]] = { onlyId: onlyid, lev, tpl: QueryTools.getCretTpl(itemid), noClick: true };
    });
    this._ui.listCard.array = cells;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAdd, btnBlock } = this._ui;
    if (target === btnBlock) this.closeMe();
    else if (target === btnAdd && this._rival) this.challenge(this._rival);
  }

  /** Without a challenge left he is asked to buy one, and the fight follows. */
  private challenge({ basemsg }: Rival): void {
    const { ladderManager } = SysRef;
    // Bound to this rival, so the fight after a confirmed purchase is with him even if the panel
    // shows somebody else by then.
    const fight = (): void => ladderManager.challenge(basemsg);
    if (ladderManager.canFight) fight();
    else if (ladderManager.canBuy) ladderManager.buyFightTime(fight);
    else SendMsgTools.message("挑战次数和购买次数不足");
  }
}
