/*
 * Shows how far a hero has come in his realm and sends the request for his next layer. Everything
 * is drawn for the hero whose id is kept in _heroId, which openByOnly sets before the page opens;
 * his card and realm are looked up anew for each drawing. The render method picks one of three
 * states: a layer to break through, a trial, or the end of the way. The layer's costs and gains
 * are left to LayerStep, the trial to RiseChlgPanel and RiseField. Changes of the hero come back
 * as messages and lead to another render.
 */
import type { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { emHeroConvertRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { yingxiongxinxi2UI } from "#ui/yingxiongxinxi2UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { CardAttrPanel } from "../CardAttrPanel";
import { CardPanel } from "../CardPanel";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardCmd } from "../cmd/CardCmd";
import { readHeroCosts } from "../costs/CostEntry";
import { isHeld } from "../costs/readiness";
import type { IStarUp, Selection, SlotCounts } from "../IStarUp";
import { isCrystalOk, readTaskItems } from "../starUp/starUps";
import { CardRiseCmd } from "./CardRiseCmd";
import { CardRiseTpl, type Layer } from "./CardRiseTpl";
import { LayerStep } from "./LayerStep";
import { currentLayer, type Realm, readRealms, taskOf } from "./layers";
import { RiseChlgPanel } from "./RiseChlgPanel";
import { RiseField } from "./RiseField";
import { lightOf, realmLayers, realmTitles } from "./realms";
import type { RiseEffBox } from "./runtime/RiseEffBox";

/** The number of this page's tab on a hero's screen. */
const STAR_TAB = 1;
const TEXT = 26;
/** The width of a reward's cell. */
const REWARD = 106;

/**
 * The ascension of a hero, a page of his screen. He breaks through the layers of a realm one by one, and at its end a trial
 * leads him into the next.
 */
export class CardRiseManager extends ManagerBase<yingxiongxinxi2UI> implements IStarUp {
  readonly TXT_TITLE = CardTool.STAR_STR;
  readonly IMG_TITLE = realmTitles;
  readonly IMG_NUM = realmLayers;

  private _field!: RiseField;
  /**
   * Read at the first question about a form, then kept; the key is the form's template number.
   */
  private _realms?: ReadonlyMap<number, Realm>;
  private _heroId = 0;
  /**
   * Made in initPanel, as it needs the page's controls, so nothing may use it before the page has
   * been set up.
   */
  private _step!: LayerStep;

  constructor() {
    super(yingxiongxinxi2UI, "yingxiongxinxi2", "yingxiong.json");
  }

  /** Plays the trials. */
  get field(): RiseField {
    return this._field;
  }

  /**
   * A refresh without a change stands for all heroes; its missing id then falls back to the hero
   * shown, who is drawn again.
   */
  protected override readonly hears = hearing({
    [CardRiseCmd.RET_CHLG]: answer => this.showAnswer(answer),
    [CardCmd.CARD_REFRESH]: (change?: { onlyid: number }) => this.heroChanged(change?.onlyid),
  });

  override initManager(): void {
    this.registerTplParser("mydb_feishengjineng_tbl", CardRiseTpl);
    this.setMasterManager(CardPanel.getMe());
    // If the server says that this task was done already, the page is closed.
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_UPSTAR, (_id, code) => {
      if (code === emHeroConvertRet.HC_TASKDONE) this.closeMe();
    });
    this._field = create(RiseField);
    // The field gets this page as the one to open at its end, which goes through openMe below.
    this._field.endOpenPanel = this;
  }

  /** The trial has begun, or why it can't. */
  private showAnswer({ thecode }: netData.pbQueryDuJieFightRet): void {
    SendMsgTools.msgByOper(CardRiseCmd.RET_CHLG, thecode);
  }

  /** One hero has changed, or all. */
  private heroChanged(heroId = this._heroId): void {
    // A closed page can ignore the change, because afterOpen draws it from the current card
    // anyway.
    if (this.isOpen && heroId === this._heroId) timer.callLater(this, this.render);
  }

  // ---- for others

  /** Shows how a hero ascends. */
  openByOnly(heroId: number): void {
    // For an unknown hero, or one whose form has no realm, nothing opens and the former hero stays
    // set. The id has to be stored before openMe, which looks the hero up by it.
    const hero = CardTool.getCard(heroId);
    if (!hero || !this.checkTpl(hero.CardID)) return;
    this._heroId = heroId;
    this.openMe();
  }

  /** Whether heroes of a form ascend. */
  checkTpl(template: number): boolean {
    return this.realmOf(template) !== undefined;
  }

  /** Whether the player has what a hero's next layer takes; it doesn't matter who is busy. */
  checkTipCard(heroId: number): boolean {
    const hero = CardTool.getCard(heroId);
    // With the task 0b11 the third layer is the next. At the end of a realm there is no layer, so
    // the answer is false even if a trial waits.
    const layer = hero && this.realmOf(hero.CardID)?.get(currentLayer(hero));
    const task = layer && taskOf(layer);
    if (!task || !isCrystalOk(hero)) return false;
    const { items, choice } = readTaskItems(task);
    const costs = [...readHeroCosts(task.cardCost1, task.cardCost2), ...items, choice];
    // Lists of costs may have gaps, which count as paid; a layer without any costs is therefore
    // ready.
    return costs.every(cost => !cost || isHeld(cost));
  }

  refreshCardData(counts: SlotCounts, selection: Selection): void {
    this._step.refreshCardData(counts, selection);
  }

  private realmOf(template: number): Realm | undefined {
    // The tables are read on demand and not when the class is made, since initManager has to
    // register the parser first.
    this._realms ??= readRealms();
    return this._realms.get(template);
  }

  /**
   * Looked up by id each time, so it is undefined once the player no longer has the hero.
   */
  private get hero(): Card | undefined {
    return CardTool.getCard(this._heroId);
  }

  // ---- the page

  /** After a trial it comes back together with the hero's screen. */
  override openMe(opener?: TabNav): boolean {
    const panel = CardPanel.getMe();
    // With the hero's screen open, or no hero set, the page opens by itself. Otherwise the screen
    // is opened at this page's tab, and the page comes with it.
    if (panel.isOpen || !this.hero) return super.openMe(opener);
    panel.openCardTabs(this._heroId, STAR_TAB);
    return true;
  }

  override initPanel(): void {
    // The page lives inside boxRise of the hero's screen, so that screen's view must exist by now.
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: CardPanel.getMe().View.boxRise, fixUI: true });
    this._step = new LayerStep(this._ui, () => this.showButton());
  }

  override afterOpen(): void {
    this.placeRing();
    this.render();
  }

  /** The layers stand around the figure, which is further up on tall phones. */
  private placeRing(): void {
    // The model's origin is taken from the hero's screen into this page's coordinates, and the
    // ring is put with its lower edge there: feet at 600 and a ring 400 high give y = 200.
    const { boxRing } = this._ui;
    const feet = CardPanel.getMe().View.boxModel.localToGlobal({ x: 0, y: 0 });
    boxRing.y = this._ui.globalToLocal(feet).y - boxRing.height;
  }

  /**
   * Exactly one of boxTask, boxChlg and boxFull is visible. A layer comes first; without one, a
   * riseIns other than 0 means a trial, and 0 means that nothing follows. For the task 0b111111111
   * no layer is found, so riseIns decides.
   */
  private render(): void {
    const { hero, _ui: ui } = this;
    const realm = hero && this.realmOf(hero.CardID);
    if (!realm) return;
    const current = currentLayer(hero);
    const layer = realm.get(current);
    const hasTrial = !layer && hero.Tpl.riseIns !== 0;
    ui.boxCP1.cp = hero.Cp;
    this.showLayers(realm, current);
    ui.boxTask.visible = layer !== undefined;
    ui.boxChlg.visible = hasTrial;
    ui.boxFull.visible = !layer && !hasTrial;
    if (layer) this._step.show(hero, realm, layer);
    if (hasTrial) this.showTrial(hero);
  }

  private showLayers(realm: Realm, layer: number): void {
    const { _ui: ui } = this;
    const marks: RiseEffBox[] = [
      ...[ui.box0, ui.box1, ui.box2, ui.box3, ui.box4],
      ...[ui.box5, ui.box6, ui.box7, ui.box8, ui.box9],
    ];
    // Marks below the current layer are lit: at layer 3 the marks 1 and 2 have a light and mark 3
    // is current. At the end of a realm no mark is current unless its number equals the one past
    // the last layer.
    for (const [index, mark] of marks.entries()) {
      const number = index + 1;
      const light = number < layer ? lightOf(number) : "";
      mark.dataSource = { tpl: realm.get(number), layer, isCurrent: number === layer, light };
    }
    this.showSkill([...realm.values()][0], layer);
  }

  /** The skill of the realm comes with its first layer. */
  private showSkill({ buffID, buffLev }: Layer, layer: number): void {
    const { imgSkill } = this._ui;
    imgSkill.resID = QueryTools.getLevelTpl(buffID, buffLev, "mydb_skillinfo_tbl")?.resID;
    imgSkill.gray = layer === 1;
  }

  private showTrial({ Star, Sign }: Card): void {
    const { htmlChlg, listRwds } = this._ui;
    const write = (text: string, color: string) => RTTool.cStr(text, color, TEXT);
    htmlChlg.html = [
      write("恭喜你的境界达到了", "#87655e"),
      write(`【${CardTool.getRiseTxt(Star)}·九重】`, "#3b9063"),
      write("，完成渡劫试炼后即可再次脱灵化神，踏入", "#87655e"),
      write(`【${CardTool.getRiseTxt(Star + 1)}】`, "#bc3131"),
      write("!", "#87655e"),
    ].join("");
    // The next form has the same sign and one star more, for example 14 after 13; the rewards
    // shown are those of its row.
    const next = CardTool.getTpls("mydb_cardobj_tbl").find(({ sign, star }) => sign === Sign && star === Star + 1);
    if (next) listRwds.array = ItemTool.splitAsItems(next.riseRwd);
    UITools.centerList(listRwds, REWARD);
  }

  /**
   * The button goes by what the player owns, not by what he has chosen. It can thus be enabled
   * while the choice is still open, and reqComTask checks that at the press.
   */
  private showButton(): void {
    this._ui.btnDone.disabled = !this.checkTipCard(this._heroId);
  }

  protected override recount(): void {
    // Costs are counted again just while a layer is shown; in the other two states the step may
    // still hold a former layer.
    if (this._ui.boxTask.visible) this._step.refresh();
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnChlg, btnAttr } = this._ui;
    const card = this.hero;
    if (!card) return;
    if (target === btnAttr) CardAttrPanel.getMe().open({ card });
    if (target === btnDone) this.reqComTask();
    // If the field answers that it has opened for a trial under way, the panel before the trial is
    // skipped.
    if (target === btnChlg && !this.field.openByCombating()) RiseChlgPanel.getMe().open({ card });
  }

  private reqComTask(): void {
    // Both checks answer with a message and send nothing; the first matters more, as no choice of
    // costs could help such a hero.
    if (SysRef.cardFukushoGrid?.isSISCard(this._heroId)) return SendMsgTools.message("羁绊英雄不能飞升");
    if (!this._step.isPaid) return SendMsgTools.message("升星条件不足");
    const body = { onlyID: this._heroId, ...this._step.request };
    this.sendRpcNotice(CardCmd.REQ_STAR_TASK, body);
  }
}

// Others reach the page as SysRef.cardRiseMan, which needs this module to be imported.
provideManager("cardRiseMan", CardRiseManager);
