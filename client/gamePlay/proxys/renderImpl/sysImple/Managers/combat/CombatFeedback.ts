import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { readInts } from "#client/game/resource/format/lists";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { CretRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { SysRef } from "#sys/SysRef";
import { ResolveEffType } from "./action/ResolveEffType";
import type { CombatFieldBase } from "./CombatFieldBase";
import type { CombatStage } from "./CombatStage";
import { DmgType } from "./DmgType";
import type { FightRecord, SkillEffect, StatusChange } from "./FightRecord";
import { CastBanner } from "./feedback/CastBanner";
import { DamageCounter } from "./feedback/DamageCounter";
import { FlyingSigns } from "./feedback/FlyingSigns";
import { numberLook } from "./feedback/numberLook";
import { getLifeLeft, getTotalDmg } from "./statistics/tally";

const { BUFF_ONLY, LEECH } = ResolveEffType;
const REVIVAL = "900010";
const revivals: readonly number[] = [DmgType.RELIVE, DmgType.KEEP_ALIVE];
const BANNER = 315;

const isNone = (text: string | undefined): boolean => !text || text === "0";

interface SideSigns {
  banner: CastBanner;
  /** What the present skill has done to the other side. */
  damage: DamageCounter;
}

/** Shows what fights do: numbers, words and banners that fly, bars, shakes and sounds. */
export class CombatFeedback {
  private readonly _signs: FlyingSigns;
  private _sides?: { mine: SideSigns; foe: SideSigns };
  private _accumDmg = 0;
  private _totalDmg = 0;

  constructor(private readonly _field: CombatFieldBase) {
    this._signs = new FlyingSigns(_field);
  }

  /** The life that the defender's side has lost in this battle. */
  get totalDmg(): number {
    return this._totalDmg;
  }
  set totalDmg(value: number) {
    if (value === this._totalDmg) return;
    this._totalDmg = value;
    if (this._field.isOpen) SysRef.combatInfoManager?.renderTotalDmg?.();
  }

  /** Made with the screen. */
  private get sides() {
    const { view } = this._field;
    if (!view) return undefined;
    const { width } = view;
    this._sides ??= {
      mine: {
        banner: new CastBanner(view.boxMyCast, view.imgMyCastName, view.imgMyCastPort, -BANNER, 0),
        damage: new DamageCounter(view.boxMySkillDmg, view.labMySkillDmg),
      },
      foe: {
        banner: new CastBanner(view.boxFoeCast, view.imgFoeCastName, view.imgFoeCastPort, width + BANNER, width),
        damage: new DamageCounter(view.boxFoeSkillDmg, view.labFoeSkillDmg),
      },
    };
    return this._sides;
  }

  private sideOf({ isFoe }: CombatStage): SideSigns | undefined {
    return isFoe ? this.sides?.foe : this.sides?.mine;
  }

  // ---- numbers and words

  /** Shows a number and the life after it; gives the delay before it starts. */
  flyNum(stage: CombatStage, kind: number, change: number, finalHP: number, effect?: SkillEffect): number {
    if (change) this.takeResult(stage, change, finalHP, effect);
    if (revivals.includes(kind) && stage.modelStage.onStage) ResGetTools.playEffect(stage.modelStage, REVIVAL);
    const look = numberLook(kind, change, effect?.fromRising);
    return look ? this._signs.flyNumber(stage, look) : 0;
  }

  private takeResult(stage: CombatStage, change: number, finalHP: number, effect?: SkillEffect): void {
    if (change < 0 && stage.isFoe) this.totalDmg -= change;
    this.refreshHP(stage, finalHP);
    if (!effect || effect.effecttype === BUFF_ONLY || effect.effecttype === LEECH) return;
    this.refreshShields(stage, effect);
  }

  /** Flies a word picture over a unit; "0" shows nothing. */
  flyImgWord(stage: CombatStage, picture: string): void {
    if (!isNone(picture)) this._signs.flyWord(stage, picture);
  }

  /** Flies the word of a status. */
  flyBuff(stage: CombatStage, { statusid, statuslv }: StatusChange): void {
    const row = QueryTools.getLevelTpl(statusid, statuslv, "mydb_status_tbl");
    if (row) this.flyImgWord(stage, row.toggleWord);
  }

  /** Shows the banner with a skill's name on the unit's side. */
  flyWord(stage: CombatStage, picture: string): void {
    if (!isNone(picture)) this.sideOf(stage)?.banner.show(picture, stage.cret?.getTplInfo()?.skillPort ?? "");
  }

  /** Adds to what the present skill has done. */
  showAccumDmg(hit: CombatStage, damage: number): void {
    this._accumDmg += damage;
    const { sides } = this;
    const doer = hit.isFoe ? sides?.mine : sides?.foe;
    doer?.damage.countTo(this._accumDmg);
  }

  // ---- what a unit has

  refreshHP(stage: CombatStage, hp: number): void {
    const { cret } = stage;
    if (!cret) return;
    cret.sv("curHP", hp);
    stage.refreshHPNFury();
    if (hp <= 0 && !stage.reliveLater)
      for (const { templateInfo } of cret.states.values()) this.flyWord(stage, templateInfo?.dieWord ?? "0");
    this.showTargetHP(cret);
  }

  /** Shows the life of a boss in the controls. */
  showTargetHP(cret: Cret): void {
    if (this.showsLifeOf(cret.getTplInfo())) SysRef.combatInfoManager?.updateTargetHP?.(cret.curHP, cret.maxHP);
  }

  private showsLifeOf(row: CretRow | undefined): boolean {
    const isBoss = row && "showHurtDmg" in row && row.showHurtDmg && row.showHurtDmg !== "0";
    return Boolean(isBoss) && this._field.isOpen;
  }

  /** Behind the result stands what the whole battle has done, also when it was skipped. */
  showEnd(record: FightRecord): void {
    this.totalDmg = getTotalDmg(record);
    for (const unit of record.carobjs)
      if (!unit.isplayerteam && this.showsLifeOf(QueryTools.getCretTpl(unit.cardid)))
        SysRef.combatInfoManager?.updateTargetHP?.(getLifeLeft(record, unit), unit.maxhp);
  }

  refreshSd(stage: CombatStage, shield: number): void {
    stage.cret?.sv("curShield", shield);
    stage.refreshHPNFury();
  }
  refreshESd(stage: CombatStage, shield: number): void {
    stage.cret?.sv("curEShield", shield);
    stage.refreshHPNFury();
  }
  refreshEnergy(stage: CombatStage, energy: number): void {
    stage.cret?.sv("curRage", energy);
    stage.refreshHPNFury();
  }
  /** Both shields and the spell energy, as they are after something has happened. */
  refreshShields(stage: CombatStage, { shield, xsshield, xsenergy }: SkillEffect | StatusChange): void {
    this.refreshSd(stage, shield);
    this.refreshESd(stage, xsshield);
    this.refreshEnergy(stage, xsenergy);
  }

  // ---- sounds, shakes, layers

  /** Plays a sound, "name|delay", unless nobody watches. */
  checkPlaySound(sound: string, delay: number): void {
    if (isNone(sound) || !this._field.isOpen) return;
    const [name, more] = sound.split("|");
    this._field.timeRun(delay + Number(more ?? 0), this, this.playSound, [name]);
  }

  private playSound(name: string): void {
    SysRef.soundCtrl?.playEffectSound(name);
  }

  /** Shakes the screen, "angle_pixels_ms_delay". */
  checkShakeScreen(shake: string, delay: number, mirror: boolean): void {
    const { view } = this._field;
    if (isNone(shake) || !view) return;
    const [angle, far, time, more = 0] = readInts(shake);
    const turn = (angle * Math.PI) / 180;
    const x = Math.cos(turn) * far * (mirror ? -1 : 1);
    YYTween.stopShake(view);
    this._field.timeRun(delay + more, this, this.shake, [x, Math.sin(turn) * far, time]);
  }

  private shake(x: number, y: number, time: number): void {
    if (this._field.view) YYTween.shake(this._field.view, x, y, time, true);
  }

  // ---- the end

  /** A step has ended: the skill's damage counts from 0 again, and its banners and boxes go. */
  endStep(): void {
    this._accumDmg = 0;
    for (const { banner, damage } of Object.values(this.sides ?? {})) {
      banner.hide();
      damage.clear();
    }
  }

  /** The battle is over, or another begins: nothing of it stays on the screen. */
  clear(): void {
    this.endStep();
    this._signs.clear();
    this.totalDmg = 0;
  }
}
