import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { Button } from "#engine/controls/Button";
import { timer } from "#engine/Timer";
import { isUnderWay } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { farmUI } from "#ui/farmUI";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { MonthCardCmd } from "../welfare/cards/MonthCardCmd";
import { AllSeedPanel } from "./AllSeedPanel";
import { FarmCardPanel } from "./FarmCardPanel";
import { FarmCmd } from "./FarmCmd";
import { FarmOpenTpl } from "./FarmOpenTpl";
import { FarmReqType } from "./FarmReqType";
import { FarmRwdTpl } from "./FarmRwdTpl";
import { FarmSeedTpl } from "./FarmSeedTpl";
import { FarmTpl } from "./FarmTpl";
import { allLand, type SeedRow } from "./farmRows";
import type { Field, LandCell } from "./LandCell";
import { LandUpPanel } from "./LandUpPanel";
import { SeedBubble } from "./SeedBubble";
import { SeedPanel } from "./SeedPanel";

/** The card's type, as payments number it. */
const CARD = 29;
const RULES = 1093;
const NONE = -1;
const { UP_SEED, UP_PRE_SEED, ALL_UP, ALL_SOW } = FarmReqType;
/** What may raise the quality of seeds. */
const raising = [UP_SEED, UP_PRE_SEED, ALL_UP, ALL_SOW];

/** The buttons of the card and of what is sown next, at first and later. */
const looks = {
  offer: getFullResUrl("uiAtlasClip", "farm", "sbtn_kaika.png"),
  owned: getFullResUrl("uiAtlasClip", "farm", "img_cakan.png"),
  choose: getFullResUrl("uiAtlasClip", "farm", "sbtn_zzys.png"),
  chosen: getFullResUrl("uiAtlasClip", "farm", "sbtn_qdys.png"),
} as const;
const effects = { morning: "1119", sown: "1117", sprout: "1124", improved: "1125" } as const;

/** The farm: plots on which seeds grow at once, are harvested, and let the land rest. */
export class FarmManager extends ManagerBase<farmUI> {
  protected override readonly rules = RULES;
  private _fields: readonly netData.pbFieldInfo[] = [];
  /** Raised qualities of seeds, and of what is sown next, by `getPreKey`. */
  private _seeds = new Map<number, number>();
  private _next = new Map<string, number>();
  /** How often each seed was sown today. */
  private _count = new Map<number, number>();
  private _cardInfo?: netData.pbMonthCardInfo;

  /** The plots that are sown or improved: until the answer is there, they look as before, and its effect plays on that. */
  private _sow = NONE;
  private _upLand = NONE;
  private _sowEffect?: SkeletonEffect;

  private _preSet = false;
  private _isShow = false;
  private _bubble!: SeedBubble;

  constructor() {
    super(farmUI, undefined, "farm.json");
  }

  protected override readonly hears = hearing({
    [FarmCmd.MSG_INFO]: sync => this.refreshInfo(sync),
    [FarmCmd.RET_INFO]: result => this.handleRet(result),
    [MonthCardCmd.MSG_INFO]: ({ info }) => this.updateCard(info),
    // the next line tells of the card, if there still is one
    logicShowOffLine: () => void (this._cardInfo = undefined),
    [SERVER_READY]: () => {
      // an answer that was lost with the line never comes
      this.endWaiting();
      this.checkTip();
    },
    [UINotice.PLAYER_LEVEL_CHANGE]: () => timer.once(1000, this, this.checkTip),
  });

  override initManager(): void {
    this.registerTplParser("mydb_farm_land_tbl", FarmTpl);
    this.registerTplParser("mydb_farm_prize_tbl", FarmRwdTpl);
    this.registerTplParser("mydb_farm_open_tbl", FarmOpenTpl);
    this.registerTplParser("mydb_farm_seed_tbl", FarmSeedTpl);
  }

  // ---- questions

  /** Whether the player has the farm's card. */
  get isAct(): boolean {
    return this._cardInfo !== undefined && this._cardInfo.left > 0;
  }

  get cardTpl(): RowIn<"mydb_yueka_tbl"> {
    return TplTable.getTbl("mydb_yueka_tbl").getTplUnits({ type: CARD })[0];
  }

  /** What waiting costs, in ingots. */
  get cost(): number {
    return QueryTools.getConstant(constants.FARM_PRICE);
  }

  /** The open plots. */
  get fields(): readonly Field[] {
    return this._fields;
  }

