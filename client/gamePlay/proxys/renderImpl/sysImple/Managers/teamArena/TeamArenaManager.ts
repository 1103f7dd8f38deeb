/*
 * Holds what the server last told about the team arena and draws the page, its red dots and its
 * countdowns from it. Requests go out through `ask`, and most answers come back through `hears`,
 * which stores them or hands them to the panel concerned. The main answer lands in
 * `updateMainUIInfo`, which must settle `_info` and `_ends` before dots and page are refreshed,
 * since both read them. That state outlives the page, so an opening page first shows what is known
 * and then asks for news. Battles of a fight are gathered separately until they are complete.
 */
import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { timer } from "#engine/Timer";
import { emTeamRaceRet, pbTeamRaceNewInvitations } from "#messages/codes";
import { askUnlessTold, lastRequest } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { zuduiUI } from "#ui/zuduiUI";
import { previewRewards } from "../arena/previewRewards";
import { CardFormatType } from "../card/format/CardFormatType";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown, fromNow, stopCountDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { type ClaimState, claimState } from "../Others/showClaim";
import { TeamArenaCmd } from "./TeamArenaCmd";
import { TeamArenaCntTpl } from "./TeamArenaCntTpl";
import "./TeamArenaField";
import { TeamArenaHallPanel } from "./TeamArenaHallPanel";
import { TeamArenaLevelTpl } from "./TeamArenaLevelTpl";
import { TeamArenaMatchPanel } from "./TeamArenaMatchPanel";
import { TeamArenaOrderPanel } from "./TeamArenaOrderPanel";
import { TeamArenaQueryType } from "./TeamArenaQueryType";
import { TeamArenaRankPanel } from "./TeamArenaRankPanel";
import { TeamArenaRankTpl } from "./TeamArenaRankTpl";
import { TeamArenaRecordDetailPanel } from "./TeamArenaRecordDetailPanel";
import { TeamArenaRecordPanel } from "./TeamArenaRecordPanel";
import { TeamArenaRobotTpl } from "./TeamArenaRobotTpl";
import { TeamArenaTop3Panel } from "./TeamArenaTop3Panel";

type Info = netData.pbTeamRaceReturnMainUIData;
type Match = netData.pbTeamRaceReturnMatchResult;
type Result = netData.pbTeamRaceReturnFightResult;
type Tier = RowIn<"mydb_zuduiduanwei_tbl">;

/** A chest of the season, and how it stands. */
export interface CountChest {
  tpl: RowIn<"mydb_zuduicishujiangli_tbl">;
  state: ClaimState;
}

/** The player, as his card shows him beside that of his mate. */
export interface OwnMember extends netData.stTeamRaceMember {
  /** The player has a mate. */
  other: boolean;
}

/**
 * These are values of `rType`, which also serves as the index into `stages`; 1 is the stage
 * between them and needs no name here.
 */
const [NONE, , RACE] = [0, 1, 2];
/** What the stages are called, and what their countdowns lead to. */
const stages = [
  { name: "休赛期", leads: "距离开放组队还剩" },
  { name: "组队期", leads: "距离开赛还剩" },
  { name: "比赛期", leads: "距离比赛结束还剩" },
];

const { EC_MATCH_ING, EC_PRIZE_SUCC, EC_QUIT_SUCC, EC_POWER_TURN_SUCC } = emTeamRaceRet;
/** After these the page is another one. */
const changes: readonly number[] = [EC_PRIZE_SUCC, EC_QUIT_SUCC, EC_POWER_TURN_SUCC];

/** The first look for reasons to come waits until all others have heard of the login. */
const FIRST_LOOK = 1000;
const SHOP = [1, 5] as const;
const RULES = 1181;

