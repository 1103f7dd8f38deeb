/*
 * Shows the deeds of one player, for one season or for all, and lets him share his own in the
 * chat. Callers enter through showRstOfTar, which sets the player before the panel opens, because
 * the opening already asks for his record. Each change of tab or season asks again, and the answer
 * fills all labels at once. A visitor from the chat may come before the running season is known;
 * then the summary is requested too, and its season is taken over when it arrives.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chaofanduanwei1UI } from "#ui/chaofanduanwei1UI";
import { ChatType } from "../../chat/ChatType";
import { MyClanData } from "../../clan/MyClanData";
import { FeatureTool } from "../../feature/FeatureTool";
import { hearing } from "../../ManagerBase";
import { fromNow } from "../../Others/countDown";
import { FunID } from "../../Others/FunID";
import { single } from "../../Others/single";
import { KingsRoadCmd } from "./KingsRoadCmd";
import { KROperType } from "./KROperType";
import { SeasonPanel } from "./SeasonPanel";
import { findTier } from "./tiers";

type Feats = Partial<netData.stDwrPlayInfoDetail>;

/** The tab of one season; the other one is that of all. */
const SEASON = 1;
/**
 * The keys are the names of the buttons in the UI, by which mouse_click finds the channel. A
 * renamed button would no longer share.
 */
const channels = { btnShare1: ChatType.CS, btnShare2: ChatType.WORLD, btnShare3: ChatType.GUILD };

/** What somebody has done on the kings' road. Players show their own in the chat. */
export class KRSeasonRstPanel extends SeasonPanel<chaofanduanwei1UI> {
  private _target = 0;
  /** Somebody has come from the chat before he has heard which season runs. */
  private _isEarly = false;
  /** From when on he can share again. */
  private _nextShare = 0;

  static readonly getMe = single(() => create(KRSeasonRstPanel, chaofanduanwei1UI));

  protected override readonly hears = hearing({
    // An answer without a record is drawn as an empty one, with zeros and "无", so that nothing of
    // the player shown before stays.
    [KingsRoadCmd.INFO_SEASON_RST]: ({ info }) => this.isOpen && this.render(info ?? {}),
    [KingsRoadCmd.UPDATE_SUM_INFO]: ({ seasonIndex }) => {
      // Only for somebody who came early. Otherwise each summary would throw a player who leafs
      // through old seasons back to the running one.
      if (this._isEarly) this.curSeason = seasonIndex;
      this._isEarly = false;
    },
  });