  private fieldOf(plot: number): netData.pbFieldInfo | undefined {
    return this._fields.find(({ fieldindex }) => fieldindex === plot);
  }

  /** How often a seed was sown today. */
  getCount(seed: number): number {
    return this._count.get(seed) ?? 0;
  }

  /** How often it can still be sown today; infinity for as often as one likes. */
  timesLeft({ id, count }: SeedRow): number {
    return count ? Math.max(count - this.getCount(id), 0) : Number.POSITIVE_INFINITY;
  }

  /** Whether a plot rests after a harvest. */
  isCd(plot: number): boolean {
    return (this.fieldOf(plot)?.timeend ?? 0) > world.data.srvSysSec;
  }

  /** Whether what is to be sown next there is sown at once. */
  isIdle(plot: number): boolean {
    return !this.isCd(plot) && !this.fieldOf(plot)?.growupseed;
  }

  /** Whether land can't be better. */
  isMax(grade: number): boolean {
    return grade === allLand().at(-1)?.index;
  }

  /** The seed that is sown next on a plot; 0 for none. */
  hasPre(plot: number): number {
    return this.fieldOf(plot)?.prepireseed ?? 0;
  }

  private getPreKey(plot: number, seed: number): string {
    return `${plot}_${seed}`;
  }

  /** The quality that a seed has now, or when it is sown next on a plot. */
  qualityOf(plot: number, seed: number, isNext = this._preSet): number {
    return (isNext ? this._next.get(this.getPreKey(plot, seed)) : this._seeds.get(seed)) ?? 1;
  }

  /** Whether a seed grows on land of a grade. */
  grows({ reqQua, pre }: SeedRow, grade: number): boolean {
    return reqQua <= grade && (!pre || this.isAct);
  }

  /** Whether all plots can be worked on at once: by level and the server's day, or by VIP level. */
  private get canWorkAll(): boolean {
    const row = QueryTools.findTpl(FunID.FARM_ALL_SOW, "mydb_FunctionOpen_tbl");
    if (!row || row.reqVip <= MyLogicData.VipLev) return true;
    return row.dwOpenLevel <= MyLogicData.getLevel() && row.daysOpen < world.data.openSrvDay;
  }

  // ---- what the server tells

  private refreshInfo({ fields, seeds, preseeds, planttimes }: netData.pbSyncFarm): void {
    this._fields = fields;
    this._seeds = new Map(seeds.map(({ seedindex, seedqua }) => [seedindex, seedqua]));
    this._next = new Map(
      preseeds.map(({ landindex, seedindex, seedqua }) => [this.getPreKey(landindex, seedindex), seedqua]),
    );
    this._count = new Map(planttimes.map(({ itemid, itemcount }) => [itemid, itemcount]));
    if (this.isOpen) this.showNews();
    this.checkTip();
  }

  private showNews(): void {
    if (this._sow === NONE && this._upLand === NONE) this.refreshPanel();
    this._bubble.refresh();
    for (const panel of [LandUpPanel, SeedPanel, AllSeedPanel]) panel.getMe().refresh();
    this.refreshAllBtn();
  }

  private handleRet({ thecode, querytype, parm1, parm2, parm3 }: netData.pbFarmQueryRet): void {
    SendMsgTools.msgByOper(FarmCmd.RET_INFO, thecode);
    if (!thecode && querytype === FarmReqType.UP_SEED) this._seeds.set(parm1, parm2);
    if (!thecode && querytype === FarmReqType.UP_PRE_SEED) this._next.set(this.getPreKey(parm1, parm2), parm3);
    const { _sow: sown, _upLand: improved } = this;
    this._sow = this._upLand = NONE;
    if (!this.isOpen) return;
    if (querytype === FarmReqType.ALL_GET) this.endSowEff();
    this.refreshPanel(!thecode && querytype === FarmReqType.SOW_SEED ? sown : NONE);
    if (!thecode) this._results[querytype]?.(sown === NONE ? improved : sown);
  }

