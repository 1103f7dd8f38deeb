/*
 * Lays out the positions of one guild at a time, the enemy's at first, and starts challenges from
 * them. showMatchInfo stores the server's answer before opening, because afterOpen and typeChange
 * read it unchecked. The tab decides which guild is listed, and the cells ask isMine for their
 * looks and hand their clicks to memSelected. The details of a chosen enemy come back as a notice
 * that opens CBTargetPanel.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guildwar6UI } from "#ui/guildwar6UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { MyClanData } from "../MyClanData";
import type { DockName } from "./CBBundleCell";
import { CBChlgRcdPanel } from "./CBChlgRcdPanel";
import { CBInfoType } from "./CBInfoType";
import type { Position } from "./CBMemCell";
import { CBTargetPanel } from "./CBTargetPanel";
import { ClanBattleCmd } from "./ClanBattleCmd";

type Field = netData.stReturnQueryEnterBattle;

const [OWN, ENEMY] = [0, 1];
const DOCKS = 8;
/** The score stands over the first docks. */
const COVERED = 4;

/** The battlefield: the positions of both guilds, and how many stars they have taken from each other. */
export class CBMatchPanel extends ManagerBase<guildwar6UI> {
  protected override readonly keepsOthers = true;

  private _matchInfo?: Field;

  static readonly getMe = single(() => create(CBMatchPanel, guildwar6UI, undefined, "guildWar.json"));

  /**
   * Details that arrive after the battlefield was closed open nothing.
   */
  protected override readonly hears = hearing({
    [ClanBattleCmd.RET_FOE_PLAYER_INFO]: target => this.isOpen && CBTargetPanel.getMe().showTarget(target),
  });

  showMatchInfo(info: Field): void {
    this._matchInfo = info;
    this.openMe();
  }

  /** Whether the own guild's positions are shown. */
  isMine(): boolean {
    return this._ui.tabTargetType.selectedIndex === OWN;
  }

  override initPanel(): void {
    const { tabTargetType } = this._ui;
    // Chosen before the handler is attached, so that this first choice doesn't draw the list;
    // afterOpen does that once the names and stars are set.
    tabTargetType.selectedIndex = ENEMY;
    tabTargetType.selectHandler = () => this.typeChange();
  }

  override afterOpen(): void {
    const { labFoeClanName, labMyClanName, labFoeStar, labMyStar, labChlgT } = this._ui;
    const { myClanstarVal, tarClanstarVal, buffLev } = this._matchInfo!;
    const { sumInfo, restChlgT, maxChlgT } = SysRef.clanBattleManager;
    labFoeClanName.text = sumInfo?.szDstClanName;
    labMyClanName.text = MyClanData.ClanName;
    // what one guild has lost is what the other one has won
    labFoeStar.text = myClanstarVal;
    labMyStar.text = tarClanstarVal;
    labChlgT.text = `${restChlgT}/${maxChlgT}`;
    this.showBuff(buffLev);
    this.typeChange();
  }

  private showBuff(level: number): void {
    const { imgBuff, labBuffDesc, imgBuffBg } = this._ui;
    const status = QueryTools.getLevelTpl(QueryTools.getConstant(constants.GUILD_WAR_SPIRIT), level, "mydb_status_tbl");
    imgBuff.resID = status?.icon;
    labBuffDesc.html = status ? StrTools.formatHTML(status.desc) : "";
    // The text has to be set before its width is read. Adding imgBuff.x once more leaves the same
    // margin at the right as the picture has at the left.
    imgBuffBg.width = labBuffDesc.x + labBuffDesc.textWidth + imgBuff.x;
    imgBuffBg.visible = status !== undefined;
  }

  /** Shows the positions of the chosen guild. */
  private typeChange(): void {
    const { listMember } = this._ui;
    const { myInfos, tarInfos } = this._matchInfo!;
    const positions = (this.isMine() ? myInfos : tarInfos).map(toPosition);
    // The first four docks stay empty, so every position moves on by four. With 10 positions, (10
    // + 4) / 8 is rounded up to 2 stretches: position 0 stands in dock 4 of the first, position 4
    // in dock 0 of the second, and position 9 in its dock 5. Docks before the first or after the
    // last position get undefined, which hides their cell.
    const cells = Math.max(1, Math.ceil((positions.length + COVERED) / DOCKS));
    listMember.array = Array.from({ length: cells }, (_, cell) =>
      Object.fromEntries(
        Array.from({ length: DOCKS }, (_, dock): [DockName, Position?] => [
          `boxDock${dock}`,
          positions[cell * DOCKS + dock - COVERED],
        ]),
      ),
    );
    listMember.scrollTo(0);
  }

  /**
   * Called by the cells on a click. Positions count from 0 here but from 1 in the request, so
   * index 4 is asked for as 5.
   */
  memSelected({ index }: Position): void {
    if (this.isMine()) SendMsgTools.message("无法攻击我方据点");
    else SysRef.clanBattleManager.reqUIInfo(CBInfoType.FOE_PLAYER, index + 1);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnChlgRcd) CBChlgRcdPanel.getMe().openMe();
  }

  protected override pressedClose(): void {
    this.closeMe();
    SysRef.clanBattleManager.openMe();
  }
}

/** Of robots the server tells only the row. */
function toPosition(info: netData.stClanBattleMemberInfo, index: number): Position {
  // Name and combat power of a robot come from its row and replace those of the server, so they
  // must be spread last. Without a robotId, or when no row is found, the server's values stay.
  const robot = info.robotId ? QueryTools.findTpl(info.robotId, "mydb_guildWar_tbl_utf8") : undefined;
  return { ...info, index, ...(robot && { szName: robot.robotName, scoreVal: robot.robotCP }) };
}
