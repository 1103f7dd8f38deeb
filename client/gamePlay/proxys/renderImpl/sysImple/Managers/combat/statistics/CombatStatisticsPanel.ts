/*
 * Shows damage, healing and damage suffered for both sides of a fight, either from one record or
 * from a match whose fights are picked from a row of buttons. Both ways in only store their input
 * and open the panel; `afterOpen` then decides by `_fights` whether the row is needed. Whatever
 * fight is shown sits in `_record`, from which `show` writes the names and `showHeroes` tallies
 * the heroes. A change of the value tab runs only `showHeroes` again, while a change of fight runs
 * the whole path.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { PK10UI } from "#ui/PK10UI";
import { ManagerBase } from "../../ManagerBase";
import { makeCard } from "../../Others/DisTool";
import type { FightRecord } from "../FightRecord";
import type { HeroStatistics } from "./CombatStatisticsCell";
import { getTotalDmg, type Tally, tallyFight } from "./tally";

/** A match of several teams has a fight for each. */
export interface MatchFight {
  fresult?: { fightresult?: FightRecord | null } | null;
}

const FIGHT_BUTTON = 43;
/**
 * The order counts: a kind's place here plus one is the `type` that its value carries to the cell.
 */
const kinds = ["dmg", "heal", "suffer"] as const;

/** What everybody has done in a fight, worked out from its record. */
export class CombatStatisticsPanel extends ManagerBase<PK10UI> {
  protected override readonly keepsOthers = true;

  /**
   * Empty when a single record was handed over; `afterOpen` hides the row of fights by this.
   */
  private _fights: readonly MatchFight[] = [];
  private _record?: FightRecord;

  static readonly getMe = single(() => create(CombatStatisticsPanel));

  constructor() {
    super(PK10UI, "PK10", "yingxiongbuzhen.json");
  }

  showStatistics(record: FightRecord): void {
    this._fights = [];
    this._record = record;
    this.openMe();
  }

  /** The same for a match; the player chooses the fight. */
  showStatisticses(fights: readonly MatchFight[]): void {
    // `_record` is left alone here, as `chooseFight` sets it from the first fight once the panel
    // is open.
    this._fights = fights;
    this.openMe();
  }

  readonly getTotalDmg = getTotalDmg;

  override initPanel(): void {
    const { listBattle, tabValueType } = this._ui;
    listBattle.selectEnable = true;
    listBattle.renderHandler = (cell, index) => this.showButton(cell, index);
    listBattle.on("change", this, this.chooseFight);
    tabValueType.on("change", this, this.showHeroes);
  }

  override afterOpen(): void {
    const { listBattle } = this._ui;
    const { length } = this._fights;
    listBattle.visible = length > 0;
    if (!length) return this.show();
    // There is one gap fewer than there are buttons. With three fights and a gap of 5 that is 3 *
    // 48 - 5 = 139.
    listBattle.width = length * (FIGHT_BUTTON + listBattle.spaceX) - listBattle.spaceX;
    listBattle.array = this._fights;
    listBattle.selectedIndex = 0;
    // Called directly, so that the first fight appears without depending on a change event.
    this.chooseFight();
  }

  private showButton(cell: Container, index: number): void {
    const button = cell.getChildByName("btn") as Button;
    button.label = index + 1;
    button.selected = index === this._ui.listBattle.selectedIndex;
  }

  private chooseFight(): void {
    const { listBattle } = this._ui;
    // A missing fight, a missing result and a null one all end as undefined, which `show` and
    // `showHeroes` take as nothing to draw.
    this._record = this._fights[listBattle.selectedIndex]?.fresult?.fightresult ?? undefined;
    // Runs `showButton` again for the cells, which moves the selected mark to the new button.
    listBattle.refresh();
    this.show();
  }

  private show(): void {
    const { _record: record, _ui: ui } = this;
    if (!record) return;
    // A record without a target name gets the name of its table row, found by `insid`.
    const target = record.targetname || QueryTools.findTpl(record.insid, "mydb_fightins_tbl")?.name;
    ui.labMyName.text = StrTools.cutSrvSuffix(record.attackername);
    ui.labTargetName.text = StrTools.cutSrvSuffix(target ?? "");
    this.showHeroes();
  }

  private showHeroes(): void {
    const { _record: record, _ui: ui } = this;
    if (!record) return;
    const { left, right } = tallyFight(record);
    const chosen = ui.tabValueType.selectedIndex;
    ui.listSelf.array = toStatistics(left, chosen);
    ui.listTarget.array = toStatistics(right, chosen);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnConfirm) this.closeMe();
  }

  override afterClose(): void {
    this._fights = [];
  }
}

/** Each value stands beside the highest of its kind. */
function toStatistics(side: readonly Tally[], chosen: number): HeroStatistics[] {
  // The highest values are those of this side alone, so bars of the two sides have different
  // scales. If two heroes did 300 and 120 damage, both get 300 as `maxValue`. For an empty side
  // `Math.max` gives -Infinity, but then there are no rows to carry it.
  const most = kinds.map(kind => Math.max(...side.map(tally => tally[kind])));
  return side.map(tally => ({
    card: makeCard(tally.unit),
    dmgMVP: tally.dmgMVP,
    values: kinds.map((kind, index) => ({ type: index + 1, value: tally[kind], maxValue: most[index] })),
    chosen,
  }));
}
