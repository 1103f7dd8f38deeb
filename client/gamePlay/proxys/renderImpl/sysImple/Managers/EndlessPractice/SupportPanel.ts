/*
 * Keeps what the server tells about heroes lent between friends and shows it under two tabs.
 * Selecting a tab draws what is known and asks for that page; the answer goes through update, a
 * single new dispatch or hire through add, and both redraw the panel if it is open. The lists are
 * also kept up to date while it is closed. The buttons in the cells send the requests to hire or
 * dispatch, and their results come back here as messages.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { fubenshilian3UI } from "#ui/fubenshilian3UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ExpdCmd } from "./ExpdCmd";
import { SupportFuncType } from "./SupportFuncType";
import type { FriendsOffer, OwnOffer } from "./SupportMeBox";
import { SupportType } from "./SupportType";

type Dispatched = netData.stDispatchAndHireSimpleData;

/** Heroes whom friends lend each other: those who can be hired, and whom the player dispatches. */
export class SupportPanel extends ManagerBase<fubenshilian3UI> {
  protected override readonly keepsOthers = true;

  /**
   * The tab wanted by openByIndex, or -1 when none was asked for.
   */
  private _tabIndex = -1;
  /** What friends have dispatched, once the server has told it. */
  private _supportMe?: readonly Dispatched[];
  /** The friends whose heroes the player has hired today. */
  meHire: readonly number[] = [];
  /** The player's own heroes whom he has dispatched today. */
  meSupport: readonly Dispatched[] = [];

  static readonly getMe = single(() => create(SupportPanel, fubenshilian3UI, "fubenshilian3", "fuben.json", false));

  /** For which mode the heroes are, a value of `SupportFuncType`. */
  get type(): number {
    return SupportFuncType.ENDLESS_PRACTICE;
  }

  protected override readonly hears = hearing({
    [ExpdCmd.MSG_ALLINFO]: info => {
      // The same messages serve other modes too, whose heroes must not get into these lists.
      if (info.fromType !== this.type) return;
      this.update(info);
      if (this.isOpen) this.renderTab();
    },
    [ExpdCmd.MSG_DISPATCH_INFO]: info => {
      if (info.fromType !== this.type) return;
      this.add(info);
      if (this.isOpen) this.renderTab();
    },
    [DAY_CHANGED]: () => {
      // Today's records end with the day. _supportMe may stay, since selecting the friends' tab
      // drops it anyway.
      this.meSupport = [];
      this.meHire = [];
      this.closeMe();
    },
  });

  private update({ pageId, infos, hireLog }: netData.stReturnAllMyDispatchAndHireSimpleData): void {
    if (pageId === SupportType.MYSUPPORT) this.meSupport = infos;
    else {
      // The friends' page brings two things at once: the heroes on offer and the log of today's
      // hires, of which only the owners' ids are kept.
      this._supportMe = infos;
      this.meHire = hireLog.map(({ onlyId }) => onlyId);
    }
  }

  private add({ pageId, info }: netData.stSyncSingleDispatchInfo): void {
    if (!info) return;
    if (pageId === SupportType.MYSUPPORT) this.meSupport = [...this.meSupport, info];
    else {
      // One friend may offer several heroes, so the owner and the card must both match before a
      // hero counts as known.
      const isMeant = (other: Dispatched) => other.onlyId === info.onlyId && other.cardonlyid === info.cardonlyid;
      const known = this._supportMe ?? [];
      if (!known.some(isMeant)) this._supportMe = [...known, info];
      this.meHire = [...this.meHire, info.onlyId];
    }
  }

  // ---- the screen

  openByIndex(tab: number): void {
    this._tabIndex = tab;
    this.openMe();
  }

  override initPanel(): void {
    RDBinder.bindRD(this._ui.imgTipSupport, RDType.ENDLESS_SUPPORT_TAB);
    this._ui.tabSupport.selectHandler = tab => this.selectTab(tab);
  }

  override afterOpen(): void {
    // A plain openMe leaves _tabIndex at -1, which becomes 0, the friends' tab.
    this._ui.tabSupport.selectedIndex = Math.max(0, this._tabIndex);
  }

  /** The next opening asks anew. */
  override afterClose(): void {
    this._tabIndex = -1;
    this._ui.tabSupport.selectedIndex = -1;
  }

  private selectTab(pageId: number): void {
    if (pageId < 0) return;
    // friends have lent others since: their heroes would move under a finger, and one a day can be hired
    if (pageId !== SupportType.MYSUPPORT) this._supportMe = undefined;
    // Drawn before the answer arrives: the player's own heroes appear at once, while the friends'
    // list stays hidden because it has just been dropped.
    this.renderTab();
    this.sendRpcNotice(ExpdCmd.MSG_ALLINFO, { fromType: this.type, pageId });
  }

  private renderTab(): void {
    const { tabSupport, boxSupportMe, boxMySupport } = this._ui;
    const isMine = tabSupport.selectedIndex === SupportType.MYSUPPORT;
    boxMySupport.visible = isMine;
    boxSupportMe.visible = !isMine;
    if (isMine) this.renderOwn();
    else this.renderFriends();
  }

  private renderFriends(): void {
    // The constant counts in ten-thousandths: 12000 would be 1.2, so a best hero of 5000 could
    // hire heroes up to 6000.
    const share = QueryTools.getConstant(constants.SUPPORT_STRENGTH) / 10_000;
    // Heroes of level 1 count as 0. The leading 0 also covers an empty bag, for which Math.max
    // would otherwise give -Infinity.
    const best = Math.max(0, ...SysRef.cardBagManager.Cards.map(({ Level, Cp }) => (Level === 1 ? 0 : Cp)));
    const { meHire } = this;
    // Undefined means not told yet and hides the list; an empty array is an answer and shows an
    // empty list.
    this._ui.listSupportMe.visible = this._supportMe !== undefined;
    if (!this._supportMe) return;
    // toSorted makes a new array, so the stored one keeps the server's order. One hire is enough
    // to set isDone for all the heroes here.
    this._ui.listSupportMe.array = this._supportMe
      .toSorted((one, other) => other.scoreVal - one.scoreVal)
      .map(
        (info): FriendsOffer => ({
          info,
          hired: meHire.includes(info.onlyId),
          canHire: best * share >= info.scoreVal,
          isDone: meHire.length > 0,
          fromType: this.type,
        }),
      );
  }

  private renderOwn(): void {
    const { boxSupport, labState, listMySupport } = this._ui;
    const [first] = this.meSupport;
    // A single dispatch uses up the day, so every cell gets the same isDone and its button is
    // disabled.
    const state = { isDone: first !== undefined, fromType: this.type };
    boxSupport.visible = first !== undefined;
    if (first) boxSupport.dataSource = { ...state, info: first, isDispatched: true } satisfies OwnOffer;
    labState.text = first ? "今日派遣" : "可选英雄";
    // Sorting works in place, so it gets a copy; otherwise the order of the card bag itself would
    // change.
    listMySupport.array = [...SysRef.cardBagManager.Cards]
      .sort((one, other) => other.CP2 - one.CP2)
      .map((card): OwnOffer => ({ ...state, card, isDispatched: card.OnlyID === first?.cardonlyid }));
  }
}
