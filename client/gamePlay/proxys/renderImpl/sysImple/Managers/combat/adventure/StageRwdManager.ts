/*
 * Keeps the chests in step with the progress that the server reports. Each report is stored, marks
 * the taken chests, sorts the list and passes the outcome on to the red dots, the open list, the
 * header and the advert panel. Cells and other features read the stored report through `insInfo`,
 * which is undefined until the first one arrives.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhandou7UI } from "#ui/zhandou7UI";
import { ActADTipPanel } from "../../funEntrance/ActADTipPanel";
import { hearing, ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CombatCmd } from "../CombatCmd";
import type { StageReward } from "./StageRwdCell";
import { StageRwdTpl } from "./StageRwdTpl";

/** The chests that stand along the way of the adventure. */
export class StageRwdManager extends ManagerBase<zhandou7UI> {
  protected override readonly keepsOthers = true;

  private _rewards: StageReward[] = [];
  private _info?: netData.pbAdventureInfo;

  constructor() {
    super(zhandou7UI);
  }

  protected override readonly hears = hearing({
    [CombatCmd.UPDATE_HUNT_INFO]: info => this.updateStageInfo(info),
    [CombatCmd.RET_STAGE_AD_RWD]: ({ thecode }) => this.advertRewarded(thecode),
  });

  override initManager(): void {
    this.registerTplParser("mydb_maoxianjieduanjiangli_tbl", StageRwdTpl);
  }

  // ---- how far the player is

  /** As the server said last. */
  get insInfo(): netData.pbAdventureInfo | undefined {
    return this._info;
  }

  stageData(id: number): StageReward | undefined {
    return this._rewards.find(({ tpl }) => tpl.id === id);
  }

  /** Whether a chest was taken for an advert. */
  rwdGot(id: number): boolean {
    // One index is enough because these chests go in order: 2 means that ids 1 and 2 are taken.
    return (this._info?.ggstepindex ?? 0) >= id;
  }

  private updateStageInfo(info: netData.pbAdventureInfo): void {
    this._info = info;
    // The rows are built with the first report; later ones change the flags of the same objects.
    if (!this._rewards.length)
      this._rewards = (QueryTools.getTplList("mydb_maoxianjieduanjiangli_tbl") ?? []).map(tpl => ({
        tpl,
        got: false,
        adGot: false,
      }));
    for (const reward of this._rewards) reward.got = info.stepprize.includes(reward.tpl.id);
    // A list of its own, which the sorting in place below doesn't touch.
    const left = this._rewards.filter(({ got }) => !got);
    this.sort(info.finishedroundindex);
    const isReached = left.some(({ tpl }) => info.finishedroundindex >= tpl.reqStage);
    // This tip lasts while any chest is left; the two after it need one that can be taken now.
    RDBinder.sendTip(this, RDType.STAGE_RWD_SHOW, left.length > 0);
    for (const id of [RDType.STAGE_RWD, RDType.STAGE]) RDBinder.sendTip(this, id, isReached);
    // Before the screen exists there is no list to fill; `initPanel` hands over the rewards then.
    if (this._ui) this._ui.listRwds.array = this._rewards;
    // Undefined when all are taken, which lets the header hide its box.
    SysRef.huntHeadManager.spStageRwd = left[0];
    ActADTipPanel.getMe().refreshPanel();
  }

  /** Rewards that can be taken come first, those that were taken last. */
  private sort(cleared: number): void {
    // Groups are 0 for ready, 1 for out of reach and 2 for taken. With 7 cleared, an untaken chest
    // for 6 gets 0 and one for 9 gets 1; within a group fewer stages come first.
    const group = ({ got, tpl }: StageReward): number => (got ? 2 : Number(cleared < tpl.reqStage));
    this._rewards.sort((one, other) => group(one) - group(other) || one.tpl.reqStage - other.tpl.reqStage);
  }

  private advertRewarded(code: number): void {
    SendMsgTools.msgByOper(CombatCmd.RET_STAGE_AD_RWD, code);
    const panel = ActADTipPanel.getMe();
    // The code is passed on for a message in any case, but only 0 means that something was given
    // and the panel must change.
    if (!code && panel.isOpen) panel.refreshPanel();
  }

  // ---- the screen

  override initPanel(): void {
    const { listRwds, imgTipNext } = this._ui;
    listRwds.array = this._rewards;
    UITools.bindListScrollTip(listRwds, imgTipNext);
  }
}

provideManager("stageRwdManager", StageRwdManager);
