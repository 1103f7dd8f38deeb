/*
 * Holds what the server has told about the arena and draws the main page from it. Messages come in
 * through `hears`, are stored in fields such as `_uiInfo` and `_times`, and then redraw the page
 * and the red dots. The fights of a challenge are gathered under its result number until the
 * result itself arrives, which takes them out and either plays them or shows the outcome. Cards
 * wait in a similar map until a result panel fetches them. `initManager` has to run before a fight
 * is played, and the getters for the side panels give nothing until `initPanel` has built the
 * page.
 */
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { pbLeiTaiQueryFightRet } from "#messages/codes";
import { hasLeft, isUnderWay } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { kfltzhanbao1UI } from "#ui/kfltzhanbao1UI";
import { kuafuleitai2UI } from "#ui/kuafuleitai2UI";
import { kuafuleitai5UI } from "#ui/kuafuleitai5UI";
import { kuafuleitaiUI } from "#ui/kuafuleitaiUI";
import { PartnerPanel } from "../../arena/PartnerPanel";
import { CardFormatType } from "../../card/format/CardFormatType";
import type { FightRecord } from "../../combat/FightRecord";
import type { MatchFight } from "../../combat/statistics/CombatStatisticsPanel";
import { ItemCmd } from "../../item/ItemCmd";
import { LadderTitleTpl } from "../../ladder/LadderTitleTpl";
import { hearing, ManagerBase } from "../../ManagerBase";
import { countDown, fromNow } from "../../Others/countDown";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { claimState } from "../../Others/showClaim";
import { DisInfoCus } from "../../obs/DisInfoCus";
import { GoodTips } from "../../shop/GoodTips";
import { ItemTips } from "../../tips/ItemTips";
import { CSArenaBotTpl, findBot } from "./CSArenaBotTpl";
import { CSArenaCmd } from "./CSArenaCmd";
import { CSArenaDailyTpl, type DailyBox } from "./CSArenaDailyTpl";
import { CSArenaFailPanel } from "./CSArenaFailPanel";
import { CSArenaField } from "./CSArenaField";
import { CSArenaObsTip } from "./CSArenaObsTip";
import { CSArenaRankTip } from "./CSArenaRankTip";
import { CSArenaRankTpl } from "./CSArenaRankTpl";
import { CSArenaRwdTip } from "./CSArenaRwdTip";
import { CSArenaRwdTpl } from "./CSArenaRwdTpl";
import { CSArenaSucPanel } from "./CSArenaSucPanel";
import type { PreviewRwdBox } from "./PreviewRwdBox";
import { RecsTip } from "./RecsTip";
import type { PrizeCard } from "./RollBox";
import { showOutcome } from "./showOutcome";
import { ThumbTip } from "./ThumbTip";

type Info = netData.pbLeiTaiUI;
type Result = netData.pbLeiTaiQueryFightRet;

const { EC_SUCC, EC_ETC } = pbLeiTaiQueryFightRet;
/** The pause between two looks for other opponents, in seconds. */
const REFRESH_CD = 3;
/**
 * Number of cells in the opponent list; `refreshModel` fills exactly this many, with undefined
 * where an opponent is lacking.
 */
const SHOWN = 3;
const SHOP = [1, 5] as const;
const RULES = 1014;

/** The arena of all servers: on its days players meet with three teams each. */
export class CSArenaManager extends ManagerBase<kuafuleitaiUI> {
  protected override readonly rules = RULES;
  /** What the server has told last; nothing before that. */
  private _uiInfo?: Info;
  /** The second at which the season ends, or the next one begins. */
  private _until = 0;
  /**
   * Counters of the day: challenges fought, thumbs given and boxes claimed. Until the first
   * message they are read as 0, so everything free counts as still available.
   */
  private _times?: netData.pbLeiTaiDayTimeSync;
  /**
   * Records handed to the record tip. A page answer without records keeps the old ones, while
   * MSG_REC with null clears them.
   */
  private _recs?: netData.pbLeiTaiFightRecSql;
  /** The fights of challenges whose result hasn't come yet. */
  private readonly _recData = new Map<number, MatchFight[]>();
  /**
   * Cards by the number of their fight. A later roll for the same fight replaces them, and
   * `getRollPrize` removes them.
   */
  private readonly _cardRollData = new Map<number, PrizeCard[]>();
  /** The challenge of which the player has taken a card last. */
  private _taken = 0;
  /**
   * Filled in `initPanel`. The `time` of the last entry is the full length of the progress bar, so
   * the rows of the table have to rise in `time`.
   */
  private _dailyTpls: readonly DailyBox[] = [];
  /** The player whose teams were asked for last, 0 when none are awaited, and all for whom answers may still come. */
  private _asyncOnlyid = 0;
  /**
   * Rank and points of the awaited player are kept here because `handleObs` takes only the teams
   * from the answer.
   */
  private _asyncRank = 0;
  private _asyncPoint = 0;
  private readonly _asked = new Set<number>();
  /** The next result brings a guide. */
  firstGuide = true;

