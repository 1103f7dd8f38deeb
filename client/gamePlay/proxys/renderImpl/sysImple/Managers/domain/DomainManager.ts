import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { addUp, type Pair, readPairs } from "#client/game/resource/format/lists";
import { formatDuration } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { constants } from "#client/gamePlay/rules/constants";
import { type Earner, expected, lootOf, settled } from "#client/gamePlay/rules/territories";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { pbTerritoryErrCode as codes } from "#messages/codes";
import { askUnlessTold } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { xunbaoUI } from "#ui/xunbaoUI";
import { LoopEffect } from "../grid/LoopEffect";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown, stopCountDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CoinType } from "../shop/CoinType";
import { ItemTips } from "../tips/ItemTips";
import { isMine, type MapCell } from "./cells";
import { DomainChaPanel } from "./DomainChaPanel";
import { DomainCmd } from "./DomainCmd";
import "./DomainField";
import { DomainFormat } from "./DomainFormat";
import { DomainGift } from "./DomainGift";
import { DomainInfoTpl } from "./DomainInfoTpl";
import { DomainListPanel } from "./DomainListPanel";
import { DomainOperType } from "./DomainOperType";
import { type DomainLevel, DomainTpl } from "./DomainTpl";
import { DomainTreasure } from "./DomainTreasure";
import { DomainTypePanel } from "./DomainTypePanel";
import { type DomainArea, DomainTypeTpl } from "./DomainTypeTpl";
import { MyDomainPanel } from "./MyDomainPanel";

export type PlayerInfo = netData.pbSyncTerritoryPlayerInfo;
export type CellDetail = netData.pbTerritoryCellDetail;

const RULES = 1023;
const SHOP = { type: 1, tab: 11 };
const SHORT = "#fa5050";
const ENOUGH = "#fff5c2";
/** An empty, a half full and a full treasure, each with its light. */
const stages = [
  ["50035", "50036"],
  ["50037", "50038"],
  ["50039", "50040"],
];
const EMPTY = 0;
const FULL = 2;
const LEVEL_EFFECT = "1053";
const SCENERY_EFFECT = "1052";
/** The functions that a level opens are known a little later. */
const PATIENCE = 50;

const inHours = "[hour]:[mm]:[ss]";

const toItems = (things: readonly Pair[]): ItemInfo[] =>
  ItemTool.querySrvItems(
    addUp(things).map(({ type, value }) => ({ itemid: CoinType.getCoinItem(type), itemcount: value })),
  );

/** Each kind once, wherever it came from. */
const joined = (items: readonly ItemInfo[]): ItemInfo[] =>
  toItems(items.map(({ dwBaseId: type, dwCount: value = 0 }) => ({ type, value })));

/** Things of a message as pairs; those that are currencies there have items of their own. */
const toPairs = (things: readonly netData.stBaseItemInfo[]): Pair[] =>
  things.map(({ itemid, itemcount }) => ({ type: itemid, value: itemcount }));

/** The territories: the player's own, which earns by itself, and the cells that players of all servers take from each other. */
export class DomainManager extends ManagerBase<xunbaoUI> {
  protected override readonly rules = RULES;
  /** How the player stands; nothing before the server has told it. */
  private _myInfo?: PlayerInfo;
  /** The levels of his own territory. */
  private _myDomainTpls: ReadonlyMap<number, DomainLevel> = new Map();
  /** How long it earns, once that is over. */
  private _maxTime = "";
  private _lastLev = 0;
  private _allDomain?: netData.pbTerritoryAllMyCellInfo;
  /** The heroes who hold his cells. */
  private _fightCards: ReadonlySet<number> = new Set();
  private _listData?: netData.pbTerritoryUIList;
  private _result?: netData.pbTerritoryChallengeRet;
  /** The player hasn't looked in since he came. */
  private _tip = true;
  /** Somebody was at one of his cells, and he hasn't read of it. */
  private _hasNews = false;
  /** The player has asked for an area, so its map opens; a map that is only brought up to date stays closed. */
  private _isAwaited = false;
  private _effIndex = -1;
  private _treasure!: LoopEffect;
  private _light!: LoopEffect;

