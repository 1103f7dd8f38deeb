/*
 * Shows which shared bonus a hero's divine pieces have reached and which comes next. The weakest
 * piece decides: its level is looked up in the master table, which yields the reached row and the
 * one after it. These two rows fill the labels and attribute lists, and the list of pieces gets
 * the level to aim for.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { isDivineMaster } from "#client/gamePlay/rules/divineGear";
import { create } from "#engine/create";
import { shenzhuang9UI } from "#ui/shenzhuang9UI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { DivineItem } from "../piece";

const RULES = 1177;

/** What the four pieces of a hero give together, and what is missing for more. */
export class SzMasterTips extends TipsBase<shenzhuang9UI, { equips: readonly DivineItem[] }> {
  protected override readonly rules = RULES;
  static readonly getMe = single(() => create(SzMasterTips, shenzhuang9UI));

  refresh(): void {
    this.renderInfo();
  }

  override renderInfo(): void {
    const { labLev, labLev2, listAttr1, listAttr2, labFull, labLevTotal, labIntenLev, listEquip } = this._ui;
    const { equips } = this._info;
    const lowest = Math.min(...equips.map(({ swhislev = 0 }) => swhislev));
    const masters = (QueryTools.getTplList("mydb_qianghuadashi_tbl") ?? []).filter(isDivineMaster);
    // Rows must rise by intenLev. With rows at 0, 10 and 20 and a weakest piece at 12, place is 2:
    // next needs 20, now is the row of 10.
    const place = masters.findIndex(({ intenLev }) => intenLev > lowest);
    const next = place > 0 ? masters[place] : undefined;
    const now = next ? masters[place - 1] : masters.at(-1)!;
    labFull.visible = !next;
    labLev.text = now.lev;
    labLev2.text = next?.lev ?? 0;
    listAttr1.array = [...now.attr];
    listAttr2.array = next ? [...next.attr] : [];
    labLevTotal.text = next ? `注：[全身强化+${next.intenLev}]可升至下一级` : "已达到当前版本满级！";
    labIntenLev.text = "";
    const maxLev = (next ?? now).intenLev;
    listEquip.array = equips.map(piece => ({ ...piece, piece, maxLev }));
  }
}
