/*
 * Shows the line-up of another player or of a robot, and lets the player copy the number,
 * challenge, befriend, block or talk. showPanel stores the record and opens the panel; afterOpen
 * then fills the header and the cells from that record and from CardFormatType.CURTYPE, which has
 * to be set before. Clicks work on the same stored record. Closing puts CURTYPE back to HUNT, so a
 * choice of line-up holds for one showing.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { PK4UI } from "#ui/PK4UI";
import { CardTool } from "../card/cardBase/CardTool";
import { CardFormatType } from "../card/format/CardFormatType";
import { placeCells } from "../card/format/placeCells";
import { CardCamp } from "../card/type/CardCamp";
import { FeatureTool } from "../feature/FeatureTool";
import { FriendCmd } from "../friend/FriendCmd";
import { RelationType } from "../friend/RelationType";
import { ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import type { Partner } from "./PartnerItem";

/** A player whom the server makes up: all there is of him stands in his record. */
export interface RobotRecord {
  botid?: number;
  name?: string;
  head?: string;
  simpledisplayinfo?: {
    /** By their places in the line-up. */
    formations: readonly ({ cardid: number } | undefined)[];
    name: string;
    onlyid: number;
    /**
     * One number for the whole robot, whereas a player has a fightscore for each type of line-up.
     */
    fightscore: number;
    lev: number;
  };
}

/** Whose line-up is shown: a player, here or on another server, or a robot. */
export type RivalRecord = RobotRecord & {
  displayInfo?: netData.stDisplayInfo | null;
  /**
   * Bars adding, blocking and talking; copying the number and challenging stay possible.
   */
  bOtherSvr?: boolean;
};

type Summary = netData.stSimpleDisplayInfo;

const NO_GUILD = "暂无";
/** From the number of a player to the button that copies it, and around his level. */
const GAP = 10;

/** Another player with one of his line-ups, and what the player can do with him. */
export class PartnerPanel extends ManagerBase<PK4UI> {
  protected override readonly keepsOthers = true;

  /**
   * Stays after closing, until the next showPanel replaces it.
   */
  private _rivalInfo: RivalRecord = {};
  private _isOther = false;

  static readonly getMe = single(() => create(PartnerPanel, PK4UI, "PK4", "pk.json"));

  get rivalInfo(): RivalRecord {
    return this._rivalInfo;
  }

  /** True while it is open: what else opens then is about somebody else's heroes. */
  get isOther(): boolean {
    return this._isOther;
  }

  showPanel(record: RivalRecord): void {
    const isBare = !record.displayInfo && !record.simpledisplayinfo;
    // A bare record has nothing to show but name and head, so the arena is asked for the rest. If
    // it is not there or knows nothing, the record is used as it came: level and power are then 0
    // and the cells empty.
    this._rivalInfo = (isBare && SysRef.arenaManager?.getRobotInfo?.(record)) || record;
    this.openMe();
  }

  // ---- what it shows

  override afterOpen(): void {
    this._isOther = true;
    const { displayInfo, simpledisplayinfo } = this._rivalInfo;
    const { CURTYPE: type } = CardFormatType;
    // The header depends on simpleinfo, the heroes below on displayInfo alone.
    if (displayInfo?.simpleinfo) this.showPlayer(displayInfo.simpleinfo, type);
    else this.showRobot(this._rivalInfo);
    this.showHeroes(displayInfo ? CardTool.getCards(displayInfo, type) : (simpledisplayinfo?.formations ?? []));
    this._ui.imgZhenfa.skin = CardCamp.getWordRes(displayInfo ? CardTool.getZhenfa(displayInfo, type) : 0);
    // Only HUNT has a title of its own; all other types share the second one.
    this._ui.labFormat.text = type === CardFormatType.HUNT ? "剧情阵容" : "出战阵容";
  }

  private showPlayer(player: Summary, type: number): void {
    const { imgHead, imgBorder, labName, labVip, labClan, labID, btnCopy, btnAdd } = this._ui;
    // Friends are looked up by name here, not by number.
    const isFriend = SysRef.friendManager.isRelation(player.myname);
    btnAdd.label = isFriend ? "已是好友" : "加好友";
    btnAdd.disabled = isFriend;
    imgHead.resID = FeatureTool.getIcon(player.headId);
    FeatureTool.setPortBorderByDis(imgBorder, player);
    labName.text = player.myname;
    labVip.text = StrTools.getVIPStr(player.viplev, true);
    // An empty name counts as no guild too.
    labClan.text = player.clanname || NO_GUILD;
    labID.text = player.onlyId;
    // Measured after the text is set, as the button follows its width. With the label at 100, a
    // text of 60 and a button of 30, x is 100 + 60 + 10 + 15 = 185.
    btnCopy.x = labID.x + labID.textWidth + GAP + btnCopy.width / 2;
    this.showStrength(player.lev, player.fightscore[type]);
    this.showOperations(true);
  }

