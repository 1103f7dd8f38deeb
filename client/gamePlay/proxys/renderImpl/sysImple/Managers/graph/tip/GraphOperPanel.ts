import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { mingwengenghuanUI } from "#ui/mingwengenghuanUI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { GraphEntry, PlaceEntry } from "../graphEntry";

/** A place of the page in view: what stands there, and what could. */
interface Offer {
  bag: readonly PlaceEntry[];
  equip?: GraphEntry;
  index: number;
}

/** The list has the room of what stands there when that is nothing. */
const list = { withEquip: { y: 260, height: 473 }, alone: { y: 127, height: 609 } };

/** What could stand in a place of the page. */
export class GraphOperPanel extends TipsBase<mingwengenghuanUI, Offer> {
  static readonly getMe = single(() => create(GraphOperPanel, mingwengenghuanUI));

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listEquip, this._ui.imgArrow);
  }

  override renderInfo(): void {
    const { boxEquip, listEquip } = this._ui;
    const { bag, equip } = this._info;
    boxEquip.visible = equip !== undefined;
    boxEquip.dataSource = equip;
    Object.assign(listEquip, equip ? list.withEquip : list.alone);
    listEquip.array = bag;
  }

  /** Puts an inscription there, or takes off the one that is there. */
  reqSet(id: number): void {
    SysRef.graphMan.reqSet(this._info.index, id);
    this.closeMe();
  }
}
