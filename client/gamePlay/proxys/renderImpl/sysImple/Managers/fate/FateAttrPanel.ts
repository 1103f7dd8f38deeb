/*
 * Adds up what a set of fates gives and shows it in two lists, attr3 in the one and attr4 in the
 * other. The caller hands in the fates with `open`, already narrowed to those that should count,
 * and all that is shown comes from them.
 */
import { addUp, type Pair } from "#client/game/resource/format/lists";
import type { FateLevel } from "#client/gamePlay/rules/fates";
import { create } from "#engine/create";
import { yunshitips2UI } from "#ui/yunshitips2UI";
import { AttrType } from "../attr/AttrType";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { fitList } from "./fitList";

const COLUMNS = 2;

/** All that the fates of a hero give him together. */
export class FateAttrPanel extends TipsBase<yunshitips2UI, readonly FateLevel[]> {
  static readonly getMe = single(() => create(FateAttrPanel, yunshitips2UI));

  override renderInfo(): void {
    const { labCP, boxAttr, listAttr, boxSkill, listAttr2, labNil } = this._ui;
    const fates = this._info;
    const basic = addUp(fates.flatMap(({ attr3 }) => attr3)).sort((a, b) => a.type - b.type);
    const awake = addUp(fates.flatMap(({ attr4 }) => attr4));
    // The power is made of attr3 and the exCP of each fate; attr4 has no part in it.
    labCP.text = AttrType.getCPByAttrs(basic) + fates.reduce((sum, { exCP }) => sum + exCP, 0);
    const show = (block: typeof boxAttr, list: typeof listAttr, attrs: readonly Pair[]): void => {
      list.array = [...attrs];
      // Two entries share a row: five attributes need ceil(5 / 2) = 3 rows.
      fitList(block, list, Math.ceil(attrs.length / COLUMNS));
      block.visible = attrs.length > 0;
    };
    show(boxAttr, listAttr, basic);
    show(boxSkill, listAttr2, awake);
    labNil.visible = !fates.length;
  }
}
