import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readPairs } from "#client/game/resource/format/lists";
import { formatDate, formatDuration, inSeconds, onDayOf } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import { Button } from "#engine/controls/Button";
import { page } from "#engine/host/page";
import { stQueryRaceInfoRet } from "#messages/codes";
import { hasLeft } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { PKUI } from "#ui/PKUI";
import { CardFormatType } from "../card/format/CardFormatType";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { LadderRotTpl } from "../ladder/LadderRotTpl";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown, fromNow } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { filledTo } from "../Others/prizeBar";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { type ClaimState, claimState } from "../Others/showClaim";
import { GoodTips } from "../shop/GoodTips";
import { ItemTips } from "../tips/ItemTips";
import { ArenaChaRecord } from "./ArenaChaRecord";
import { ArenaCmd } from "./ArenaCmd";
import { ArenaRankPanel } from "./ArenaRankPanel";
import { ArenaRetPanel } from "./ArenaRetPanel";
import { ArenaRobotTpl } from "./ArenaRobotTpl";
import { ArenaRwdTpl } from "./ArenaRwdTpl";
import { ArenaTop3Panel } from "./ArenaTop3Panel";
import { ArenaTpl } from "./ArenaTpl";
import "./ArenaField";
import "./PvpParent";
import { PartnerPanel, type RobotRecord } from "./PartnerPanel";
import { placeText } from "./placeText";
import { previewRewards } from "./previewRewards";
import { QueryType } from "./QueryType";
import { skipRefusal } from "./skipRefusal";

/** The constant that says by how much an opponent must be stronger to be a warning. */
const WARNING = 134;

const REFRESH_PAUSE = 5;
/** The client takes the season's end for the last day. */
const LAST_DAY = 10;
const SHOP = [1, 2] as const;
const RULES = 1010;

type ArenaInfo = netData.stQueryRaceInfoRet;

/** Somebody who can be challenged, as his cell shows him. */
export interface Opponent extends netData.pbFightTarget {
  /** Free challenges that are left today. */
  leftTime: number;
  /** The portrait of a robot. */
  head?: string;
}

/** A chest of the season, and how it stands. */
export interface SeasonChest {
  tpl: RowIn<"mydb_jingjichangzhoujiangli_tbl">;
  state: ClaimState;
}

/** What is known of somebody's looks: a player in short or whole, or the row of a robot. */
type Display = netData.stSimpleDisplayInfo | netData.stDisplayInfo | RowIn<"mydb_racebot_tbl_utf8">;

/** Why a page of the arena didn't come. */
const refusals: { readonly [thecode: number]: string } = {
  [stQueryRaceInfoRet.EC_FUNC]: "功能尚未开启",
  [stQueryRaceInfoRet.EC_NOSUPER]: "服务器尚未就绪",
  [stQueryRaceInfoRet.EC_NODATA]: "严重错误,玩家加入到王者对决失败",
  [stQueryRaceInfoRet.EC_ETC]: "意外错误",
};

/** The arena: opponents to challenge, the chests of a season, records, ranking and podium. */
export class ArenaManager extends ManagerBase<PKUI> {
  protected override readonly rules = RULES;
  /** What the server has told last; nothing before that. */
  private _info?: ArenaInfo;
  /** The second at which the season ends. */
  private _seasonEnd = 0;
  /** Everybody of whom the looks are known, by his name with the server in front. */
  private readonly _displays = new Map<string, Display>();
  private _hasRecord = false;
  private _skip = false;
  /** The chest that was asked for last. */
  private _claimed = 0;
  /** What the next ranking is wanted for. */
  private _listFor?: "podium" | "ranking";

  constructor() {
    super(PKUI, "PK", "pk.json");
  }

