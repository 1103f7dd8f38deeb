/*
 * Shows how a ladder challenge ended: victory or defeat, the prizes, and the new places of both
 * sides. showPanel() stores the result and opens the panel, and afterOpen() fills it in. Closing
 * it clears the effect and the manager's pending result and lets the ladder field finish, so that
 * step must run however the panel is left.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { PK3UI } from "#ui/PK3UI";
import { announceEnd } from "../arena/fightEnd";
import { fitRewards } from "../arena/fitRewards";
import { showStamp } from "../arena/showStamp";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { FeatureTool } from "../feature/FeatureTool";
import { showBasePicture } from "../grid/basePicture";
import { ManagerBase } from "../ManagerBase";
import { LastingEffect } from "../Others/LastingEffect";
import { single } from "../Others/single";
import { findLadderRobot } from "./LadderRotTpl";
import { NoticeType } from "./NoticeType";
import { placeText } from "./placeText";

type Result = netData.pbQueryTianTiFightRet;

/** How a challenge on the ladder has ended, and how both have moved. */
export class LadderRetPanel extends ManagerBase<PK3UI> {
  protected override readonly keepsOthers = true;

  private _result?: Result;
  /**
   * Handed to announceEnd() on opening and cleared in afterClose(), so that it doesn't outlast the
   * panel.
   */
  private readonly _effect = new LastingEffect();

  static readonly getMe = single(() => create(LadderRetPanel, PK3UI, "PK3", "pk.json", false));

  override initManager(): void {
    UIStage.getInstance().registerChlgRetPanel(this);
  }

  showPanel(result: Result): void {
    this._result = result;
    this.openMe();
  }

  override initPanel(): void {
    const { btnReturnArena, labType, labRivalType, labTypeName, imgArrow, imgRivalArrow } = this._ui;
    btnReturnArena.label = "返回天梯";
    // This layout shows places where its field names speak of CP: labCP and labRivalCP are filled
    // by showMove() with the places after the fight.
    labType.text = labRivalType.text = "排名：";
    labTypeName.text = "跨服天梯";
    showBasePicture(imgArrow, "upjiantou.png");
    showBasePicture(imgRivalArrow, "downjiantou.png");
  }

  override afterOpen(): void {
    const { _ui: ui, _result: result } = this;
    if (!result) return;
    // The result has to carry its fight. LadderManager stores one only after code 0, with the
    // record it has passed on to the combat.
    const hasWon = result.fightresult!.win;
    announceEnd(hasWon, this._effect, ui.imgEff, ui.imgState);
    showStamp(ui.imgMyState, hasWon);
    showStamp(ui.imgRivalState, !hasWon);
    fitRewards(
      ui.listRwd,
      result.prizeitem.map(({ itemid, itemcount }) => ({ type: itemid, value: itemcount })),
    );
    this.renderMe(result);
    this.renderRival(result);
  }

  private renderMe({ myoldrank, mynewrank, fightresult }: Result): void {
    const { labName, labLev, imgHead, imgBorder, labCP, labArrow, imgArrow, imgRivalArrow } = this._ui;
    // nobody loses his own place by attacking
    const after = mynewrank < 0 ? myoldrank : mynewrank;
    labName.text = MyLogicData.name;
    labLev.text = MyLogicData.getLevel();
    imgHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgBorder, fightresult!.leftheadframeid);
    // The player's own move decides about both arrows, up for him and down for the rival. If he
    // stays where he was, both are hidden.
    imgArrow.visible = imgRivalArrow.visible = showMove(labCP, labArrow, myoldrank, after);
  }

  private renderRival(result: Result): void {
    const { labRivalName, labRivalLev, imgRivalHead, imgRivalBorder, labRivalCP, labRivalArrow } = this._ui;
    const { targetbotid, targetoldrank, targetnewrank, targetLevel, fightresult } = result;
    const { othersManager } = SysRef;
    const robot = findLadderRobot(targetbotid);
    const { targetname, rHeadId, rightheadframeid } = fightresult!;
    labRivalName.text = robot ? robot.name : othersManager.getPlatformName(targetname);
    // A level of 0 or none in the message falls back to that of the robot's row.
    labRivalLev.text = targetLevel || robot?.lev;
    imgRivalHead.resID = robot ? `${robot.head}.png` : FeatureTool.getIcon(rHeadId);
    if (robot) othersManager.setBotPortBorder(imgRivalBorder, robot.id, robot);
    else FeatureTool.setCosPortBorder(imgRivalBorder, rightheadframeid);
    // The returned value isn't needed here, as renderMe() has already set both arrows.
    showMove(labRivalCP, labRivalArrow, targetoldrank, targetnewrank);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnReturnArena, btnStatistics, btnExit } = this._ui;
    const record = SysRef.ladderField.lastChlgInfo;
    if (target === btnStatistics) {
      if (record) CombatStatisticsPanel.getMe().showStatistics(record);
    } else if (target === btnExit) this.closeMe();
    else if (target === btnReturnArena) {
      // The order counts: this panel closes and the home mode is set before the ladder page is
      // asked to open, since its beforeOpen() refuses as long as ladderField.openByCombating()
      // returns true.
      this.closeMe();
      SysRef.funEntranceManager.changeUI2HomeMode(true);
      SysRef.ladderManager.openMe();
    }
  }

  override afterClose(): void {
    this._effect.clear();
    // The result has been seen now; left in place, it would still count as pending.
    SysRef.ladderManager.fightResult = undefined;
    SysRef.ladderField.checkCloseFieldRelative();
  }
}

/** Writes a place and by how much it has changed; tells whether it has. */
function showMove(place: Label, change: Label, before: number, after: number): boolean {
  place.text = placeText(after, "暂无");
  // No place is treated as the lowest one, so that entering the ladder shows a number. With 1000
  // places, moving from -1 to 899 gives 101, and from 10 to 7 gives 3. Two negative places are
  // equal and leave the label empty.
  const [from, to] = [before, after].map(rank => (rank < 0 ? NoticeType.MIN_RANK : rank));
  change.text = from === to ? "" : Math.abs(from - to);
  return from !== to;
}
