/*
 * Lists the levels of the collection beside the count handed over on opening; each entry carries
 * that count, so its cell can tell whether the level is reached.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { fashion1UI } from "#ui/fashion1UI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { CollectionEntry } from "./FeatureCollBox";

const HELP = 1156;
const GAP = 42;

/** What the player's collection of skins gives to all heroes. */
export class FeatureCollectTip extends TipsBase<fashion1UI, { count: number }> {
  protected override readonly rules = HELP;
  static readonly getMe = single(() => create(FeatureCollectTip, fashion1UI));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRank, this._ui.imgDown);
  }

  override renderInfo(): void {
    const { listRank, labLev, btnIntro } = this._ui;
    const { count } = this._info;
    const rows = QueryTools.getTplList("mydb_shizhuangdengji_tbl") ?? [];
    // Rows whose attr is the text "0" are left out.
    listRank.array = rows.filter(({ attr }) => attr !== "0").map((tpl): CollectionEntry => ({ tpl, count }));
    labLev.text = count;
    // The number's width changes with its digits, so the button is placed only after the text is
    // set.
    btnIntro.x = labLev.x + labLev.textWidth + GAP;
  }
}