  protected override readonly hears = hearing({
    [ArenaCmd.RET_ARENA_INFO]: info => this.learn(info),
    [ArenaCmd.RET_FIGHT]: answer => this.begin(answer),
    [ArenaCmd.RET_ARENE_FIGHT]: result => SysRef.arenaField.onceSeen(() => this.end(result)),
    [ArenaCmd.RET_BOX_RWD]: ({ thecode, items }) => {
      SendMsgTools.msgByOper(ArenaCmd.RET_BOX_RWD, thecode);
      if (thecode) return;
      if (this._info) this._info.weekprizeindex = Math.max(this._info.weekprizeindex, this._claimed);
      this.render();
      ItemGetPanel.getMe().showPanel(items);
    },
    [ArenaCmd.RET_LOG]: records => {
      if (!this.isOpen) return;
      ArenaChaRecord.getMe().showPanel(records);
      this._hasRecord = false;
      this.checkTip();
    },
    [ArenaCmd.RET_ARENE_RANK]: list => this.showList(list),
    [ArenaCmd.RET_RECORD]: () => this.noticeRecord(),
    [ArenaCmd.RET_RECORD_LOOK]: ({ thecode, ...record }) => {
      SendMsgTools.msgByOper(ArenaCmd.RET_RECORD_LOOK, thecode);
      if (thecode || hasLeft()) return;
      for (const panel of [ArenaChaRecord.getMe(), SysRef.chatManager, this, ArenaTop3Panel.getMe()]) panel?.closeMe();
      SysRef.othersManager.replay(record);
    },
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_jingjichangjiangli_tbl", ArenaTpl);
    this.registerTplParser("mydb_jingjichangzhoujiangli_tbl", ArenaRwdTpl);
    this.registerTplParser("mydb_racebot_tbl_utf8", ArenaRobotTpl);
    this.registerTplParser("mydb_tiantijiqiren_tbl_utf8", LadderRotTpl);
    this.standOnTab(SysRef.pvpParent, "tabPvp", 0, "boxContain");
  }

  // ---- what others ask

  get arenaInfo(): ArenaInfo | undefined {
    return this._info;
  }
  get displayInfo(): ReadonlyMap<string, Display> {
    return this._displays;
  }
  /** The second at which the season ends. */
  get seasonEnd(): number {
    return this._seasonEnd;
  }
  /** The player's fights of this season. */
  get FightTime(): number {
    return this._info?.fighttime ?? 0;
  }
  /** An opponent so many times as strong as the player is marked. */
  get persent(): number {
    return QueryTools.getConstant(WARNING) / 10_000;
  }
  /** A challenge is left, free or for a ticket. */
  get enough(): boolean {
    return this.freeLeft + this.tickets > 0;
  }
  get view(): PKUI {
    return this._ui;
  }

  /** Fights are over at once, and only their result is seen. */
  get skip(): boolean {
    return this._skip;
  }
  set skip(value: boolean) {
    this._skip = value;
    if (this._ui) this._ui.checkSkip.selected = value;
  }

  private get freeLeft(): number {
    return Math.max(QueryTools.getConstant(constants.ARENA_CHALLENGES) - (this._info?.dayfreetime ?? 0), 0);
  }
  private get tickets(): number {
    return world.data.bag.getItemCountByBaseId(this.ticket);
  }
  private get ticket(): number {
    return QueryTools.getConstant(constants.ARENA_TICKET);
  }

  /** Completes somebody whom a list only names by the number of a robot. */
  getRobotInfo<Entry extends Pick<RobotRecord, "botid" | "name">>(entry: Entry): Entry {
    const row = QueryTools.findTpl(entry.botid ?? 0, "mydb_racebot_tbl_utf8");
    if (!row) {
      page.alert(`未找到机器人数据,机器人id --> ${entry.botid}`);
      return entry;
    }
    const formations: { cardid: number }[] = [];
    for (const { type, value } of readPairs(row.card)) formations[value] = { cardid: type };
    const { name = row.name } = entry;
    const simpledisplayinfo = { formations, name, onlyid: 0, fightscore: row.fightscore, lev: row.lev, tpl: row };
    return Object.assign(entry, { sex: row.sex, fightscore: row.fightscore, head: row.head, simpledisplayinfo });
  }

  // ---- what the server tells

  private learn(info: ArenaInfo): void {
    if (info.thecode) {
      const refusal = refusals[info.thecode];
      if (refusal) SendMsgTools.message(refusal);
      return this.render();
    }
    this._info = info;
    this._seasonEnd = fromNow(info.lefttime);
    for (const target of info.targets) this.remember(target.name, target.simpledisplayinfo, target.botid);
    if (skipRefusal(this.FightTime)) this.skip = false;
    this.render();
    this.checkTip();
  }

  /** Keeps what is known of somebody's looks. */
  private remember(name: string, display: Display | null | undefined, botid: number): void {
    const known = display ?? QueryTools.findTpl(botid, "mydb_racebot_tbl_utf8");
    if (known) this._displays.set(SysRef.othersManager.getPlatformName(name), known);
  }

  private begin({ thecode, targetinfo, targetname, botid }: netData.stRaceQueryTargetRet): void {
    SendMsgTools.msgByOper(ArenaCmd.RET_FIGHT, thecode);
    if (thecode) return;
    this.remember(targetname, targetinfo, botid);
    PartnerPanel.getMe().closeMe();
    // the ticket that he has bought for it
    ItemGetPanel.getMe().closeMe();
  }

  private end(result: netData.pbRaceFightResult2Game): void {
    SendMsgTools.msgByOper(ArenaCmd.RET_ARENE_FIGHT, result.thecode);
    if (result.thecode) return SysRef.combatChlgManager.leaveEmptyField();
    const rewards = result.items.map(({ itemid, itemcount }) => ({ type: itemid, value: itemcount }));
    ArenaRetPanel.getMe().showPanel(result.iswin, rewards, result);
    if (result.targetname.includes(".")) this.noticeRecord();
  }

  private noticeRecord(): void {
    this._hasRecord = true;
    this.checkTip();
  }

  /** Only the page's own buttons ask for it here; rankings want it too. */
  private showList(list: netData.stRaceRankList): void {
    const { _listFor: wanted, _info: info } = this;
    if (!this.isOpen || !info) return;
    this._listFor = undefined;
    if (wanted === "podium") ArenaTop3Panel.getMe().showPanel(list, info);
    if (wanted === "ranking") ArenaRankPanel.getMe().showPanel(list, info);
  }

  // ---- the chests

  get chests(): SeasonChest[] {
    const { weekprizeindex = 0 } = this._info ?? {};
    return TplTable.getTbl("mydb_jingjichangzhoujiangli_tbl")
      .getTplUnits()
      .map(tpl => ({ tpl, state: claimState(this.FightTime >= tpl.cnt, tpl.id <= weekprizeindex) }));
  }

  /** Rewards are claimed one after the other, whichever was pressed. */
  reqRwd(): void {
    const next = this.chests.find(({ state }) => state === "ready");
    if (!next) return;
    this._claimed = next.tpl.id;
    this.ask({ querytype: QueryType.REQ_BOX_RWD, parm1: next.tpl.id });
  }

  /** Shows above a chest what is in it. */
  renderSelectBox({ id, rwd }: SeasonChest["tpl"]): void {
    previewRewards(this._ui, this._ui.listRwd.cells[id - 1], rwd);
  }

  // ---- the page

  override beforeOpen(): boolean {
    return !SysRef.arenaField.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.ARENA);
  }

