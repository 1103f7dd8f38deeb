import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { mallLevels, PRIVILEGES } from "#client/gamePlay/rules/privilegeMall";
import { PfApi } from "#client/pf/PfApi";
import { provideManager, SysRef } from "#sys/SysRef";
import { tequanlibaoUI } from "#ui/tequanlibaoUI";
import { ChoicenessTpl } from "../choiceness/ChoicenessTpl";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown } from "../Others/countDown";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../recharge/RechargeFrameManager";
import { SPMallCmd } from "./SPMallCmd";
import { SPMallTpl } from "./SPMallTpl";

/** A pack of the mall, and whether the player has it now. */
export interface MallPack {
  readonly tpl: RowIn<"mydb_meirijingxuan_tbl">;
  readonly isOwned: boolean;
}

const FOR_EVER = -1;

/** Packs whose privileges stay, for some days or for ever. */
export class SPMallManager extends ManagerBase<tequanlibaoUI> {
  private _rows: readonly MallPack["tpl"][] = [];
  /** When packs end, by their numbers: of all kinds, and of those that bring privileges. */
  private _packs = new Map<number, number>();
  private _privileges = new Map<number, number>();

  constructor() {
    super(tequanlibaoUI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._rows = TplTable.getTbl("mydb_meirijingxuan_tbl").getTplUnits({ type: PRIVILEGES });
    },
    [SPMallCmd.MSG_PACKS]: ({ infos }) => {
      this._packs = new Map(infos.map(({ itemid, endtime }) => [itemid, endtime]));
      this.packsChanged();
    },
    [SPMallCmd.MSG_MALL_INFO]: ({ infos }) => {
      this._privileges = new Map(infos.map(({ tequanmallid, endtime }) => [tequanmallid, endtime]));
      this.packsChanged();
    },
    [UINotice.UPDATE_WEALTH]: ({ type }: { type: number }) => {
      if (type === WealthType.YB) this.refresh();
    },
  });

  override initManager(): void {
    // the reduced edition hides the tab, but other features still lead here
    this.standOnTab(SysRef.rechargeFrame, "tabRecharge", 3, "boxRecharge");
    this.registerTplParser("mydb_tequanshangcheng_tbl", SPMallTpl);
    this.registerTplParser("mydb_meirijingxuan_tbl", ChoicenessTpl);
  }

  override beforeOpen(): boolean {
    return PfApi.getMe().canPay();
  }

  private packsChanged(): void {
    this.refresh();
    SysRef.quickHuntManager?.renderHuntInfo();
  }

  // ---- for other features

  private get owned(): RowIn<"mydb_tequanshangcheng_tbl">[] {
    return TplTable.getTbl("mydb_tequanshangcheng_tbl")
      .getTplUnits()
      .filter(({ id }) => this._privileges.has(id));
  }

  /** How much more the player has of something by his packs. */
  getValueByType(privilege: number): number {
    return this.owned.reduce((sum, { privs }) => sum + (privs[privilege] ?? 0), 0);
  }

  /** Until which second he has it; -1 for ever, 0 when he doesn't. */
  getTimeByType(privilege: number): number {
    const pack = this.owned.find(({ privs }) => privs[privilege] !== undefined);
    return pack ? (pack.time ? this._privileges.get(pack.id)! : FOR_EVER) : 0;
  }

  // ---- the screen

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const packs = this._rows.map((tpl): MallPack => ({ tpl, isOwned: this.owns(tpl) }));
    const canBuy = ({ tpl, isOwned }: MallPack): boolean =>
      !tpl.rechargeid && !isOwned && tpl.nowPrice <= world.data.wealth.yb;
    // who has seen the mall isn't called to it any more
    const calls = !this._ui && packs.some(canBuy);
    RDBinder.sendTip(this, RDType.SP_MALL, calls);
    if (!this.isOpen) return;
    const level = MyLogicData.getLevel();
    this._ui.listItem.array = packs.filter(
      (_, place) => place < mallLevels.length && QueryTools.getConstant(mallLevels[place]) <= level,
    );
    this.awaitEnd();
  }

  /** The server's clock may be ahead: when it tells that a pack has ended, here it still runs for a moment. */
  private awaitEnd(): void {
    const ends = this._rows.map(({ index }) => this.endOf(index)).filter(end => end > world.data.srvSysSec);
    if (ends.length) countDown(this._ui.listItem, Math.min(...ends) + 1, left => left || this.refresh());
  }

  private endOf(pack: number): number {
    return this._packs.get(pack) ?? this._privileges.get(pack) ?? 0;
  }

  private owns({ index, day }: MallPack["tpl"]): boolean {
    const end = this.endOf(index);
    // what stays for ever may be told without an end
    const isKept = !day && !end && this._privileges.has(index);
    return isKept || end === FOR_EVER || end > world.data.srvSysSec;
  }
}

provideManager("spMallManager", SPMallManager);
