/*
 * Fills a popup that compares two levels of one relic. The opener passes the relic's index with
 * its old and new level, and each attribute of the new level becomes a list entry with both
 * values.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shenqishengjiUI } from "#ui/shenqishengjiUI";
import { AttrType } from "../attr/AttrType";
import { TipsBase } from "../tips/TipsBase";
import { findRelic, levelRow } from "./relicRows";

/** A relic has reached another level: what it has by that, and what it had. */
export class RelicUpTip extends TipsBase<shenqishengjiUI, { index: number; prev: number; next: number }> {
  static readonly getMe = single(() => create(RelicUpTip, shenqishengjiUI, "shenqishengji", "shenqi.json"));

  override renderInfo(): void {
    const { labName, labLev1, labLev2, listAttrs } = this._ui;
    const { index, prev, next } = this._info;
    labName.text = `${findRelic(index)?.name}等级：`;
    labLev1.text = prev;
    labLev2.text = next;
    const before = levelRow(index, prev)?.attrs ?? [];
    // The new level's row decides what is listed: an attribute that it adds starts from "0", and
    // without a row the list is empty.
    listAttrs.array = (levelRow(index, next)?.attrs ?? []).map(({ type, value }) => {
      const old = before.find(attr => attr.type === type);
      return {
        name: `${AttrType.toName(type, false)}：`,
        val1: old ? AttrType.toStr(type, old.value) : "0",
        val2: AttrType.toStr(type, value),
      };
    });
  }
}