  override initPanel(): void {
    const { imgTipRecord, imgIcon, checkSkip } = this._ui;
    RDBinder.bindRD(imgTipRecord, RDType.ARENA_RECORD);
    imgIcon.resID = `${QueryTools.getTpl(this.ticket, "mydb_item_base_tbl_utf8")?.icon}.png`;
    checkSkip.toggles = false;
    checkSkip.selected = this._skip;
  }

  override preOpen(): void {
    this._ui.height = SysRef.pvpParent.view.height;
  }

  override afterOpen(): void {
    this._listFor = undefined;
    this.askPage();
    if (!skipRefusal(this.FightTime)) this.skip = true;
  }

  override afterClose(): void {
    this._ui.imgPreviewBG.visible = false;
  }

  protected override recount(): void {
    this.showTickets();
  }

  private render(): void {
    const { _ui: ui, _info: info } = this;
    if (!ui || !info) return;
    ui.labMyRank.text = placeText(info.rankindex);
    ui.labMyScore.text = info.racepoint;
    ui.labProgress.text = `${this.FightTime}次 `;
    this.showSeason();
    this.showTickets();
    this.showChests();
    ui.listChaPlayer.array = info.targets
      .map(target => this.prepare(target))
      .sort((one, other) => one.fightscore - other.fightscore);
  }

  private showSeason(): void {
    const { labTime, labDay } = this._ui;
    const isRunning = this._seasonEnd > fromNow(0);
    labTime.visible = isRunning;
    if (isRunning) countDown(labTime, this._seasonEnd, "[hour]:[mm]:[ss]", () => this.showSeason());
    const end = this._seasonEnd - LAST_DAY;
    const dates = [-6, 0].map(days => formatDate(onDayOf(end, days * inSeconds.day), "[momo].[dd]"));
    labDay.text = isRunning ? dates.join("-") : "赛季已结束";
  }

