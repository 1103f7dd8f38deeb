/*
 * Keeps the season summary that the server sends and draws the page of the season from it.
 * Messages replace that one summary or patch single fields of it, then redraw the parts of the
 * page that depend on them and set the red dots anew. Opening the page draws what is already known
 * and asks the server again. A summary may come before the page is built and the page may be
 * opened before a summary has come, so the drawing steps have to cope with either one missing.
 */
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDate } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import { emDuanweiRet } from "#messages/codes";
import { isUnderWay } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { chaofanduanweiUI } from "#ui/chaofanduanweiUI";
import { fitRewards } from "../../arena/fitRewards";
import { CardFormatType } from "../../card/format/CardFormatType";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { FunID } from "../../Others/FunID";
import { IntroPanel } from "../../Others/IntroPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { claimState, showClaim } from "../../Others/showClaim";
import { RewardTagType } from "../../reward/RewardTagType";
import { Emblem } from "./Emblem";
import { KingsRoadCmd } from "./KingsRoadCmd";
import { KRBuyChlgTpl } from "./KRBuyChlgTpl";
import { KRChlgRcdDetailPanel } from "./KRChlgRcdDetailPanel";
import { KRChlgRcdPanel } from "./KRChlgRcdPanel";
import "./KRField";
import { KRFindFoePanel } from "./KRFindFoePanel";
import { KRLevRwdPanel } from "./KRLevRwdPanel";
import { KRLevTpl, type Tier } from "./KRLevTpl";
import { KROperType } from "./KROperType";
import { KRRobotTpl } from "./KRRobotTpl";
import { KRSeasonRstPanel } from "./KRSeasonRstPanel";
import { KRTopPlayerPanel } from "./KRTopPlayerPanel";
import { findTier, pointsIn, prizeTier } from "./tiers";

type Summary = netData.stReturnDuanweiMainUIData;

const RULES = 1032;
const TIER_RULES = 1033;
/** What a shared record says in the chat. */
const SHARED = 1036;
/**
 * `as const` keeps this a tuple of known length, so that it can be spread into the arguments of
 * `openByType`.
 */
const SHOP = [1, 8] as const;
/** The dot of the way that leads here from the hub of the contests between servers. */
const HUB_DOT = 1000 * FunID.KINGS_ROAD;

/** The seasons in which players climb from tier to tier. */
export class KingsRoadManager extends ManagerBase<chaofanduanweiUI> {
  protected override readonly rules = RULES;
  /**
   * Undefined until the first summary arrives. Later replies change its fields in place, so
   * whoever holds the object sees the new values too.
   */
  private _sumInfo?: Summary;
  /**
   * The matches of a day without any purchase. It stays 0 until the base data is loaded, because
   * the constant cannot be read before that.
   */
  private _baseChlgT = 0;
  private readonly _emblem = new Emblem();
  /** The emblem of the last season has been seen. */
  private _hasParted = false;

  constructor() {
    super(chaofanduanweiUI, "chaofanduanwei", "chaofanduanwei.json");
  }

