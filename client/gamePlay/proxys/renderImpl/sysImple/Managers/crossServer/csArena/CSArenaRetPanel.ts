import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import type { kfltjiesuanUI } from "#ui/kfltjiesuanUI";
import { CombatStatisticsPanel, type MatchFight } from "../../combat/statistics/CombatStatisticsPanel";
import { ManagerBase } from "../../ManagerBase";
import { LastingEffect } from "../../Others/LastingEffect";
import type { PrizeCard, RollBox } from "./RollBox";

/** What has come of a challenge, and its fights. */
export interface Outcome {
  res: netData.pbLeiTaiQueryFightRet;
  battle: readonly MatchFight[];
}

interface Look {
  effect: string;
  sound: string;
  /** The guide that the first result brings. */
  guide: number;
}

/** How a challenge has ended: the points of both sides, and three cards of which one is free. */
export abstract class CSArenaRetPanel extends ManagerBase<kfltjiesuanUI> {
  protected override readonly keepsOthers = true;
  protected abstract readonly look: Look;

  private _info?: Outcome;
  private readonly _effect = new LastingEffect();

  override initManager(): void {
    UIStage.getInstance().registerChlgRetPanel(this);
  }

  open(info: Outcome): void {
    this._info = info;
    this.openMe();
  }

  override afterOpen(): void {
    const { _ui: ui, _info: info, look } = this;
    if (!info) return;
    SysRef.soundCtrl.playEffectSound(look.sound);
    this._effect.play(ui.imgEff, look.effect, "texiao", "loop");
    ui.boxRes.dataSource = info.res;
    this.refresh();
    const { csArenaManager } = SysRef;
    if (!csArenaManager.firstGuide) return;
    csArenaManager.firstGuide = false;
    SysRef.guideManager?.pushGuide(look.guide);
  }

  /** Shows the cards as they lie now. */
  refresh(): void {
    if (!this.isOpen || !this._info) return;
    const { listRoll, labFree, labRestT4Close } = this._ui;
    listRoll.array = SysRef.csArenaManager.getRollPrize(this._info.res.resultid);
    labFree.visible = (listRoll.array[0] as PrizeCard | undefined)?.state === 0;
    labRestT4Close.visible = labFree.visible;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnStatistics, btnDone } = this._ui;
    if (target === btnStatistics) CombatStatisticsPanel.getMe().showStatisticses(this._info?.battle ?? []);
    else if (target === btnDone) this.closeMe();
  }

  /** Whoever leaves without a card gets the first one. A card that is being turned comes by itself. */
  override afterClose(): void {
    const { listRoll } = this._ui;
    const [first] = listRoll.array as PrizeCard[];
    const isTurning = (listRoll.cells as RollBox[]).some(({ hasEff }) => hasEff);
    if (!isTurning && first?.state === 0 && !SysRef.csArenaManager.hasTaken(first.fightid))
      SysRef.csArenaManager.takeCard(first);
    this._effect.clear();
    this._info = undefined;
  }
}
