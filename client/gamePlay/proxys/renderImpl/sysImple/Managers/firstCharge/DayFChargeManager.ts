/*
 * Shows the tiers of what is recharged today and claims their rewards. The start of a day chooses
 * the tiers, while messages from the server bring the bits of those claimed; the recharged sum
 * isn't kept here but read from `ReChargeData` whenever it is needed. Each change ends in
 * `refresh`, which updates the tip, the entrance button and, if open, the screen. A claim changes
 * nothing by itself: only the server's reply sets the bits and lets the selection move on.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { BaseAttributes } from "#client/gamePlay/proxys/logicImpl/logicNotice/CretAttrCus";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { stGetDailyChargePrize } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { shouchong1UI } from "#ui/shouchong1UI";
import { BtnID } from "../funEntrance/BtnID";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { claimState, showClaim } from "../Others/showClaim";
import { openPicks } from "../recharge/openPicks";
import { ReChargeCmd } from "../recharge/ReChargeCmd";
import { ReChargeData } from "../recharge/ReChargeData";
import { DayChargeTpl } from "./DayChargeTpl";
import { FChargeCmd } from "./FChargeCmd";

/** So many days the tiers go by the server's age, later by weekdays. */
const FIRST_DAYS = 14;
/**
 * The values of the `type` column, by which `beginDay` picks its rows.
 */
const [BY_SERVER_DAY, BY_WEEKDAY] = [1, 2];

type Tier = RowIn<"mydb_meirishouchong_tbl">;

/** Rewards for what is recharged on one day. */
export class DayFChargeManager extends ManagerBase<shouchong1UI> {
  /** Today's tiers. */
  private _tiers: readonly Tier[] = [];
  /** A bit for each that was claimed today. */
  private _claimed = 0;

  constructor() {
    super(shouchong1UI, "shouchong1", "fuli.json");
  }

