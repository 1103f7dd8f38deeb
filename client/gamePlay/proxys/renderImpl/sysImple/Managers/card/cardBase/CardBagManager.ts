import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { ClickEvent } from "#engine/ClickEvent";
import { storage } from "#engine/host/storage";
import { timer } from "#engine/Timer";
import { stBuyHeroBagRet, stComprehendJueXue, stResetJueXue, stUpgradeJueXue } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { kapaibeibaoUI } from "#ui/kapaibeibaoUI";
import { FateGridTpl } from "../../fate/tpl/FateGridTpl";
import { found } from "../../found";
import { ItemCmd } from "../../item/ItemCmd";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { enter } from "../../Others/enter";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CardCmd } from "../cmd/CardCmd";
import { CardFormatType } from "../format/CardFormatType";
import { CardSkillTpl } from "../tpl/CardSkillTpl";
import { CardStarItemTpl } from "../tpl/CardStarItemTpl";
import { CardStarTask } from "../tpl/CardStarTask";
import { CardStarTpl } from "../tpl/CardStarTpl";
import type { Card } from "./Card";
import { CardOper } from "./CardOper";
import { bindBonusCP, taskAttrs } from "./heroAttrs";
import { Roster } from "./Roster";
import { findNextCells, RosterPage } from "./RosterPage";
import { RosterTips } from "./RosterTips";

type SkillReply = Pick<netData.stComprehendJueXue, "thecode">;

/** The red dots of heroes wait until what comes together has come. */
const SOON = 2;
const LATER = 20;

/** Whether heroes on the platform of the deified stay out of the list. */
const HIDE_DEIFIED = "hideConfer";
const QUESTION = "#87655e";
const PRICE = "#a57610";

/** The player's heroes: it keeps them as the server says, with their locks and what was spent on their star tasks. */
export class CardBagManager extends ManagerBase<kapaibeibaoUI> {
  private readonly _roster = new Roster();
  private readonly _tips = new RosterTips();
  private _lockedIds = new Set<number>();
  /** What heroes' star tasks have taken and not returned yet. */
  private _logs = new Map<number, readonly netData.stTaskItem[]>();
  private _maxStar = 0;
  private _page?: RosterPage;

  constructor() {
    super(kapaibeibaoUI, "kapaibeibao", "kapaibeibao.json");
  }

  protected override readonly hears = hearing({
    [CardCmd.MSG_BAG_INFO]: heroes => this.load(heroes),
    [CardCmd.MSG_CARD_UPDATE]: ({ cardinfo }) => this.update(cardinfo!),
    [CardCmd.MSG_DEL_CARD]: gone => this.remove(gone),
    [CardCmd.MSG_EXTRA_INFO]: extras => this.readExtras(extras),
    [CardCmd.RET_BUY_BAG]: answer => this.enlarge(answer),
    [CardCmd.REQ_SKILL_LEARN]: answer => this.showLearning(answer),
    [CardCmd.REQ_SKILL_RESET]: answer => this.closeSkill(CardCmd.REQ_SKILL_RESET, answer, stResetJueXue.EC_SUCC),
    [CardCmd.REQ_SKILL_UP]: answer => this.closeSkill(CardCmd.REQ_SKILL_UP, answer, stUpgradeJueXue.EC_SUCC),
    [SERVER_READY]: () => this.checkSoon(),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkSoon(),
    // features give attributes only once they are open
    [UINotice.FUNC_CONDITION_INITED]: () => this.forgetPowers(),
    [CardCmd.FORMAT_REFRESH]: () => {
      this.redraw();
      this.checkTipCard(true);
    },
  });

  private checkSoon(): void {
    timer.frameOnce(LATER, this, this.checkTipCard, [true]);
  }

