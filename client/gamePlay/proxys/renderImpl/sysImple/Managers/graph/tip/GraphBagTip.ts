/*
 * Lists the whole bag and how much of its size is used. The manager calls `refresh` after a full
 * sync while the tip is open, and the list is then read and sorted anew.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { mingwen4UI } from "#ui/mingwen4UI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { Graph } from "../graphEntry";
import { GraphCardPanel } from "./GraphCardPanel";

/** Every inscription that the player has; those that stand on a page are grey, and come last. */
export class GraphBagTip extends TipsBase<mingwen4UI, undefined> {
  static readonly getMe = single(() => create(GraphBagTip, mingwen4UI));

  override initPanel(): void {
    super.initPanel();
    this._ui.listGraph.renderHandler = cell => this.onRender(cell);
  }

  override renderInfo(): void {
    const { graphMan } = SysRef;
    const all = graphMan.getUnequips(0, 0, false);
    const isPlaced = ({ onlyId }: Graph): number => Number(graphMan.isEquiped(onlyId));
    // Unplaced ones (0) go before placed ones (1), then higher levels, then higher types: a free
    // one of level 2 stands before a placed one of level 5.
    all.sort((a, b) => isPlaced(a) - isPlaced(b) || b.tpl.lev - a.tpl.lev || b.tpl.type - a.tpl.type);
    this._ui.listGraph.array = all;
    this._ui.labNum.text = `${all.length}/${graphMan.bagSize}`;
  }

  refresh(): void {
    this.renderInfo();
  }

  private onRender(cell: Container): void {
    const graph = (cell as Container & { dataSource?: Graph }).dataSource;
    // Set on each render, in both directions, because a cell may have shown another inscription
    // before.
    cell.gray = graph !== undefined && SysRef.graphMan.isEquiped(graph.onlyId);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnPreview) GraphCardPanel.getInstance().openMe();
  }
}
