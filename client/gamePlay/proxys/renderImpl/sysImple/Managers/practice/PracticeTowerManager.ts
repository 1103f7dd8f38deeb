/*
 * Keeps the player's state in the trial tower and draws the main screen from it. Answers come in
 * through `hears` and the two handlers added in `initManager`; those that carry progress are
 * written to `myInfo`, and the floors and red dots are then worked out from there. A challenge or
 * sweep that lacks a time waits in `flag` and `index` until `bought` sends it. The ranking and the
 * player's own victories are kept alongside, for the panels that show them.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { shilianzhitaUI } from "#ui/shilianzhitaUI";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { learnOnceOpen } from "../funcOpen/learnOnceOpen";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { MapActType } from "../Others/MapActType";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { RaceMainPanel } from "../race/RaceMainPanel";
import { RankType } from "../rank/RankType";
import { PracticeTowerChaPanel } from "./PracticeTowerChaPanel";
import { PracticeTowerCmd } from "./PracticeTowerCmd";
import { PracticeTowerRankPanel } from "./PracticeTowerRankPanel";
import { PracticeTowerRwdPanel } from "./PracticeTowerRwdPanel";
import { PracticeTowerRwdTpl } from "./PracticeTowerRwdTpl";
import { PracticeTowerTimeBuyPanel } from "./PracticeTowerTimeBuyPanel";
import { PracticeTowerTpl } from "./PracticeTowerTpl";
import { PracticeType } from "./PracticeType";
import type { OwnVictory } from "./records";
import { TowerState } from "./TowerState";

const RULES = 3;
const PLENTY = "#493333";
const NONE_LEFT = "#bc3131";
/** What waits for a purchase: 1 a challenge, 2 a sweep. */
const SWEEP = 2;

/** A place in the tower's ranking. */
export interface TowerPlace extends netData.pbTowerRankSingle {
  type: number;
  rank: number;
}

/** The higher floor first, then fewer rounds, then who was there earlier. */
const better = (one: netData.pbTowerRankSingle, other: netData.pbTowerRankSingle): number =>
  other.record - one.record || one.round - other.round || one.triggertime - other.triggertime;

/** The trial tower: its floors, and what today still allows. */
export class PracticeTowerManager extends ManagerBase<shilianzhitaUI> {
  protected override readonly rules = RULES;
  readonly myInfo = new TowerState();
  /** A request that waits for a purchase, and its floor. */
  flag = 0;
  index = 0;
  private _towerInfo: readonly TowerPlace[] = [];
  /**
   * Keyed by floor, so a newer victory over the same floor replaces the older one.
   */
  private readonly _selfVideoDic = new Map<number, OwnVictory>();

  constructor() {
    super(shilianzhitaUI, "shilianzhita", "shilianzhita.json");
  }

