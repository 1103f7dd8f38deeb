/*
 * Splits a list of attributes into base ones and others, rounds each part for its own list, and
 * sums the combat power over the whole.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shuxing1UI } from "#ui/shuxing1UI";
import { TipsBase } from "../tips/TipsBase";
import type { AttrEntry } from "./AttrEntry";
import { type Attr, AttrType } from "./AttrType";

const LEAST_BASE_ROWS = 4;
const nothing: AttrEntry = { type: 0, value: 0, empty: true };

/** All attributes of something, with the combat power that they give. */
export class AttrTip extends TipsBase<shuxing1UI, { attr: readonly Attr[] }> {
  static readonly getMe = single(() => create(AttrTip, shuxing1UI));

  override renderInfo(): void {
    const { labCP, listBaseAttr, listAttr } = this._ui;
    const { attr } = this._info;
    const isBase = ({ type }: Attr): boolean => AttrType.BASE_ATTRS.includes(type);
    const base = AttrType.getRoundAttrs(attr.filter(isBase));
    // The sum uses the values as they came and is rounded once, so rounding the rows doesn't
    // change it.
    labCP.text = Math.round(attr.reduce((sum, { type, value }) => sum + AttrType.toCP(type, value), 0));
    // Three base attributes get one filler, five get none; the fillers are all the same object.
    listBaseAttr.array = [...base, ...Array(Math.max(0, LEAST_BASE_ROWS - base.length)).fill(nothing)];
    listAttr.array = AttrType.getRoundAttrs(attr.filter(one => !isBase(one)));
  }
}
