/*
 * Lists the unequipped inscriptions of one type and sets the chosen one beside its next level.
 * renderInfo picks the tab, the tab fills the list, and the list's selection draws the panel.
 * _autoSelect carries the id to be chosen across these steps and is used up by renderList, so it
 * must be set before the list is rendered. The up button only sends a request; refresh and recount
 * bring the display up to date afterwards.
 */
import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Inscription } from "#client/gamePlay/rules/inscriptions";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { mingwen3UI } from "#ui/mingwen3UI";
import { QualityType } from "../../item/QualityType";
import { partsOf } from "../../Others/ListCell";
import { single } from "../../Others/single";
import { CoinType } from "../../shop/CoinType";
import { TipsBase } from "../../tips/TipsBase";
import { type Graph, type GraphEntry, skillsOf, typeTabs } from "../graphEntry";

/**
 * A gid2 of 0 marks the last level and gives undefined, which the panel shows as fully raised.
 */
const nextOf = ({ gid2 }: Inscription): Inscription | undefined =>
  gid2 ? QueryTools.findTpl(gid2, "mydb_mingwen_tbl") : undefined;

/** Raises an inscription by a level: the player sees what it is, what it becomes, and what that takes. */
export class GraphUpTip extends TipsBase<mingwen3UI, GraphEntry> {
  static readonly getMe = single(() => create(GraphUpTip, mingwen3UI));

  /** What the next list selects, 0 for its first. */
  private _autoSelect = 0;
  private readonly _indexs = typeTabs;

  override initPanel(): void {
    super.initPanel();
    const { radioGroup, listBag } = this._ui;
    radioGroup.selectHandler = () => this.onRadioSelect();
    listBag.selectHandler = () => this.renderPanel();
    listBag.renderHandler = cell => this.onRender(cell);
  }

  override renderInfo(): void {
    const { radioGroup } = this._ui;
    const tab = this._indexs.indexOf(this._info.tpl.type);
    this._autoSelect = this._info.onlyId ?? 0;
    // Changing selectedIndex reaches renderList through the select handler. When the tab is
    // already the right one there is no change to rely on, so the list is rendered directly.
    if (radioGroup.selectedIndex === tab) this.renderList();
    else radioGroup.selectedIndex = tab;
  }

  private onRadioSelect(): void {
    this.renderList();
  }

  private get chosen(): Graph | undefined {
    return this._ui.listBag.selectedItem as Graph | undefined;
  }

  private renderList(): void {
    const { listBag, radioGroup } = this._ui;
    const all = SysRef.graphMan.getUnequips(0, this._indexs[radioGroup.selectedIndex], false);
    // Highest level first, and within a level the higher id first.
    all.sort((a, b) => b.tpl.lev - a.tpl.lev || b.tpl.id - a.tpl.id);
    // An id that is not found gives -1, which becomes 0, so the first row is chosen.
    const index = Math.max(
      0,
      all.findIndex(({ onlyId }) => onlyId === this._autoSelect),
    );
    // Used once: a later change of tab by the player starts at the first row.
    this._autoSelect = 0;
    listBag.array = all;
    listBag.selectedIndex = index;
    listBag.scrollTo(index);
    this.renderPanel();
  }

  private onRender(cell: Container): void {
    const graph = (cell as Container & { dataSource?: Graph }).dataSource;
    partsOf<{ tip: Container }>(cell).tip.visible = graph !== undefined && this.checkTip(graph.tpl);
  }

  /** Whether the player has what the next level takes. */
  checkTip({ gid2, costItem, costCoin }: Inscription): boolean {
    // The costs are read from the row of the current level. Having exactly the amount is enough,
    // so 3 of 3 passes, and an empty cost list counts as met. At the last level the answer is
    // false whatever the player owns.
    return (
      gid2 > 0 &&
      costItem.every(({ type, value }) => world.data.bag.getItemCountByBaseId(type) >= value) &&
      costCoin.every(({ type, value }) => CoinType.getCoinNum(type) >= value)
    );
  }

  /** Something has changed: the same one stays chosen, wherever it stands now. */
  refresh(): void {
    // Reads the id before renderList replaces the array. A raised inscription moves in the sorting
    // by level, so its old index could point to another one.
    this._autoSelect = this.chosen?.onlyId ?? 0;
    this.renderList();
  }

  protected override recount(): void {
    // Draws the cells again without fetching or sorting the list, so the selection and the order
    // stay, while marks and costs follow the new amounts.
    this._ui.listBag.refresh();
    this.renderPanel();
  }

  private renderPanel(): void {
    const { boxGraph, labLev, labCP, labAddCP, imgArrow, imgArrowS, boxCost, btnUp } = this._ui;
    const { chosen } = this;
    for (const part of [boxGraph, labLev, labCP]) part.visible = chosen !== undefined;
    const next = chosen && nextOf(chosen.tpl);
    for (const part of [imgArrow, imgArrowS, boxCost]) part.visible = next !== undefined;
    btnUp.disabled = !next;
    // The button is disabled both without a choice and at the last level, but only the latter is
    // labelled as full.
    btnUp.label = next || !chosen ? "升级" : "已满级";
    labAddCP.text = next ? SysRef.graphMan.getCP(next) : "";
    // Called before the early return, so that with nothing chosen the gains of the previous one
    // are cleared.
    this.showGains(chosen?.tpl, next);
    if (!chosen) return;
    boxGraph.dataSource = chosen;
    labLev.text = chosen.baseInfo.name;
    labCP.text = SysRef.graphMan.getCP(chosen.tpl);
    if (next) this.showCosts(chosen.tpl);
  }

  private showGains(now: Inscription | undefined, next: Inscription | undefined): void {
    const { listAttr1, listAttr2, boxSkill, labSkill1, labSkill2 } = this._ui;
    // The current level decides for both sides: with a skill, the two skill names replace the two
    // attribute lists.
    const hasSkill = (now?.skill.length ?? 0) > 0;
    listAttr1.array = [...(now?.attr ?? [])];
    listAttr2.array = [...(next?.attr ?? [])];
    boxSkill.visible = hasSkill;
    listAttr1.visible = listAttr2.visible = !hasSkill;
    if (!hasSkill) return;
    showSkill(labSkill1, now);
    showSkill(labSkill2, next);
  }

  /**
   * There is one box for an item and one for a coin, so the first entry of each list is shown,
   * while checkTip tests the whole lists.
   */
  private showCosts({ costItem: [item], costCoin: [coin] }: Inscription): void {
    const { boxCost1, boxCost2 } = this._ui;
    boxCost1.dataSource = { itemID: item.type, cost: item.value };
    boxCost2.dataSource = { coinType: coin.type, cost: coin.value };
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnUp && this.chosen) SysRef.graphMan.reqUp(this.chosen.onlyId);
  }
}

/**
 * Without a row or a known skill the label is emptied and takes the colour of quality 0.
 */
function showSkill(label: Label, tpl: Inscription | undefined): void {
  const [skill] = tpl ? skillsOf(tpl) : [];
  label.text = skill?.baseInfo ? `[${skill.baseInfo.name}]` : "";
  label.color = QualityType.getDeepColor(skill?.baseInfo?.quality ?? 0);
}
