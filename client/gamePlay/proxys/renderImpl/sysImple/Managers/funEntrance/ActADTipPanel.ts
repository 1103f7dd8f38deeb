import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { maidian1UI } from "#ui/maidian1UI";
import type { StageReward } from "../combat/adventure/StageRwdCell";
import { ManagerBase } from "../ManagerBase";
import { nameAdvert } from "../Others/nameAdvert";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

/** The place of these adverts. */
const ADVERT = 4;
const WATCHED = "28.114";
const CHEST = 206_073;
const CHEST_TAB = 0;

/** What players get for adverts: a treasure chest some times a day, and more for the stages that they have cleared. */
export class ActADTipPanel extends ManagerBase<maidian1UI> {
  protected override readonly keepsOthers = true;

  private _cb?: () => void;

  static readonly getMe = single(() => create(ActADTipPanel));

  constructor() {
    super(maidian1UI);
  }

  /** Opens it; the callback runs after the next chest. */
  showMe(opened?: () => void): void {
    this._cb = opened;
    this.openMe();
  }

  // ---- the rewards for stages

  /** Rewards that were taken for an advert come last. */
  private get stageRewards(): StageReward[] {
    const chests = SysRef.stageRwdManager;
    const rewards = TplTable.getTbl("mydb_maoxianguanggaojiangli_tbl")
      .getTplUnits()
      .map(tpl => ({ tpl, got: chests.stageData(tpl.id)?.got ?? false, adGot: chests.rwdGot(tpl.id) }));
    return [...rewards.filter(({ adGot }) => !adGot), ...rewards.filter(({ adGot }) => adGot)];
  }

  /** Whether one of them waits for an advert. */
  get open(): boolean {
    const cleared = SysRef.stageRwdManager.insInfo?.finishedroundindex;
    return cleared !== undefined && this.stageRewards.some(({ tpl, adGot }) => !adGot && tpl.reqStage <= cleared);
  }

  /** The one that comes next; 0 when all are taken. */
  get adIndex(): number {
    return this.stageRewards.find(({ adGot }) => !adGot)?.tpl.id ?? 0;
  }

  // ---- the screen

  override initPanel(): void {
    const { _ui: ui } = this;
    ui.tabType.on("change", this, this.showTab);
    nameAdvert(ui.btnPlay);
    UITools.fillIcon2Ctn(CHEST, ui.ctn);
    UITools.bindListScrollTip(ui.listRwds, ui.imgTipNext);
    for (const dot of [ui.imgTipAct, ui.imgTipAct1]) RDBinder.bindRD(dot, RDType.ACT_AD);
    RDBinder.bindRD(ui.imgTipRwd, RDType.STAGE_AD);
  }

  override afterOpen(): void {
    this.refreshPanel();
  }

  /** Shows what has changed, and whether there is something to get. */
  refreshPanel(): void {
    if (this.isOpen) this.showTab();
    RDBinder.sendTip(this, RDType.STAGE_AD, this.open);
  }

  private showTab(): void {
    const { tabType, boxAct, boxRwd, btnPlay, listRwds } = this._ui;
    boxAct.visible = tabType.selectedIndex === CHEST_TAB;
    boxRwd.visible = !boxAct.visible;
    if (boxAct.visible) btnPlay.disabled = !SysRef.actEntranceManager.cntEnough;
    else listRwds.array = this.stageRewards;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnPlay } = this._ui;
    if (target === btnPlay) PfApi.getMe().showAd(ADVERT, "宝箱奖励", () => this.watched());
  }

  private watched(): void {
    // until the server has counted it nobody knows whether there is another
    this._ui.btnPlay.disabled = true;
    this.sendRpcNotice(WATCHED);
    const opened = this._cb;
    this._cb = undefined;
    opened?.();
  }
}