/** The team arena: two players find each other, and robots fight at their side. */
export class TeamArenaManager extends ManagerBase<zuduiUI> {
  protected override readonly rules = RULES;
  /** What the server has told last; nothing before that. */
  private _info?: Info;
  /** The seconds at which the stage ends, and another challenge comes back. */
  private _ends = { stage: 0, recovery: 0 };
  /**
   * Kept even after the match panel has dropped its own copy: the order panel reads the heads of
   * both teams from here once the player has agreed to the match.
   */
  private _match?: Match;
  /** The battles of fights that haven't come whole yet, by team. */
  private readonly _results = new Map<number, Result[]>();
  /**
   * False until `checkRedDot` has run once. Until then that check is delayed, and the race alone
   * may be a reason to call the player.
   */
  private _hasLooked = false;
  /** Counts down to the next challenge that comes back, also while the page is closed. */
  private readonly _recovery = {};

  constructor() {
    super(zuduiUI, "zudui", "zudui.json");
  }

  /**
   * Tops, ranks, records and the hall appear only while the page is open, so an answer that comes
   * after the page was closed doesn't bring up a panel. A match is stored and shown in either
   * case.
   */
  protected override readonly hears = hearing({
    [TeamArenaCmd.RET_TEAMARENA_MAINUI]: info => this.updateMainUIInfo(info),
    [TeamArenaCmd.RET_TEAMARENA_TOPRANK]: top => this.isOpen && TeamArenaTop3Panel.getInstance().openPanel(top),
    [TeamArenaCmd.RET_TEAMARENA_RANK]: ranks => this.isOpen && TeamArenaRankPanel.getInstance().openPanel(ranks),
    [TeamArenaCmd.RET_TEAMARENA_RECORDS]: records =>
      this.isOpen && TeamArenaRecordPanel.getInstance().openPanel(records),
    [TeamArenaCmd.RET_TEAMARENA_RECORDDETAIL]: detail =>
      this.isOpen && TeamArenaRecordDetailPanel.getInstance().openPanel(detail),
    [TeamArenaCmd.RET_TEAMARENA_RECONANDINVITE]: hall =>
      this.isOpen && TeamArenaHallPanel.getInstance().openPanel(hall),
    [TeamArenaCmd.RET_TEAMARENA_MATCH]: match => {
      this._match = match;
      TeamArenaMatchPanel.getInstance().openPanel(match);
    },
    [TeamArenaCmd.RET_TEAMARENA_TEAMORDERDETAIL]: order => {
      // a match can be confirmed in the town too
      const isWanted = lastRequest(TeamArenaCmd.REQ_TEAMARENA_INFO)?.eType === TeamArenaQueryType.ET_LOCK;
      // With the page closed, the order is shown only if the last request of this kind was
      // `ET_LOCK`, the one that confirms a match or follows a saved line-up.
      if (this.isOpen || isWanted) TeamArenaOrderPanel.getInstance().openPanel(order);
    },
    [TeamArenaCmd.RET_TEAMARENA_FIGHTRESULT]: result => this.updateFightResult(result),
    [TeamArenaCmd.RET_TEAMARENA_NEWINVITE]: invitations => this.updateNewInvite(invitations),
    [DAY_CHANGED]: () => this.closeMe(),
    // what is missing of a fight was lost with the line
    [SERVER_READY]: () => this._results.clear(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_zuduiduanwei_tbl", TeamArenaLevelTpl);
    this.registerTplParser("mydb_zuduicishujiangli_tbl", TeamArenaCntTpl);
    this.registerTplParser("mydb_zuduipaihangjl_tbl_utf8", TeamArenaRankTpl);
    this.registerTplParser("mydb_zuduijiqiren_tbl_utf8", TeamArenaRobotTpl);
    SendMsgTools.addOperMsgHandler(TeamArenaCmd.RET_TEAMARENA_INFO, (_id, code) => {
      const panel = TeamArenaMatchPanel.getInstance();
      // `openPanel` without an argument keeps the match that the panel still holds, so the player
      // gets back to the opponents who wait for his answer.
      if (code === EC_MATCH_ING && panel.getTeamArenaMatchInfo()) panel.openPanel();
      // A closed page needs no request here, because `afterOpen` asks for the main data anyway.
      if (changes.includes(code))
        askUnlessTold(TeamArenaCmd.RET_TEAMARENA_MAINUI, () => this.isOpen && this.ask(TeamArenaQueryType.ET_MAIN));
    });
  }

  private ask(eType: number): void {
    this.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_INFO, { eType });
  }

  // ---- what others ask

  /** The opponents who were found last. */
  getTeamArenaMatchInfo(): Match | undefined {
    return this._match;
  }

  /** The tier of so many points: the highest that they reach. */
  getTeamArenaLevelArrByPoint(points: number): Tier {
    // The search from the end relies on rows that ascend by `point`. With tiers at 0, 100 and 200,
    // 150 points give the tier at 100; points below the first row still give the first row.
    const tiers = TplTable.getTbl("mydb_zuduiduanwei_tbl").getTplUnits();
    return tiers.findLast(({ point }) => point <= points) ?? tiers[0];
  }

  /** Shows above a chest what is in it. */
  refreshBoxRwdPreview(cell: Container, { tpl }: CountChest): void {
    previewRewards(this._ui, cell, tpl.rwd);
  }

  /** The server picks which chest is paid. */
  reqRwd(): void {
    this.ask(TeamArenaQueryType.ET_PRIZE);
  }

  // ---- what the server tells

  private updateMainUIInfo(info: Info): void {
    // The old team has to be read before `_info` is replaced, or the new id would be compared with
    // itself.
    const { teamId = 0 } = this._info ?? {};
    if (teamId && info.teamId && info.teamId !== teamId) this.dropMatch();
    this._info = info;
    // The server tells how many seconds are left. They are turned into end times once, on arrival,
    // so that a page opened later can go on counting to the same end without a new answer.
    this._ends = { stage: fromNow(info.lSec), recovery: fromNow(info.downSec) };
    // When this runs out, the main data are asked for again, and the answer starts the next
    // countdown or, with `downSec` at 0, stops it. The label on the page has a countdown of its
    // own that asks for nothing.
    if (info.downSec) countDown(this._recovery, this._ends.recovery, "", () => this.ask(TeamArenaQueryType.ET_MAIN));
    else stopCountDown(this._recovery);
    // After the first look each new answer is checked at once.
    if (this._hasLooked) this.checkRedDot();
    else timer.once(FIRST_LOOK, this, this.checkRedDot);
    this.refreshMainUI();
  }

  /** The player has another mate, or none any more: the opponents were found for the old team. */
  private dropMatch(): void {
    const panels = [TeamArenaMatchPanel.getInstance(), TeamArenaOrderPanel.getInstance()];
    // `filter` calls `drop` on both panels even if the first one had something to drop; a test
    // that stops at the first hit would leave the other one counting. The player is told once, and
    // only if something was dropped.
    const dropped = panels.filter(panel => panel.drop());
    if (dropped.length) SendMsgTools.message("队伍有变动，请重新匹配对手");
  }

  /** The battles of a fight come one by one; the last one begins to play them. */
  private updateFightResult(result: Result): void {
    const all = [...(this._results.get(result.teamId) ?? []), result];
    this._results.set(result.teamId, all);
    if (!result.bEnd) return;
    this._results.delete(result.teamId);
    SysRef.teamArenaField.playerRec(all);
  }

  /**
   * Invitations of the two named kinds switch the hint at the entrance and the dot of the hall,
   * and an empty list switches both off. The hint is left out while the page is open. Messages of
   * another kind go to the hall panel, but only with the page open.
   */
  private updateNewInvite(message: netData.pbTeamRaceNewInvitations): void {
    const { ET_INV, ET_FRIEND } = pbTeamRaceNewInvitations;
    const { inv: kind, invites } = message;
    if (kind === ET_INV || kind === ET_FRIEND) {
      const isAsked = invites.length > 0;
      SysRef.funEntranceManager.openTeamArenaByTip(isAsked && !this.isOpen);
      RDBinder.sendTip(this, RDType.TEAM_ARENA_HALL, isAsked);
    } else if (this.isOpen) TeamArenaHallPanel.getInstance().openPanel(undefined, message);
  }

  /**
   * A place that is unknown (-1) or 0 isn't admitted. The limit itself is: if the constant were
   * 50, place 50 would pass and 51 wouldn't.
   */
  private get isAdmitted(): boolean {
    const place = SysRef.arenaManager.arenaInfo?.rankindex ?? -1;
    return place > 0 && place <= QueryTools.getConstant(constants.TEAM_ARENA_PLACE);
  }

  /** Challenges that are left call for the player; after a login the race itself does. */
  private checkRedDot(): void {
    // Before the first answer the defaults yield no call. In the race with `limitVal` 0, an
    // admitted player for whom the arena is available is called on the first look and no longer on
    // the second; with `limitVal` 2 he is called on both.
    const { rType = NONE, limitVal = 0, invs = 0 } = this._info ?? {};
    const isNews = !this._hasLooked && SysRef.funcopenManager.sysAvailable(FunID.TEAM_ARENA) && this.isAdmitted;
    const calls = rType === RACE && (limitVal > 0 || isNews);
    this._hasLooked = true;
    // This only switches the hall's dot on. It goes off when an empty list of invitations comes or
    // when the team is complete.
    if (invs > 0) RDBinder.sendTip(this, RDType.TEAM_ARENA_HALL, true);
    RDBinder.sendTip(this, RDType.TEAM_ARENA, calls);
    RDBinder.sendTip(this, RDType.CS_ENTER, calls);
  }

  // ---- the page

  override beforeOpen(): boolean {
    if (SysRef.teamArenaField.openByCombating()) return false;
    if (!SysRef.funcopenManager.panelCanOpen(FunID.TEAM_ARENA)) return false;
    // As long as the arena data haven't come, the place can't be judged and the page opens,
    // although `isAdmitted` is false then.
    if (!SysRef.arenaManager.arenaInfo || this.isAdmitted) return true;
    SendMsgTools.message(`竞技场前${QueryTools.getConstant(constants.TEAM_ARENA_PLACE)}名才能参加`);
    return false;
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.csManager);
    RDBinder.bindRD(this._ui.imgTipTeamHall, RDType.TEAM_ARENA_HALL);
  }