  private _field!: CSArenaField;
  private _recsTip!: RecsTip;
  private _rankTip!: CSArenaRankTip;
  private _thumbTip!: ThumbTip;

  constructor() {
    super(kuafuleitaiUI);
  }

  protected override readonly hears = hearing({
    [CSArenaCmd.RET_UI_MSG]: info => this.learn(info),
    // The level is stored before the command goes out, so whoever handles it already reads the new
    // value from `world.data`.
    [CSArenaCmd.MSG_WORLD_LEV]: ({ lev }) => {
      world.data.worldLev = lev;
      ACGRender.proxy?.commandHandler(CSArenaCmd.WORLD_LEV_CHANGED, { lev });
    },
    // New opponents replace only that part of the stored info. Before the first page answer there
    // is nothing to put them into, and they are dropped.
    [CSArenaCmd.RET_TARGETS]: ({ thecode, targets }) => {
      SendMsgTools.msgByOper(CSArenaCmd.RET_TARGETS, thecode);
      if (thecode || !this._uiInfo) return;
      this._uiInfo.targets = targets;
      this.refreshModel();
    },
    // Each message brings one fight, which is put behind those already there, so the order of
    // arrival is the order of the match. These messages must come before RET_CHLG, which empties
    // the entry.
    [CSArenaCmd.MSG_CHLG_INFO]: ({ resultid, fresult }) => {
      const fights = this._recData.get(resultid) ?? [];
      this._recData.set(resultid, [...fights, { fresult }]);
    },
    [CSArenaCmd.RET_CHLG]: result => this.handleChlg(result),
    [CSArenaCmd.RET_OBS]: answer => this.handleObs(answer),
    [CSArenaCmd.MSG_REC]: ({ newrec }) => {
      this._recs = newrec ?? undefined;
    },
    [CSArenaCmd.MSG_CARDROLL]: roll => this.handleRoll(roll),
    // `takeCard` marks the card as taken before the server agrees; a refusal takes the mark back
    // here.
    [CSArenaCmd.RET_CARDROLL]: ({ thecode }) => {
      SendMsgTools.msgByOper(CSArenaCmd.RET_CARDROLL, thecode);
      if (thecode) this._taken = 0;
    },
    [CSArenaCmd.MSG_TIMES]: times => {
      this._times = times;
      this.renderPanel();
      this.checkTip();
    },
    [CSArenaCmd.RET_DAILY_RWD]: ({ thecode }) => SendMsgTools.msgByOper(CSArenaCmd.RET_DAILY_RWD, thecode),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_kflt_jiqiren_tbl_utf8", CSArenaBotTpl);
    this.registerTplParser("mydb_kflt_baoxiang_tbl", CSArenaDailyTpl);
    this.registerTplParser("mydb_kflt_jiangli_tbl", CSArenaRankTpl);
    this.registerTplParser("mydb_kflt_jiangpinku_tbl", CSArenaRwdTpl);
    this.registerTplParser("mydb_tiantititle_tbl", LadderTitleTpl);
    // The field is made here and not in `initPanel`, since `beforeOpen` already asks it before the
    // page is built.
    this._field = create(CSArenaField);
    this._field.endOpenPanel = this;
  }

  // ---- what others ask

  get isFreeChlg(): boolean {
    // Compares with "less than": with a constant of 5, the player is still free after 4 fights and
    // no longer after 5.
    return (this._times?.fighttime ?? 0) < QueryTools.getConstant(constants.CROSS_ARENA_CHALLENGES);
  }
  get thumNum(): number {
    return this._times?.daythumtime ?? 0;
  }
  get hasThumbTime(): boolean {
    return this.thumNum < QueryTools.getConstant(constants.CROSS_ARENA_THUMBS);
  }
  /** A season runs. */
  get Open(): boolean {
    return this._uiInfo?.open ?? false;
  }
  get myPoint(): number {
    return this._uiInfo?.mypoint ?? 0;
  }
  get MyInfo(): Info | undefined {
    return this._uiInfo;
  }
  get recsTip(): RecsTip {
    return this._recsTip;
  }
  get RankTip(): CSArenaRankTip {
    return this._rankTip;
  }
  get thumbTip(): ThumbTip {
    return this._thumbTip;
  }
  /**
   * Base id of the ticket item, which serves the icon, the count in the bag, the item tip and the
   * way to get more.
   */
  private get ticket(): number {
    return QueryTools.getConstant(constants.ARENA_TICKET);
  }

  open2Msg(): void {
    this.openMe();
  }

  /**
   * Sends a query that needs nothing but its type. Taking a card and starting a fight need
   * parameters and send REQ_MSG themselves.
   */
  reqMsg(querytype: number): void {
    this.sendRpcNotice(CSArenaCmd.REQ_MSG, { querytype });
  }

  /** Asks for the teams of a player; when they come he can be challenged. */
  asyncReqObs(onlyid: number, rank: number, point: number): void {
    // Only one player is awaited at a time: a second call overwrites these three fields, and the
    // earlier answer is then ignored.
    this._asyncOnlyid = onlyid;
    this._asyncRank = rank;
    this._asyncPoint = point;
    // Without this entry `handleObs` would take the answer for somebody else's request and show
    // the partner panel.
    this._asked.add(onlyid);
    this.sendRpcNotice(CSArenaCmd.REQ_OBS, { onlyid });
  }

  /** Plays a fight again that stands at a place of its match. */
  playRec(fresult: { fightresult: FightRecord }, index: number): void {
    // The single fight is wrapped as a match of one. No result is passed along, and `index` tells
    // its place in the real match.
    this._field.playRec([{ fresult }], undefined, index);
  }

  // ---- what the server tells

  private learn(info: Info): void {
    SendMsgTools.msgByOper(CSArenaCmd.RET_UI_MSG, info.thecode);
    if (!info.thecode) {
      this._uiInfo = info;
      this._recs = info.rec ?? this._recs;
      // While `endtime` is set it wins; at 0 the start of the next season counts. This must be set
      // before `renderPanel`, because `renderSeason` counts down to it.
      this._until = fromNow(info.endtime || info.starttime);
      this.renderPanel();
    }
    this.checkTip();
  }

  /** The teams of a player. Somebody who was asked for before the last one isn't wanted any more. */
  private handleObs({ thecode, display }: netData.pbCrossDisplayInfo): void {
    if (thecode || !display?.simpleinfo) return;
    const { onlyId } = display.simpleinfo;
    // `delete` tells whether this manager had asked for the player and forgets the request at
    // once. Ask for A and then for B: the answer for A is ours but not the awaited one, so it ends
    // below without a panel, and only B opens the tip.
    const isMine = this._asked.delete(onlyId);
    const displayInfo = new DisInfoCus().customizeBody(display);
    if (!isMine && !hasLeft()) PartnerPanel.getMe().showPanel({ displayInfo });
    if (!isMine || onlyId !== this._asyncOnlyid) return;
    this._asyncOnlyid = 0;
    const { _asyncRank: rank, _asyncPoint: point } = this;
    // The player may have closed the page while the answer was on its way; then nothing pops up.
    if (this.isOpen) CSArenaObsTip.getMe().open({ display: displayInfo, rank, point });
  }

  private handleChlg(res: Result): void {
    const { thecode, resultid, targetbotid, myrank, mypointnew } = res;
    SendMsgTools.msgByOper(CSArenaCmd.RET_CHLG, thecode);
    // Both codes lead on to a result; any other ends here after its message, with the gathered
    // fights left in the map.
    if (thecode !== EC_SUCC && thecode !== EC_ETC) return;
    // there is no record where one side has no team
    const battle = this._recData.get(resultid)?.filter(({ fresult }) => fresult?.fightresult);
    if (!battle) return SendMsgTools.message(`未找到录像数据：${resultid}`);
    this._recData.delete(resultid);
    const bot = findBot(targetbotid);
    for (const { fresult } of battle) {
      const record = fresult?.fightresult;
      // Robots get their name and head from the table, written straight into the record so that
      // the replay and the outcome both see them. A name that is already there stays.
      if (bot && record && !record.targetname) Object.assign(record, { targetname: bot.name, rHeadId: bot.head });
    }
    // A `myrank` of 0 keeps the former rank, while the points are taken over as they come.
    if (this._uiInfo) Object.assign(this._uiInfo, { mypoint: mypointnew, myrank: myrank || this._uiInfo.myrank });
    CSArenaObsTip.getMe().closeMe();
    // Without any record there is nothing to play, so the outcome shows at once, just as when the
    // player has chosen to skip.
    if (CSArenaObsTip.getMe().skip || !battle.length) showOutcome({ res, battle });
    else this._field.playRec(battle, res);
    this.renderPanel();
  }

  // ---- the cards

  private handleRoll({ fightid, state, prizeitems }: netData.pbLeiTaiRandomPrize): void {
    // `state` carries one flag for each card, read by the card's position in `prizeitems`; the
    // whole value also travels with every card.
    const cards = prizeitems.map(({ itemid: dwBaseId, itemcount: dwCount }, index): PrizeCard => {
      return { got: BitTools.isIndexSet(state, index), index, dwBaseId, dwCount, fightid, state };
    });
    this._cardRollData.set(fightid, cards);
    // No flag set means that no card of this roll has been taken, so the mark of an earlier one
    // must not linger.
    if (!state) this._taken = 0;
    for (const panel of [CSArenaSucPanel, CSArenaFailPanel]) panel.getMe().refresh();
  }

  /** The cards of a challenge, which are forgotten here. */
  getRollPrize(resultid: number): PrizeCard[] {
    const cards = this._cardRollData.get(resultid) ?? [];
    // A second call gives an empty list until the next roll arrives, so the caller has to keep
    // what it got.
    this._cardRollData.delete(resultid);
    return structuredClone(cards);
  }

  takeCard({ index: parm1, fightid: parm2 }: PrizeCard): void {
    // Set before sending, so that `hasTaken` answers true at once and not only after the server
    // has replied.
    this._taken = parm2;
    this.sendRpcNotice(CSArenaCmd.REQ_MSG, { querytype: CSArenaCmd.TYPE_PRIZE, parm1, parm2 });
  }

  /** Whether the free card of a challenge is taken, also when the answer isn't there yet. */
  hasTaken(resultid: number): boolean {
    return this._taken === resultid;
  }

  /** Whether a card is on its way: the next one will cost more. */
  get isTaking(): boolean {
    // Matches the query type as well, because opening the page, refreshing and fighting share the
    // same command.
    return isUnderWay(CSArenaCmd.REQ_MSG, { querytype: CSArenaCmd.TYPE_PRIZE });
  }

  // ---- red dots

  /** Free challenges call for the player while a season runs. */
  checkTip(): void {
    // Has to be called again whenever the season or the count of fights changes. Both dots get the
    // same value.
    const calls = SysRef.funcopenManager.sysAvailable(FunID.CS_ARENA) && this.Open && this.isFreeChlg;
    for (const dot of [RDType.CS_ARENA, RDType.CS_ENTER]) RDBinder.sendTip(this, dot, calls);
  }

  refreshThumbTip(): void {
    if (!this._ui) return;
    // A season is running as long as `endtime` isn't 0; between seasons the dot stays hidden even
    // with thumbs left.
    const runs = Boolean(this._uiInfo?.endtime);
    this._ui.imgTipThumb.visible = runs && this.hasThumbTime && this._thumbTip.thumb;
  }

  // ---- the page

  override beforeOpen(): boolean {
    // The field is asked first: if it answers true, the page stays shut and the check of the
    // function isn't made.
    return !this._field.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.CS_ARENA);
  }

