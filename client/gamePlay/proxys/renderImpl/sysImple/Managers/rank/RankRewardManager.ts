/*
 * Keeps who reached each milestone first and what the player has claimed, and shows the milestones
 * of one kind as a list. Both records are filled by messages from the server, also while the
 * screen is closed, and each change draws the list anew. Opening shows what is known at once and
 * asks for the current state; the cells send the claims, whose results come back here.
 */
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { emChartAchRet, pbChartAchQueryOpt } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { paihangjiangliUI } from "#ui/paihangjiangliUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RankAchTpl } from "./RankAchTpl";
import { RankCmd } from "./RankCmd";
import { RankDetailTip } from "./RankDetailTip";
import type { Milestone } from "./RankRewardCell";

const { OT_GETPRIZE, OT_QUERYALL } = pbChartAchQueryOpt;

/** The milestones of a ranking: whoever reaches one first opens its reward for everybody. */
export class RankRewardManager extends ManagerBase<paihangjiangliUI> {
  protected override readonly keepsOthers = true;

  private _achType = 0;
  /** The first at each milestone that was reached. */
  private _info = new Map<number, netData.pbChartAchPlayerInfo>();
  /** What the player has claimed. */
  private _log: number[] = [];

  constructor() {
    super(paihangjiangliUI);
  }

  protected override readonly hears = hearing({
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.isOpen && this.ask(),
    [RankCmd.RET_CHARTACH_SIMPLE]: ({ infos }) => {
      // Each answer replaces the whole map, so a milestone it doesn't name counts as not reached.
      this._info = new Map(infos.map(({ chartachindex, playerinfo }) => [chartachindex, playerinfo!]));
      this.render();
    },
    [RankCmd.RET_CHARTACH_PRIZE]: ({ prizegetlog }) => {
      this._log = prizegetlog;
      this.render();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_paihangbangchengjiu_tbl", RankAchTpl);
    SendMsgTools.addOperMsgHandler(RankCmd.REQ_CHARTACH_QUERY, (_id, code, result) => this.claimed(code, result));
    // it hears who has reached a milestone
    RankDetailTip.getMe();
  }

  /**
   * Other results of the same request come here too, so only a successful claim passes. A result
   * without parameters is ignored, and so is a claim already in the log.
   */
  private claimed(code: number, { nParam1, nParam2 = 0 }: OperResult = {}): void {
    if (code !== emChartAchRet.CAR_SUCC || nParam1 !== OT_GETPRIZE || this._log.includes(nParam2)) return;
    this._log = [...this._log, nParam2];
    this.render();
  }

  /** Opens the milestones of a kind. */
  openWithType(achType: number): void {
    this._achType = achType;
    this.openMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.RANK);
  }

  override afterOpen(): void {
    this.ask();
    this.render();
  }

  private ask(): void {
    this.sendRpcNotice(RankCmd.REQ_CHARTACH_QUERY, { opttype: OT_QUERYALL });
  }

  private render(): void {
    // Before the panel exists the messages only update the records; afterOpen draws them later.
    if (!this._ui) return;
    const rows = QueryTools.getTplList("mydb_paihangbangchengjiu_tbl") ?? [];
    const entries = rows
      .filter(({ type }) => type === this._achType)
      .map((tpl): Milestone => ({ tpl, first: this._info.get(tpl.id), hasGet: this._log.includes(tpl.id) }));
    // Unclaimed ones come first, and within both groups the order of the table stays: with 41
    // claimed, 41, 42, 43 becomes 42, 43, 41. Filtering has made a new array, so the table itself
    // isn't reordered.
    this._ui.listRank.array = entries.sort((one, other) => Number(one.hasGet) - Number(other.hasGet));
  }
}

provideManager("rankRewardManager", RankRewardManager);
