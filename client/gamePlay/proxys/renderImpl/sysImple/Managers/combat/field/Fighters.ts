import { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import { Role } from "#client/gamePlay/proxys/logicImpl/materias/Role";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { BuffUpdateType } from "../BuffUpdateType";
import { CombatConst } from "../CombatConst";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { FightRecord, StatusChange } from "../FightRecord";

const RELIC_PLACE = -1;

/** Makes the fighters of a record, places them, and keeps those who wait beside the field. */
export class Fighters {
  /** Everybody of the record by temporary id. */
  private readonly _cardDic = new Map<number, FightUnit>();
  /** Fighters who may come in, by side and position: "0_3". */
  private readonly _alterDic = new Map<string, Cret>();
  private _myAlters: Cret[] = [];
  private _foeAlters: Cret[] = [];

  constructor(private readonly _field: CombatFieldBase) {}

  /** Learns who takes part. */
  read({ carobjs, backobjs }: FightRecord): void {
    this._cardDic.clear();
    this.meet([...carobjs, ...backobjs]);
  }

  /** Learns of some more. */
  meet(units: readonly FightUnit[]): void {
    for (const unit of units) this._cardDic.set(unit.tmpid, unit);
  }

  getCardObj(tmpId: number): FightUnit | undefined {
    return this._cardDic.get(tmpId);
  }

  /** Brings everybody on the field who stands there at the beginning. */
  readyCrets(record: FightRecord): void {
    for (const unit of record.carobjs) {
      if (CombatConst.isBeauty(record, unit.tmpid)) continue;
      if (unit.cardpos === RELIC_PLACE) this._field.relicOf(!unit.isplayerteam).show(unit);
      else this._field.respawnCret(this.createCret(unit));
    }
    for (const unit of record.backobjs) this.addAlter(unit);
    this.showAlters();
  }

  createCret(unit: FightUnit): Cret {
    const cret = new (unit.isplayerteam ? Role : Cret)(unit.cardid);
    const row = cret.getTplInfo();
    const models = unit.feature;
    cret.sv("tmpId", unit.tmpid);
    cret.sv("name", row?.name);
    cret.sv("index", unit.cardpos);
    cret.sv("lifeState", 0);
    cret.sv("curHP", unit.nowhp);
    cret.sv("maxHP", unit.maxhp);
    cret.sv("curShield", 0);
    cret.sv("curEShield", 0);
    cret.sv("curRage", unit.xsenergy);
    cret.sv("insData", unit);
    cret.sv("level", row && "level" in row && CretType.isMonster(unit.cardid) ? row.level : unit.cardlev);
    // statuses change what it wears; the record stays as it came
    cret.feature!.Feature.arModels = [...models];
    cret.origModels = [...models];
    this._field.feedback.showTargetHP(cret);
    return cret;
  }

  // ---- beside the field

  private addAlter(unit: FightUnit): void {
    const cret = this._field.stageDic.get(unit.tmpid)?.cret ?? this.createCret(unit);
    this._alterDic.set(`${unit.isplayerteam ? 0 : 1}_${unit.cardpos}`, cret);
    (unit.isplayerteam ? this._myAlters : this._foeAlters).push(cret);
  }

  /** Shows who waits, who has come in and who has fallen. */
  showAlters(): void {
    const { view } = this._field;
    if (!view) return;
    view.imgMyAlters.visible = this._myAlters.length > 0;
    view.imgFoeAlters.visible = this._foeAlters.length > 0;
    view.listMyAlters.array = this._myAlters;
    view.listFoeAlters.array = this._foeAlters;
  }

  /** Brings fighters in, each in the place of whoever stood there; false when nobody came. */
  switchAlter(switches: readonly netData.pbActionSwitchFightObj[]): boolean {
    let came = false;
    for (const { listtype, pos, statusgot, statusgotlev } of switches) {
      const cret = this._alterDic.get(`${listtype}_${pos}`);
      if (!cret) continue;
      came = true;
      this._field.respawnCret(cret, true);
      const stage = this._field.getCombatStage(cret.tmpID);
      statusgot.forEach((id, index) => {
        stage?.attachStatus(addedStatus(id, statusgotlev[index] ?? 1));
      });
    }
    if (came) this._field.info.renderCampFmt();
    return came;
  }

  clear(): void {
    this._alterDic.clear();
    this._myAlters = [];
    this._foeAlters = [];
    this.showAlters();
  }
}

const addedStatus = (statusid: number, statuslv: number): StatusChange => ({
  changetype: BuffUpdateType.ADD,
  statusid,
  statuslv,
  statusplies: 1,
  changehp: 0,
  finalhp: 0,
  shield: 0,
  xsshield: 0,
  xsenergy: 0,
});
