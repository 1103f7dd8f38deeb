import { MotionCfg } from "#client/gamePlay/proxys/avatarImpl/role/MotionCfg";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { Logger } from "#client/vudra/tools/log/Logger";
import { BuffUpdateType } from "../BuffUpdateType";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import { DmgType } from "../DmgType";
import type { StatusChange } from "../FightRecord";
import { playOnce } from "../playOnce";

const { ADD, MERGE, EXPIRED, DELETE, ROUND_CHANGE } = BuffUpdateType;
const newOnes: readonly number[] = [ADD, MERGE];
const gone: readonly number[] = [EXPIRED, DELETE];

const rowOf = ({ statusid }: StatusChange) => QueryTools.getLevelTpl(statusid, 1, "mydb_status_tbl");

/** Plays what happens to the statuses of a unit, and what they do to it. */
export class StatusPlay {
  constructor(private readonly _field: CombatFieldBase) {}

  /** Plays changes one after the other; gives the time that deaths take, for which whoever asks has to wait. */
  processBuffs(stage: CombatStage, changes: readonly StatusChange[] = [], offset = 0): number {
    if (!stage.cret) return 0;
    const dying = stage.model?.doll.getMotionT(MotionCfg.DIE) ?? 0;
    let deaths = 0;
    for (const change of changes) {
      this._field.timeRun(offset + deaths, this, this.play, [stage, change]);
      if (this.kills(change)) deaths += dying;
    }
    return deaths;
  }

  private kills(change: StatusChange): boolean {
    if (!change.changehp || change.finalhp > 0 || change.changetype === DELETE) return false;
    return !this.isSilent(change) && change.changetype !== ROUND_CHANGE;
  }

  /** Some are only there to be seen. */
  private isSilent(change: StatusChange): boolean {
    return newOnes.includes(change.changetype) && Boolean(rowOf(change)?.noAtkRet);
  }

  private play(stage: CombatStage, change: StatusChange): void {
    const { changetype, statusid, statuslv } = change;
    if (changetype === ROUND_CHANGE) return stage.changeStateRound(statusid, statuslv);
    if (!this.isSilent(change)) this.processBuffRet(stage, change, changetype === DELETE);
    if (!rowOf(change)) return Logger.getMe().error(`战斗未找到buff，id=${statusid}`, this);
    if (newOnes.includes(changetype)) {
      stage.attachStatus(change);
      this._field.feedback.flyBuff(stage, change);
    } else if (gone.includes(changetype)) stage.deleteStatus(statusid);
  }

  /** Shows life, shields and energy after a change. */
  private processBuffRet(stage: CombatStage, change: StatusChange, withoutHP: boolean): void {
    const { feedback } = this._field;
    const { changehp, finalhp, shield, xsshield, xsenergy } = change;
    // what ends early may come without them
    if (!withoutHP || shield || xsshield || xsenergy) feedback.refreshShields(stage, change);
    if (withoutHP || !changehp) return;
    playOnce(stage.modelStage, rowOf(change)?.beatEff, stage.isFoe);
    feedback.flyNum(stage, DmgType.BUFF, changehp, finalhp);
  }
}
