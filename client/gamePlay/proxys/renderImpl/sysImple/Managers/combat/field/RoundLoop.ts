import type { Container } from "#engine/Container";
import type { ActionBase } from "../action/ActionBase";
import { createAction } from "../action/createAction";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import { CombatTween } from "../CombatTween";
import type { ActionInfo, Round, SkillEffect } from "../FightRecord";

/** How long the next step waits for fighters who have come in. */
const ENTRANCE = 500;
/** How long the field stays after the last round. */
const FAREWELL = 1000;

/**
 * Plays the rounds of a record, one step after the other: the actions before the round, what statuses do, and then the
 * round's actions. An action plays itself and calls back when it has ended; triggered ones play within another.
 */
export class RoundLoop {
  /** The round that is played, from 1. */
  private _round = 0;
  private _roundInfo?: Round;
  /** The steps of the round, and which of them is played. */
  private _drivingActs: ActionBase[] = [];
  private _step = -1;
  /** The next status entry, and what follows from the present one. */
  private _roundBuffIndex = 0;
  private _roundBuffSteps: ActionInfo[] = [];
  /** Who stands above the darkness during a step. */
  private readonly _lit = new Set<CombatStage>();

  constructor(private readonly _field: CombatFieldBase) {}

  get round(): number {
    return this._round;
  }
  get step(): number {
    return this._step;
  }
  get drivingActs(): readonly ActionBase[] {
    return this._drivingActs;
  }

  clear(): void {
    this._round = 0;
    this._roundInfo = undefined;
    this._drivingActs = [];
    this._step = -1;
    this._lit.clear();
  }

  // ---- a round

  startRound(round: number): void {
    const info = this._field.chlgInfo?.rounds[round - 1];
    if (!info || round === this._round) return;
    this._round = round;
    this._step = -1;
    this._roundInfo = info;
    this._roundBuffIndex = 0;
    for (const isFoe of [false, true]) this._field.relicOf(isFoe).energy += 1;
    this._field.info.renderRound();
    this.parseRoundInfo(info);
    this.processEnergyChange(info);
    this.checkNextPreRoundStep();
  }

  /** A triggered action belongs to the one before it, which plays it in its own time. */
  private parseRoundInfo({ allaction }: Round): void {
    this._drivingActs = [];
    for (const info of allaction?.actions ?? []) {
      const action = createAction(this._field, info);
      const driving = this._drivingActs.at(-1);
      if (!action.isToggle) this._drivingActs.push(action);
      else if (driving) {
        action.drivingAct = driving;
        driving.addToggleAct(action);
      }
    }
  }

  private processEnergyChange({ xsenergychanges }: Round): void {
    for (const { tmpid, finalval } of xsenergychanges) {
      const stage = this._field.getCombatStage(tmpid);
      if (stage) this._field.feedback.refreshEnergy(stage, finalval);
    }
  }

  /** First come the actions before the round. */
  private checkNextPreRoundStep(): void {
    if (this._drivingActs[this._step + 1]?.isPreRound) this.playNext();
    else this.checkProcessRoundBuff();
  }

  /** Then statuses do what they do, one unit after the other. */
  private checkProcessRoundBuff(): void {
    const entry = this._roundInfo?.statuseffects[this._roundBuffIndex];
    if (!entry) return this.checkNextStep();
    this._roundBuffIndex += 1;
    const stage = this._field.getCombatStage(entry.tmpid);
    if (!stage) return this.checkProcessRoundBuff();
    this._roundBuffSteps = [...(entry.statusactions?.actions ?? [])];
    const time = this._field.statuses.processBuffs(stage, entry.selfstatuschange?.changeInfo);
    this._field.timeRun(time, this, this.checkProcessRoundBuffStep);
  }

  /** Plays the next action that followed from a status. */
  checkProcessRoundBuffStep(): void {
    const info = this._roundBuffSteps.shift();
    if (info) createAction(this._field, info, false, true).run();
    else this.checkProcessRoundBuff();
  }

  /** Then the round's own actions. */
  private checkNextStep(): void {
    if (this._step + 1 < this._drivingActs.length) this.playNext();
    else this.finishCurRound();
  }