  private showTickets(): void {
    this._ui.labItemCnt.text = StrTools.getCurrencyStr(this.tickets);
  }

  private showChests(): void {
    const { listRwd, proRwd } = this._ui;
    const { chests } = this;
    listRwd.array = chests;
    const counts = chests.map(({ tpl }) => tpl.cnt);
    // the chests stand at even distances, the last at the end of the bar
    const step = proRwd.width / counts.length;
    proRwd.value = filledTo(this.FightTime, { counts, first: step, step }) / proRwd.width;
  }

  /** Somebody whom the list can show: what the message leaves out of robots stands in their table. */
  private prepare(target: netData.pbFightTarget): Opponent {
    const opponent: Opponent = { ...target, leftTime: this.freeLeft };
    const { simpledisplayinfo } = target;
    if (simpledisplayinfo)
      opponent.fightscore = simpledisplayinfo.fightscore[CardFormatType.ARENA] || target.fightscore;
    else if (target.botid) this.getRobotInfo(opponent);
    else if (Framework.getInstance().isDebug)
      page.alert(`玩家displayinfo没有 ??onlyid${target.onlyid}botid${target.botid}`);
    return opponent;
  }

  // ---- what the player does

  /** Challenges somebody; without a try he is asked to buy one, and the challenge follows. */
  challenge({ name, onlyid, botid }: Opponent): void {
    const ask = (): void =>
      this.ask({ querytype: QueryType.REQ_FIGHT, name, parm1: onlyid > 0 ? onlyid : botid, onlyid });
    if (this.enough) ask();
    else GoodTips.getMe().openByID(this.ticket, ask, true);
  }

  private ask(request: netData.Request<"16.6">): void {
    this.sendRpcNotice(ArenaCmd.REQ_ARENA_INFO, request);
  }

  /** Asks how it stands. The server offers others then, and those of before go at once: they would change under a finger. */
  askPage(): void {
    this.render();
    if (this._ui) this._ui.listChaPlayer.array = [];
    this.ask({ querytype: QueryType.REQ_UI_INFO });
  }

  private askList(wanted: "podium" | "ranking"): void {
    this._listFor = wanted;
    this.ask({ querytype: QueryType.REQ_RANK_INFO });
  }

  private refresh(): void {
    const { btnRefresh } = this._ui;
    this.askPage();
    btnRefresh.disabled = true;
    countDown(
      btnRefresh,
      fromNow(REFRESH_PAUSE),
      left => (left ? formatDuration(left, "[ss]秒") : "刷新"),
      () => {
        btnRefresh.disabled = false;
      },
    );
  }

  private toggleSkip(): void {
    const refusal = skipRefusal(this.FightTime);
    if (refusal) SendMsgTools.message(refusal);
    else this.skip = !this.skip;
  }

  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnRefresh: () => this.refresh(),
    checkSkip: () => this.toggleSkip(),
    imgIcon: () => ItemTips.getIns().openId(this.ticket),
    btnGetItem: () => GoodTips.getMe().openByID(this.ticket, undefined, true),
    btnDef: () => SysRef.cardFormatManager.openID(CardFormatType.ARENA),
    btnRecord: () => this.ask({ querytype: QueryType.REQ_LOG }),
    btnShop: () => SysRef.shopManager.openByType(...SHOP),
    btnWorship: () => this.askList("podium"),
    btnRank: () => this.askList("ranking"),
  };

  override mouse_click({ target }: ClickEvent): void {
    const { imgPreviewBG } = this._ui;
    const press = this._buttons[target.name];
    if (press) press();
    else if (!(target instanceof Button) && !imgPreviewBG.contains(target)) imgPreviewBG.visible = false;
  }

  private checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.ARENA);
    const waits = isOpen && this._info !== undefined;
    const calls = waits && (this.freeLeft > 0 || this.chests.some(({ state }) => state === "ready"));
    RDBinder.sendTip(this, RDType.ARENA, calls);
    RDBinder.sendTip(this, RDType.ARENA_RECORD, this._hasRecord);
    RDBinder.sendTip(this, RDType.ARENA_TAB, calls || this._hasRecord);
  }
}

provideManager("arenaManager", ArenaManager);