  /** Shows the record of a player, or with 0 the own one. */
  showRstOfTar(onlyId = 0): void {
    // Has to be set before the opening, as afterOpen uses it both for the share button and for the
    // request.
    this._target = onlyId || world.data.OnlyId;
    this.openMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.KINGS_ROAD);
  }

  /**
   * Unlike the panel of the top players, this one begins with the season that runs, for its record
   * already grows.
   */
  protected override firstSeason(current: number): number {
    return current;
  }

  private get isOwn(): boolean {
    return this._target === world.data.OnlyId;
  }
  /** The season that the tab shows, 0 for all. */
  private get shown(): number {
    return this._ui.tabRstType.selectedIndex === SEASON ? this.curSeason : 0;
  }

  override initPanel(): void {
    const { tabRstType, boxMVPCard } = this._ui;
    boxMVPCard.visible = false;
    // Chosen before the handler is set, so that the choice itself asks for nothing. The first
    // request is that of afterOpen.
    tabRstType.selectedIndex = SEASON;
    tabRstType.selectHandler = () => this.ask();
  }

  override afterOpen(): void {
    this._ui.btnShare.visible = this.isOwn;
    this._ui.boxShare.visible = false;
    this.ask();
    // Set before the summary is requested, so that even an immediate answer finds it.
    this._isEarly = SysRef.krManager.curSeason === undefined;
    if (this._isEarly) SysRef.krManager.sendOper(KROperType.SUM_INFO);
  }

  protected override askSeason(): void {
    // The tab of all seasons doesn't depend on the chosen one, so nothing is asked there.
    if (this._ui.tabRstType.selectedIndex === SEASON) this.ask();
  }

  private ask(): void {
    this._ui.boxSeason.visible = this._ui.tabRstType.selectedIndex === SEASON;
    // The own record and that of somebody else are different operations, but both carry the
    // season, with 0 for all, and the player's id.
    SysRef.krManager.sendOper(this.isOwn ? KROperType.SEASON_RST : KROperType.GET_SHARE_RST, this.shown, this._target);
  }

  private render(feats: Feats): void {
    const { _ui: ui } = this;
    const { PlayCount = 0, winCount = 0 } = feats;
    ui.labLev.text = findTier(feats.DwId ?? 0)?.name ?? "无";
    ui.labPoints.text = feats.dwVal ?? 0;
    ui.labTopLev.text = findTier(feats.maxDwId ?? 0)?.name ?? "无";
    ui.labTopPoints.text = feats.maxDwVal ?? 0;
    ui.labRank.text = feats.nRank ?? 0;
    ui.labWinT.text = winCount;
    // Rounded down: 2 wins in 3 matches give 200 / 3 and so "66%". Without matches the left side
    // of && is already 0, which gives "0%" and avoids dividing by 0.
    ui.labWinRate.text = `${PlayCount && Math.floor((100 * winCount) / PlayCount)}%`;
    ui.labTopDmg.text = StrTools.getCurrencyStr(feats.maxDamage ?? 0);
    ui.labComboWin.text = feats.maxWins ?? 0;
    this.renderFoe(feats);
  }

  private renderFoe({ dstName = "", dstHeadId, dstLev, dstScoreVal, dstHeadFrame }: Feats): void {
    const { boxBestFoe, labNoFoeTip, labFoeName, imgFoePort, labFoeLev, labFoeCP, imgFoePortBorder } = this._ui;
    // An empty or absent name means that there is no best opponent. Then the tip takes the place
    // of the box, and the portrait and the numbers aren't touched.
    boxBestFoe.visible = dstName !== "";
    labNoFoeTip.visible = !boxBestFoe.visible;
    labFoeName.text = dstName ? SysRef.othersManager.getPlatformName(dstName) : "暂无";
    if (!dstName) return;
    imgFoePort.resID = FeatureTool.getIcon(dstHeadId);
    labFoeLev.text = dstLev;
    labFoeCP.text = dstScoreVal;
    FeatureTool.setCosPortBorder(imgFoePortBorder, dstHeadFrame);
  }

  // ---- sharing

  private openShare(): void {
    const { boxShare, btnShare1, btnShare2, btnShare3 } = this._ui;
    // The same button opens and folds the box. The channels are checked at each tap, as they may
    // have changed since the last one.
    boxShare.visible = !boxShare.visible;
    const { chatManager } = SysRef;
    btnShare1.gray = !chatManager.checkChannel(ChatType.CS);
    btnShare2.gray = !chatManager.checkChannel(ChatType.WORLD);
    // The guild channel needs a guild as well as an open channel.
    btnShare3.gray = !chatManager.checkChannel(ChatType.GUILD) || !MyClanData.ClanName;
  }

  private share(channel: number): void {
    this._ui.boxShare.visible = false;
    const pause = QueryTools.getConstant(constants.KINGS_ROAD_SHARE_PAUSE);
    // fromNow(0) is the present on the clock of _nextShare. With a pause of 60 seconds, a second
    // try after 59 only brings the message.
    if (fromNow(0) < this._nextShare) SendMsgTools.message(`分享功能冷却中，每次分享需间隔${pause}秒`);
    else if (SysRef.chatManager.checkChannel(channel, true)) {
      SysRef.krManager.sendOper(KROperType.SHARE_SEASON_RST, channel);
      // The pause begins only once a request was sent. A channel that refuses costs the player no
      // waiting.
      this._nextShare = fromNow(pause);
    }
  }

  /**
   * A tap on something that isn't a button folds the share box, while other buttons leave it as it
   * is.
   */
  override mouse_click(event: ClickEvent): void {
    super.mouse_click(event);
    const { target } = event;
    const channel = channels[target.name as keyof typeof channels];
    if (channel) this.share(channel);
    else if (target === this._ui.btnShare) this.openShare();
    else if (!(target instanceof Button)) this._ui.boxShare.visible = false;
  }
}
