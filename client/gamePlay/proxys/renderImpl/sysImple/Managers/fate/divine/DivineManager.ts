/*
 * Runs the divination screen and keeps what the server last said about it: the fates on the chart,
 * the diviner present, the calls of today and whether one divination is free. A press sends
 * REQ_DIVINATE with an operation; the answer changes that state in handleDivinete, which then
 * redraws, hands flights to the Chart and lets goOn decide whether a one-key run asks again.
 * MSG_BAG_INFO replaces the state as a whole. Messages may come before the panel is built, so the
 * drawing methods return while there is no Chart, and initPanel catches up.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { pbDivineOptRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhanbu1UI } from "#ui/zhanbu1UI";
import { ActivityCmd } from "../../activity/cmd/ActivityCmd";
import { findActivity } from "../../activity/details";
import { ItemCmd } from "../../item/ItemCmd";
import { hearing, ManagerBase } from "../../ManagerBase";
import { enter } from "../../Others/enter";
import { FunID } from "../../Others/FunID";
import { PrivilegeType } from "../../Others/PrivilegeType";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { EventSoundRes } from "../../sound/EventSoundRes";
import { FateBagTips } from "../FateBagTips";
import { FateLibraryManager } from "../FateLibrary/FateLibraryManager";
import { byRank, type FateEntry, sampleOf } from "../fateEntry";
import { Chart } from "./Chart";
import { DivineAct } from "./DivineAct";
import type { Diviner } from "./DivineBox";
import { DivineCmd } from "./DivineCmd";
import { DivineRetPanel } from "./DivineRetPanel";
import { DivineSettingTip } from "./DivineSettingTip";
import { DivineTipPanel } from "./DivineTipPanel";
import { DivineFuseManager } from "./divineFuse/DivineFuseManager";
import { DivineFuseTpl } from "./divineFuse/DivineFuseTpl";
import { canFuse } from "./divineFuse/recipes";

type Answer = netData.pbDivineOptRet;

const { EC_SUCC1, EC_SUCC2, EC_SUPER_SUCC } = pbDivineOptRet;

/** Constants: from which VIP level on diviners can be called, and what that costs. */
const LUCK_LEVEL = 345;
const LUCK_PRICE = 458;
const PROMISE = 2;
const RULES = 28;
const SHOP = [1, 9] as const;
/** The event for divinations, in the hub of those that run for a while. */
const EVENT = [2, 39] as const;
const CHART_LIGHT = "50034";
/**
 * The longest time that btnCrazy stays disabled when no answer enables it earlier.
 */
const CRAZY_PAUSE = 2000;

/** Fortunes are told: the player asks the diviner who is there, and gathers what appears on the chart. */
export class DivineManager extends ManagerBase<zhanbu1UI> {
  protected override readonly rules = RULES;
  private _bag: readonly netData.pbDivineTempPackItem[] = [];
  /** Who is there. */
  private _currIndex = 0;
  /** How often diviners were called today. */
  private _divineCnt = 0;
  private _free = false;
  private _oaCost = 0;
  /**
   * Change it through the setter autoDivine, which keeps the buttons and _effPlayed in step.
   */
  private _autoDivine = false;
  /** Its sound is heard only once. */
  private _effPlayed = false;
  private _autoPop = false;
  /**
   * Missing until initPanel has run, and thus also the test for whether the parts of _ui may be
   * touched.
   */
  private _chart?: Chart;

  /** The lowest quality that is collected with all others, and the highest that would be sold. */
  autoGet = 0;
  autoSell = 1;

  constructor() {
    super(zhanbu1UI, "zhanbu1", "zhanbu.json");
  }

