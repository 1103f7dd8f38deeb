/*
 * Plans one hero's attack on one monster as a row of timed steps. The plan works out the times
 * from the skill, gives the steps to the scheduler and moves the shared pace on, so that attacks
 * planned with the same pace follow each other. Nothing is shown while planning; movement, effects
 * and the fall happen when the scheduler calls the steps.
 */
import { readInts } from "#client/game/resource/format/lists";
import { MotionCfg } from "#client/gamePlay/proxys/avatarImpl/role/MotionCfg";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container, Point } from "#engine/Container";
import { Tween } from "#engine/Tween";
import type { EffectLayers } from "../action/getLayerOfEff";
import { SkillEffects } from "../action/SkillEffects";
import type { CombatStage } from "../CombatStage";

/** Calls something after so long, unless the show ends before. */
export type Schedule = (ms: number, run: () => void) => void;

const MOVE = 300;
/** How far in front of his target somebody stops to strike. */
const REACH = 180;
const HIT = 500;

/**
 * The tables may say "0" as well as nothing for a motion or an effect that isn't there.
 */
const none = (text: string): boolean => !text || text === "0";

/** The times of a wave: when the next one may act, and how long the slowest shot has taken. */
export interface Pace {
  time: number;
  longestShot: number;
}

/** A hero of the hunt strikes a monster, which falls at the first hit. */
export class HuntAttack {
  private readonly _effects: SkillEffects;

  constructor(
    layers: EffectLayers,
    private readonly _hero: CombatStage,
    private readonly _target: CombatStage,
    private readonly _skill: SkillRow,
    private readonly _schedule: Schedule,
    private readonly _fallen: (monster: CombatStage) => void,
  ) {
    this._effects = new SkillEffects({ view: layers }, _skill);
  }

  /** Plans everything from `pace` on, and sets it to the end. */
  plan(pace: Pace): void {
    if (this._skill.isRange) this.shoot(pace);
    else this.strike(pace);
    // Added after either kind of attack, so it delays whoever is planned next with this pace.
    pace.time += this._skill.finishOffT;
  }

  /**
   * The hit waits for the flight and for retDelay, but only flight and hit count as the length of
   * the shot. With flyT 400 and no damage delays that is 400 + 500 = 900; if an earlier shot took
   * 1200, the pace still moves on by 1200.
   */
  private shoot(pace: Pace): void {
    const { flyEff, flyEffDelay, flyT, retDelay, infectionHit } = this._skill;
    pace.time += this.cast(pace.time);
    let shot = 0;
    if (!none(flyEff)) {
      pace.time += flyEffDelay;
      this._schedule(pace.time, () => this.fly());
      shot = flyT;
    }
    shot += this.hit(pace.time + shot + retDelay);
    if (infectionHit) pace.time += shot;
    pace.longestShot = Math.max(pace.longestShot, shot);
    pace.time += pace.longestShot;
  }

  /**
   * With a cast of 600 and a retDelay of 100 from 0 on, he arrives at 300, turns home at 900 and
   * is there at 1200. The hit runs from 1000 to 1500, so the pace ends at 1500.
   */
  private strike(pace: Pace): void {
    this._schedule(pace.time, () => this.goTo(this._target.root, REACH + this._skill.castPosOffX));
    pace.time += MOVE;
    pace.time += this.cast(pace.time);
    this._schedule(pace.time, () => this.goHome());
    const atHome = pace.time + MOVE;
    pace.time += this._skill.retDelay;
    pace.time += this.hit(pace.time);
    // The next one waits for the slower of the two, the hit or the way home.
    pace.time = Math.max(pace.time, atHome);
  }

  // ---- the steps; they give how long they take

  private cast(at: number): number {
    const { castMotion } = this._skill;
    const { model } = this._hero;
    this._schedule(at, () => {
      if (!none(castMotion)) model?.gotoAndPlay(false, castMotion, true);
      this._effects.cast(this._hero);
    });
    // The length is asked for while planning, since later times build on it; without a model the
    // cast takes no time.
    return model?.doll.getMotionT(castMotion) ?? 0;
  }

  private fly(): void {
    const from = this._hero.model;
    const to = this._target.model;
    if (from && to) this._effects.fly(from, to);
  }

  private hit(at: number): number {
    const delays = readInts(this._skill.dmgDelay, "|");
    this._schedule(at, () => this._effects.beat(this._target, -1));
    this._schedule(at + (delays[0] || 0), () => this.fell());
    // Delays of "100|200" make the hit last 500 + 300 = 800, while the monster falls once, after
    // the first 100. A first delay of 0 leaves the others out of the sum.
    return HIT + (delays[0] ? delays.reduce((sum, delay) => sum + delay, 0) : 0);
  }

  /**
   * Health and rage go to 0 before the bars are refreshed, and the owner hears of the fall last,
   * when the monster already looks beaten.
   */
  private fell(): void {
    const { cret, model } = this._target;
    if (!cret) return;
    model?.gotoAndPlay(false, MotionCfg.BEATEN);
    cret.sv("curHP", 0);
    cret.sv("curRage", 0);
    this._target.refreshHPNFury();
    this._fallen(this._target);
  }

  // ---- his way

  private goTo(target: Container, distance: number): void {
    const { moveMotion } = this._skill;
    if (!none(moveMotion)) this._hero.model?.gotoAndPlay(false, moveMotion, true);
    this.move(this._hero.root.parent!.fromOther(target, { x: distance, y: 0 }));
  }

  private goHome(): void {
    const { origRootX: x, origRootY: y } = this._hero;
    this.move({ x, y });
  }

  private move({ x, y }: Point): void {
    const { _hero: hero } = this;
    hero.moving = true;
    // The flag is lowered only when the tween is done, so it covers the whole way.
    const done = () => {
      hero.moving = false;
    };
    Tween.to<Container>(hero.root, { x, y }, MOVE, { done });
  }
}