  override initPanel(): void {
    const { imgIcon, listRwd } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.csManager);
    this._dailyTpls = TplTable.getTbl("mydb_kflt_baoxiang_tbl").getTplUnits();
    this._rankTip = create(CSArenaRankTip, kuafuleitai2UI);
    create(CSArenaRwdTip, this._rankTip);
    this._recsTip = create(RecsTip, kfltzhanbao1UI);
    this._thumbTip = create(ThumbTip, kuafuleitai5UI);
    imgIcon.resID = `${QueryTools.getTpl(this.ticket, "mydb_item_base_tbl_utf8")?.icon}.png`;
    listRwd.renderHandler = (cell, index) => this.onRwdRender(cell as PreviewRwdBox, index);
    listRwd.array = this._dailyTpls;
  }

  override afterOpen(): void {
    // Draws at once from what is already known, then asks for fresh data; the answer passes
    // through `learn` and draws again.
    this.renderPanel();
    this.reqMsg(CSArenaCmd.TYPE_UI);
  }

  override afterClose(): void {
    // Without a target no box counts as hit, so all previews close.
    this.showPreview();
  }

  protected override recount(): void {
    this.renderTickets();
  }

  renderPanel(): void {
    const { _ui: ui, _uiInfo: info } = this;
    // Messages arrive whether or not the page was ever built; their data is stored, and the
    // drawing is left to `afterOpen`.
    if (!ui) return;
    const rank = info?.myrank ?? 0;
    ui.labPos.text = rank > 0 ? rank : "暂无排名";
    ui.labPoint.text = this.myPoint;
    this.renderSeason();
    this.renderTickets();
    this.refreshModel();
    ui.listRwd.refresh();
    const { fighttime = 0 } = this._times ?? {};
    const most = this._dailyTpls.at(-1)?.time ?? 1;
    // The bar stops at full while the label goes on counting: with a last box at 10 and 12 fights
    // it shows 1 beside "12/10".
    ui.proRwd.value = Math.min(fighttime / most, 1);
    ui.labNum.text = `${fighttime}/${most}`;
    this.refreshThumbTip();
  }

  private renderSeason(): void {
    const { labTimeDesc, labTime } = this._ui;
    const { endtime = 0, starttime = 0 } = this._uiInfo ?? {};
    // Before the first answer, or with neither time known, the labels stay as they are and no
    // countdown starts.
    if (!endtime && !starttime) return;
    labTimeDesc.text = endtime ? "距本赛季结束：" : "距下赛季开始：";
    // At zero the page asks the server again, and the answer brings the next phase with its own
    // time.
    countDown(labTime, this._until, "[hour]:[mm]:[ss]", () => this.reqMsg(CSArenaCmd.TYPE_UI));
  }

  private renderTickets(): void {
    this._ui.labCost.text = world.data.bag.getItemCountByBaseId(this.ticket);
  }

  /** The opponents from the left, the one with the most points last. */
  private refreshModel(): void {
    if (!this._ui) return;
    // `toSorted` leaves the stored list alone. Points of 10, 30 and 20 are sorted to 30, 20, 10
    // and read backwards, so the cells show 10, 20, 30. With only two opponents the leftmost cell
    // is the empty one.
    const sorted = (this._uiInfo?.targets ?? []).toSorted((one, other) => other.point - one.point);
    this._ui.listModel.array = Array.from({ length: SHOWN }, (_, cell) => sorted[SHOWN - 1 - cell]);
  }

  // ---- the boxes of the day

  private onRwdRender(cell: PreviewRwdBox, index: number): void {
    const { fighttime = 0, dayboxstate = 0 } = this._times ?? {};
    const { id, time } = this._dailyTpls[index];
    // Whether a box is reached depends on its `time`, but its claimed flag is found by the `id` of
    // the row, not by its position in the list.
    cell.showState(claimState(fighttime >= time, BitTools.isIndexSet(dayboxstate, id)));
  }

  /** A click on a box shows what is in it, or hides it again; any other click hides all. */
  private showPreview(target?: Container): void {
    for (const cell of this._ui.listRwd.cells as PreviewRwdBox[])
      cell.showPreview = target !== undefined && cell.isHit(target) && !cell.showPreview;
  }

  // ---- what the player does

  private refresh(): void {
    const { btnRefresh } = this._ui;
    // Locks the button for the whole pause, however soon the new opponents arrive; the end of the
    // countdown frees it and brings back its label.
    btnRefresh.disabled = true;
    this.reqMsg(CSArenaCmd.TYPE_REFRESH);
    countDown(
      btnRefresh,
      fromNow(REFRESH_CD),
      left => (left ? formatDuration(left, "[ss]s") : "换一批"),
      () => {
        btnRefresh.disabled = false;
      },
    );
  }

  /**
   * Keys are the names of the controls in the layout, so renaming a control there cuts it off from
   * its action.
   */
  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnRefresh: () => this.refresh(),
    btnFormat: () => SysRef.cardFormatManager.openID(CardFormatType.CSARENA_DEF),
    btnRank: () => this._rankTip.openMe(),
    btnThumb: () => this._thumbTip.openMe(),
    btnRecord: () => this._recsTip.open(this._recs),
    btnShop: () => SysRef.shopManager.openByType(...SHOP),
    btnGetItem: () => GoodTips.getMe().openByID(this.ticket, undefined, true),
    imgIcon: () => ItemTips.getIns().openId(this.ticket),
  };

  override mouse_click({ target }: ClickEvent): void {
    this._buttons[target.name]?.();
    // Runs after every click, also one on a button, so an open preview closes as soon as something
    // else is touched.
    this.showPreview(target);
  }
}

provideManager("csArenaManager", CSArenaManager);
