/*
 * Keeps the unit and the energy of one side's relic and passes them on to that side's box and
 * energy list. `show` needs the box and both template rows, else it changes nothing; `clear` takes
 * the unit away and hides the box. Both look the box up in the view anew, so a missing view is
 * passed over.
 */
import type { SkModel } from "#client/gamePlay/proxys/avatarImpl/animation/SkModel";
import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { CombatFieldBase } from "../CombatFieldBase";

/** The relic of one side: it stands beside the field, gathers energy by the round and acts when it has enough. */
export class Relic {
  /**
   * `show` and `clear` set no energy below 0, so the first one differs from this and gets past the
   * comparison in the setter.
   */
  private _energy = -1;
  private _unit?: FightUnit;

  constructor(
    private readonly _field: CombatFieldBase,
    private readonly _isFoe: boolean,
  ) {}

  private get box() {
    return this._isFoe ? this._field.view?.boxFoeRelic : this._field.view?.boxMyRelic;
  }

  get tmpId(): number | undefined {
    return this._unit?.tmpid;
  }

  /** What plays its motions. */
  get model(): SkModel | undefined {
    return this._unit && this.box?.eff;
  }

  get energy(): number {
    return this._energy;
  }
  set energy(value: number) {
    if (value === this._energy) return;
    this._energy = value;
    this.showEnergy();
  }

  private showEnergy(): void {
    const list = this._isFoe ? this._field.view?.listFoeEnergy : this._field.view?.listMyEnergy;
    // One entry for each point; the clamp is needed because an array can't have a negative length.
    if (list) list.array = new Array(this._unit ? Math.max(0, this._energy) : 0).fill({});
  }

  show(unit: FightUnit): void {
    const { box } = this;
    const tpl = QueryTools.findTpl(unit.cardid, "mydb_shenqi_tbl");
    const skillTpl = tpl && QueryTools.getLevelTpl(tpl.skill, 1, "mydb_skillinfo_tbl");
    if (!box || !tpl || !skillTpl) return;
    this.energy = Math.max(0, skillTpl.cd - skillTpl.startCD);
    this._unit = unit;
    box.dataSource = { ins: unit, skillTpl, tpl, inScene: true };
    box.visible = true;
  }

  clear(): void {
    this._unit = undefined;
    this.energy = 0;
    // The setter does nothing when the energy is 0 already, so the list is emptied here in any
    // case.
    this.showEnergy();
    const { box } = this;
    if (!box) return;
    box.dataSource = undefined;
    box.visible = false;
  }
}