  /**
   * What is known is drawn at once; the answer to the request draws it again with fresh data.
   */
  override afterOpen(): void {
    this.refreshMainUI();
    this.ask(TeamArenaQueryType.ET_MAIN);
    SysRef.funEntranceManager.openTeamArenaByTip(false);
  }

  override afterClose(): void {
    this._ui.imgPreviewBG.visible = false;
  }

  /**
   * Called for each main answer as well as on opening, so either the page or the data may not be
   * there yet; then nothing is drawn.
   */
  private refreshMainUI(): void {
    const { _ui: ui, _info: info } = this;
    if (!ui || !info) return;
    this.showStage(info);
    this.showTeam(info);
    this.showChests(info);
    ui.labFifhtCnt.text = `${info.limitVal}/${QueryTools.getConstant(constants.TEAM_CHALLENGES)}`;
  }

  private showStage({ rType, downSec }: Info): void {
    const { imgRType, labRType, labTeam, labTime, labRace, btnMatch, boxFightCnt, labRecoCnt } = this._ui;
    // The end of a stage is a reason to ask which one follows, but only for a page that is still
    // open.
    const again = (): void => {
      if (this.isOpen) this.ask(TeamArenaQueryType.ET_MAIN);
    };
    // Pictures count from 1 and stages from 0: stage 2 takes `tx_jd3.png`.
    imgRType.skin = getFullResUrl("uiAtlasClip", "zudui", `tx_jd${rType + 1}.png`);
    labRType.text = stages[rType]?.name;
    labTeam.text = stages[rType]?.leads;
    labRace.visible = rType === NONE;
    btnMatch.visible = boxFightCnt.visible = rType === RACE;
    countDown(labTime, this._ends.stage, "[hour]:[mm]:[ss]", again);
    labRecoCnt.visible = downSec > 0;
    if (downSec) countDown(labRecoCnt, this._ends.recovery, "[hh]:[mm]:[ss]");
  }

