/*
 * Previews what marked curios give back and, on confirmation, sends the request and closes the
 * marking panel.
 */
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { mingwen5UI } from "#ui/mingwen5UI";
import { found } from "../../../found";
import { ResolvePrePanel } from "../../../graph/tip/ResolvePrePanel";
import type { KnownItem } from "../../../item/ItemTool";
import { single } from "../../../Others/single";
import { StringTpl } from "../../../Others/tpl/StringTpl";

const TEXT = 1148;

/** What comes back for curios that are taken apart, before they are. */
export class ChipResolvePrePanel extends ResolvePrePanel {
  static override readonly getMe = single(() => create(ChipResolvePrePanel, mingwen5UI, "mingwen5", "", false));

  override open({ items, select }: { items: readonly KnownItem[]; select: number[] }): void {
    // The caller gives items and ids; the text and the step after confirmation are added here.
    super.open({ items, select, desc: StringTpl.getTipStr(TEXT), fun: ids => this.confirmed(ids) });
  }

  private confirmed(ids: number[]): void {
    SysRef.chipManager.reqResolve(ids);
    // `ChipRedoManager` imports this module, so importing it here would close a circle; the lookup
    // by name avoids that.
    found("ChipRedoManager")?.getMe().closeMe();
  }
}
