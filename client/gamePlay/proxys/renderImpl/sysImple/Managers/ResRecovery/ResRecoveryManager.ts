/*
 * Keeps what the server says was missed and shows it as a list on a tab of the welfare screen.
 * Each message replaces the stored entries; an open screen is then redrawn, and a closed one
 * catches up when it opens. The rows come from the recovery table, joined with the stored entries
 * by type, and the selected tab decides whether they are offered free or for ingots. A request
 * only goes out from here: the counts change with the next message.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { provideManager, SysRef } from "#sys/SysRef";
import { ziyuanzhaohuiUI } from "#ui/ziyuanzhaohuiUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import "../welfare/WelfareManager";
import type { Missed } from "./ResRecoveryBox";
import { ResRecoveryCmd } from "./ResRecoveryCmd";
import { ResRecoveryTpl } from "./ResRecoveryTpl";

type Row = RowIn<"mydb_ziyuanzhaohui_tbl">;

const RULES = 1160;
/** The tab on which ingots are paid. */
const PAID = 1;

/** Gives back what players have missed yesterday: half of it for nothing, all for ingots. */
export class ResRecoveryManager extends ManagerBase<ziyuanzhaohuiUI> {
  protected override readonly rules = RULES;
  /** What can be taken back; the first ones are the daily instances. */
  static readonly GOLDFUBEN = 1;
  static readonly EXPFUBEN = 2;
  static readonly CARDFUBEN = 3;
  static readonly SHENQIFUBEN = 4;
  static readonly GODSTONEFUBEN = 5;
  static readonly ZHENFAFUBEN = 6;
  static readonly GRAPHFUBEN = 7;
  static readonly PRACTICETOWER = 8;
  static readonly FASTHUNTING = 9;
  static readonly DIVINEFATE = 10;

  /**
   * By type, as the server last sent it. A type that is absent counts as missed zero times and
   * gets no row.
   */
  private _infos = new Map<number, netData.stZhaohuiInfo>();

  constructor() {
    super(ziyuanzhaohuiUI);
  }

  protected override readonly hears = hearing({
    [ResRecoveryCmd.MSG_ZIYUANZHAOHUI]: ({ infos }) => {
      // A new map is built instead of adding to the old one, so types that the message no longer
      // lists disappear.
      this._infos = new Map(infos.map(info => [info.nType, info]));
      this.refresh();
    },
  });

  override initManager(): void {
    this.standOnTab(SysRef.welfareManager, "tabWelfare", "resrecovery", "boxContent", () =>
      SysRef.funcopenManager.sysAvailable(FunID.RESRECOVERY),
    );
    this.registerTplParser("mydb_ziyuanzhaohui_tbl", ResRecoveryTpl);
  }

  /**
   * The flag is true for the full rewards paid with ingots, false for the free half.
   */
  sendZIYUANZHAOHUI(nType: number, bYb: boolean): void {
    this.sendRpcNotice(ResRecoveryCmd.REQ_ZIYUANZHAOHUI, { nType, bYb });
  }

  // ---- what was missed

  /** The rewards of one time. */
  private rewardsOf(row: Row): string {
    const { nParm1 = 0, nParm2 = 0 } = this._infos.get(row.recoveryType) ?? {};
    // Where the rewards stand depends on the type: in the row itself, in the tower or hunt table
    // under the first parameter, or, for types 1 to 7, in the daily instance with that type and
    // difficulty. A row that isn't found gives an empty text instead of an error.
    switch (row.recoveryType) {
      case ResRecoveryManager.DIVINEFATE:
        return row.recoveryReward;
      case ResRecoveryManager.PRACTICETOWER:
        return QueryTools.findTpl(nParm1, "mydb_shilianzhitajiangli_tbl")?.rwd4Com ?? "";
      case ResRecoveryManager.FASTHUNTING:
        return QueryTools.findTpl(nParm1, "mydb_eleprize_tbl")?.prevPrize ?? "";
      default: {
        const levels = TplTable.getTbl("mydb_richangfuben_tbl_utf8").getTplUnits({ type: nParm1, diff: nParm2 });
        return levels[0]?.rwd ?? "";
      }
    }
  }

  private get missed(): Missed[] {
    // The index is -1 after closing, which counts as the free tab.
    const isPaid = this._ui.tabRecoveryType.selectedIndex === PAID;
    const rows = TplTable.getTbl("mydb_ziyuanzhaohui_tbl").getTplUnits();
    const all = rows.map((tpl): Missed => {
      const { nTotal = 0, nNum = 0 } = this._infos.get(tpl.recoveryType) ?? {};
      return { tpl, isPaid, nTotal, nNum, item: this.rewardsOf(tpl) };
    });
    // As a number it can be subtracted: 1 of 1 taken back gives 1, 0 of 3 gives 0, so the second
    // row stands first whatever their indexes are. Rows that are equal in this keep the order of
    // the table's index.
    const isOver = ({ nTotal, nNum }: Missed): number => Number(nTotal <= nNum);
    return all.filter(({ nTotal }) => nTotal > 0).sort((a, b) => isOver(a) - isOver(b) || a.tpl.index - b.tpl.index);
  }

  // ---- the screen

  override initPanel(): void {
    const { tabRecoveryType, listItem, imgTip } = this._ui;
    tabRecoveryType.selectHandler = () => this.refresh();
    UITools.bindListScrollTip(listItem, imgTip);
  }

  override afterOpen(): void {
    this._ui.tabRecoveryType.selectedIndex = 0;
    // Called directly, so the list is filled even if the index was already 0 and selecting it
    // changed nothing.
    this.refresh();
  }

  override afterClose(): void {
    this._ui.tabRecoveryType.selectedIndex = -1;
  }

  private refresh(): void {
    // Messages also arrive while the screen is closed; the entries are stored by then, and
    // afterOpen draws them.
    if (!this.isOpen) return;
    this._ui.listItem.array = this.missed;
  }
}

// Under this name the rows reach the manager to send their requests.
provideManager("resRecovery", ResRecoveryManager);