  constructor() {
    super(xunbaoUI, "xunbao", "luedixunbao.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      const rows = TplTable.getTbl("mydb_MyTerritory_tbl").getTplUnits();
      this._myDomainTpls = new Map(rows.map(row => [row.level, row]));
    },
    [DomainCmd.MSG_MYINFO]: info => {
      this.refreshMyInfo(info);
      this.checkTipUp();
    },
    [DomainCmd.RET_CHA]: result => {
      const { errcode } = result;
      if (errcode) return SendMsgTools.msgByOper(DomainCmd.REQ_OPER, errcode, { nParam1: DomainOperType.REQ_CHA });
      this._result = result;
      SysRef.combatChlgManager.handleChlgCombat(result.fightresult!);
    },
    [DomainCmd.MSG_DOMAIN_LIST]: list => {
      this._listData = list;
      const map = DomainListPanel.getMe();
      if (map.isOpen || this._isAwaited) map.showMe(list, map.isOpen);
      this._isAwaited = false;
    },
    [DomainCmd.MSG_DAMAIN_INFO]: ({ info }) => {
      const map = DomainListPanel.getMe();
      const shown = info ?? map.data;
      // whoever has left the map or looks at another cell doesn't want to see it any more
      const isWanted = map.isOpen && (!info || info.cellindex === map.data?.data.pos);
      if (shown && isWanted) DomainChaPanel.getMe().showMe(shown);
    },
    [DomainCmd.MSG_ALLDOMAIN]: cells => {
      this._allDomain = cells;
      const heroes = cells.infos.flatMap(({ formationInfo }) => formationInfo?.cardinfos ?? []);
      this._fightCards = new Set(heroes.map(({ cardinfo }) => cardinfo?.cardonlyid ?? 0));
      if (MyDomainPanel.getMe().isOpen) MyDomainPanel.getMe().showMe(cells, true);
    },
    [DomainCmd.MSG_NEWREC]: () => {
      this.hasNews = true;
      const map = DomainListPanel.getMe();
      if (map.isOpen && this._listData) map.showMe(this._listData, true);
    },
    [UINotice.MASTER_DOMAIN_CHANGE]: () => {
      if (this.isOpen) this.renderMe();
      this.checkTipUp();
    },
    [UINotice.PLAYER_LEVEL_CHANGE]: () => this.conditionsChanged(),
    [SERVER_READY]: () => this.conditionsChanged(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_Territory_tbl", DomainTypeTpl);
    this.registerTplParser("mydb_MyTerritory_tbl", DomainTpl);
    this.registerTplParser("mydb_SeizeTerritory_tbl", DomainInfoTpl);
    SendMsgTools.addOperMsgHandler(DomainCmd.REQ_OPER, (_id, code, result) => this.handleResult(code, result?.nParam1));
  }

  private conditionsChanged(): void {
    if (DomainTypePanel.getMe().isOpen) DomainTypePanel.getMe().openMe();
    timer.frameOnce(PATIENCE, this, this.checkTipUp);
  }

  // ---- what is asked for

  ask(opttype: number, more: Partial<netData.Request<typeof DomainCmd.REQ_OPER>> = {}): void {
    this.sendRpcNotice(DomainCmd.REQ_OPER, { opttype, ...more });
  }

  /** Asks how the player's own territory and his cells stand. */
  askMine(): void {
    this.ask(DomainOperType.REQ_UI);
    this.ask(DomainOperType.REQ_CROSS);
  }

  /** Opens the map of an area. */
  openArea(areatype: number): void {
    this._isAwaited = true;
    this.ask(DomainOperType.REQ_LIST, { areatype });
  }

  /** Brings the map up to date. */
  private refreshArea(): void {
    this.ask(DomainOperType.REQ_LIST, { areatype: DomainTypePanel.getMe().id });
  }

  private handleResult(code: number, opttype?: number): void {
    // the cell isn't any more what he has come for
    const isOther = code === codes.EC_NOOCCUPY || code === codes.EC_PROTECT;
    if (code === codes.EC_OCCUPIED || (isOther && opttype === DomainOperType.REQ_CHA)) {
      this.refreshArea();
      DomainChaPanel.getMe().closeMe();
      DomainFormat.getMe().closeMe();
    }
    if (opttype === DomainOperType.REQ_LIST) this._isAwaited = false;
    if (code) return;
    if (opttype === DomainOperType.REQ_RWD) {
      DomainTreasure.getMe().closeMe();
      // elsewhere he still sees what he has just got
      askUnlessTold(DomainCmd.MSG_MYINFO, () => this.askMine());
    }
    if (opttype !== DomainOperType.REQ_CANCEL) return;
    MyDomainPanel.getMe().closeMe();
    if (DomainListPanel.getMe().isOpen) DomainListPanel.getMe().refreshList();
    this.ask(DomainOperType.REQ_CROSS);
  }

  /** The player has chosen an area. */
  chooseArea(area: DomainArea): void {
    DomainTypePanel.getMe().choose(area);
  }

  /** The player has pressed a cell on the map. */
  openCell(cell: MapCell): void {
    const { type: areatype, pos: cellindex } = cell.data;
    DomainListPanel.getMe().index = cellindex;
    if (cell.isnull) return DomainChaPanel.getMe().showMe(cell);
    if (isMine(cell)) MyDomainPanel.getMe().showMe(this._allDomain);
    else this.ask(DomainOperType.REQ_INFO, { areatype, cellindex });
  }

  // ---- what is known

  get myInfo(): PlayerInfo | undefined {
    return this._myInfo;
  }
  get allDomain(): netData.pbTerritoryAllMyCellInfo | undefined {
    return this._allDomain;
  }
  get maxTime(): string {
    return this._maxTime;
  }
  /** The last fight for a cell. */
  get info(): netData.pbTerritoryChallengeRet | undefined {
    return this._result;
  }

  /** Whether a hero is away to hold a cell. */
  isFighting(heroId: number): boolean {
    return this._myInfo?.occupiedcards.includes(heroId) ?? false;
  }
  /** Whether a hero stands in a line-up that holds a cell. */
  isFight(heroId: number): boolean {
    return this._fightCards.has(heroId);
  }
  /** Whether an area stays open for the player, however strong he is. */
  unLock(area: number): boolean {
    return this._myInfo?.unlockarea.includes(area) ?? false;
  }
  /** Whether the player can hold another cell. */
  get canCha(): boolean {
    return (this._allDomain?.infos.length ?? 0) < QueryTools.getConstant(constants.MOST_CELLS);
  }
  /** Whether the player has used as much protection as a day allows. */
  get isMaxProtect(): boolean {
    const most = QueryTools.getConstant(constants.DAILY_PROTECTIONS);
    return this._myInfo !== undefined && this._myInfo.protectitemused >= most;
  }

  /** The level of the player's own territory. */
  get level(): DomainLevel | undefined {
    return this._myDomainTpls.get(this._myInfo?.curselflevel ?? 0);
  }

  // ---- what territories earn

  /**
   * The currencies that a territory earns.
   * @param times for so many minutes; without it what a minute brings
   * @param mode 0 adds what was found in the player's own territory
   */
  getEarn(row: Pick<Earner, "src">, times = -1, mode = -1): ItemInfo[] {
    const coins = toItems(settled(row, times < 0 ? 1 : times));
    return mode === 0 ? [...coins, ...ItemTool.querySrvItems(this._myInfo?.formulaitems ?? [])] : coins;
  }

  /** The items that it has earned in so many seconds. */
  calculateItem(row: Earner, seconds: number): ItemInfo[] {
    return toItems(expected(row, seconds));
  }

  /** All that lies in the player's own territory. */
  getMyRwd(): ItemInfo[] {
    const { level: row, _myInfo: info } = this;
    if (!row || !info) return [];
    const since = world.data.srvSysSec - info.snatchstarttime;
    return joined([...this.getEarn(row, info.formulacounter, 0), ...this.calculateItem(row, since)]);
  }

  /** All that lies in a cell. */
  getCellRwd(row: Earner, { formulacounter, formulaitems, snatchstarttime }: CellDetail): ItemInfo[] {
    const coins = this.getEarn(row, formulacounter, 1);
    const items = this.calculateItem(row, world.data.srvSysSec - snatchstarttime);
    return joined([...coins, ...items, ...ItemTool.querySrvItems(formulaitems)]);
  }

  /** What a robber gets of it. */
  getLoot(row: Earner, { formulacounter, formulaitems, snatchstarttime }: CellDetail): ItemInfo[] {
    const seconds = world.data.srvSysSec - snatchstarttime;
    const harvest = { seconds, minutes: formulacounter, finds: toPairs(formulaitems) };
    return toItems(lootOf(row, harvest, QueryTools.getConstant(constants.LOOT)));
  }

  // ---- how the player stands

  private refreshMyInfo(info: PlayerInfo): void {
    this._myInfo = info;
    this.countIdle(info);
    this.checkLevel(info);
    if (this.isOpen) this.renderMe();
    if (info.bcellchanged) this.ask(DomainOperType.REQ_CROSS);
    const [map, treasure, mine] = [DomainListPanel.getMe(), DomainTreasure.getMe(), MyDomainPanel.getMe()];
    if (map.isOpen && this._listData) {
      map.showMe(this._listData, true);
      if (info.bcellchanged) this.refreshArea();
    }
    if (treasure.isOpen) treasure.refresh(info, false);
    if (mine.isOpen) mine.showMe(this._allDomain, true);
  }

  /** Counts how long the treasure grows. */
  private countIdle({ snatchstarttime }: PlayerInfo): void {
    const max = this.level?.max ?? 0;
    stopCountDown(this);
    this._maxTime = "";
    if (!snatchstarttime) this.effIndex = EMPTY;
    else if (world.data.srvSysSec - snatchstarttime >= max) this._maxTime = formatDuration(max, inHours);
    else countDown(this, snatchstarttime + max, left => this.showIdle(Math.max(0, max - left), max));
  }

  private showIdle(passed: number, max: number): void {
    const text = formatDuration(passed, "[hh]:[mm]:[ss]");
    if (this.isOpen) {
      this._ui.proTime.value = passed / max;
      this._ui.labTime.text = text;
      this.effIndex = Math.min(FULL, Math.floor((stages.length * passed) / max));
    }
    for (const panel of [DomainTreasure.getMe(), MyDomainPanel.getMe()]) if (panel.isOpen) panel.ui.labTime.text = text;
  }

  /** Plays when the player sees his territory rise. */
  private checkLevel({ curselflevel }: PlayerInfo): void {
    const before = this._lastLev;
    if (before && !this.isOpen) return;
    this._lastLev = curselflevel;
    if (before && before !== curselflevel) ResGetTools.playSkEffect(this._ui.labLev, LEVEL_EFFECT, "texiao");
  }

  /** How full the treasure looks. */
  set effIndex(stage: number) {
    if (!this.isOpen || stage === this._effIndex) return;
    this._effIndex = stage;
    const [treasure, light] = stages[stage];
    this._treasure.play(treasure);
    this._light.play(light);
  }

  // ---- red dots

  /** Something has happened to the player's cells, until he has read of it. */
  set hasNews(value: boolean) {
    this._hasNews = value;
    RDBinder.sendTip(DomainListPanel.getMe(), RDType.DOMAIN_REC_2, value);
    this.checkTipUp();
  }

  private checkTipUp(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.DOMAIN);
    const cost = this.nextCost;
    const canRise = isOpen && cost !== undefined && this.essence >= cost.value;
    const waits = isOpen && (canRise || this._maxTime !== "" || this._tip || this._hasNews);
    for (const dot of [RDType.CS_ENTER, RDType.DOMAIN]) RDBinder.sendTip(this, dot, waits);
    RDBinder.sendTip(this, RDType.DOMAIN_UP, canRise);
    RDBinder.sendTip(this, RDType.DOMAIN_REC, this._hasNews);
  }

