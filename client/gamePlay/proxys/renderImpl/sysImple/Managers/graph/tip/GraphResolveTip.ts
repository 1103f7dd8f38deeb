/*
 * Keeps the ids of the ticked inscriptions in _select and draws count and check boxes from it. The
 * list holds the unequipped ones, and ticks come one by one or through the auto button, up to
 * MAX_NUM. The sure button does not resolve anything itself: it works out the yield and hands ids
 * and items to ResolvePrePanel, where the player confirms. Ids are the link between ticks and
 * list, so the list can be filled again without losing them.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { addUp } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { mingwen2UI } from "#ui/mingwen2UI";
import { partsOf } from "../../Others/ListCell";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { Graph, GraphEntry } from "../graphEntry";
import { ResolvePrePanel } from "./ResolvePrePanel";

/** Makes ink of inscriptions that stand on no page: the player ticks them, and sees what comes back before they go. */
export class GraphResolveTip extends TipsBase<mingwen2UI, GraphEntry> {
  static readonly getMe = single(() => create(GraphResolveTip, mingwen2UI));

  private readonly MAX_NUM = 15;
  /** The ticked ones, in the order of ticking. */
  private _select: number[] = [];

  override open(graph: GraphEntry): void {
    // The inscription it is opened for starts out ticked. This comes before super.open because
    // afterOpen already draws the count and the boxes from _select.
    this._select = graph.onlyId ? [graph.onlyId] : [];
    super.open(graph);
  }

  override initPanel(): void {
    super.initPanel();
    this._ui.listGrah.renderHandler = cell => this.onRender(cell);
  }

  override afterOpen(): void {
    // Fills the list first, since the search below reads the list's own array. An inscription that
    // is not in it gives -1: nothing is selected and the list scrolls to the top.
    this.renderInfo();
    const { listGrah } = this._ui;
    const index = this.list.findIndex(({ onlyId }) => onlyId === this._info.onlyId);
    listGrah.selectedIndex = index;
    listGrah.scrollTo(Math.max(0, index));
  }

  override afterClose(): void {
    this._select = [];
  }

  private get list(): readonly Graph[] {
    return this._ui.listGrah.array as Graph[];
  }

  override renderInfo(): void {
    const free = SysRef.graphMan.getUnequips();
    this._ui.listGrah.array = free.sort((a, b) => a.tpl.lev - b.tpl.lev || a.tpl.type - b.tpl.type);
    this.showCount();
  }

  private showCount(): void {
    this._ui.labCnt.text = `${this._select.length}/${this.MAX_NUM}`;
  }

  private onRender(cell: Container): void {
    const graph = (cell as Container & { dataSource?: Graph }).dataSource;
    partsOf<{ checkBox: CheckBox }>(cell).checkBox.selected = graph !== undefined && this.isSelected(graph.onlyId);
  }

  refresh(): void {
    this.renderInfo();
  }

  /** Nothing is ticked any more. */
  clear(): void {
    this._select = [];
    if (this.isOpen) this.renderInfo();
  }

  // ---- ticking

  isSelected(id: number): boolean {
    return this._select.includes(id);
  }

  addSelect(id: number): void {
    // The limit is tested before the duplicate, so with 15 ticked even an id that is already in
    // brings the message.
    if (this._select.length >= this.MAX_NUM) return SendMsgTools.message(`最多放入${this.MAX_NUM}个`);
    if (!this.isSelected(id)) this._select.push(id);
    this.showCount();
  }

  delSelect(id: number): void {
    this._select = this._select.filter(one => one !== id);
    this.showCount();
  }

  private autoSelect(): void {
    const more = this.list.map(({ onlyId }) => onlyId).filter(id => !this.isSelected(id));
    // Earlier ticks keep their places and the rest fills up in list order. With 4 ticked out of
    // 20, 16 more follow and the cut at 15 lets 11 of them in.
    this._select = [...this._select, ...more].slice(0, this.MAX_NUM);
    if (this.list.length > this.MAX_NUM) SendMsgTools.message(`一次最多分解${this.MAX_NUM}个，其余请再分解一次`);
    this.renderInfo();
    this._ui.listGrah.scrollTo(0);
  }

  // ---- resolving

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnAuto) this.autoSelect();
    if (target === this._ui.btnSure) this.reqSolve();
  }

  private reqSolve(): void {
    if (!this._select.length) return SendMsgTools.message("未选择材料");
    const ticked = this.list.filter(({ onlyId }) => this.isSelected(onlyId));
    const items = addUp(ticked.flatMap(({ tpl }) => tpl.resolve)).map(({ type, value }) =>
      QueryTools.readItemTemplate({ dwBaseId: type, dwCount: value }),
    );
    // Passes a copy, because addSelect pushes into the array itself and would otherwise change
    // what the player is confirming.
    ResolvePrePanel.getMe().open({ select: [...this._select], items });
  }
}
