/*
 * Gives whoever has recharged a tier's sum a reward for each of several login days. `_tiers` comes
 * from the table and `_infos` from the server, and both are read by the same place, so they have
 * to be in the same order. What was claimed is a set of bits for each tier, with the day's number
 * as the bit, from 1 on. Messages change the infos and end in `refresh`, which updates the tip,
 * the entrance and the open screen. Apart from that, a rising level marks the window as due, and
 * `checkOpen` opens it at home.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { stGetLuxuryChargePrize } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { shouchong2UI } from "#ui/shouchong2UI";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { offerAtHome } from "../Others/atHome";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { claimState, showClaim } from "../Others/showClaim";
import { openPicks } from "../recharge/openPicks";
import { ReChargeCmd } from "../recharge/ReChargeCmd";
import { ReChargeData } from "../recharge/ReChargeData";
import { FChargeCmd } from "./FChargeCmd";
import type { LuxuryDay } from "./LuxDayCell";
import type { TierTab } from "./LuxTabCell";
import { LuxuryChargeTpl } from "./LuxuryChargeTpl";

/** The constant with the level at which it opens by itself, once. */
const OPENING_LEVEL = 602;

/** The rows of a tier, by their days; the first one tells of the tier. */
type Tier = readonly LuxuryDay["tpl"][];

/** For who has recharged so much there is something on each of the next days. */
export class LuxFChargeManager extends ManagerBase<shouchong2UI> {
  /**
   * The tier of `type` 1 lies at place 0.
   */
  private _tiers: readonly Tier[] = [];
  /**
   * Empty until the server's first message; until then `refresh` does nothing.
   */
  private _infos: readonly netData.stLuxuryChargeInfo[] = [];
  /** The player's level when it was last looked at. */
  private _level = 0;
  /** The window still has to open by itself. */
  private _isDue = false;