  protected override readonly hears = hearing({
    [PracticeTowerCmd.RET_INFO_UI]: info => this.update(info),
    [PracticeTowerCmd.REDPOINT_INFO]: () => RDBinder.sendTip(this, RDType.PRACTICE_TOWER, true),
    [PracticeTowerCmd.MSG_RANK_INFO]: ({ infos }) => this.rankPlayers(infos),
    // The result can arrive while the battle is still running. Until it has been seen `myInfo`
    // isn't touched either, so floors and dots don't give the outcome away.
    [PracticeTowerCmd.RET_FIGHT_INFO]: result => SysRef.practiceTowerField.onceSeen(() => this.showResult(result)),
    [PracticeTowerCmd.MSG_VIDOE_SELF]: victories => this.keepVictories(victories),
    [PracticeTowerCmd.RET_WIPE]: answer => this.swept(answer),
    [PracticeTowerCmd.RET_RWD_GET]: answer => this.claimed(answer),
    // What is on the screen counts for the day before. Opening it again asks for the new state.
    [DAY_CHANGED]: () => this.closeMe(),
    [UINotice.VIP_LEV_CHANGE]: () => this.isOpen && this.renderFloors(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_shilianzhitajiangli_tbl", PracticeTowerTpl);
    this.registerTplParser("mydb_shilianzhitamubiao_tbl", PracticeTowerRwdTpl);
    // a fund pays for its floors
    learnOnceOpen(FunID.PRACTICE_TOWER, PracticeTowerCmd.RET_INFO_UI, () => this.askState());
    // Code 0 means that the challenge was accepted, so the tower's windows make way for the
    // battle. With another code they stay open.
    SendMsgTools.addOperMsgHandler(PracticeTowerCmd.RET_CHA, (_id, code) => {
      if (!code) this.leave();
    });
    SendMsgTools.addOperMsgHandler(PracticeTowerCmd.RET_TIME_BUY, (_id, code, result) => {
      if (!code) this.bought(result?.nParam1 ?? 0);
    });
  }

  // ---- what the server tells

  private update({ code, rankinfo, donetime, buyedtime, topfloor, targetindex }: netData.pbTowerUI): void {
    // A refused request leaves the known state as it was.
    if (code) return;
    if (rankinfo) this.rankPlayers(rankinfo.infos);
    // The names differ from the message: `donetime` becomes `usedtime`, and `targetindex` becomes
    // `index`, the progress through the goals.
    Object.assign(this.myInfo, { usedtime: donetime, buyedtime, topfloor, index: targetindex });
    if (this.isOpen) {
      this.renderFloors();
      // Only a full state moves the list back to the top. Sweeping and buying redraw through
      // `timesChanged`, which leaves the position alone.
      this._ui.listTower.scrollTo(0);
    }
    this.checkTip();
  }

  private rankPlayers(infos: readonly netData.pbTowerRankSingle[]): void {
    // An empty list doesn't wipe the ranking that is already known.
    if (!infos.length) return;
    // Ranks follow from the sorted order, not from the message. Floors 12, 15 and 12 in 5, 9 and 3
    // rounds become 15 at rank 1, 12 in 3 rounds at rank 2 and 12 in 5 rounds at rank 3.
    this._towerInfo = infos.toSorted(better).map((info, index) => ({ ...info, type: RankType.TOWER, rank: index + 1 }));
  }

  private keepVictories({ infos }: netData.pbTowerRecordSelf): void {
    for (const { floor, fightid, rounds } of infos) this._selfVideoDic.set(floor, { floor, fightid, round: rounds });
  }

  /** Keeps what a battle has changed, and shows how it ended. */
  private showResult({ donetime, topfloor, prizeitems, iswin }: netData.pbTowerFightResult): void {
    // Done before a panel opens, because `maxFloor` and `reqChaNextStage` count from `topfloor`.
    Object.assign(this.myInfo, { usedtime: donetime, topfloor });
    const { insTpl, insID: last } = SysRef.practiceTowerField;
    // The field's current battle names the floor; if there is none any more, the last one decided
    // does.
    const insID = insTpl?.id ?? last;
    const { PRACTICE_TOWER } = MapActType;
    if (iswin)
      ChlgRwdPanel.getMe().showPanel({ rwds: ItemTool.querySrvItems(prizeitems) }, PRACTICE_TOWER, false, insID);
    else ChlgFailPanel.getMe().showPanel(PRACTICE_TOWER, insID);
    this.checkTip();
  }

  private swept({ thecode, prizeitems, daywipetime }: netData.pBTowerWipeRet): void {
    SendMsgTools.msgByOper(PracticeTowerCmd.RET_WIPE, thecode);
    if (thecode) return;
    // The server's count replaces the old one. It is not added up here, so a repeated answer does
    // no harm.
    this.myInfo.usedtime = daywipetime;
    ItemGetPanel.getMe().showPanel(ItemTool.querySrvItems(prizeitems));
    this.timesChanged();
  }

  private bought(times: number): void {
    // Copied first, because both fields are reset below before the request goes out.
    const { flag, index: parm1 } = this;
    // `times` is taken as the total bought, not as an addition to it.
    this.myInfo.buyedtime = times;
    PracticeTowerTimeBuyPanel.getMe().closeMe();
    // Without this a later purchase made with the buy button would send the old request again.
    this.flag = this.index = 0;
    // With flag 2 and index 1 floor 1 is swept; another flag but 0 sends a challenge. Flag 0 means
    // that the time was bought for its own sake, and nothing is sent.
    const querytype = flag === SWEEP ? PracticeType.REQ_WIPE : PracticeType.PRACTICE_CHA_REQ;
    if (flag) this.sendRpcNotice(PracticeTowerCmd.REQ_INFO, { querytype, parm1 });
    this.timesChanged();
  }

  private claimed({ thecode, prizeitems, theindex }: netData.pbTowerQueryTargetRet): void {
    SendMsgTools.msgByOper(PracticeTowerCmd.RET_RWD_GET, thecode);
    if (thecode) return;
    this.myInfo.index = theindex;
    ItemGetPanel.getMe().showPanel(ItemTool.querySrvItems(prizeitems));
    // Needs the new `index` from above, or the goal just paid would still look open.
    PracticeTowerRwdPanel.getMe().refreshPanel(this.myInfo);
    this.checkTip();
  }

  private timesChanged(): void {
    if (this.isOpen) this.renderFloors();
    this.checkTip();
  }

  // ---- for others

  /** The best players, the first first. */
  get TowerInfo(): readonly TowerPlace[] {
    return this._towerInfo;
  }

  /** There is no higher floor. */
  get maxFloor(): boolean {
    return this.myInfo.topfloor === this.myInfo.floors.length;
  }

  /** The player's own victory over a floor. */
  getSelfVideo(floor: number): OwnVictory | undefined {
    return this._selfVideoDic.get(floor);
  }

  /** Not every server tells by itself how far the player is. */
  askState(): void {
    this.sendRpcNotice(PracticeTowerCmd.REQ_INFO, { querytype: PracticeType.PRACTICE_UI });
  }

  reqChaNextStage(): void {
    if (this.maxFloor) return;
    // A top floor of 4 asks for floor 5; with nothing beaten yet it asks for floor 1.
    const parm1 = this.myInfo.topfloor + 1;
    this.sendRpcNotice(PracticeTowerCmd.REQ_INFO, { querytype: PracticeType.PRACTICE_CHA_REQ, parm1 });
  }

  checkTip(): void {
    // As long as the tower isn't available to the player, no dot is touched.
    if (!SysRef.funcopenManager.sysAvailable(FunID.PRACTICE_TOWER)) return;
    const { hasGoal, timesLeft } = this.myInfo;
    // before the first floor there is nothing to sweep
    const canGoOn = timesLeft > 0 || hasGoal;
    // The reward dot stands for goals alone, the other two for goals or times. With 2 times left
    // and no goal reached, this one is off and those are on.
    RDBinder.sendTip(this, RDType.PRACTICE_TOWER_RWD, hasGoal);
    for (const dot of [RDType.PRACTICE_TOWER, RDType.RACETOWER_PRAC]) RDBinder.sendTip(this, dot, canGoOn);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    // The battle field is asked first. If it answers true the tower doesn't open, and the check
    // for the function isn't made.
    return !SysRef.practiceTowerField.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.PRACTICE_TOWER);
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, RaceMainPanel.getMe());
    RDBinder.bindRD(this._ui.imgTipRwd, RDType.PRACTICE_TOWER_RWD);
  }

