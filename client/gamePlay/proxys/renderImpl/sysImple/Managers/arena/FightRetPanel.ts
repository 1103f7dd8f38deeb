/*
 * Shows both players of a duel with the pictures of victory and defeat, and closes by itself.
 * `showPanel` keeps the result and opens the screen, but the result is only asked for `win`: the
 * rival comes from `ownDuel` of the player menu. After closing, the effect is cleared and the
 * field of the duel is told to close what belongs to it.
 */
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { pk8UI } from "#ui/pk8UI";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { FeatureTool } from "../feature/FeatureTool";
import { ManagerBase } from "../ManagerBase";
import { LastingEffect } from "../Others/LastingEffect";

/**
 * In seconds, as the text of the countdown shows them.
 */
const PATIENCE = 5;

/**
 * The names take the files in order, so both lists must be changed together.
 */
const [WON, LOST] = ["img_sheng1.png", "img_bai1.png"].map(file => getFullResUrl("uiAtlasClip", "pk", file));

/** How a duel has ended, for the one who asked for it. */
export class FightRetPanel extends ManagerBase<pk8UI> {
  protected override readonly keepsOthers = true;

  private _info?: netData.pbQueryFightResultRet;
  private readonly _eff = new LastingEffect();

  static readonly getMe = single(() => create(FightRetPanel, pk8UI, "pk8", "pk.json"));

  showPanel(result: netData.pbQueryFightResultRet): void {
    this._info = result;
    this.openMe();
  }

  override afterOpen(): void {
    const rival = SysRef.playerInter.ownDuel?.tardisplayinfo?.simpleinfo;
    // Without a rival there is nobody to show, so the panel closes before any label is filled.
    if (!rival) return this.closeMe();
    this.showMe();
    this.showRival(rival);
    // Only a plain `true` is a victory; a missing result counts as a defeat.
    this.showResult(this._info?.win === true);
    countDown(this._ui.labTime, fromNow(PATIENCE), "[s]秒后关闭", () => this.closeMe());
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
    // The pictures are always opposite: there is no look for a draw.
    imgMyResult.skin = hasWon ? WON : LOST;
    imgRivalResult.skin = hasWon ? LOST : WON;
    this._eff.play(boxEff, hasWon ? "1012" : "1013", "texiao", "loop");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnStatus } = this._ui;
    const record = SysRef.fightField.lastChlgInfo;
    // The record is read at the moment of the click; without one, the button does nothing.
    if (target === btnStatus && record) CombatStatisticsPanel.getMe().showStatistics(record);
  }

  override afterClose(): void {
    this._eff.clear();
    const { fightField } = SysRef;
    // This runs while `endOpenPanel` still has its value, which is cleared only afterwards.
    fightField.checkCloseFieldRelative();
    fightField.endOpenPanel = undefined;
  }
}
