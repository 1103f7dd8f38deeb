/*
 * Follows the recharge round that the server reports and shows its rewards. Each sync replaces the
 * whole state, from which the rows, the tip and the time left are derived; nothing is counted
 * here. Syncs may come before the screen exists, so drawing waits for it, and opening the screen
 * draws what has been kept.
 */
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { create } from "#engine/create";
import { countDown } from "#sys/Managers/Others/countDown";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { wechat6UI } from "#ui/wechat6UI";
import { showTimeLeft } from "../activity/details";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { PFActCmd } from "./PFActCmd";
import { ZSHLTpl } from "./ZSHLTpl";

/** A reward of the round: whether the player has recharged enough for it, and whether he has claimed it. */
export interface RoundReward {
  readonly tpl: TplRows["mydb_zhuanshuhaoli_tbl"];
  readonly isReached: boolean;
  readonly got: boolean;
}

/** Rewards for what players recharge on some platforms, in rounds that follow each other. */
export class ZSHLManager extends ManagerBase<wechat6UI> {
  /**
   * Undefined until the first sync; the getters then give 0 yuan and no rewards.
   */
  private _insInfo?: netData.pbWechatHaoliSyncInfo;

  protected override readonly hears = hearing({
    [SERVER_READY]: () => SysRef.actEntranceManager.setBtnState(BtnID.ZSHL, true, this),
    [PFActCmd.UPDATE_ZSHL]: info => this.update(info),
    [PFActCmd.RET_GET_ZSHL_RWD]: ({ errcode }) => SendMsgTools.msgByOper(PFActCmd.RET_GET_ZSHL_RWD, errcode),
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: () => this.showTime(),
  });

  static readonly getMe = single(() => create(ZSHLManager));

  constructor() {
    super(wechat6UI);
  }

  override initManager(): void {
    this.registerTplParser("mydb_zhuanshuhaoli_tbl", ZSHLTpl);
  }

  // ---- the round

  /** What the player has recharged in this round, in yuan. */
  get rechargeRMB(): number {
    return this._insInfo?.currechargermb ?? 0;
  }

  private get rewards(): RoundReward[] {
    const { curround, gotindexs = [] } = this._insInfo ?? {};
    const rows = QueryTools.getTplList("mydb_zhuanshuhaoli_tbl")?.filter(({ round }) => round === curround) ?? [];
    // Sorts the array that the filter made, so the table's list keeps its order. With 6 yuan paid,
    // the row for 6 is reached and the one for 30 is not; `gotindexs` holds row ids, not
    // positions.
    return rows
      .sort((one, other) => one.id - other.id)
      .map(tpl => ({ tpl, isReached: this.rechargeRMB >= tpl.reqRMB, got: gotindexs.includes(tpl.id) }));
  }

  private update(info: netData.pbWechatHaoliSyncInfo): void {
    // Stored first, because all that follows reads it through the getters.
    this._insInfo = info;
    this.showTime();
    const hasReward = this.rewards.some(({ isReached, got }) => isReached && !got);
    RDBinder.sendTip(this, RDType.ZSHL, hasReward);
    if (this._ui) this.render();
  }

  private showTime(): void {
    // Needs both the state and the screen. Both update and initPanel call this, so whichever comes
    // last starts the countdown.
    if (!this._insInfo || !this._ui) return;
    const { labRestT } = this._ui;
    // In seconds: a round of 14 days ends 1209600 after its start.
    const end = this._insInfo.roundstarttime + inSeconds.day * QueryTools.getConstant(constants.RECHARGE_ROUND_DAYS);
    countDown(labRestT, end, left => showTimeLeft(labRestT, left));
  }

  // ---- the screen

  override initPanel(): void {
    this.render();
    this.showTime();
  }

  /** The list begins behind what was claimed last. */
  private render(): void {
    const { listRwd, labRechargedRMB } = this._ui;
    const { rewards } = this;
    // Takes the last entry for the latest claim, so the order in which the server lists them
    // matters.
    const last = this._insInfo?.gotindexs.at(-1);
    listRwd.array = rewards;
    // Comes after the rows are set, since it refers to them. When 102 at index 1 was claimed last,
    // the list begins at index 2; with no claim findIndex gives -1, and the list begins at 0.
    listRwd.scrollTo(rewards.findIndex(({ tpl }) => tpl.id === last) + 1);
    labRechargedRMB.text = `${this.rechargeRMB}元`;
  }
}
