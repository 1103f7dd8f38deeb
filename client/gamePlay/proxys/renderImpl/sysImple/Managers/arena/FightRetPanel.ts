import { world } from "#client/game/acg/logic/world";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { pk8UI } from "#ui/pk8UI";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { FeatureTool } from "../feature/FeatureTool";
import { ManagerBase } from "../ManagerBase";
import { LastingEffect } from "../Others/LastingEffect";

const PATIENCE = 5000;

const [WON, LOST] = ["img_sheng1.png", "img_bai1.png"].map(file => getFullResUrl("uiAtlasClip", "pk", file));

/** How a duel has ended, for the one who asked for it. */
export class FightRetPanel extends ManagerBase<pk8UI> {
  private static _me?: FightRetPanel;

  private _info?: netData.pbQueryFightResultRet;
  private readonly _timer = new TimerServer(TimerCountMode.COUNT_DOWN, true, "[s]秒后关闭");
  private readonly _eff = new LastingEffect();

  static getMe(): FightRetPanel {
    FightRetPanel._me ??= create(FightRetPanel, pk8UI, "pk8", "pk.json");
    return FightRetPanel._me;
  }

  showPanel(result: netData.pbQueryFightResultRet): void {
    this._info = result;
    this.openMe();
  }

  override initManager(): void {
    this._timer.timerListener = (left, text) => {
      this._ui.labTime.text = text;
      if (!left) this.closeMe();
    };
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
  }

  override afterOpen(): void {
    const [duel] = SysRef.playerInter.fightInfo;
    const rival = duel?.tardisplayinfo?.simpleinfo;
    if (!rival) return this.closeMe();
    this.showMe();
    this.showRival(rival);
    this.showResult(this._info?.win === true);
    this._timer.startCount(PATIENCE);
  }

  private showMe(): void {
    const { labMyName, imgMyIcon, labMyLev, imgMyPort } = this._ui;
    labMyName.text = StrTools.cutSrvSuffix(MyLogicData.name);
    imgMyIcon.resID = SexType.getMyIcon();
    labMyLev.text = world.data.wealth.level;
    FeatureTool.setCosPortBorder(imgMyPort, 0, 0, true);
  }

  private showRival(rival: netData.stSimpleDisplayInfo): void {
    const { labRivalName, imgRivalIcon, labRivalLev, imgRivalPort } = this._ui;
    labRivalName.text = StrTools.cutSrvSuffix(rival.myname);
    imgRivalIcon.resID = FeatureTool.getIcon(rival.headId);
    labRivalLev.text = rival.lev;
    FeatureTool.setPortBorderByDis(imgRivalPort, rival);
  }

  private showResult(hasWon: boolean): void {
    const { imgMyResult, imgRivalResult, boxEff } = this._ui;
    imgMyResult.skin = hasWon ? WON : LOST;
    imgRivalResult.skin = hasWon ? LOST : WON;
    this._eff.play(boxEff, hasWon ? "1012" : "1013", "texiao", "loop");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnStatus, btnClose } = this._ui;
    const record = SysRef.fightField.lastChlgInfo;
    if (target === btnClose) this.closeMe();
    else if (target === btnStatus && record) CombatStatisticsPanel.getMe().showStatistics(record);
  }

  override afterClose(): void {
    this._timer.stopCount();
    this._eff.clear();
    const { fightField } = SysRef;
    fightField.checkCloseFieldRelative();
    fightField.endOpenPanel = undefined;
  }
}
