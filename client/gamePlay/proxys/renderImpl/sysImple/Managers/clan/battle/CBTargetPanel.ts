/*
 * Shows whom a position belongs to and sends the challenge against it. showTarget checks and
 * stores the server's answer before opening, and afterOpen then draws from it. A row of the guild
 * war table gives the merits for players and robots alike, and for robots also name, power and
 * line-up. The stars already taken decide which buttons are offered, and a click on one of them
 * sends its number along with the position.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guildwar7UI } from "#ui/guildwar7UI";
import type { Partner } from "../../arena/PartnerItem";
import { CardFormatType } from "../../card/format/CardFormatType";
import { placeCells } from "../../card/format/placeCells";
import { FeatureTool } from "../../feature/FeatureTool";
import { ManagerBase } from "../../ManagerBase";
import { DisTool } from "../../Others/DisTool";
import { single } from "../../Others/single";
import { ClanBattleCmd } from "./ClanBattleCmd";

type Target = netData.stClanBattleReturnMemberDis;
type Row = RowIn<"mydb_guildWar_tbl_utf8">;

const MAX_STAR = 3;
/** With four buttons below the line-up, and with one. */
const heights = { stars: 904, pursuit: 750 };
/** What is told of players whom the server makes up. */
const ROBOT = { level: 90, vip: 3 };

/** Somebody who can be challenged: the more stars it is about, the stronger he is. */
export class CBTargetPanel extends ManagerBase<guildwar7UI> {
  protected override readonly keepsOthers = true;

  private _targetInfo?: Target;

  static readonly getMe = single(() => create(CBTargetPanel, guildwar7UI, undefined, "guildWar.json"));

  showTarget(target: Target): void {
    // Without a guild level no row could be found for a player, so the panel isn't opened and the
    // stored target stays as it was.
    if (!target.tarClanLev) return SendMsgTools.message("目标数据错误");
    this._targetInfo = target;
    this.openMe();
  }

  override initPanel(): void {
    for (const label of [this._ui.labDescSimple, this._ui.labDescNormal, this._ui.labDescHard])
      Object.assign(label, { fontSize: 24, color: "#87655e" });
  }

  override afterOpen(): void {
    const { robotId, info, tarClanLev, tarPosVal, battleVal, starVal } = this._targetInfo!;
    // A robot names its row directly. For a player the row is the one of his position whose guild
    // level matches; Number makes the strict comparison work even if the table holds the level as
    // text.
    const row = robotId
      ? QueryTools.findTpl(robotId, "mydb_guildWar_tbl_utf8")
      : TplTable.getTbl("mydb_guildWar_tbl_utf8")
          .getTplUnits({ pos: tarPosVal })
          .find(({ clanLev }) => Number(clanLev) === tarClanLev);
    const { maxChlgT } = SysRef.clanBattleManager;
    // battleVal counts challenges already used: with 2 used of 5, the label reads 3/5.
    this._ui.labRestT.text = `${maxChlgT - battleVal}/${maxChlgT}`;
    if (info) this.showPlayer(info);
    else if (row) this.showRobot(row);
    this.showChallenges(starVal);
    if (row) this.showMerits(row);
  }

  // ---- who he is

  private showPlayer(display: netData.stDisplayInfo): void {
    const { labName, imgHead, imgBorder } = this._ui;
    const { myname, headId, lev, viplev } = display.simpleinfo!;
    labName.text = myname;
    imgHead.resID = FeatureTool.getIcon(headId);
    FeatureTool.setPortBorderByDis(imgBorder, display.simpleinfo!);
    this.showGrade(lev, viplev, display.formationOnlyIds[CardFormatType.HUNT]?.scoreVal ?? 0);
    const heroes = DisTool.getFormatInfo(display, CardFormatType.HUNT, placeCells);
    // Every cell gets an entry, an empty object where no hero stands, so that the heroes keep
    // their places in the line-up.
    this._ui.listCard.array = placeCells.map((_, cell): Partner => {
      const hero = heroes[cell];
      return hero ? { tpl: hero.Tpl, lev: hero.Level, onlyId: display.simpleinfo!.onlyId, noClick: true } : {};
    });
  }

  private showRobot({ robotName, robotCP, cardInfo }: Row): void {
    const { labName, imgHead, imgBorder, listCard } = this._ui;
    labName.text = robotName;
    imgHead.resID = FeatureTool.getIcon();
    FeatureTool.setCosPortBorder(imgBorder);
    this.showGrade(ROBOT.level, ROBOT.vip, robotCP);
    const cells: Partner[] = placeCells.map(() => ({}));
    // Each pair holds a hero's template id and his place in the line-up; placeCells turns this
    // place into the cell of the list. Cells that no pair names keep their empty object, and of
    // two pairs for one place the later wins.
    for (const { type, value } of readPairs(cardInfo))
      cells[placeCells[value]] = { tpl: QueryTools.getCretTpl(type), noClick: true };
    listCard.array = cells;
  }

  private showGrade(level: number, vip: number, power: number): void {
    const { labLev, labVip, labCP } = this._ui;
    labLev.text = level;
    labVip.text = StrTools.getVIPStr(vip);
    labCP.text = power;
  }

  // ---- what can be done with him

  private showChallenges(taken: number): void {
    const { _ui: ui } = this;
    const isFallen = taken >= MAX_STAR;
    [ui.btnChlgSimple, ui.btnChlgNormal, ui.btnChlgHard].forEach((button, index) => {
      // The buttons stand for 1, 2 and 3 stars, and no more can be won than are left. With 1 star
      // taken, the second gives 1 + 1 + 1 = 3 and stays enabled, while the third gives 4 and is
      // disabled. Once 3 are taken, the whole group gives way to the pursuit button.
      button.disabled = taken + index + 1 > MAX_STAR;
    });
    ui.boxStarChlg.visible = !isFallen;
    ui.btnPursuitChlg.visible = isFallen;
    ui.height = ui.imgBg.height = isFallen ? heights.pursuit : heights.stars;
  }

  private showMerits({ simpleContr, normalContr, hardContr }: Row): void {
    const { labDescSimple, labDescNormal, labDescHard } = this._ui;
    // Merits and labels must stand in the same order, as the index joins them and also gives the
    // number of stars, from 1 to 3.
    [simpleContr, normalContr, hardContr].forEach((merit, index) => {
      const stars = RTTool.cStr(index + 1, "#3b9063");
      [labDescSimple, labDescNormal, labDescHard][index].html = `挑战成功获得${stars}颗星及${merit}功勋`;
    });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnPursuitChlg, btnChlgSimple, btnChlgNormal, btnChlgHard } = this._ui;
    // The order of this array is what the server is told: 0 for pursuit, and 1 to 3 for the number
    // of stars at stake. A click on anything else gives -1 and sends nothing.
    const battleType = [btnPursuitChlg, btnChlgSimple, btnChlgNormal, btnChlgHard].indexOf(target as never);
    if (battleType >= 0)
      this.sendRpcNotice(ClanBattleCmd.REQ_CHLG, { tarPosVal: this._targetInfo!.tarPosVal, battleType });
  }
}