  private playNext(): void {
    this._step += 1;
    this._drivingActs[this._step].run();
  }

  /** A step of the round has ended. */
  checkNextDrivingStep(): void {
    const action = this._drivingActs[this._step];
    if (!action) return;
    const actor = this._field.getCardObj(action.actInfo.tmpid);
    if (actor && this._field.isRelic(actor.tmpid)) this._field.relicOf(!actor.isplayerteam).energy = 0;
    if (action.isPreRound) this.checkNextPreRoundStep();
    else this.checkNextStep();
  }

  private finishCurRound(): void {
    for (const stage of this._field.stageDic.values()) stage.updateStatesAfterRound();
    if (this._field.chlgInfo?.rounds[this._round]) this.startRound(this._round + 1);
    else this._field.timeRun(FAREWELL, this._field, this._field.checkFinishChlg);
  }

  // ---- around a step

  /** Puts those who matter in front. What is triggered while the field is dark is lit too. */
  beginStep(action: ActionBase): void {
    const { view } = this._field;
    const actor = action.getActor();
    if (!view || !actor || !action.actInfo.castskills) return;
    if (action.skillTpl?.hilightCrets || view.imgFuryMask.visible) {
      view.imgFuryMask.visible = true;
      for (const stage of this.targetsOf(action.actInfo)) this.light(stage);
      if (!this._field.isRelic(action.actInfo.tmpid)) this.light(actor);
    } else putInFront(actor.isFoe ? view.boxTargetStage : view.boxSelfStage, [view.boxSelfStage, view.boxTargetStage]);
  }

  private light(stage: CombatStage): void {
    if (this._lit.has(stage)) return;
    this._lit.add(stage);
    stage.changeRootLayer(this._field.view!.imgFuryMask);
  }

  /** Puts everybody back to his place and lets others come in; gives how long the next step waits for them. */
  finishStep(info: ActionInfo): number {
    const { view, feedback, fighters } = this._field;
    feedback.endStep();
    if (view) view.imgFuryMask.visible = false;
    fighters.showAlters();
    const actor = this._field.getCombatStage(info.tmpid);
    for (const stage of new Set([...(actor ? [actor] : []), ...this.targetsOf(info), ...this._lit])) {
      CombatTween.clearAll(stage.root);
      stage.changeRootLayer(stage);
      stage.recoverStagePos();
    }
    this._lit.clear();
    return fighters.switchAlter(info.switchs) ? ENTRANCE : 0;
  }

  private targetsOf({ castskills }: ActionInfo) {
    const stages = castskills?.targets.map(({ maineffect }) => this._field.getCombatStage(maineffect?.tmpid));
    return stages?.filter(stage => stage !== undefined) ?? [];
  }

  /** Shows at once what an action leaves behind, when it can't be played. */
  settle({ tmpid, castskills, selfstatuschange, xsenergyfinal }: ActionInfo): void {
    const { feedback, statuses } = this._field;
    const effects = castskills?.targets.flatMap(({ maineffect, specialeffects }) => [maineffect, ...specialeffects]);
    for (const effect of effects ?? []) if (effect) this.settleEffect(effect);
    const actor = this._field.getCombatStage(tmpid);
    if (!actor) return;
    statuses.processBuffs(actor, selfstatuschange?.changeInfo);
    if (castskills) feedback.refreshEnergy(actor, xsenergyfinal);
  }

  private settleEffect({ tmpid, changehp, finalhp, statuschange }: SkillEffect): void {
    const stage = this._field.getCombatStage(tmpid);
    if (!stage) return;
    if (changehp) this._field.feedback.refreshHP(stage, finalhp);
    this._field.statuses.processBuffs(stage, statuschange?.changeInfo);
  }
}

/** Draws one of two neighbours over the other. */
function putInFront(front: Container, both: readonly Container[]): void {
  const { parent } = front;
  if (!parent) return;
  const places = both.map(box => parent.getChildIndex(box)).sort((a, b) => a - b);
  parent.setChildIndex(front, places[1]);
}
