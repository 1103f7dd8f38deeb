/*
 * Shows which rewards each band of places brings for one boss, and beneath them the player's own.
 * showInfo keeps the bands and the place and then opens the panel, whose afterOpen reads both.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { create } from "#engine/create";
import { guildboss2UI } from "#ui/guildboss2UI";
import { ItemTool } from "../../item/ItemTool";
import { ManagerBase } from "../../ManagerBase";
import { showMedal } from "../../Others/runtime/medals";
import { single } from "../../Others/single";
import { RankType } from "../../rank/RankType";

export type RewardBand = RowIn<"mydb_guildbosspaihang_tbl">;

const MEDALS = 3;

/** What places bring when a boss is beaten, and what the player's would. */
export class ClanBossRwdTip extends ManagerBase<guildboss2UI> {
  protected override readonly keepsOthers = true;

  private _bands: readonly RewardBand[] = [];
  /** The player's place; 0 without one. */
  private _rank = 0;

  static readonly getMe = single(() => create(ClanBossRwdTip, guildboss2UI, undefined, "guild.json"));

  showInfo(bands: readonly RewardBand[], rank: number): void {
    this._bands = bands;
    this._rank = rank;
    this.openMe();
  }

  override afterOpen(): void {
    const { listRwd, listMyRwd, imgMyRank, labMyRank } = this._ui;
    // A band names only its last place, so it begins one after the band before: after one that
    // ends at 3 the next starts at 4, and the first at 1. The bands must come in rising order.
    const firstOf = (index: number): number => (this._bands[index - 1]?.rank ?? 0) + 1;
    listRwd.array = this._bands.map(({ rank, rwds }, index) => {
      // Only bands that end within the first three places can have a medal; the others show their
      // range.
      const medal = rank <= MEDALS ? RankType.getRankIcon(rank) : undefined;
      return {
        imgRank: { skin: medal && getFullResUrl("uiACBase", medal) },
        labRank: medal ? "" : `${firstOf(index)}-${rank}`,
        listRwd: ItemTool.splitAsItems(rwds),
      };
    });
    // Place 0 fits no band, as the first begins at 1, and neither does a place past the last band.
    const own = this._bands.find(({ rank }, index) => firstOf(index) <= this._rank && this._rank <= rank);
    listMyRwd.array = ItemTool.splitAsItems(own?.rwds);
    const hasMedal = showMedal(imgMyRank, this._rank);
    // Whether a place is told depends on the band found, not on the rank alone.
    labMyRank.text = own ? (hasMedal ? "" : this._rank) : "未上榜";
  }
}