  override afterOpen(): void {
    // Shows what is already known at once; the answer to the request then redraws it through
    // `update`.
    this.renderFloors();
    this.askState();
  }

  private renderFloors(): void {
    const { listTower, labRestCnt, labLeftTime } = this._ui;
    const { myInfo } = this;
    listTower.array = myInfo.list();
    labRestCnt.text = `${myInfo.timesLeft}/${myInfo.freetime}`;
    labRestCnt.color = myInfo.timesLeft ? PLENTY : NONE_LEFT;
    labLeftTime.text = `剩余购买次数: ${myInfo.buysLeft}`;
  }

  private leave(): void {
    // The challenge panel is a window of its own and wouldn't close along with the tower.
    PracticeTowerChaPanel.getMe().closeMe();
    this.closeMe();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBuy, btnRank, btnRwdBox } = this._ui;
    if (target === btnRank) PracticeTowerRankPanel.getMe().showPanel(this._towerInfo);
    if (target === btnRwdBox) PracticeTowerRwdPanel.getMe().showPanel(this.myInfo);
    if (target !== btnBuy) return;
    // With no purchase left the shop isn't opened, only a message appears.
    if (this.myInfo.buysLeft) PracticeTowerTimeBuyPanel.getMe().showPnael(this.myInfo.price);
    else SendMsgTools.message("已无购买次数");
  }
}

provideManager("practiceTower", PracticeTowerManager);
