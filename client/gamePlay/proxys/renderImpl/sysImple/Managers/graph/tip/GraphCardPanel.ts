/*
 * Builds a dictionary from inscription type to last-level samples when the panel is initialised,
 * then shows one type at a time in the list. A tab index is translated to a type through typeTabs,
 * which serves as the key into that dictionary. The dictionary has to be filled before the first
 * tab is shown, or that tab would come up empty.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { mingwen6UI } from "#ui/mingwen6UI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { findEntry, type GraphEntry, typeTabs } from "../graphEntry";

/** An inscription of the catalogue. */
interface Sample extends GraphEntry {
  dwBaseId: number;
  type: number;
}

/** All inscriptions that there are, by their types, as they are at their last level. */
export class GraphCardPanel extends TipsBase<mingwen6UI, undefined> {
  static readonly getInstance = single(() => create(GraphCardPanel, mingwen6UI));

  private readonly _graphCardDic = new Map<number, Sample[]>();

  override initPanel(): void {
    super.initPanel();
    const { tabSkill, listGraph, imgArrow } = this._ui;
    this.initData();
    UITools.bindListScrollTip(listGraph, imgArrow);
    tabSkill.selectHandler = index => this.showType(index);
    this.showType(0);
  }

  private initData(): void {
    for (const { id, gid2, type } of QueryTools.getTplList("mydb_mingwen_tbl") ?? []) {
      // A row with a gid2 still has a level above it and is left out, so an inscription with
      // levels 1 to 5 appears once, with its fifth row.
      const entry = gid2 ? undefined : findEntry(id);
      if (!entry) continue;
      const samples = this._graphCardDic.get(type) ?? [];
      samples.push({ ...entry, dwBaseId: entry.baseInfo.id, type });
      samples.sort((a, b) => a.tpl.subType - b.tpl.subType);
      this._graphCardDic.set(type, samples);
    }
  }

  private showType(tab: number): void {
    // A type without samples gives an empty list, which also clears what the previous tab showed.
    this._ui.listGraph.array = this._graphCardDic.get(typeTabs[tab]) ?? [];
    this._ui.listGraph.scrollTo(0);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnSure) this.closeMe();
  }
}
