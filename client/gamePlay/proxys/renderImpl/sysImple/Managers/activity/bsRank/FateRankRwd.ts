import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { dianshichengjin2UI } from "#ui/dianshichengjin2UI";
import { showMedal } from "../../Others/runtime/medals";
import { type Prize, showPrize } from "../loop/PointGoldRankBox";
import { PageWindow } from "../PageWindow";
import type { Standing } from "./Race";

type PrizeRow = RowIn<"mydb_kuafuhuodongjiangli_tbl">;

/** The places that each row is for: those behind the row before it, up to its own. */
export const rangesOf = (rows: readonly PrizeRow[]): Prize[] =>
  rows.map(({ rank, rwds }, index) => ({ param1: (rows[index - 1]?.rank ?? 0) + 1, param2: rank, rwds }));

/** What the places of a race get, and the player's own prize. The last one is also for all who take part. */
export class FateRankRwd extends PageWindow<dianshichengjin2UI> {
  static readonly getMe = single(() => create(FateRankRwd));

  private _standing!: Standing;
  private _prizes: readonly Prize[] = [];

  constructor() {
    super(dianshichengjin2UI);
  }

  show(standing: Standing, rows: readonly PrizeRow[]): void {
    this._standing = standing;
    this._prizes = rangesOf(rows);
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRank, this._ui.imgArrow);
  }

  override afterOpen(): void {
    const { listRank, imgMyRank, labRank, listMyItem } = this._ui;
    const { mine, spent, threshold } = this._standing;
    const last = spent >= threshold ? this._prizes.at(-1) : undefined;
    const prize = mine ? this._prizes.find(({ param2 }) => mine.rank <= param2) : last;
    const hasMedal = showMedal(imgMyRank, mine?.rank ?? 0);
    labRank.text = hasMedal ? "" : (mine?.rank ?? (last ? `${last.param1}-${last.param2}` : "未上榜"));
    listMyItem.visible = prize !== undefined;
    if (prize) showPrize(listMyItem, prize);
    listRank.array = this._prizes.map(tpl => ({ tpl }));
  }
}