  protected override readonly hears = hearing({
    [KingsRoadCmd.UPDATE_SUM_INFO]: info => {
      this._sumInfo = info;
      this.render();
      this.checkTip();
    },
    // The details belong to the list of records: a reply that comes after the list has been closed
    // is dropped and opens nothing.
    [KingsRoadCmd.INFO_CHLG_SUM]: body => {
      if (KRChlgRcdPanel.getMe().isOpen) KRChlgRcdDetailPanel.getMe().showRcdDetail(body);
    },
    // The reply carries only the claimed tier, so the rest of the summary stays. `renderPrize`
    // does not check for the page itself, hence the check here; `render` and `renderMatches` do
    // their own.
    [KingsRoadCmd.RET_GET_LEV_RWD]: ({ firstPrize }) => {
      if (!this._sumInfo) return;
      this._sumInfo.firstPrize = firstPrize;
      if (this._ui) this.renderPrize(this._sumInfo);
      this.checkTip();
    },
    [KingsRoadCmd.INFO_SHARE_RST]: shared => this.hearShared(shared),
    [BASE_LOADED]: () => {
      this._baseChlgT = QueryTools.getConstant(constants.KINGS_ROAD_MATCHES);
    },
    [DAY_CHANGED]: () => {
      this.closeMe();
      // it would still count the matches of yesterday
      KRFindFoePanel.getMe().closeMe();
    },
    // The number of purchases depends on the VIP level, so the counts on the page change without a
    // new summary.
    [UINotice.VIP_LEV_CHANGE]: () => this.renderMatches(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_duanwei_tbl", KRLevTpl);
    this.registerTplParser("mydb_duanweixiaohao_tbl", KRBuyChlgTpl);
    this.registerTplParser("mydb_duanweijiqiren_tbl_utf8", KRRobotTpl);
    // A successful purchase reports the new count of bought matches in `nParam1`; without a result
    // the old count stays. The dots are set again after any reply, whatever its code.
    SendMsgTools.addOperMsgHandler(KingsRoadCmd.RET_OPER, (_id, code, result) => {
      if (this._sumInfo && code === emDuanweiRet.EC_BUY_SUCC) {
        this._sumInfo.nBuyVal = result?.nParam1 ?? this._sumInfo.nBuyVal;
        this.renderMatches();
      }
      this.checkTip();
    });
    // they hear of opponents and duels from the start
    KRFindFoePanel.getMe();
    KRChlgRcdDetailPanel.getMe();
  }

  // ---- what others ask

  /** How the season stands; nothing until the server has told. */
  get sumInfo(): Summary | undefined {
    return this._sumInfo;
  }
  get levTpl(): Tier | undefined {
    return this._sumInfo && findTier(this._sumInfo.dwIndex);
  }
  /**
   * `SeasonPanel` takes this as the last season that can be leafed to, and 1 as long as it is
   * undefined.
   */
  get curSeason(): number | undefined {
    return this._sumInfo?.seasonIndex;
  }
  /** The matches that are left today, and those that can still be bought. */
  get restChlgT(): number {
    // With 10 matches a day, 2 bought and 5 fought, 10 + 2 - 5 = 7 are left. Before the first
    // summary both counters are 0 and the result is the plain daily number.
    const { nBuyVal = 0, nMatchVal = 0 } = this._sumInfo ?? {};
    return this._baseChlgT + nBuyVal - nMatchVal;
  }
  get restYBChlgT(): number {
    return this.mostPurchases - (this._sumInfo?.nBuyVal ?? 0);
  }

  /** Each VIP level has the purchases of its rows and of those before them; one without any has all. */
  private get mostPurchases(): number {
    // The id of a row is the number of the purchase, so the id of the last fitting row is the
    // limit. If rows 1 and 2 ask for VIP 0 and row 3 for VIP 1, level 0 may buy 2 and level 1 may
    // buy 3; level 2, which has no row, falls back to the last one and gets 3 as well. This needs
    // rows in ascending order; an empty table gives 0.
    const rows = TplTable.getTbl("mydb_duanweixiaohao_tbl").getTplUnits();
    return (rows.findLast(({ reqVIPLev }) => reqVIPLev === MyLogicData.VipLev) ?? rows.at(-1))?.id ?? 0;
  }

  sendOper(eType: number, parm = 0, tarUllonlyId = 0): void {
    this.sendRpcNotice(KingsRoadCmd.REQ_OPER, { eType, parm, tarUllonlyId });
  }

  /**
   * Asks whether the player wants to buy another match; with `showMsg` he hears when there is none to buy. Each costs more
   * than the one before: until that one is there, nobody is asked for the next.
   */
  checkBuyChlgT(showMsg = true): void {
    if (isUnderWay(KingsRoadCmd.REQ_OPER, { eType: KROperType.BUY_CHLG_T })) return;
    // After 2 purchases this finds row 3, which holds the price of the third. Past the end of the
    // table there is no row, and the player ends in the branch without an offer.
    const next = QueryTools.findTpl((this._sumInfo?.nBuyVal ?? 0) + 1, "mydb_duanweixiaohao_tbl");
    if (next && this.restYBChlgT > 0) {
      const ingots = RTTool.img(WealthType.getTypeIcon(WealthType.YB) ?? "");
      MessageBox.showMsg(`是否花费${ingots}${next.cost[1]}购买一次匹配次数`, () =>
        this.sendOper(KROperType.BUY_CHLG_T),
      );
    } else if (showMsg) SendMsgTools.message("当前购买次数已用完");
  }

  private checkTip(): void {
    const info = this._sumInfo;
    if (!info) return;
    const { funcopenManager } = SysRef;
    // Something waits if matches are left or if the present tier lies above the last one whose
    // prize was claimed. The result is sent even when it is false, since that is what puts the
    // dots out again.
    const waits =
      funcopenManager.sysAvailable(FunID.KINGS_ROAD) && (this.restChlgT > 0 || info.dwIndex > info.firstPrize);
    for (const dot of [RDType.KING_ROAD, RDType.CS_ENTER, HUB_DOT]) RDBinder.sendTip(this, dot, waits);
    // This entrance leads through another function, so its dot also needs that one to be
    // available.
    RDBinder.sendTip(this, RDType.WG_ENTRAN, waits && funcopenManager.sysAvailable(FunID.WARGOD));
  }

  /** Somebody shows his record: it becomes a line of the chat that leads there. */
  private hearShared(shared: netData.stDuanweiSeasonRecordShare): void {
    const { tarUllonlyId, shareType, headId, lev, headframeid, szName } = shared;
    const text = QueryTools.findTpl(SHARED, "mydb_String_tbl")?.content ?? "";
    SysRef.chatManager.sendMsg({
      btChatType: shareType,
      szName,
      dwSrcOnlyId: tarUllonlyId,
      nLev: lev,
      headId,
      headframeid,
      szChatMsg: text.replace("[1]", String(tarUllonlyId)),
    });
  }

  // ---- the page

  override beforeOpen(): boolean {
    // The second question is asked only if the function may be opened at all; if it answers true,
    // the page stays shut.
    return SysRef.funcopenManager.panelCanOpen(FunID.KINGS_ROAD) && !SysRef.krField.openByCombating();
  }

  override initPanel(): void {
    const { tabType } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.csManager);
    // the matches of kings are still to come
    tabType.selectHandler = index => {
      // The first tab is the page itself. The return also ends a further call, should setting the
      // index back to 0 trigger the handler again.
      if (!index) return;
      tabType.selectedIndex = 0;
      SendMsgTools.message("敬请期待");
    };
    // A summary that came before the page was built could not be drawn then, so it is drawn now.
    this.render();
  }

  override afterOpen(): void {
    this.sendOper(KROperType.SUM_INFO);
  }

  private render(): void {
    const info = this._sumInfo;
    if (!info || !this._ui) return;
    this.renderPrize(info);
    this.renderSeason(info);
    this.renderPoints(info);
    this.renderEmblem(info);
    this.renderMatches();
  }

  /**
   * Shows the next tier that has a prize. If tier 3 is claimed and tier 4 has no rewards, tier 5
   * is shown, and it can be claimed once `dwIndex` is 5. When no prize is left, `prizeTier`
   * returns the claimed tier itself, which then counts as claimed.
   */
  private renderPrize({ firstPrize, dwIndex }: Summary): void {
    const { listLevRwd, btnGetLevRwd, imgTipLevRwd, labLevRwdDesc } = this._ui;
    const tier = prizeTier(firstPrize);
    if (!tier) return;
    fitRewards(listLevRwd, tier.levRwd);
    showClaim(btnGetLevRwd, imgTipLevRwd, claimState(dwIndex >= tier.id, firstPrize >= tier.id), { wait: "未达成" });
    labLevRwdDesc.html = `【本赛季首次达到“${RTTool.cStr(tier.name, "#a57610")}”奖励】`;
  }

  private renderSeason({ seasonIndex, seasonBeginTime, seasonEndTime, nMyRank }: Summary): void {
    const [begin, end] = [seasonBeginTime, seasonEndTime].map(time => formatDate(time, "[momo]月[dd]日[hh]时"));
    this._ui.labSeasonT.html = `S${seasonIndex}赛季时间：${RTTool.cStr(`${begin}-${end}`, "#50bc83")}`;
    this._ui.labMyRank.text = nMyRank;
  }

  private renderPoints({ dwIndex, dwVal, dwTmpVal, nGradePlayNum, nGradeWins }: Summary): void {
    const ui = this._ui;
    const tier = findTier(dwIndex);
    if (!tier) return;
    const next = findTier(dwIndex + 1);
    // `dwVal` counts the whole season. If the tier before ends at 300 and this one at 400, a total
    // of 350 gives 50 points within the tier and -50 above it.
    const points = pointsIn(dwIndex, dwVal);
    const above = dwVal - tier.totalPoints;
    // Only the highest tier can show the surplus, and only once there is one: exactly at its end
    // the usual progress still stands.
    ui.boxMaxLevInfo.visible = !next && above > 0;
    ui.boxAimLevInfo.visible = !ui.boxMaxLevInfo.visible;
    ui.labMaxLevPoints.text = above;
    ui.labNextLev.text = next?.name ?? "已达最大段位";
    ui.labPoints.text = `${points}/${tier.reqPoints}`;
    // Points may exceed what the tier asks for, so both bars are capped at full.
    ui.prgUpLev.value = Math.min(1, points / tier.reqPoints);
    ui.prgDowLev.value = Math.min(1, dwTmpVal / tier.downPoints);
    // Without a next tier there is nothing to rise to, so the highest tier never enters the
    // series.
    const isInSeries = next !== undefined && points >= tier.reqPoints;
    // If a rise takes 2 wins in 3 matches and the player has won the 1 he has played, the text
    // asks for 2 more matches and 1 more win.
    const [wins, matches] = tier.upLevReq;
    ui.labUpLevDesc.text = `当前为升段状态，需${matches - nGradePlayNum}场${wins - nGradeWins}胜可升段`;
    ui.labUpLevDesc.visible = isInSeries;
    ui.boxNextLev.visible = !isInSeries;
  }

  /** In a new season the emblem of the last one parts first, once. */
  private renderEmblem({ nOldMaxId }: Summary): void {
    const { boxLevEff } = this._ui;
    const last = this._hasParted ? undefined : findTier(nOldMaxId);
    // Set even if there was no old tier, so only the first drawing can play the farewell. It
    // belongs to the manager and outlasts closing the page.
    this._hasParted = true;
    // A new summary can arrive while the emblem is still moving. The running tweens are dropped
    // and the box is put back to normal, or it would stay shifted, shrunk or half faded.
    Tween.clearAll(boxLevEff);
    Object.assign(boxLevEff, { scaleX: 1, scaleY: 1, alpha: 1, pivotY: 0 });
    this.showEmblem(last ?? this.levTpl);
    if (!last) return;
    // Runs when the old emblem has faded out. The box is shrunk to nothing before the tier is
    // exchanged, so the new emblem grows from zero; the tier is read only now, from the summary
    // that holds at this moment.
    const arrive = (): void => {
      Object.assign(boxLevEff, { scaleX: 0, scaleY: 0, alpha: 1, pivotY: 0 });
      this.showEmblem(this.levTpl);
      Tween.to(boxLevEff, { scaleX: 1, scaleY: 1 }, 300, { ease: ease.backOut });
    };
    Tween.to(boxLevEff, { pivotY: -80, alpha: 0 }, 1000, { done: arrive });
  }

  /**
   * The tier may be missing, when no row fits the index; the name then gets no picture.
   */
  private showEmblem(tier?: Tier): void {
    this._emblem.show(this._ui.boxLevEff, tier);
    this._ui.labLev.resID = tier?.nameRes;
  }

  /**
   * Called from handlers that may run before the page or the summary exists, so it checks for both
   * itself.
   */
  private renderMatches(): void {
    if (!this._ui || !this._sumInfo) return;
    const { labChlgT, labChlgTByYB, imgTipMatch } = this._ui;
    // With 10 a day, 2 bought and 5 fought this reads 7/12.
    labChlgT.text = `${this.restChlgT}/${this._baseChlgT + this._sumInfo.nBuyVal}`;
    imgTipMatch.visible = this.restChlgT > 0;
    labChlgTByYB.text = `${this.restYBChlgT}）`;
  }

  /**
   * The keys are the names of the controls in the layout; renaming one there without changing it
   * here makes its click do nothing.
   */
  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnLevIntro: () => IntroPanel.getMe().showIntro(TIER_RULES),
    btnFmt: () => SysRef.cardFormatManager.openID(CardFormatType.KINGS_ROAD),
    btnFindTarget: () => KRFindFoePanel.getMe().openMe(),
    btnBuyChlgT: () => this.checkBuyChlgT(),
    btnGetLevRwd: () => this.sendOper(KROperType.GET_LEV_RWD),
    btnSeasonRst: () => KRSeasonRstPanel.getMe().showRstOfTar(),
    btnChlgRcd: () => KRChlgRcdPanel.getMe().openMe(),
    btnRwdInfo: () => KRLevRwdPanel.getMe().openMe(),
    btnSeasonTop: () => KRTopPlayerPanel.getMe().openMe(),
    btnShop: () => SysRef.shopManager.openByType(...SHOP),
    boxKingReward: () => SysRef.rewardManager.openMeByIdx(RewardTagType.KINGS_ROAD),
  };

  override mouse_click({ target }: ClickEvent): void {
    // Clicks on controls without an entry are ignored.
    this._buttons[target.name]?.();
  }
}

// Other code reaches the manager by this name, as `SeasonPanel` does through `SysRef.krManager`.
provideManager("krManager", KingsRoadManager);
