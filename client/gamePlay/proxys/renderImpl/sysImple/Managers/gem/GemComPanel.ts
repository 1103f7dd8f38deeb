/*
 * Turns a merge plan into groups of gems by kind and level, lets the player divide each group's
 * total among its gems, and sends the result. showPanel stores the plan before it opens the panel,
 * because afterOpen builds groups, price and coin from it. The cells work on the same GemChoice
 * objects that the groups hold, so confirm finds the chosen counts there.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { MergeStep } from "#client/gamePlay/rules/gems";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { baoshihecheng1UI } from "#ui/baoshihecheng1UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { GemCmd } from "./GemCmd";
import { type Gem, gemItem } from "./gem";

/** A gem that can come out, and how many of it the player wants. */
export interface GemChoice extends Gem {
  cnt: number;
  /** How many gems of this kind and level there will be. */
  maxCount: number;
}

export interface GemGroup {
  name: string;
  totalCount: number;
  gem: GemChoice[];
  lev: number;
  type: number;
}

const colors = ["#87655e", "#fa5050"] as const;

/** All gems for a slot are merged at once; the player chooses which ones he gets of each level. */
export class GemComPanel extends ManagerBase<baoshihecheng1UI> {
  protected override readonly keepsOthers = true;

  /** By the kinds that are merged with each other. */
  private _plan: ReadonlyMap<number, readonly MergeStep[]> = new Map();
  private _groups: GemGroup[] = [];
  private _coin = 0;
  private _price = 0;

  static readonly getMe = single(() => create(GemComPanel, baoshihecheng1UI));

  showPanel(plan: ReadonlyMap<number, readonly MergeStep[]>): void {
    this._plan = plan;
    this.openMe();
  }

  override initPanel(): void {
    const { listGem, imgArrow } = this._ui;
    UITools.bindListScrollTip(listGem, imgArrow);
  }

  override afterOpen(): void {
    const { listGem, boxCost } = this._ui;
    const steps = [...this._plan].flatMap(([kind, list]) => list.map(step => ({ kind, step })));
    this._groups = steps.filter(({ step }) => step.count).map(({ kind, step }) => groupOf(kind, step));
    // Steps with a count of 0 get no group, but their gold is still paid: counts 0 and 2 with gold
    // 100 and 50 give one group and a price of 150.
    this._price = steps.reduce((sum, { step }) => sum + step.gold, 0);
    this._coin = this.findCoin();
    listGem.array = this._groups;
    boxCost.visible = this._groups.length > 0;
    boxCost.dataSource = { coinType: this._coin, cost: this._price, colors, isPlain: true };
  }

  override afterClose(): void {
    this._ui.listGem.array = [];
  }

  /**
   * Looks up the gem one level below the first group's, so a group of level 5 takes the coin of
   * the row for level 4. The groups must be built before; without a group or a row it is gold.
   */
  private findCoin(): number {
    const [first] = this._groups;
    const rows = QueryTools.getTplList("mydb_baoshishuxing_tbl") ?? [];
    const used = first && rows.find(({ comType, lev }) => comType === first.type && lev === first.lev - 1);
    return used?.upSrcCost[0] ?? CoinType.GOLD;
  }

  // ---- the choice

  private groupWith({ tpl }: GemChoice): GemGroup | undefined {
    return this._groups.find(({ type, lev }) => type === tpl.comType && lev === tpl.lev);
  }

  /** As many are chosen as there will be. */
  setGray(choice: GemChoice): boolean {
    const group = this.groupWith(choice);
    // A choice without a group counts as full. With a total of 3, choices of 2 and 1 fill the
    // group.
    return !group || chosenIn(group) >= group.totalCount;
  }

  refreshSelect(choice: GemChoice, add: boolean): void {
    // Keeps cnt from falling below 0 and the group's sum from passing its total, whatever state
    // the buttons are in.
    if (add ? this.setGray(choice) : choice.cnt === 0) return;
    choice.cnt += add ? 1 : -1;
    this._ui.listGem.refresh();
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    if (target === btnCancel) this.closeMe();
    else if (target === btnSure) this.confirm();
  }

  private confirm(): void {
    const counts = this._groups.map(group => chosenIn(group));
    // The first obstacle that holds is the one told. counts follows the order of the groups, so
    // totals of 3 and 2 with counts of 3 and 1 stop at the third.
    const obstacle = [
      !counts.length && "宝石不足",
      !counts.some(Boolean) && "未选择合成的宝石数量",
      this._groups.some(({ totalCount }, place) => counts[place] < totalCount) && "未选择所有可合成的宝石",
      CoinType.getCoinNum(this._coin) < this._price && "合成所需的资源不足",
    ].find(Boolean);
    if (obstacle) return SendMsgTools.message(obstacle);
    // A kind may have groups of several levels; it is still sent once, with the choices of all its
    // levels together.
    const kinds = [...new Set(this._groups.map(({ type }) => type))];
    this.sendRpcNotice(GemCmd.REQ_COM, { infos: kinds.map(gsType => ({ gsType, tarInfo: this.chosenOf(gsType) })) });
    this.closeMe();
  }

  private chosenOf(kind: number): { itemid: number; itemcount: number }[] {
    const choices = this._groups.filter(({ type }) => type === kind).flatMap(({ gem }) => gem);
    return choices.filter(({ cnt }) => cnt).map(({ tpl, cnt }) => ({ itemid: tpl.id, itemcount: cnt }));
  }
}

const chosenIn = ({ gem }: GemGroup): number => gem.reduce((sum, { cnt }) => sum + cnt, 0);

/**
 * At least one row must exist for the kind and level, since the one with the lowest id names the
 * group. filter makes a new array, so sorting leaves the table's order alone.
 */
function groupOf(kind: number, { lev, count }: MergeStep): GemGroup {
  const rows = (QueryTools.getTplList("mydb_baoshishuxing_tbl") ?? [])
    .filter(row => row.comType === kind && row.lev === lev)
    .sort((a, b) => a.id - b.id);
  const gem = rows.map(tpl => ({ tpl, data: gemItem(tpl), isGem: true as const, cnt: 0, maxCount: count }));
  return { name: rows[0].name, totalCount: count, gem, lev, type: kind };
}
