/*
 * Gives typed, named access to the values that a creature keeps in `_data`. Numbers, flags and the
 * name fall back to 0, false or empty text, while objects such as the feature or the model may be
 * undefined. `Cret` and `Role` write most values straight to `_data`, others come in through `sv`,
 * and each getter reads the current value, so nothing has to be kept in step.
 */
import { Record } from "../Record";
import type { SkillRow } from "../rows";
import type { AvatarModel } from "./AvatarModel";
import type { CretFeature } from "./CretFeature";
import type { CretValues } from "./CretValues";
import type { Skill } from "./Skill";
import type { Status } from "./Status";

/** A creature's values by their names in the code; a number that was never set is 0. */
export class CretRecord extends Record<CretValues> {
  get tmpID(): number {
    return this._data.tmpId ?? 0;
  }
  get name(): string {
    return this._data.name ?? "";
  }
  get level(): number {
    return this._data.level ?? 0;
  }
  /** Its position in the line-up. */
  get index(): number {
    return this._data.index ?? 0;
  }
  /** 0 alive, 1 dead. */
  get lifeState(): number {
    return this._data.lifeState ?? 0;
  }
  get feature(): CretFeature | undefined {
    return this._data.feature;
  }
  get location() {
    return this._data.location;
  }
  /** The direction of its eyes, 0 to 7 clockwise from up. */
  get dir(): number {
    return this._data.dir ?? 0;
  }
  get curHP(): number {
    return this._data.curHP ?? 0;
  }
  get maxHP(): number {
    return this._data.maxHP ?? 0;
  }
  get curMP(): number {
    return this._data.curMP ?? 0;
  }
  get maxMP(): number {
    return this._data.maxMP ?? 0;
  }
  get curShield(): number {
    return this._data.curShield ?? 0;
  }
  get maxShield(): number {
    return this._data.maxShield ?? 0;
  }
  get curEShield(): number {
    return this._data.curEShield ?? 0;
  }
  /**
   * Getter and key differ here, as with fury and `curRage` or `cp` and `combatPower`; whoever
   * writes through `sv` needs the key.
   */
  get collectShield(): number {
    return this._data.collectSheild ?? 0;
  }
  get curFury(): number {
    return this._data.curRage ?? 0;
  }
  get maxFury(): number {
    return this._data.maxRage ?? 0;
  }
  /** The temporary id of the locked target, 0 for none. */
  get targetID(): number {
    return this._data.targetTmpId ?? 0;
  }
  get ability() {
    return this._data.ability;
  }
  get sysAttrRate(): number {
    return this._data.sysAttrRate ?? 0;
  }
  get cp(): number {
    return this._data.combatPower ?? 0;
  }
  get huntSkill(): SkillRow | undefined {
    return this._data.huntSkill;
  }
  /** The statuses by id. */
  get states(): Map<number, Status> {
    // Has no fallback: the constructor of `Cret` puts an empty map here before any status is
    // handled.
    return this._data.states;
  }
  /**
   * Worked out from the statuses, like `paralysis`, `beatenDown` and `skillSilent`: `Cret` clears
   * all four and sets them anew, so a value set by hand doesn't last.
   */
  get shackled(): boolean {
    return this._data.shackled ?? false;
  }
  get paralysis(): boolean {
    return this._data.paralysis ?? false;
  }
  get beatenDown(): boolean {
    return this._data.beatenDown ?? false;
  }
  get skillSilent(): boolean {
    return this._data.skillSilent ?? false;
  }
  get chantting(): boolean {
    return this._data.chantting ?? false;
  }
  get moveSpeed(): number {
    return this._data.moveSpeed ?? 0;
  }
  get shouHouShenFu(): number {
    return this._data.shouhoushenfuLev ?? 0;
  }
  /** What shows it in a battle. */
  get model(): AvatarModel | undefined {
    // Decides where `Cret` shows statuses: on this model if there is one, otherwise on the map's
    // avatar.
    return this._data.model;
  }
  get onCombat(): boolean {
    return this._data.onCombat ?? false;
  }
  set onCombat(value: boolean) {
    this._data.onCombat = value;
  }
  get rebirthGrade(): number {
    return this._data.rebirthGrade ?? 0;
  }
  /** Its entry in the fight record. */
  get insData() {
    return this._data.insData;
  }
  get skills(): Map<number, Skill> | undefined {
    // Undefined for a plain `Cret`; `Role` fills it in its constructor and narrows the type.
    return this._data.skills;
  }
}