  private showRobot({ botid = 0, name = "", head, simpledisplayinfo }: RobotRecord): void {
    const { imgHead, imgBorder, labName, labVip, labClan } = this._ui;
    imgHead.resID = head;
    SysRef.othersManager.setBotPortBorder(imgBorder, botid);
    labName.text = SysRef.othersManager.getPlatformName(name);
    labVip.text = "V 0";
    labClan.text = NO_GUILD;
    this.showStrength(simpledisplayinfo?.lev, simpledisplayinfo?.fightscore);
    this.showOperations(false);
  }

  /**
   * The defaults stand in for a robot without details and for a player without a power for this
   * type.
   */
  private showStrength(level = 0, power = 0): void {
    const { labLev, imgBG, labCP } = this._ui;
    labLev.text = level;
    imgBG.width = labLev.textWidth + GAP;
    labCP.text = power;
  }

  /** Nobody can talk with a robot. */
  private showOperations(isPlayer: boolean): void {
    const { boxId, boxOper } = this._ui;
    boxId.visible = boxOper.visible = isPlayer;
  }

  private showHeroes(heroes: readonly ({ cardid: number } | undefined)[]): void {
    // Every cell gets an object; one without tpl makes its PartnerItem hide itself.
    const cells: Partner[] = placeCells.map(() => ({}));
    // With 0, PartnerItem treats the hero as nobody's and takes the level from his template
    // instead of from display.
    const onlyId = this._rivalInfo.displayInfo?.simpleinfo?.onlyId ?? 0;
    heroes.forEach((display, place) => {
      if (!display?.cardid) return;
      // The place in the line-up is not the index of the cell, so placeCells translates it. The
      // display goes along because a click hands the whole entry to the detail.
      cells[placeCells[place]] = { click: true, onlyId, tpl: QueryTools.getCretTpl(display.cardid), display };
    });
    this._ui.listCard.array = cells;
  }

  override afterClose(): void {
    this._isOther = false;
    // Otherwise the next player visited would be shown with the line-up chosen for this one.
    CardFormatType.CURTYPE = CardFormatType.HUNT;
  }

  // ---- what the player can do

  override mouse_click({ target }: ClickEvent): void {
    const { btnCopy, btnCha } = this._ui;
    const { simpleinfo } = this._rivalInfo.displayInfo ?? {};
    // Robots have no simpleinfo, so clicks on their panel end here.
    if (!simpleinfo) return;
    if (target === btnCopy) PfApi.getMe().copyStr(String(simpleinfo.onlyId));
    else if (target === btnCha) this.challenge(simpleinfo);
    else this.operate(target, simpleinfo);
  }

  /** Whether players of other servers can be challenged is for the server to say. */
  private challenge({ onlyId }: Summary): void {
    if (!SysRef.funcopenManager.panelCanOpen(FunID.FIGHT)) return;
    this.sendRpcNotice(FriendCmd.REQ_FIGHT, { taronlyid: onlyId });
  }

  /** What can only be done with players of this server. */
  private operate(target: Container, player: Summary): void {
    const { btnAdd, btnBlock, btnPriChat } = this._ui;
    // Clicks on anything else on the panel arrive here too. They have to be dropped before the
    // check of the server, or each would bring up its message.
    if (target !== btnAdd && target !== btnBlock && target !== btnPriChat) return;
    if (this._rivalInfo.bOtherSvr) SendMsgTools.message("对方非本服玩家，无法进行此操作");
    else if (target === btnPriChat) this.talk(player);
    else {
      const list = target === btnAdd ? RelationType.FRIEND : RelationType.BLOCKED;
      SysRef.friendManager.addRelationReq(list, player.myname, player.onlyId);
      // Closes at once, without waiting for an answer to the request.
      this.closeMe();
    }
  }

  private talk({ onlyId, myname, lev, sex, headId, headframeid }: Summary): void {
    // The panel stays open, so that he can be added right away.
    if (!SysRef.friendManager.isRelation(myname)) return SendMsgTools.message("请先添加对方为好友");
    const { chatManager } = SysRef;
    // The chat is told who he is before it opens, since open4PM gets only his number.
    chatManager.checkAddPMTarget({
      dwOnlyId: onlyId,
      szName: myname,
      dwLevel: lev,
      nSex: sex,
      headId,
      headframeid,
    });
    chatManager.open4PM(onlyId);
    this.closeMe();
  }
}