  constructor() {
    super(shouchong2UI, "shouchong2", "fuli.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      const rows = TplTable.getTbl("mydb_HaoHuaShouChong_tbl").getTplUnits();
      // Rows of the types 1, 1, 1 and 2 become two tiers, with three rows and one. The types must
      // have no gaps, as `renderPanel` reads the first row of each tier. Without rows the maximum
      // is -Infinity, which `Array.from` takes as length 0.
      const last = Math.max(...rows.map(({ type }) => type));
      this._tiers = Array.from({ length: last }, (_, place) => rows.filter(({ type }) => type === place + 1));
    },
    [FChargeCmd.MSG_LUX_RWD]: ({ infos }) => {
      this._infos = infos;
      this.refresh();
    },
    [ReChargeCmd.UPDATE_CHARGE_DATA]: () => this.refresh(),
    [UINotice.FUNC_CONDITION_INITED]: () => {
      // The level at the start is only noted, so a player who comes in above the opening level
      // doesn't count as having just reached it.
      this._level = MyLogicData.getLevel();
      this.refresh();
    },
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.levelChanged(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_HaoHuaShouChong_tbl", LuxuryChargeTpl);
    SendMsgTools.addOperMsgHandler(FChargeCmd.REQ_LUX_RWD, (_, code, result) => {
      if (code === stGetLuxuryChargePrize.EC_SUCC) this.handleRet(result?.nParam1, result?.nParam2);
    });
  }

  override beforeOpen(): boolean {
    return PfApi.getMe().canPay();
  }

  private levelChanged(): void {
    const wanted = QueryTools.getConstant(OPENING_LEVEL);
    const before = this._level;
    this._level = MyLogicData.getLevel();
    // Only the step across the level counts: if 13 is wanted, going from 12 to 13 makes the window
    // due, from 13 to 14 doesn't. `||=` keeps an earlier mark until `checkOpen` takes it, even if
    // the level rises further.
    this._isDue ||= before < wanted && this._level >= wanted;
    if (this._isDue) offerAtHome();
  }

  /** The player rests at home: it opens by itself, if it is to. */
  checkOpen(): boolean {
    // The mark is cleared before the attempt, so there is just one, even when `openMe` returns
    // false.
    const isDue = this._isDue;
    this._isDue = false;
    return isDue && this.openMe();
  }

  /**
   * The reply names the tier by its sum and brings all of its bits anew. They are written into the
   * info itself, so the next `refresh` and claim start from them.
   */
  private handleRet(bitlog = 0, needyb = 0): void {
    for (const info of this._infos) if (info.needyb === needyb) info.bitlog = bitlog;
    this.refresh();
  }

  // ---- tiers

  /** Whether all of the first days are claimed. */
  private hasAll({ bitlog }: netData.stLuxuryChargeInfo, days: number): boolean {
    // The bits 1 to `days` add up to this number: for three days 2 + 4 + 8 = 14 = 2 ** 4 - 2.
    // Comparing with `>=` lets later days be set too, but relies on days being claimed in order,
    // as `claim` does; a lone later bit would also be enough. For 0 days the bound is 0, so all
    // counts as claimed.
    return bitlog >= 2 ** (days + 1) - 2;
  }

  private canGet(place: number): boolean {
    const info = this._infos[place];
    // Days beyond the tier's rows bring nothing: 5 logins with three rows count as 3. Without a
    // login this is 0, for which `hasAll` is true, so nothing waits.
    const days = Math.min(this._tiers[place].length, info?.logindays ?? 0);
    return info !== undefined && info.realyb >= info.needyb && !this.hasAll(info, days);
  }

  /**
   * Measured by all days of the tier, not just by those reached so far as in `canGet`. A tier
   * without an info isn't over.
   */
  private isOver(place: number): boolean {
    const info = this._infos[place];
    return info !== undefined && this.hasAll(info, this._tiers[place].length);
  }

  private refresh(): void {
    if (!this._infos.length) return;
    const places = [...this._tiers.keys()];
    RDBinder.sendTip(
      this,
      RDType.LUX_CHARGE,
      places.some(place => this.canGet(place)),
    );
    // The entrance also stays for tiers that aren't paid for yet or whose next day is still to
    // come. Those without an info don't count.
    SysRef.actEntranceManager?.setBtnState(
      BtnID.LUX_CHARGE,
      places.some(place => this._infos[place] && !this.isOver(place)),
      this,
    );
    if (this.isOpen) this.renderPanel();
  }

  // ---- the screen

  override initPanel(): void {
    const { listTab, ani1 } = this._ui;
    // The mark of the selected tab is set here, because the data of a `LuxTabCell` doesn't tell
    // its place.
    listTab.renderHandler = (cell, index) => {
      partsOf<{ btn: { selected: boolean } }>(cell).btn.selected = index === listTab.selectedIndex;
    };
    listTab.selectHandler = () => {
      this.renderPanel();
      ani1.play();
    };
  }

  override afterOpen(): void {
    const { listTab } = this._ui;
    // -1 if nothing waits, which turns into the first tier below.
    const waiting = this._tiers.findIndex((_, place) => this.canGet(place));
    // whoever has all of the first tier sees what is next
    listTab.selectedIndex = this._tiers.length > 1 && this.isOver(0) ? 1 : Math.max(0, waiting);
    this.renderPanel();
  }

  override afterClose(): void {
    // With no tab selected, the next opening is a new selection even if it lands on the same tier.
    // `renderPanel` finds no tier at -1 and stops after the tabs.
    this._ui.listTab.selectedIndex = -1;
  }

  private renderPanel(): void {
    const { listTab, listRwds, htmlDesc, htmlVal, imgRes, labYB, btnGet, btnCharge, imgTip } = this._ui;
    // The tabs are filled before the check below, so they appear even when the selected tier has
    // no info yet.
    listTab.array = this._tiers.map(([{ tabRes }], place): TierTab => ({ tabRes, canGet: this.canGet(place) }));
    const place = listTab.selectedIndex;
    const [tier, info] = [this._tiers[place], this._infos[place]];
    if (!tier || !info) return;
    this._ui.subject = info.needyb;
    const [{ desc2, desc3, pic }] = tier;
    htmlDesc.html = StrTools.formatHTML(desc3);
    htmlVal.html = StrTools.formatHTML(desc2, "#ffffff");
    imgRes.skin = getFullResUrl("icon", pic);
    listRwds.array = tier.map((tpl): LuxuryDay => ({ tpl, isClaimed: BitTools.isIndexSet(info.bitlog, tpl.days) }));
    // Both sums are divided by the rate, to show yuan instead of 元宝. The first one comes from
    // `ReChargeData`, whereas the tier counts as reached by `realyb` of the info.
    labYB.text = `${ReChargeData.Total / ReChargeData.YB_RATE}/${info.needyb / ReChargeData.YB_RATE}元`;
    const isReached = info.realyb >= info.needyb;
    // A reached tier counts as claimed here as soon as no day waits, even if later days are still
    // to come; the next login makes `canGet` true again.
    showClaim(btnGet, imgTip, claimState(isReached, !this.canGet(place)));
    btnGet.visible = isReached;
    btnCharge.visible = !isReached;
    imgTip.visible &&= isReached;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGet, btnCharge, listTab } = this._ui;
    const info = this._infos[listTab.selectedIndex];
    if (target === btnGet && info) this.claim(info);
    if (target === btnCharge) {
      openPicks();
      this.closeMe();
    }
  }

  /** Claims the first day that waits. */
  private claim({ needyb, logindays, bitlog }: netData.stLuxuryChargeInfo): void {
    // With 3 logins and only day 1 claimed, the days are 1, 2, 3 and the first without its bit is
    // 2. If none is left, it falls back to day 1.
    const days = Array.from({ length: logindays }, (_, index) => index + 1);
    const day = days.find(day => !BitTools.isIndexSet(bitlog, day)) ?? 1;
    this.sendRpcNotice(FChargeCmd.REQ_LUX_RWD, { needyb, logindays: day });
  }
}

provideManager("luxFChargeMan", LuxFChargeManager);