  // ---- the player's own territory

  /** What the player has of the currency that raises it. */
  private get essence(): number {
    return world.hasData ? world.data.wealth.getNumByType(WealthType.DOMAIN) : 0;
  }

  /** What the next level takes; nothing at the last one. */
  private get nextCost(): Pair | undefined {
    const next = this._myDomainTpls.get((this._myInfo?.curselflevel ?? 0) + 1);
    return this._myInfo && next && readPairs(next.cost)[0];
  }

  /** The item that stands for it. */
  private get costItem(): number {
    return WealthType.getCurrencyID(CoinType.getWealthTypeByType(this.nextCost?.type ?? 0));
  }

  override beforeOpen(): boolean {
    return !SysRef.domainField.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.DOMAIN);
  }

  override initPanel(): void {
    const { imgTipUp, imgTipRecord, boxEff, imgEffTreasure, imgEff } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.csManager);
    RDBinder.bindRD(imgTipUp, RDType.DOMAIN_UP);
    RDBinder.bindRD(imgTipRecord, RDType.DOMAIN_REC);
    ResGetTools.playSkEffect(boxEff, SCENERY_EFFECT, "texiao", true);
    this._treasure = new LoopEffect(imgEffTreasure);
    this._light = new LoopEffect(imgEff);
    this._tip = false;
    this.checkTipUp();
  }

  override afterOpen(): void {
    if (!this._myInfo) this.askMine();
    this.renderMe();
  }

  /** Who has gone elsewhere isn't called back to a map. */
  override afterClose(): void {
    this._isAwaited = false;
  }

  private renderMe(): void {
    const { _ui: ui, _myInfo: info, nextCost: cost } = this;
    if (!info) return;
    ui.labLev.text = info.curselflevel;
    ui.boxUp.visible = cost !== undefined;
    ui.labMaxLev.visible = !cost;
    if (cost) {
      const isEnough = this.essence >= cost.value;
      ui.imgSrc.resID = CoinType.getItemIcon(this.costItem);
      ui.labSrc.text = `${this.essence}/${cost.value}`;
      ui.labSrc.color = isEnough ? ENOUGH : SHORT;
      ui.btnUp.disabled = !isEnough;
    }
    this.renderIdle(info);
  }

  private renderIdle({ snatchstarttime }: PlayerInfo): void {
    const max = this.level?.max ?? 0;
    const passed = Math.max(0, Math.min(max, world.data.srvSysSec - snatchstarttime));
    if (!this._maxTime) return this.showIdle(passed, max);
    this._ui.labTime.text = this._maxTime;
    this._ui.proTime.value = 1;
    this.effIndex = FULL;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnUp, imgSrc, btnEarn, btnFloor, btnReport, btnShop, boxTreasure } = this._ui;
    if (target === btnUp) this.ask(DomainOperType.REQ_UP);
    else if (target === imgSrc) ItemTips.getIns().openId(this.costItem);
    else if (target === btnEarn) MyDomainPanel.getMe().showMe(this._allDomain);
    else if (target === btnFloor) DomainTypePanel.getMe().openMe();
    else if (target === btnReport) DomainGift.getMe().showPanel();
    else if (target === btnShop) SysRef.shopManager.openByType(SHOP.type, SHOP.tab);
    else if (boxTreasure.contains(target)) DomainTreasure.getMe().refresh(this._myInfo);
  }
}

provideManager("domainManager", DomainManager);
