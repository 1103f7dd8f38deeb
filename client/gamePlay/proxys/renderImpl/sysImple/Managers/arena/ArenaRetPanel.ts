/*
 * Shows the outcome of an arena challenge: who won, both sides' points and the rewards. showPanel
 * stores the outcome and opens the panel, and afterOpen draws everything from those fields. Clicks
 * lead to the fight's statistics, out of the panel, or back to the arena. On closing, the lasting
 * effect is cleared and either the fight field or the arena manager is told to carry on.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import type { Pair } from "#client/game/resource/format/lists";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { ClickEvent } from "#engine/ClickEvent";
import { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { PK3UI } from "#ui/PK3UI";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { FeatureTool } from "../feature/FeatureTool";
import { showBasePicture } from "../grid/basePicture";
import { ManagerBase } from "../ManagerBase";
import { LastingEffect } from "../Others/LastingEffect";
import { announceEnd } from "./fightEnd";
import { fitRewards } from "./fitRewards";
import { showStamp } from "./showStamp";

type Result = netData.pbRaceFightResult2Game;

const SAME = "不变";
/** The list of rewards gets no wider; what doesn't fit there is scrolled to. */
const ROOM = 620;

/** How a challenge in the arena has ended, and what it has brought. */
export class ArenaRetPanel extends ManagerBase<PK3UI> {
  protected override readonly keepsOthers = true;

  private _hasWon = false;
  private _rewards: readonly Pair[] = [];
  private _result?: Result;
  private readonly _effect = new LastingEffect();

  static readonly getMe = single(() => create(ArenaRetPanel, PK3UI, "PK3", "pk.json"));

  override initManager(): void {
    UIStage.getInstance().registerChlgRetPanel(this);
  }

  /**
   * The three fields are stored before openMe, since afterOpen reads them and draws nothing
   * without a result.
   */
  showPanel(hasWon: boolean, rewards: readonly Pair[], result: Result): void {
    this._hasWon = hasWon;
    this._rewards = rewards;
    this._result = result;
    this.openMe();
  }

  override initPanel(): void {
    this._ui.labTypeName.text = "竞技场";
  }

  override afterOpen(): void {
    const { _ui: ui, _hasWon: hasWon, _result: result } = this;
    if (!result) return;
    // The effect object is handed over here and cleared again in afterClose, so the two calls
    // belong together.
    announceEnd(hasWon, this._effect, ui.imgEff, ui.imgState);
    showStamp(ui.imgMyState, hasWon);
    showStamp(ui.imgRivalState, !hasWon);
    this.showMe(result);
    this.showRival(result);
    const { listRwd, imgRwdGet } = ui;
    fitRewards(listRwd, this._rewards);
    // The cap comes after the rewards are fitted, so it applies to the resulting width: 700 is cut
    // to 620, while 400 stays.
    listRwd.width = Math.min(listRwd.width, ROOM);
    imgRwdGet.visible = this._rewards.length > 0;
  }

  /** Only a victory moves points. */
  private showMe({ myfinalracepoint, mychangeracepoint }: Result): void {
    const { labName, labLev, imgHead, imgBorder, labCP, imgArrow, labArrow } = this._ui;
    labName.text = MyLogicData.name;
    labLev.text = MyLogicData.getLevel();
    imgHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgBorder, 0, 0, true);
    labCP.text = myfinalracepoint;
    imgArrow.visible = this._hasWon;
    labArrow.text = this._hasWon ? mychangeracepoint : SAME;
  }

  /**
   * The arrow's picture and the amount mirror the player's side: his victory shows the rival's
   * change with the downward arrow, and a defeat hides the arrow and says the points are
   * unchanged.
   */
  private showRival(result: Result): void {
    const { labRivalName, labRivalLev, imgRivalHead, imgRivalBorder } = this._ui;
    const { labRivalCP, imgRivalArrow, labRivalArrow } = this._ui;
    const name = SysRef.othersManager.getPlatformName(result.targetname);
    labRivalName.text = name;
    labRivalLev.text = result.targetlev;
    // The portrait known under the rival's name comes first; if there is none, one is chosen by
    // his sex. The lookup takes the name as getPlatformName returns it, so displayInfo must be
    // keyed the same way.
    imgRivalHead.resID = this.portraitOf(name) ?? SexType.toPortrait(result.targetsex);
    FeatureTool.setCosPortBorder(imgRivalBorder, result.targetheadframe);
    labRivalCP.text = result.targetfinalracepoint;
    imgRivalArrow.visible = this._hasWon;
    showBasePicture(imgRivalArrow, this._hasWon ? "downjiantou.png" : "upjiantou.png");
    labRivalArrow.text = this._hasWon ? result.targetchangeracepoint : SAME;
  }

  /** What the arena knows of somebody by his name. */
  private portraitOf(name: string): string | undefined {
    const display = SysRef.arenaManager.displayInfo.get(name);
    if (!display) return undefined;
    // Entries come in different shapes: one with a card carries a ready head, one with simpleinfo
    // gives a headId to turn into an icon, and the rest fall back to id 0.
    if ("card" in display) return display.head;
    return FeatureTool.getIcon("simpleinfo" in display ? display.simpleinfo?.headId : 0);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnReturnArena, btnStatistics, btnExit } = this._ui;
    // The statistics button does nothing while no last challenge is recorded.
    const record = SysRef.arenaField.lastChlgInfo;
    if (target === btnStatistics) {
      if (record) CombatStatisticsPanel.getMe().showStatistics(record);
    } else if (target === btnExit) this.closeMe();
    else if (target === btnReturnArena || !(target instanceof Button)) this.goBack();
  }

  /**
   * If the arena is still open, closing this panel is enough. Otherwise the interface is switched
   * to home mode first and the arena is opened after that.
   */
  private goBack(): void {
    this.closeMe();
    if (SysRef.arenaManager.isOpen) return;
    SysRef.funEntranceManager.changeUI2HomeMode();
    SysRef.arenaManager.openMe();
  }

  /**
   * With the fight field still open, the field decides what else to close; without it, the arena
   * manager asks for its page.
   */
  override afterClose(): void {
    const { arenaField, arenaManager } = SysRef;
    this._effect.clear();
    if (arenaField.isOpen) arenaField.checkCloseFieldRelative();
    else arenaManager.askPage();
  }
}
