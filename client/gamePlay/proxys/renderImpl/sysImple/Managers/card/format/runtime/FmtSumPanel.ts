import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { activeBonuses } from "#client/gamePlay/rules/campBonuses";
import type { Container } from "#engine/Container";
import type { Box } from "#engine/controls/Box";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { yingxiongbuzhen1UI } from "#ui/yingxiongbuzhen1UI";
import type { AttrEntry } from "../../../attr/AttrEntry";
import { AttrType } from "../../../attr/AttrType";
import { by } from "../../../bags/itemOrders";
import { ManagerBase } from "../../../ManagerBase";
import { CardCamp } from "../../type/CardCamp";
import type { CampFmtCell } from "./CampFmtCell";
import { type CampEntry, FmtIcon } from "./FmtIcon";

/** A bonus of a camp as the list shows it. */
export interface CampRow {
  id: number;
  desc: string;
  actived: boolean;
}

const CHAOS = CardCamp.specialCamp[0];
/** Chaos heroes have no bonus of their own: they strengthen the others. */
const chaosRow = { id: 34, camp: CHAOS, desc: "混沌英雄可转化为任意阵营", reqNum: 1, attrs: "" };
/** A line-up of all camps has as many heroes as there are. */
const EVERY_CAMP = 6;

function readBonuses() {
  const rows = QueryTools.getTplList("mydb_zhenyingshuxing_tbl") ?? [];
  const plain = rows.filter(({ camp }) => camp !== CHAOS);
  return [...plain.map(row => (row.camp === CardCamp.ALL ? { ...row, reqNum: EVERY_CAMP } : row)), chaosRow];
}

/** What the camps of a line-up bring: all bonuses that there are, which of them it has, and their sum. */
export class FmtSumPanel extends ManagerBase<yingxiongbuzhen1UI> {
  protected override readonly keepsOthers = true;

  private readonly _bonuses = readBonuses();
  private readonly _campCells = new Map<number, CampFmtCell>();
  private readonly _sumAttrCells: Box<AttrEntry>[] = [];
  private _onCamps: readonly CampEntry[] = [];
  private _haveSpecialCamp = false;
  /** The ids of the bonuses that the line-up has. */
  private _active: ReadonlySet<number> = new Set();

  static readonly getMe = single(() => create(FmtSumPanel, yingxiongbuzhen1UI));

  /** @param onCamps the line-up, with the camps that its chaos heroes count as */
  showSum(onCamps: readonly CampEntry[] = [], haveSpecialCamp = false): void {
    this._onCamps = onCamps;
    this._haveSpecialCamp = haveSpecialCamp;
    this.openMe();
  }

  isActived(id: number): boolean {
    return this._active.has(id);
  }

  override initPanel(): void {
    const { listCamps, boxCamps, pCampFmt, imgTipMore } = this._ui;
    listCamps.visible = false;
    for (const camp of new Set(this._bonuses.map(bonus => bonus.camp))) {
      const cell = boxCamps.addChild(listCamps.makeCell() as Container as CampFmtCell);
      cell.zOrder = camp;
      this._campCells.set(camp, cell);
    }
    pCampFmt.scrollBar.on("change", this, () => {
      imgTipMore.visible = pCampFmt.scrollBar.value < pCampFmt.scrollBar.max - 1;
    });
  }

  override afterOpen(): void {
    const counts = FmtIcon.sortFmt(this._onCamps);
    const lineUp = counts.flatMap(({ camp, num }) => Array<number>(num).fill(camp));
    const active = activeBonuses(this._bonuses, lineUp);
    this._active = new Set([...active, ...(this._haveSpecialCamp ? [chaosRow] : [])].map(({ id }) => id));
    this.showCamps();
    this.showAttrs(active.map(({ attrs }) => attrs));
  }

  private showCamps(): void {
    for (const [camp, cell] of this._campCells) {
      const rows = this._bonuses.filter(bonus => bonus.camp === camp).sort(by(({ reqNum }) => [reqNum]));
      const fmts = rows.map(({ id, desc }): CampRow => ({ id, desc, actived: this.isActived(id) }));
      cell.dataSource = { camp, fmts, actived: fmts.some(({ actived }) => actived) };
    }
    this._campCells.get(CHAOS)!.visible = this._haveSpecialCamp;
  }

  /** The sum of all bonuses that the line-up has, side by side. */
  private showAttrs(texts: readonly string[]): void {
    const { listSum, boxSum, labNone } = this._ui;
    const sum: AttrEntry[] = [];
    for (const text of texts) AttrType.accumAttrs(sum, text, "|", "_", { deli: "+", showBaseName: true });
    while (this._sumAttrCells.length < sum.length)
      this._sumAttrCells.push(boxSum.addChild(listSum.makeCell() as Box<AttrEntry>));
    this._sumAttrCells.forEach((cell, index) => {
      cell.visible = index < sum.length;
      if (sum[index]) cell.dataSource = sum[index];
    });
    labNone.visible = !sum.length;
  }
}
