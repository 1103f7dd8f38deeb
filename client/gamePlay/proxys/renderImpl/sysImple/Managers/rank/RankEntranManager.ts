/*
 * Opens the rankings by three buttons and keeps the red dots that lead to claimable milestones. It
 * asks the server which milestone types can be claimed, turns the answer into kinds of ranking by
 * means of a table, and lights the dots from these. The kinds stay here for others to read, and
 * rankManager is told after each change.
 */
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { paihang1UI } from "#ui/paihang1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { RankCmd } from "./RankCmd";
import { RankType } from "./RankType";

const { CP, STAGE, LEVEL, WATER, FIRE, WIND, THUNDER, YIN, YANG } = RankType;

/** The rankings behind each button's dot. */
const progress = [CP, STAGE, LEVEL];
/**
 * Any one of these kinds is enough to light the dot of the heroes' button.
 */
const heroes = [WATER, FIRE, WIND, THUNDER, YIN, YANG];

/** The door to all rankings. It knows where milestones can be claimed. */
export class RankEntranManager extends ManagerBase<paihang1UI> {
  protected override readonly keepsOthers = true;

  private _rankTypes: ReadonlySet<number> = new Set();

  constructor() {
    super(paihang1UI, "paihang1", "paihang.json");
  }

  protected override readonly hears = hearing({
    [RankCmd.RET_SYNC_RANK_REDHOT]: ({ chartachtypes }) => {
      const rows = QueryTools.getTplList("mydb_paihangbangchengjiu_tbl") ?? [];
      // The server names milestone types, while the dots go by kinds of ranking, and the table
      // joins the two. If type 3 can be claimed and its row has the rankType LEVEL, the set holds
      // LEVEL, and the main dot and the progress dot light up.
      const claimable = rows.filter(({ type }) => chartachtypes.includes(type));
      this.showTips(chartachtypes.length > 0, new Set(claimable.map(({ rankType }) => rankType)));
    },
    // This notice says just yes or no. With no kinds known, the dots of both buttons go out, while
    // the main dot follows finalValue.
    [UINotice.VCT_CHARTACH_AWARD_DOT]: ({ finalValue }: { finalValue: number }) =>
      this.showTips(finalValue === 1, new Set()),
  });

  private showTips(any: boolean, kinds: ReadonlySet<number>): void {
    // Replaced before rankManager is called below, so that whoever reads the kinds from there gets
    // the new ones.
    this._rankTypes = kinds;
    const isAt = (rankings: readonly number[]): boolean => rankings.some(kind => kinds.has(kind));
    // Goes by the answer itself and not by the kinds, so it lights even if no table row matches.
    RDBinder.sendTip(this, RDType.RANK_MAIN, any);
    RDBinder.sendTip(this, RDType.RANK_PROG, isAt(progress));
    RDBinder.sendTip(this, RDType.RANK_CULT, isAt(heroes));
    SysRef.rankManager.syncRankRedHotByType();
  }

  /** The rankings with a milestone that can be claimed. */
  get getRankTypeArr(): ReadonlySet<number> {
    return this._rankTypes;
  }

  /** Asks at which rankings milestones can be claimed. */
  sendRankRedHotMsg(): void {
    const rows = QueryTools.getTplList("mydb_paihangbang_tbl") ?? [];
    const chartachtypes = rows.filter(({ index }) => index === 1 || index === 2).map(({ type }) => type);
    this.sendRpcNotice(RankCmd.REQ_SYNC_RANK_REDHOT, { chartachtypes });
  }

  override beforeOpen(): boolean {
    // While the feature is locked, nothing is asked either.
    if (!SysRef.funcopenManager.panelCanOpen(FunID.RANK)) return false;
    this.sendRankRedHotMsg();
    return true;
  }

  override initPanel(): void {
    RDBinder.bindRD(this._ui.imgTipProg, RDType.RANK_PROG);
    RDBinder.bindRD(this._ui.imgTipCult, RDType.RANK_CULT);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRank1, btnRank2, btnRank3 } = this._ui;
    // Clicks on anything but the three buttons are ignored.
    if (target === btnRank1) SysRef.rankManager.openByMainType(1);
    else if (target === btnRank2) SysRef.rankManager.openByMainType(2);
    else if (target === btnRank3) SysRef.rankCrossServerManager.openWithIndex(0);
  }
}

provideManager("rankentranManager", RankEntranManager);
