/*
 * Shows what each bracket of ranks brings and, apart from that, what the player's own rank brings.
 * The list is filled when the panel is set up, the player's box at each opening, from the rank
 * that the manager holds then. Both read the same table rows.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { SysRef } from "#sys/SysRef";
import { kuafuleitai4UI } from "#ui/kuafuleitai4UI";
import { ItemTool } from "../../item/ItemTool";
import { ManagerBase } from "../../ManagerBase";
import type { CSArenaRankTip } from "./CSArenaRankTip";

/** The places up to this one have no others beside them. */
const MEDALS = 3;

/** What the places of a season bring; it stands in the window of the ranking. */
export class CSArenaRwdTip extends ManagerBase<kuafuleitai4UI> {
  constructor(private readonly _ranking: CSArenaRankTip) {
    super(kuafuleitai4UI);
  }

  override initManager(): void {
    this.standOnTab(this._ranking, "tabCsArenaRank", 1, "boxRwds");
  }

  private get rows(): readonly TplRows["mydb_kflt_jiangli_tbl"][] {
    return TplTable.getTbl("mydb_kflt_jiangli_tbl").getTplUnits();
  }

  override initPanel(): void {
    const { listRwds, imgNext } = this._ui;
    UITools.bindListScrollTip(listRwds, imgNext);
    // The id of a row is the last rank it covers, and it begins one past the id of the row before:
    // ids 5 and 10 in a row give "6~10". This needs rows in ascending order.
    listRwds.array = this.rows.map(({ id: rank, srwds }, index, all) => ({
      rank,
      rankDesc: rank <= MEDALS ? "" : `${(all[index - 1]?.id ?? 0) + 1}~${rank}`,
      rwds: ItemTool.splitAsItems(srwds),
    }));
  }

  override afterOpen(): void {
    const { boxMy } = this._ui;
    const rank = SysRef.csArenaManager.MyInfo?.myrank ?? 0;
    // With ids 5 and 10, rank 7 gets the row of 10. A rank beyond the last id finds no row and has
    // an empty reward list.
    const row = rank > 0 ? this.rows.find(({ id }) => id >= rank) : undefined;
    const rwds = row ? ItemTool.splitAsItems(row.srwds) : [];
    boxMy.dataSource = rank > 0 ? { rank, rwds } : { rank: -1, rankDesc: "未上榜", rwds };
  }
}