  /** What else is shown when something has gone well, on the plot that has waited for it. */
  private readonly _results: { readonly [kind: number]: ((plot: number) => void) | undefined } = {
    [FarmReqType.UP_SEED]: () => SeedPanel.getMe().refresh(true),
    [FarmReqType.UP_PRE_SEED]: () => SeedPanel.getMe().refresh(true),
    [FarmReqType.SOW_SEED]: plot => {
      this.closeSeeds();
      if (plot !== NONE) this.playSowEff(plot);
    },
    [FarmReqType.PRE_SEED]: () => this.closeSeeds(),
    [FarmReqType.CANCEL_PRE]: () => this.closeSeeds(),
    [FarmReqType.UP_LAND]: plot => {
      LandUpPanel.getMe().closeMe();
      this._bubble.hide();
      if (plot !== NONE) ResGetTools.playSkEffect(this.cellOf(plot), effects.improved);
    },
  };

  private endWaiting(): void {
    this._sow = this._upLand = NONE;
    if (this.isOpen) this.refreshPanel();
  }

  /** What was chosen for a plot is done. The player may be at another one by now, and stays there. */
  private closeSeeds(): void {
    const panel = SeedPanel.getMe();
    if (this._bubble.plot === panel.sownPlot) this._bubble.hide();
    if (panel.plot === panel.sownPlot) panel.closeMe();
  }

  private updateCard(info: readonly netData.pbMonthCardInfo[]): void {
    const card = info.find(({ monthcardtype }) => monthcardtype === CARD);
    // the message may tell only of another card
    if (!card) return;
    this._cardInfo = card;
    if (this.isOpen) {
      FarmCardPanel.getMe().closeMe();
      this.refreshPanel();
      this.preSet = this._preSet;
    }
    this.checkTip();
  }