  /**
   * Outside the rest stage each half is shown if its member exists; the button for finding a mate
   * appears only beside a lone player.
   */
  private showTeam({ rType, myInfo, otherInfo }: Info): void {
    const { boxMy, boxOther, btnMyRace } = this._ui;
    const isOn = rType !== NONE;
    const hasMate = myInfo !== null && otherInfo !== null;
    boxMy.visible = isOn && myInfo !== null;
    boxOther.visible = isOn && otherInfo !== null;
    btnMyRace.visible = boxMy.visible && !boxOther.visible;
    // The copy carries `other`, by which the member box recognizes that there is a mate to leave.
    boxMy.dataSource = myInfo ? { ...myInfo, other: hasMate } : undefined;
    boxOther.dataSource = otherInfo ?? undefined;
    if (!isOn || !hasMate) return;
    // With a complete team there is nothing left to accept, so the dot goes off and the hall
    // closes on every refresh.
    RDBinder.sendTip(this, RDType.TEAM_ARENA_HALL, false);
    TeamArenaHallPanel.getInstance().closeMe();
    if (rType === RACE) SysRef.funEntranceManager.openTeamArenaByTip(false);
  }

  private showChests({ playTimes, playLog }: Info): void {
    const { listRwd, proRwd, labBoxCnt } = this._ui;
    const chests = TplTable.getTbl("mydb_zuduicishujiangli_tbl").getTplUnits();
    // The last row must have the highest count, and the table must not be empty.
    const most = chests.at(-1)!.cnt;
    listRwd.array = chests.map((tpl): CountChest => {
      // A chest is reached by the number of fights, and whether it was paid is the bit of
      // `playLog` at its `id`.
      return { tpl, state: claimState(playTimes >= tpl.cnt, BitTools.isIndexSet(playLog, tpl.id)) };
    });
    // Only the bar is capped: with 12 fights and a highest count of 10 it stands at 1, while the
    // text says 12/10.
    proRwd.value = Math.min(playTimes / most, 1);
    labBoxCnt.text = `${playTimes}/${most}`;
  }