  override initManager(): void {
    this.registerTplParser("mydb_yingxiongshengxing_tbl", CardStarTpl);
    this.registerTplParser("mydb_shengxingrenwu_tbl", CardStarTask);
    this.registerTplParser("mydb_juexue_tbl", CardSkillTpl);
    this.registerTplParser("mydb_yingxiongka_tbl", CardStarItemTpl);
    this.registerTplParser("mydb_opengrids_tbl", FateGridTpl);
    bindBonusCP(({ juexue = [] }) => juexue.map(({ skillid: dwBaseId, lev: dwLevel }) => ({ dwBaseId, dwLevel })));
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_CARD_OPER, (_id, code, body) => code || this.showOperation(body!));
    this.setMasterManager(SysRef.cardFrame);
    TabNav.addCoInfo("tabCardFunc", 0, this, "boxContent", undefined, SysRef.cardFrame);
  }

  // ---- its page of the hero frame

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: SysRef.cardFrame.View.boxContent, noTween: true });
    this._page = new RosterPage(this._ui, () => this.showHeroes());
  }

  override afterOpen(): void {
    this._page!.open(SysRef.cardFrame.View.height);
    SysRef.cardFrame.adaptCampTab(this._ui.tabBelong);
    this.checkTipCard();
  }

  override afterClose(): void {
    this._page!.close();
  }

  /** However much changes in a frame, the list follows once; below a hero's screen it waits until that closes. */
  private redraw(): void {
    if (this.isOpen && !found("CardPanel")?.getMe().isOpen) timer.callLater(this, this.showHeroes);
  }

  private showHeroes(): void {
    this._page?.show(this.Cards, this.hideConfer);
  }

  get hideConfer(): boolean {
    return storage.getJson<{ value: boolean }>(HIDE_DEIFIED)?.value ?? true;
  }
  set hideConfer(value: boolean) {
    storage.setJson(HIDE_DEIFIED, { value });
    this.showHeroes();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAddGrid, btnFormat, btnFashionShop, btnRecomm, checkConfer } = this._ui;
    if (target === btnAddGrid) this.offerCells();
    if (target === btnFormat) SysRef.cardFormatManager.openID(CardFormatType.HUNT);
    if (target === btnFashionShop) SysRef.fashionShopManager.openMe();
    if (target === btnRecomm) enter(found("CardRecommTeamPanel"), panel => panel.getInstance().openMe());
    if (target === checkConfer) this.hideConfer = checkConfer.selected;
  }

  private offerCells(): void {
    const next = findNextCells();
    if (!next) return;
    const text =
      RTTool.cStr("是否花费", QUESTION) +
      RTTool.cStr(`${next.cost}元宝`, PRICE) +
      RTTool.cStr(`扩充${next.grid}个英雄位置数量上限`, QUESTION);
    MessageBox.showMsg(text, () => this.sendRpcNotice(CardCmd.REQ_BUY_BAG));
  }

  // ---- for others

  /** The player's heroes, in the order in which they came. */
  get Cards(): readonly Card[] {
    return this._roster.cards;
  }

  /** By their own ids; those that are gone stay in it, disposed. */
  get CardDic(): ReadonlyMap<number, Card> {
    return this._roster.byId;
  }

  /** The list of a camp or of a group of camps itself, not a copy. */
  getCardsOfCamp(camp: number): readonly Card[] {
    return this._roster.ofCamp(camp);
  }

  getCardsOfID(template: number): readonly Card[] {
    return this._roster.ofTemplate(template);
  }

  /** What a hero's star tasks have taken and not returned yet. */
  getLogItem(heroId: number): readonly netData.stTaskItem[] | undefined {
    return this._logs.get(heroId);
  }

  /** The most stars that a hero of the player has ever had: it only rises. */
  get maxStar(): number {
    return this._maxStar;
  }
  set maxStar(star: number) {
    this._maxStar = Math.max(this._maxStar, star);
  }

  /** What finished star tasks add to a hero's star factors; those of a template when he isn't owned. */
  getExtraAttrs(heroId: number, template = 0, task = 0): readonly Pair[] {
    return this.readTasks(heroId, template, task).factors;
  }

  /** What a skin or a star task adds to the hero as he is. */
  getExtraAttrs2(heroId: number, template = 0, task = 0): readonly Pair[] {
    return this.readTasks(heroId, template, task).fixed;
  }

  private readTasks(heroId: number, template: number, task: number) {
    const card = this.CardDic.get(heroId);
    return taskAttrs(template || (card?.CardID ?? 0), task || (card?.Task ?? 0));
  }

  // ---- the server's messages

  private load({ cards, heroExp }: netData.stAllGotCard): void {
    this._roster.replace(cards);
    for (const card of this.Cards) card.locked = this._lockedIds.has(card.OnlyID);
    world.data.wealth.sv(WealthType.HERO_EXP, heroExp);
    // the list links them, and the hero on the screen above it needs his neighbours
    if (this.isOpen) this.showHeroes();
    this.refreshPanel();
    this.call(CardCmd.BAG_REFRESH);
    // the pages of the hero on the screen hear of him alone
    const shown = found("CardPanel")?.getMe().card;
    if (shown) this.call(CardCmd.CARD_REFRESH, { onlyid: shown.OnlyID });
  }

  private update(record: netData.stSingleCardInfo): void {
    const known = this._roster.find(record.cardonlyid);
    if (!known) this.add(record);
    else if (this._roster.update(known, record)) SysRef.cardLibraManager?.onBagRefresh();
    this.maxStar = this.CardDic.get(record.cardonlyid)!.Star;
    this.refreshPanel();
    timer.frameOnce(SOON, this, this.checkTipCard);
    this.redraw();
  }

  /** The hero whom the player looks at may be another now. */
  private refreshPanel(): void {
    const panel = found("CardPanel")?.getMe();
    if (!panel?.isOpen) return;
    panel.refresh(true);
    panel.refreshSkill();
  }

  private add(record: netData.stSingleCardInfo): void {
    const card = this._roster.add(record);
    card.locked = this._lockedIds.has(card.OnlyID);
    this.call(CardCmd.BAG_REFRESH, { type: "add", card });
  }

  private remove({ cardonlyid }: netData.stDelCards): void {
    this._roster.remove(cardonlyid);
    this.refreshPanel();
    this.redraw();
    this.call(CardCmd.BAG_REFRESH);
  }

  private forgetPowers(): void {
    for (const card of this.Cards) card.forgetPower();
  }

  private readExtras({ alllockedcards, itemlogs }: netData.pbHeroOtherFuncInfo): void {
    this._lockedIds = new Set(alllockedcards);
    this._logs = new Map(itemlogs.map(({ cardonlyId, logs }) => [cardonlyId, logs]));
    for (const card of this.Cards) {
      card.locked = this._lockedIds.has(card.OnlyID);
      card.backItem = this._logs.get(card.OnlyID) ?? [];
    }
  }

  private call(name: string, body?: object): void {
    ACGRender.proxy?.commandHandler(name, body);
  }

  // ---- results

  /** A hero was locked, unlocked or shared. */
  private showOperation({ nParam1: operation, nParam2: heroId = 0 }: OperResult): void {
    if (operation === CardOper.LOCK) this.lock(heroId, true);
    else if (operation === CardOper.UNLOCK) this.lock(heroId, false);
    else SendMsgTools.message("操作成功");
  }

  private lock(heroId: number, locked: boolean): void {
    SendMsgTools.message(locked ? "已上锁" : "已解锁");
    if (locked) this._lockedIds.add(heroId);
    else this._lockedIds.delete(heroId);
    const card = this.CardDic.get(heroId);
    if (card) card.locked = locked;
    this.redraw();
    this.call(CardCmd.CARD_REFRESH, { onlyid: heroId });
    const screen = found("CardPanel")?.getMe();
    if (screen?.currID === heroId) screen.updateCardLock(locked);
  }

  private enlarge({ thecode, finalbuytime, finalherobagsize }: netData.stBuyHeroBagRet): void {
    SendMsgTools.msgByOper(CardCmd.RET_BUY_BAG, thecode);
    if (thecode !== stBuyHeroBagRet.EC_SUCC) return;
    world.data.BagBuyTime = finalbuytime;
    world.data.BagSize = finalherobagsize;
    this.redraw();
  }

  private showLearning({ thecode }: SkillReply): void {
    SendMsgTools.msgByOper(CardCmd.REQ_SKILL_LEARN, thecode);
    if (thecode !== stComprehendJueXue.EC_SUCC) return;
    found("SkillLearn")?.getMe().closeMe();
    found("CardSkill")?.getMe().playEff();
  }

  private closeSkill(command: string, { thecode }: SkillReply, success: number): void {
    if (thecode === success) found("SkillUp")?.getMe().closeMe();
    SendMsgTools.msgByOper(command, thecode);
  }

  // ---- red dots

  /** Finds out anew whether any hero has something to do; with `redraw` the list shows it on each of them. */
  checkTipCard(redraw = false): void {
    this._tips.scan(this.Cards, found => {
      if (redraw) this.redraw();
      RDBinder.sendTip(this, RDType.CARD, found);
      RDBinder.sendTip(this, RDType.CARD_BAG, found);
    });
  }
}

provideManager("cardBagManager", CardBagManager);