  private checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.FARM);
    const waits = this._fields.some(({ growupseed, fieldindex }) => growupseed || !this.isCd(fieldindex));
    const hasGift = this.isAct && !this._cardInfo!.todayget;
    for (const dot of [RDType.FARM, RDType.STAGE]) RDBinder.sendTip(this, dot, isOpen && (waits || hasGift));
    RDBinder.sendTip(this, RDType.FARM_RWD, isOpen && hasGift);
  }

  // ---- requests

  /** Sows a seed; its effect plays when the answer comes. */
  reqSow(plot: number, seed: number, quality: number): void {
    this._sow = plot;
    this.request(FarmReqType.SOW_SEED, { parm1: seed, parm2: quality, parm3: plot });
  }

  reqUpLand(plot: number): void {
    this._upLand = plot;
    this.request(FarmReqType.UP_LAND, { parm1: plot });
  }

  /** Whether seeds are being raised: what that takes still lies in the bag, and ingots would make up for it elsewhere. */
  get isRaising(): boolean {
    return raising.some(querytype => isUnderWay(FarmCmd.REQ_INFO, { querytype }));
  }

  request(querytype: number, more: netData.Request<typeof FarmCmd.REQ_INFO>): void {
    this.sendRpcNotice(FarmCmd.REQ_INFO, { querytype, ...more });
  }

  private allGet(): void {
    const parm4 = this._fields.filter(({ growupseed }) => growupseed).map(({ fieldindex }) => fieldindex);
    if (parm4.length) this.request(FarmReqType.ALL_GET, { parm4 });
    else SendMsgTools.message("当前没有可收获的土地");
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.FARM);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    ResGetTools.playSkEffect(ui, effects.morning, "texiao", true);
    RDBinder.bindRD(ui.imgTipRwd, RDType.FARM_RWD);
    this._bubble = new SeedBubble(ui);
    ui.boxCardRwd.on("click", this, this.takeGift);
  }

  override afterOpen(): void {
    this.refreshPanel();
    this.show = false;
    this.preSet = false;
    this._bubble.hide(true);
  }

  private get cells(): LandCell[] {
    const { box0, box1, box2, box3, box4, box5 } = this._ui;
    return [box0, box1, box2, box3, box4, box5];
  }

  private cellOf(plot: number): LandCell {
    return this.cells[plot - 1];
  }

  /** The plots and the card; a plot on which an effect begins is left to that. */
  private refreshPanel(except = NONE): void {
    for (const [place, cell] of this.cells.entries()) {
      const plot = place + 1;
      if (plot !== except) cell.dataSource = this.fieldOf(plot) ?? lockedField(plot);
    }
    this.showCard();
  }

  private showCard(): void {
    const { labLeft, btnMonCard, boxCardRwd, ctn, got, labGot } = this._ui;
    const { isAct, cardTpl, _cardInfo: card } = this;
    btnMonCard.skin = isAct ? looks.owned : looks.offer;
    boxCardRwd.visible = isAct;
    labLeft.html = isAct ? tellLeft(card!.left - 1) : "";
    if (!isAct) return;
    const { left, todayget } = card!;
    UITools.showItem(ctn, ItemTool.splitAsItem(cardTpl.ybShow)).mouseEnabled = false;
    ctn.gray = got.visible = todayget !== 0;
    labGot.text = `${cardTpl.days - left + 1}/${cardTpl.days}`;
  }

  private takeGift(): void {
    if (this._cardInfo!.todayget) SendMsgTools.message("今日已领取");
    else this.sendRpcNotice(MonthCardCmd.REQ_GET_PRIZE, { type: CARD });
  }

  // ---- modes

  /** The player chooses what is sown next. */
  get preSet(): boolean {
    return this._preSet;
  }
  set preSet(isOn: boolean) {
    this._preSet = isOn;
    this._bubble.hide();
    for (const cell of this.cells) isOn ? cell.showPre() : cell.hidePre();
    this._ui.btnPre.skin = isOn ? looks.chosen : looks.choose;
    this.refreshAllBtn();
  }

  /** The player improves his land. */
  get show(): boolean {
    return this._isShow;
  }
  set show(isOn: boolean) {
    this._isShow = isOn;
    if (isOn) this._bubble.hide();
    for (const cell of this.cells) isOn ? cell.showUp() : cell.hideUp();
    this._ui.btnUp.label = isOn ? "取消升级" : "地块升级";
    this.refreshAllBtn();
  }

  private refreshAllBtn(): void {
    if (!this.isOpen) return;
    const { btnUp, btnPre, btnAllPre, btnAllSow, btnAll } = this._ui;
    const { _preSet: isNext, _isShow: isUp, canWorkAll } = this;
    const isRipe = this._fields.some(({ growupseed }) => growupseed);
    btnUp.visible = !isNext;
    btnPre.visible = !isUp;
    btnAllPre.visible = canWorkAll && isNext && !isUp;
    btnAllSow.visible = canWorkAll && !isNext && !isRipe;
    btnAll.visible = canWorkAll && !isNext && isRipe;
  }

  // ---- seeds

  /** Offers the seeds of a plot over it. */
  renderSeed(field: Field): void {
    this._bubble.open(field, this.cellOf(field.fieldindex));
  }

  /** Lets the seeds fall; then the crop grows into view. */
  private playSowEff(plot: number): void {
    const cell = this.cellOf(plot);
    const sprout = () => {
      this._sowEffect = undefined;
      ResGetTools.playSkEffect(cell.land, effects.sprout);
      cell.magnifySeed(this.fieldOf(plot)!);
    };
    this._sowEffect = ResGetTools.playSkEffect(cell.land, effects.sown, "animation");
    if (this._sowEffect) this._sowEffect.once("removed", this, sprout);
    else sprout();
  }

  private endSowEff(): void {
    this._sowEffect?.off("removed", this);
    this._sowEffect?.destroy();
    this._sowEffect = undefined;
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    const { boxSeed, boxLand } = this._ui;
    if (target instanceof Button) this._ways[target.name]?.();
    else if (!boxSeed.contains(target) && !boxLand.contains(target)) this._bubble.hide();
  }

  private readonly _ways: { readonly [button: string]: (() => void) | undefined } = {
    btnUp: () => {
      this.show = !this._isShow;
    },
    btnPre: () => {
      // whoever has begun may also end it when the card is over
      if (this.isAct || this._preSet) this.preSet = !this._preSet;
      else SendMsgTools.message("预设功能需开通农场月卡");
    },
    btnMonCard: () => FarmCardPanel.getMe().openMe(),
    btnAll: () => this.allGet(),
    btnAllSow: () => AllSeedPanel.getMe().showPanel(false),
    btnAllPre: () => {
      if (this.isAct) AllSeedPanel.getMe().showPanel(true);
      else SendMsgTools.message("需开通农场月卡");
    },
  };
}

/** What stands for a plot that isn't open yet. */
function lockedField(plot: number): Field {
  const row = TplTable.getTbl("mydb_farm_open_tbl").getTplInfo(plot);
  return { fieldindex: plot, fieldlandindex: row?.id ?? 0, lock: true };
}

const tellLeft = (days: number): string =>
  RTTool.cStr("(时间剩余:&nbsp;", "#ffffff") +
  RTTool.cStr(`${Math.max(days, 0)}天`, "#fdf5c4") +
  RTTool.cStr(")", "#ffffff");

provideManager("farmManager", FarmManager);