  // ---- what the player does

  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnDazen: () => this.ask(TeamArenaQueryType.ET_TOP),
    btnRecord: () => this.ask(TeamArenaQueryType.ET_RECORD),
    btnRank: () => this.ask(TeamArenaQueryType.ET_RANK),
    btnShop: () => SysRef.shopManager.openByType(...SHOP),
    btnMyRace: () => this.ask(TeamArenaQueryType.ET_TEAM),
    // While an order is counting down, its panel is brought back with the teams it already has,
    // and no new match is asked for.
    btnMatch: () => {
      const order = TeamArenaOrderPanel.getInstance();
      if (order.getTeamArenaOrderState()) order.openPanel();
      else this.ask(TeamArenaQueryType.ET_MATCH);
    },
    btnFmt: () => SysRef.cardFormatManager.openID(CardFormatType.TEAM_ARENA),
  };

  /**
   * A click beside everything closes the preview of a chest; clicks on a button or within the
   * preview leave it open.
   */
  override mouse_click({ target }: ClickEvent): void {
    const { imgPreviewBG } = this._ui;
    const press = this._buttons[target.name];
    if (press) press();
    else if (!(target instanceof Button) && !imgPreviewBG.contains(target)) imgPreviewBG.visible = false;
  }
}

provideManager("teamArenaManager", TeamArenaManager);
