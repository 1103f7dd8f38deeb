/*
 * Lists the attributes handed over at opening, after getRoundAttrs has worked on them. The power
 * label is counted from the attributes as they came in, not from the list that is shown.
 */
import type { Pair } from "#client/game/resource/format/lists";
import { create } from "#engine/create";
import { shenzhuang1UI } from "#ui/shenzhuang1UI";
import { AttrType } from "../../attr/AttrType";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";

/** All that a hero has by his divine gear. */
export class SZAttrTip extends TipsBase<shenzhuang1UI, { attr: readonly Pair[] }> {
  static readonly getMe = single(() => create(SZAttrTip, shenzhuang1UI));

  override renderInfo(): void {
    const { attr } = this._info;
    this._ui.listAttr2.array = AttrType.getRoundAttrs(attr);
    this._ui.labCP.text = AttrType.getCPByAttrs(attr);
  }
}
