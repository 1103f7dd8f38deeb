import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { mingwen5UI } from "#ui/mingwen5UI";
import type { KnownItem } from "../../item/ItemTool";
import { single } from "../../Others/single";
import { StringTpl } from "../../Others/tpl/StringTpl";
import { TipsBase } from "../../tips/TipsBase";

/** What is given up and what comes back for it. */
interface Exchange {
  /** The numbers of the things that go. */
  select: number[];
  items: readonly KnownItem[];
  /** Text in markup, in place of that for inscriptions. */
  desc?: string;
  /** What the player confirms; without it inscriptions become ink. */
  fun?(select: number[]): void;
}

const TEXT = 1105;
const CELL = 106;
/** As wide as the tray is; more can be scrolled. */
const WIDEST = 566;

/** Shows what comes back for things that are given up, and asks whether they may go. */
export class ResolvePrePanel extends TipsBase<mingwen5UI, Exchange> {
  static readonly getMe = single(() => create(ResolvePrePanel, mingwen5UI, "mingwen5", "", false));

  override renderInfo(): void {
    const { labTip, listItems } = this._ui;
    const { items, desc } = this._info;
    labTip.align = "center";
    labTip.html = desc ?? StrTools.formatHTML(StringTpl.getTipStr(TEXT));
    listItems.array = items;
    listItems.width = Math.min(WIDEST, CELL * items.length + listItems.spaceX * (items.length - 1));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSell, btnCancel } = this._ui;
    const { select, fun } = this._info;
    if (target === btnSell) (fun ?? (ids => SysRef.graphMan.reqResolve(ids)))(select);
    if (target === btnSell || target === btnCancel) this.closeMe();
  }
}
