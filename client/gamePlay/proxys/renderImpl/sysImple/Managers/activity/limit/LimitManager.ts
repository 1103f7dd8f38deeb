/*
 * Gathers the limited-time activities as tabs of one window and decides which tab it opens with.
 * initManager pairs each kind with the class of its page, and the base class makes the tabs and
 * draws them. A tab can be asked for by name or by kind: the base looks for its own wish first,
 * and the kind kept in _subType serves as the fallback for each later opening.
 */
import { provideManager } from "#sys/SysRef";
import { xianshizhuUI } from "#ui/xianshizhuUI";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { CardConvertManager } from "../CardConvert/CardConvertManager";
import { ChipConvertManager } from "../Chip/ChipConvertManager";
import { CardTable } from "../cardTable/CardTable";
import { FestSummonAct } from "../fest/FestSummonAct";
import { JewTransAct } from "../jewelTrans/JewTransAct";
import { LimitJewTransAct } from "../jewelTrans/limit/LimitJewTransAct";
import type { TabEntry } from "../listTabs";
import { MoreSummonAct } from "../moreAct/MoreSummonAct";
import { AfkRwdActManager } from "../newSer/afkAct/AfkRwdActManager";
import { OptBoxManager } from "../optBox/OptBoxManager";
import { TabHub } from "../TabHub";
import { LimitXQLottery } from "../ybLottery/LimitXQLottery";
import { YYTransAct } from "../yyTrans/YYTransAct";
import { DomainReturn } from "./DomainReturn";
import { GraphUPManager } from "./GraphUPManager";
import { LimitType } from "./LimitType";
import { LimitWeekwelfare } from "./LimitWeekwelfare";
import { QianKunUpManager } from "./QianKunUpManager";
import { ResetCharge } from "./ResetCharge";
import { TreasureUp } from "./TreasureUp";
import { ZhenFaUpManager } from "./ZhenFaUpManager";

/** The hub of the activities that run for a while and come round. */
export class LimitManager extends TabHub<xianshizhuUI> {
  /** The tab that was last asked for by its kind; the hub opens with it from then on. */
  private _subType = -1;

  constructor() {
    super(xianshizhuUI);
  }

  override get MainID(): readonly number[] {
    return [ActivityType.LIMIT];
  }

  override get ButtonID(): number {
    return BtnID.LIMIT;
  }

  override get RdType(): number {
    return RDType.LIMIT;
  }

  protected override get tabsByRunning(): boolean {
    return true;
  }

  /**
   * Pairs kinds with pages. TREASUREUP and TREASUREUP2 share a class but are tabs of their own.
   * UPSTAR and TREA_RETURN have no entry here, so their pages have to come from elsewhere.
   */
  override initManager(): void {
    this.updateOAIcon(true);
    this.makeTabs({
      [LimitType.AFK]: AfkRwdActManager,
      [LimitType.RESETCHARGE]: ResetCharge,
      [LimitType.WEEKEND_WELFARE]: LimitWeekwelfare,
      [LimitType.OPT_BOX]: OptBoxManager,
      [LimitType.SUMMON]: FestSummonAct,
      [LimitType.CARDTABLE]: CardTable,
      [LimitType.XQ_LOTTERY_TARGET]: LimitXQLottery,
      [LimitType.TREASUREUP]: TreasureUp,
      [LimitType.TREASUREUP2]: TreasureUp,
      [LimitType.DOMAIN_RETURN]: DomainReturn,
      [LimitType.GRAPH_UP]: GraphUPManager,
      [LimitType.ZHENFA_UP]: ZhenFaUpManager,
      [LimitType.QIANKUN_UP]: QianKunUpManager,
      [LimitType.JEW_TRANS]: JewTransAct,
      [LimitType.LIMIT_JEW_TRANS]: LimitJewTransAct,
      [LimitType.YYTRANS]: YYTransAct,
      [LimitType.CARD_CONVERT]: CardConvertManager,
      [LimitType.CHIP_CONVERT]: ChipConvertManager,
      [LimitType.MORE_SUMMON]: MoreSummonAct,
    });
  }

  /** The page on which heroes are given for others. */
  CardConvert(): CardConvertManager {
    // The cast holds only as long as initManager pairs CARD_CONVERT with this class; change both
    // together.
    return this.panelOf(ActivityType.LIMIT, LimitType.CARD_CONVERT) as CardConvertManager;
  }

  /** The same for curios. */
  ChipConvert(): ChipConvertManager {
    return this.panelOf(ActivityType.LIMIT, LimitType.CHIP_CONVERT) as ChipConvertManager;
  }

  /** The dot of the vouchers is a matter of the bag: the server doesn't know it. */
  protected override renderTab(): void {
    // Runs before the tabs are drawn, so that they are drawn with the present state of the dot. It
    // needs the page of MORE_SUMMON, whose entry in initManager must therefore stay.
    (this.panelOf(ActivityType.LIMIT, LimitType.MORE_SUMMON) as MoreSummonAct).checkItemTip();
    super.renderTab();
  }

  OpenTabByName(name: string): void {
    this.openMeByName(name);
  }

  OpenTabBySubType(subType: number): void {
    // Kept before the hub is asked to open, since findAsked reads it. Nothing here resets it, so
    // it outlives the closing of the window until another kind is asked for.
    this._subType = subType;
    // a name would go first
    this.openMeByName("");
  }

  /**
   * What the base finds wins; only a negative result leads to the remembered kind. With tabs of
   * the kinds 18, 74, 81 and 82 and _subType 81, the answer is place 2. If no running tab has that
   * kind, as with the initial -1, the answer is -1.
   */
  protected override findAsked(entries: readonly TabEntry[]): number {
    const named = super.findAsked(entries);
    return named < 0 ? entries.findIndex(({ tpl }) => tpl.subType === this._subType) : named;
  }
}

// Makes the hub reachable as SysRef.limitManager, the name by which others open it.
provideManager("limitManager", LimitManager);