  protected override readonly hears = hearing({
    // an answer that was lost with the line never comes
    [SERVER_READY]: () => {
      this.autoDivine = false;
    },
    [DivineCmd.RET_DIVINATE]: answer => this.handleDivinete(answer),
    [DivineCmd.MSG_BAG_INFO]: state => this.updateInfo(state),
    [ActivityCmd.UPDATE_SUB_ACT_STATE]: (state: netData.stLeftRedDot) => this.updateSubActState(state),
    [DAY_CHANGED]: () => this.closeMe(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.playerChanged(),
    [UINotice.VIP_LEV_CHANGE]: () => this.playerChanged(),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_ronghe_tbl", DivineFuseTpl);
    const hub = SysRef.fateMainMan as ManagerBase;
    this.setMasterManager(hub);
    TabNav.addCoInfo("tabFate", 0, this, "boxDivinate", undefined, hub);
  }

  // ---- what the server says

  private updateInfo({ curdivineindex, items, ntimestoday, free, oacost }: netData.pbDivineTempPack): void {
    this._bag = items;
    this._currIndex = curdivineindex;
    this._divineCnt = ntimestoday;
    // The flag in the message has the opposite sense: true means that no free divination is left.
    this._free = !free;
    this._oaCost = oacost;
    this.renderPanel();
    this.renderBag();
    this.checkTip();
  }

  /** What the diviner who is there asks for, when nothing makes it cheaper. */
  get price(): Pair | undefined {
    // _currIndex serves as a position here and as the cell of the list in Chart.receive, but is
    // compared with tpl.id in DivineBox and goOn. This holds together as long as the ids are the
    // rows' positions, counted from 0. An index without a row falls back to the last diviner.
    const diviner = this.diviners[this._currIndex] ?? this.diviners.at(-1);
    return diviner && readPairs(diviner.costDiv)[0];
  }

  /** What was spent since the running event began. */
  getOACost(): number {
    return this._oaCost;
  }

  private handleDivinete(answer: Answer): void {
    const { errcode, opttype } = answer;
    // there was nothing to pay with
    if (errcode === EC_SUPER_SUCC && !answer.fates.length) return SendMsgTools.message("资源不足");
    // The codes are compared by their order: up to EC_SUCC1 a fate was divined, and up to EC_SUCC2
    // the answer counts as a success. EC_SUPER_SUCC lies outside these ranges and is tested by
    // itself.
    const isDivined = errcode <= EC_SUCC1;
    if (isDivined || errcode === EC_SUPER_SUCC) {
      this._free = false;
      this._oaCost = answer.oacost;
      if (!this._effPlayed) SysRef.soundCtrl.playEffectSound(EventSoundRes.ITEM_GOT);
      // During a one-key run the first answer sets this and keeps the later ones silent. Outside a
      // run it stays false, so every single divination is heard.
      this._effPlayed = this._autoDivine;
    }
    this.goOn(answer);
    this.changeBag(answer);
    // The diviner who was asked is kept before _currIndex moves on, because the fate has to fly
    // from him and not from his successor.
    const from = this._currIndex;
    if (errcode <= EC_SUCC2 || errcode === EC_SUPER_SUCC) this._currIndex = answer.curdivineindex;
    if (errcode === EC_SUCC2) {
      // EC_SUCC2 is the answer to a called diviner: the call is counted for the next price panel,
      // and the panel that asked for it closes.
      this._divineCnt++;
      DivineTipPanel.getMe().closeMe();
    }
    this.renderPanel();
    // Fates of crazy divination go to the result panel and not onto the chart. A divined fate is
    // handed to receive, and renderBag waits until it has landed, so the collect button and the
    // check for a full chart wait as well.
    if (opttype === DivineAct.CRAZY) this.handleCrazyDivine(answer);
    else if (isDivined && answer.items.length)
      this._chart?.receive(answer.items[0], from, this.entries, () => this.renderBag());
    else if (answer.items.length) {
      // send must come before renderBag: it finds the cells by the entries that the chart still
      // shows, and after the redraw the collected places would be gone.
      this._chart?.send(answer.items, this._ui.btnFate);
      this.renderBag();
    }
    this.checkTip();
  }

  /** One-key divination asks again until the last diviner is there, or something is in the way. */
  private goOn({ errcode, opttype, curdivineindex }: Answer): void {
    // The run ends at a code above EC_SUCC2 or when the answer names the last diviner.
    const isOver = errcode > EC_SUCC2 || curdivineindex === this.diviners.at(-1)?.id;
    if (this._autoDivine && !isOver) {
      // Collecting can happen in the middle of a run when the chart is emptied by itself. Its
      // answer leaves the run alive but must not ask again, or two chains of requests would run
      // side by side.
      if (opttype === DivineAct.DIVINE) this.divineOne();
      return;
    }
    // This is also reached with no run going on, so the answer to a single operation is reported
    // here too.
    this.autoDivine = false;
    SendMsgTools.msgByOper(DivineCmd.RET_DIVINATE, errcode);
  }

  private changeBag({ opttype, items }: Answer): void {
    const places = new Set(items.map(({ pos }) => pos));
    const rest = this._bag.filter(({ pos }) => !places.has(pos));
    // Known places are dropped before new items are added, so a fate told twice stays one.
    // Collecting places 0 and 2 of 0, 1 and 2 leaves just 1.
    this._bag = opttype === DivineAct.DIVINE ? [...rest, ...items] : rest;
  }

  private handleCrazyDivine({ errcode, fates, cost }: Answer): void {
    // Any crazy answer that gets here frees the button before the pause is over, whether it
    // succeeded or not.
    this._ui.btnCrazy.disabled = false;
    if (errcode !== EC_SUPER_SUCC) return;
    DivineRetPanel.getMe().showPanel(fates.map(id => ({ ...sampleOf(id), isItem: true })).sort(byRank), cost);
  }

  // ---- the screen

  private get diviners(): RowIn<"mydb_zhanbujuese_tbl">[] {
    return QueryTools.getTplList("mydb_zhanbujuese_tbl") ?? [];
  }

  /** The last diviner who can be called, and his price. */
  private get luck(): { id: number; price: Pair } | undefined {
    // A costFate of "0" marks a diviner who cannot be called.
    const called = this.diviners.findLast(({ costFate }) => costFate !== "0");
    return called && { id: called.id, price: readPairs(called.costFate)[0] };
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { uiStage: SysRef.fateMainMan.Ui.boxDivinate, fixUI: true });
    // The chart has to exist before the draws at the end of this method, which would return
    // without it. Those draws bring in whatever the server told before the panel was built.
    this._chart = new Chart(ui);
    ui.htmlDesc.html = StrTools.getLocalText(PROMISE, [QueryTools.getConstant(LUCK_PRICE)]);
    ui.btnSet.visible = false;
    ui.labFateCost.text = this.luck?.price.value;
    ResGetTools.playSkEffect(ui.boxEff, CHART_LIGHT, "animation", true);
    RDBinder.bindRD(ui.FuseTip, RDType.FATE_FUSE);
    ui.checkAuto.on("change", this, () => this.setAutoPop(ui.checkAuto.selected));
    ui.checkCrazy.on("change", this, this.showMode);
    this.showMode();
    this.renderPanel();
    this.renderBag();
  }

  override afterOpen(): void {
    // The answer arrives as UPDATE_SUB_ACT_STATE, and updateSubActState then decides whether
    // btnFateUp is seen.
    if (SysRef.limitManager.opened) this.sendRpcNotice(ActivityCmd.REQ_UPDATE_ACT_STATE, { mainid: EVENT[0] });
    else this._ui.btnFateUp.visible = false;
    this.checkCrazy();
    this.checkTip();
  }

  private playerChanged(): void {
    this.renderPanel();
    this.checkCrazy();
    this.checkTip();
  }

  private renderPanel(): void {
    if (!this._chart) return;
    const { listDivine, imgDivCost, labDivCost, btnLuck, boxLuck } = this._ui;
    const { diviners } = this;
    listDivine.array = diviners.map((tpl): Diviner => ({ tpl, curr: this._currIndex }));
    // The table of diviners must have a row by now; with an empty one price is undefined and this
    // line throws.
    const { type, value } = this.price!;
    const factor = SysRef.loopDivine.getExtraCountByLoop() * (SysRef.fateUpManager?.discount ?? 1);
    // Both factors multiply the table's price, and a missing fateUpManager counts as 1. A value of
    // 60 with factors 1 and 0.9 shows 54.
    const price = Math.round(value * factor);
    imgDivCost.skin = CoinType.getCoinIcon(type);
    labDivCost.text = this._free ? "免费" : StrTools.getCurrencyStr(price);
    btnLuck.visible = boxLuck.visible = MyLogicData.VipLev >= QueryTools.getConstant(LUCK_LEVEL);
  }

  /** What lies on the chart, in the order of its places. */
  private get entries(): FateEntry[] {
    // toSorted makes a new array, so _bag keeps its order. The data made here has a pos for Chart
    // and FateTips but no onlyId, which is how the tip knows that nobody can wear the fate yet.
    return this._bag
      .toSorted((a, b) => a.pos - b.pos)
      .map(({ baseid, pos }) => ({ ...sampleOf(baseid), data: { pos, baseId: baseid, level: 1 } }));
  }

  private renderBag(): void {
    if (!this._chart) return;
    const { entries } = this;
    this._chart.show(entries);
    this._ui.btnGet.disabled = !entries.length;
    this._ui.imgNil.visible = !entries.length;
    // The check for a full chart follows each redraw after 300 ms. An answer without items causes
    // no redraw, so a bag without room does not lead to endless requests.
    timer.once(300, this, this.checkFull);
  }

  // ---- divining

  private divineOne(): void {
    this.sendRpcNotice(DivineCmd.REQ_DIVINATE, { opttype: DivineAct.DIVINE });
  }

  /** One-key divination runs; no other button does anything meanwhile. */
  private set autoDivine(on: boolean) {
    this._autoDivine = on;
    if (!on) this._effPlayed = false;
    // The flag is changed even without a panel, since SERVER_READY may come before the screen was
    // ever opened.
    if (!this._chart) return;
    const { btnDivine, btnDivineOne } = this._ui;
    btnDivineOne.disabled = on;
    btnDivine.label = on ? "正在占卜" : "一键占卜";
  }

  /** Crazy divination takes the place of the others. */
  private showMode(): void {
    const { checkCrazy, labCrazy, btnCrazy, btnDivineOne, btnDivine, boxCost } = this._ui;
    const isCrazy = checkCrazy.selected;
    labCrazy.visible = btnCrazy.visible = isCrazy;
    btnDivineOne.visible = boxCost.visible = !isCrazy;
    btnDivine.disabled = isCrazy;
  }

  private divineCrazily(): void {
    const { btnCrazy } = this._ui;
    btnCrazy.disabled = true;
    // This frees the button when the answer is lost, and also when there was nothing to pay with:
    // handleDivinete returns then before handleCrazyDivine is reached.
    timer.once(CRAZY_PAUSE, this, () => void (btnCrazy.disabled = false));
    this.sendRpcNotice(DivineCmd.REQ_DIVINATE, { opttype: DivineAct.CRAZY });
  }

  /** Either the VIP level or the server's age opens it. */
  private checkCrazy(): void {
    if (!this._chart) return;
    const { checkCrazy, btnFuse, btnLibrary } = this._ui;
    const [crazy, fusion] = [FunID.CRAZY_DIVINE, FunID.FATEFUSE].map(id =>
      QueryTools.getTpl(id, "mydb_FunctionOpen_tbl"),
    );
    const day = world.data.openSrvDay;
    // One of the two conditions is enough, and a missing row counts as 0. With reqVip 5 and
    // daysOpen 7, a player of VIP 3 sees the box from day 8 on.
    checkCrazy.visible = MyLogicData.VipLev >= (crazy?.reqVip ?? 0) || day > (crazy?.daysOpen ?? 0);
    btnFuse.visible = day > (fusion?.daysOpen ?? 0);
    // The library button stands 110 below the fusion button, or takes its place while that one is
    // hidden.
    btnLibrary.y = btnFuse.y + (btnFuse.visible ? 110 : 0);
  }

  private callDiviner(): void {
    const { luck } = this;
    // A privilege of 0 refuses the call. Otherwise the panel gets the calls already made today,
    // not those that remain.
    if (!luck || !SysRef.othersManager.getVIPTimeByType(PrivilegeType.DIVINE)) SendMsgTools.message("vip等级不足");
    else DivineTipPanel.getMe().open({ id: luck.id, price: luck.price.value, cnt: this._divineCnt });
  }

  // ---- collecting

  private setAutoPop(on: boolean): void {
    this._autoPop = on;
    this.checkFull();
  }

  private checkFull(): void {
    // setAutoPop calls this too, so ticking the box empties a chart that is already full.
    if (this._autoPop && this._bag.length >= Chart.PLACES) this.reqGetAll();
  }

  private reqGetAll(): void {
    const itempos = this.entries
      .filter(({ item }) => (item?.quality ?? 0) >= this.autoGet)
      .map(({ data }) => data!.pos!);
    if (!itempos.length) SendMsgTools.message("没有可领取的运势");
    else this.sendRpcNotice(DivineCmd.REQ_DIVINATE, { opttype: DivineAct.GET_BACK, itempos });
  }

  // ---- red dots

  checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.FATE);
    // The free divination gives a dot only while the fate system is open, whereas canFuse is
    // passed on as it is. RDType.FATE lights up for either reason.
    const isFree = isOpen && this._free;
    const fuses = canFuse();
    RDBinder.sendTip(this, RDType.DIVINE_TAB, isFree);
    RDBinder.sendTip(this, RDType.FATE, isFree || fuses);
    RDBinder.sendTip(this, RDType.FATE_FUSE, fuses);
    RDBinder.sendTip(this, RDType.FATE_TIPS, fuses);
  }

  private updateSubActState({ infos }: netData.stLeftRedDot): void {
    if (this._chart) this._ui.btnFateUp.visible = infos.some(({ subid }) => findActivity(subid)?.subType === EVENT[1]);
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    // A run cannot be stopped by a press, not even on its own button. The checkboxes are heard
    // through their change events and still work.
    if (this._autoDivine) return;
    const { _ui: ui } = this;
    const actions = new Map<unknown, () => unknown>([
      [ui.btnDivineOne, () => this.divineOne()],
      [ui.btnDivine, () => this.divineOnAndOn()],
      [ui.btnCrazy, () => this.divineCrazily()],
      [ui.btnLuck, () => this.callDiviner()],
      [ui.btnGet, () => this.reqGetAll()],
      [ui.btnSet, () => DivineSettingTip.getMe().openMe()],
      [ui.btnFate, () => FateBagTips.getMe().openMe()],
      [ui.btnLibrary, () => FateLibraryManager.getMe().openMe()],
      [ui.btnFuse, () => DivineFuseManager.getMe().openMe()],
      [ui.btnShop, () => enter(SysRef.shopManager, shop => shop.openByType(...SHOP))],
      [ui.btnFateUp, () => SysRef.limitManager.openByType(...EVENT)],
    ]);
    actions.get(target)?.();
  }

  private divineOnAndOn(): void {
    // The flag comes first, because goOn reads it when the answer arrives; without it the run
    // would end after one divination.
    this.autoDivine = true;
    this.divineOne();
  }
}

provideManager("divineManager", DivineManager);