  protected override readonly hears = hearing({
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: ({ dailyChargeLog }: BaseAttributes) => {
      this._claimed = dailyChargeLog;
      this.refresh();
    },
    [UINotice.FUNC_CONDITION_INITED]: () => this.beginDay(),
    [ReChargeCmd.UPDATE_CHARGE_DATA]: () => this.refresh(),
    [DAY_CHANGED]: () => {
      this.closeMe();
      // The bits have to be cleared before `beginDay`, whose `refresh` reads them, or yesterday's
      // claims would count for the new tiers. No new log needs to arrive with the change of day.
      this._claimed = 0;
      this.beginDay();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_meirishouchong_tbl", DayChargeTpl);
    SendMsgTools.addOperMsgHandler(FChargeCmd.REQ_DAY_RWD, (_, code, result) => {
      if (code !== stGetDailyChargePrize.EC_SUCC) return;
      // The reply brings the whole set of bits, which replaces the old one; without a result it
      // counts as 0.
      this._claimed = result?.nParam1 ?? 0;
      this.refresh();
      // who has gone on to another tier stays there
      if (this.isOpen && this.shown && this.isClaimed(this.shown)) this.autoSelect();
    });
  }

  // ---- the tiers of today

  private beginDay(): void {
    // Server day 1 asks for `time` 0 and day 14 for 13. From day 15 on the weekday counts, from 0
    // for Sunday to 6 for Saturday; `Date` wants milliseconds, hence the factor 1000.
    const { openSrvDay, srvSysSec } = world.data;
    const own =
      openSrvDay > FIRST_DAYS
        ? { type: BY_WEEKDAY, time: new Date(srvSysSec * 1000).getDay() }
        : { type: BY_SERVER_DAY, time: openSrvDay - 1 };
    this._tiers = TplTable.getTbl("mydb_meirishouchong_tbl").getTplUnits(own);
    this.refresh();
  }

  /**
   * Undefined when the selected tab has no tier behind it, so callers have to check.
   */
  private get shown(): Tier | undefined {
    return this._tiers[this._ui.tabFCType.selectedIndex];
  }

  /**
   * The bit goes by the tier's `gear`, not by its place in `_tiers`.
   */
  private isClaimed({ gear }: Tier): boolean {
    return BitTools.isIndexSet(this._claimed, gear);
  }

  private canGet(tier: Tier): boolean {
    return ReChargeData.Today >= tier.yb && !this.isClaimed(tier);
  }

  private refresh(): void {
    // Before the day has begun there are no tiers, and `every` would be true for an empty list, as
    // if all were claimed.
    if (!this._tiers.length) return;
    RDBinder.sendTip(
      this,
      RDType.DAY_CHARGE,
      this._tiers.some(tier => this.canGet(tier)),
    );
    // While the screen is open its entrance stays, even when the last tier has just been claimed.
    // `afterClose` refreshes once more so that it can go then.
    const isOffered = this.isOpen || !this._tiers.every(tier => this.isClaimed(tier));
    SysRef.actEntranceManager?.setBtnState(BtnID.DAY_CHARGE, isOffered, this);
    if (this.isOpen) this.renderPanel();
  }

  // ---- the screen

  override initPanel(): void {
    this._ui.tabFCType.selectHandler = () => this.renderPanel();
  }

  override afterOpen(): void {
    // The tier is chosen first, since `refresh` draws the selected one.
    this.autoSelect();
    this.refresh();
    this._ui.ani1.play();
  }

  override afterClose(): void {
    this.refresh();
  }

  /** Turns to the first tier that waits, else to the one behind the last claimed one. */
  private autoSelect(): void {
    // If nothing waits, the place behind the last claimed tier counts. Of three tiers with the
    // first claimed that is 1; with none claimed, -1 + 1 gives 0; with all claimed, 3 % 3 leads
    // back to 0. `Math.max` keeps an empty list from dividing by 0, which would give NaN.
    const waiting = this._tiers.findIndex(tier => this.canGet(tier));
    const next = this._tiers.findLastIndex(tier => this.isClaimed(tier)) + 1;
    this._ui.tabFCType.selectedIndex = waiting >= 0 ? waiting : next % Math.max(1, this._tiers.length);
  }

  private renderPanel(): void {
    const { tabFCType, listRwds, labYB, btnGet, btnCharge, imgTip } = this._ui;
    // There may be more tabs than tiers today; the length is checked first, so that those left
    // over just lose their tip.
    for (const [place, tab] of tabFCType.items.entries())
      tab.getChildByName("tip")!.visible = place < this._tiers.length && this.canGet(this._tiers[place]);
    const { shown: tier } = this;
    if (!tier) return;
    this._ui.subject = tier.gear;
    const isClaimed = this.isClaimed(tier);
    const missing = Math.max(0, tier.yb - ReChargeData.Today);
    const marks = { got: isClaimed, setGray: isClaimed };
    const gifts = ItemTool.splitAsItems(tier.rwds, "|", "_", undefined, marks);
    listRwds.array = gifts;
    // they stand in the middle
    listRwds.width = gifts.length * (listRwds.height + listRwds.spaceX) - listRwds.spaceX;
    labYB.text = missing;
    showClaim(btnGet, imgTip, claimState(!missing, isClaimed));
    btnGet.visible = !missing;
    btnCharge.visible = missing > 0;
    // `&&=` can only hide what `showClaim` has left visible, so the order of the two matters.
    imgTip.visible &&= !missing;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGet, btnCharge } = this._ui;
    const { shown: tier } = this;
    // The server is told the `gear`, the same number that places the bit, and not the index of the
    // tab.
    if (target === btnGet && tier) this.sendRpcNotice(FChargeCmd.REQ_DAY_RWD, { index: tier.gear });
    if (target === btnCharge) {
      openPicks();
      this.closeMe();
    }
  }
}

provideManager("dayFChargeMan", DayFChargeManager);
