import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { CombatFieldBase } from "./CombatFieldBase";
import type { CombatStage } from "./CombatStage";
import type { SkillEffect, StatusChange } from "./FightRecord";

/** Shows what fights do: numbers, words and banners that fly, bars, shakes and sounds. */
export class CombatFeedback {
  /** The life that the defender's side has lost in this battle. */
  totalDmg = 0;

  constructor(private readonly _field: CombatFieldBase) {}

  /** Shows a number and the life after it; gives the delay before it starts. */
  flyNum(stage: CombatStage, _kind: number, change: number, finalHP: number, _effect?: SkillEffect): number {
    if (change) this.refreshHP(stage, finalHP);
    return 0;
  }

  /** Flies a word picture over a unit; "0" shows nothing. */
  flyImgWord(_stage: CombatStage, _picture: string): void {}
  /** Flies the word of a status. */
  flyBuff(_stage: CombatStage, _change: StatusChange): void {}
  /** Shows the banner with a skill's name on the unit's side. */
  flyWord(_stage: CombatStage, _picture: string): void {}
  /** Adds to what the present skill has done. */
  showAccumDmg(_hit: CombatStage, _damage: number): void {}

  refreshHP(stage: CombatStage, hp: number): void {
    stage.cret?.sv("curHP", hp);
    stage.refreshHPNFury();
  }
  /** Shows the life of a boss in the controls. */
  showTargetHP(cret: Cret): void {
    const row = cret.getTplInfo();
    const isBoss = row && "showHurtDmg" in row && row.showHurtDmg && row.showHurtDmg !== "0";
    if (isBoss && this._field.isOpen) SysRef.combatInfoManager?.updateTargetHP?.(cret.curHP, cret.maxHP);
  }
  refreshSd(stage: CombatStage, shield: number): void {
    stage.cret?.sv("curShield", shield);
  }
  refreshESd(stage: CombatStage, shield: number): void {
    stage.cret?.sv("curEShield", shield);
  }
  refreshEnergy(stage: CombatStage, energy: number): void {
    stage.cret?.sv("curRage", energy);
  }

  checkPlaySound(_sound: string, _delay: number): void {}
  checkShakeScreen(_shake: string, _delay: number, _mirror: boolean): void {}
  getLayerOfEff(_target: Container, _layer: number): Container | undefined {
    return undefined;
  }

  /** A step has ended: the skill's damage counts from 0 again, and its banners and boxes go. */
  endStep(): void {}

  /** The battle is over, or another begins: nothing of it stays on the screen. */
  clear(): void {
    this.totalDmg = 0;
  }
}
