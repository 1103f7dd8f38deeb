import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { found } from "../found";
import { followFunctions } from "../funcOpen/locks";
import { ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import type { Card } from "./cardBase/Card";
import { CardTool } from "./cardBase/CardTool";
import { EquipSlots } from "./equip/EquipSlots";
import type { IStarUp, Selection, SlotCounts } from "./IStarUp";
import { HeroFigure } from "./panel/HeroFigure";
import { HeroPage } from "./panel/HeroPage";
import { HeroPages } from "./panel/HeroPages";
import type { HeroPart } from "./panel/HeroPart";
import { hasSkillPlace } from "./panel/heroTabs";
import { checkHeroTip } from "./panel/heroTips";
import { LevelUp } from "./panel/LevelUp";
import { SideButtons } from "./panel/SideButtons";
import { Voice } from "./panel/Voice";
import { StarPage } from "./starUp/StarPage";
import { CardCamp } from "./type/CardCamp";

/** The glow around the layer of an ascended hero. */
const LAYER_EFFECT = "1089";

/**
 * A hero's screen: he himself, and the pages on which he grows. Its parts show him and hear of presses; it only tells them
 * when. However much changes in a frame, everything is drawn once.
 */
export class CardPanel extends ManagerBase<yingxiongxinxiUI> implements IStarUp {
  protected override readonly keepsOthers = true;

  protected _page!: HeroPage;
  private _star!: StarPage;
  private _slots!: EquipSlots;
  private _figure!: HeroFigure;
  private _parts: readonly HeroPart[] = [];
  private _pages!: HeroPages;
  private readonly _voice = new Voice();
  private _card?: Card;
  /** The tab that the next opening shows. */
  private _openTab = 0;
  /** What was chosen for him before counts no more. */
  private _auto = false;
  private readonly _players = new Set<object>();

  constructor() {
    super(yingxiongxinxiUI, "yingxiongUI", "yingxiong.json", false);
  }

  static readonly getMe = single(() => create(CardPanel));

  // ---- whom it shows

  get card(): Card | undefined {
    return this._card;
  }
  /** His own id, -1 for nobody. */
  get currID(): number {
    return this._card?.OnlyID ?? -1;
  }
  get lev(): number {
    return this._card?.Level ?? -1;
  }
  get star(): number {
    return this._card?.Star ?? -1;
  }
  get isGem(): boolean {
    return this._pages?.room === "boxGem";
  }
  /** The screen, for the features that have pages in it. */
  get View(): yingxiongxinxiUI {
    return this._ui;
  }

  openCard(hero: Card | undefined): void {
    // a newer server may have heroes whom these tables don't know
    if (!hero?.Tpl) return;
    this._card = hero;
    this._page?.changeHero();
    if (this.isOpen) this.refresh(true);
    else this.openMe();
  }

  /** Shows what a hero is like whom the player needn't have. */
  openID(template: number): void {
    this.openCard(CardTool.getNewCard(template));
  }

  /** Opens on a page; the numbers are those of `heroTabs`. */
  openCardTab(tab: number): void {
    this.openOn(SysRef.cardBagManager.Cards[0], tab);
  }

  openCardTabs(heroId: number, tab: number): void {
    this.openOn(CardTool.getCard(heroId), tab);
  }

  private openOn(hero: Card | undefined, tab: number): void {
    if (!hero) return;
    this._openTab = tab;
    if (this.isOpen) this._pages.begin(tab);
    this.openCard(hero);
  }

  // ---- the screen

  /** A page may be opened by itself, and then there is nobody to show. */
  override beforeOpen(): boolean {
    return this._card !== undefined;
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { noTween: true, covers: true });
    this._figure = new HeroFigure(ui);
    this._page = new HeroPage(ui);
    this._slots = new EquipSlots(ui);
    this._star = new StarPage(ui);
    this._parts = [this._figure, this._star, this._page, new LevelUp(ui), this._slots, new SideButtons(ui)];
    this._pages = new HeroPages(ui);
    ResGetTools.playSkEffect(ui.imgLev, LAYER_EFFECT, "texiao", true);
    this.bindDots();
  }

  private bindDots(): void {
    const { imgTipStar, imgTipRune0, imgTipRune1, imgTipFate, imgTipSkill, imgTipGem, imgTipAll, imgTipSis } = this._ui;
    RDBinder.bindRD(imgTipStar, RDType.CARD_STAR);
    RDBinder.bindRD(imgTipRune0, RDType.RUNE_0);
    RDBinder.bindRD(imgTipRune1, RDType.RUNE_1);
    RDBinder.bindRD(imgTipFate, RDType.FATE_CARD);
    RDBinder.bindRD(imgTipSkill, RDType.CARD_SKILL_TAB);
    RDBinder.bindRD(imgTipGem, RDType.CARD_GEM_TAB);
    RDBinder.bindRD(imgTipAll, RDType.CARD_ALL);
    RDBinder.bindRD(imgTipSis, RDType.CARD_SIS);
  }

  override afterOpen(): void {
    const hero = this._card!;
    this._pages.begin(this._openTab);
    this._auto = true;
    this.renderPanel();
    this._voice.playCardSound(hero);
    followFunctions(this._ui.tabType, () => this._card && this.askForTips(this._card));
    if (!this._openTab) this._ui.ani1.play();
  }

  /** Keeps him as he looks now: somebody still plays over him how he has changed. */
  hold(player: object): void {
    this._players.add(player);
  }

  letGo(player: object): void {
    if (this._players.delete(player)) this.refresh();
  }

  /** Draws him anew at the end of the frame. */
  refresh(auto = false): void {
    if (!this.isOpen || this._players.size) return;
    this._auto ||= auto;
    timer.callLater(this, this.renderPanel);
  }

  protected override recount(): void {
    this.refresh();
    if (this._card) this.askForTips(this._card);
  }

  protected renderPanel(): void {
    const hero = this._card;
    if (!hero || hero.disposed) return this.closeMe();
    const { imgBg, boxOper, operMask, btnNext, btnPrev } = this._ui;
    const auto = this._auto;
    this._auto = false;
    this._ui.subject = hero.OnlyID;
    imgBg.skin = getFullResUrl("uiACBase", CardCamp.getBgRes(hero.Camp));
    boxOper.visible = hero.OnlyID !== 0;
    operMask.visible = hero.OnlyID === 0;
    btnNext.visible = findNeighbour(hero, "Next") !== undefined;
    btnPrev.visible = findNeighbour(hero, "Prev") !== undefined;
    for (const part of this._parts) part.render(hero, auto);
    this._pages.render(hero);
    this.showTips(hero);
  }

  override afterClose(): void {
    this._voice.silence();
    for (const part of this._parts) part.closed?.();
    this._openTab = 0;
    this._card = undefined;
    this._page.changeHero();
    timer.clear(this, this.renderPanel);
    timer.frameOnce(1, SysRef.cardBagManager, SysRef.cardBagManager.checkTipCard, [true]);
  }

  // ---- red dots

  private showTips(hero: Card): void {
    const ascension = SysRef.cardRiseMan?.checkTpl(hero.CardID) ? SysRef.cardRiseMan : undefined;
    const canRise = ascension ? ascension.checkTipCard(hero.OnlyID) : this._star.tip;
    RDBinder.sendTip(this, RDType.CARD_STAR, canRise);
    this.refreshSZTip();
  }

  /** The features send the dots of their own tabs. */
  private askForTips(hero: Card): void {
    this.refChipTip();
    SysRef.cardFukushoManager?.checkTipGrid(hero);
    RDBinder.sendTip(SysRef.fateManager, RDType.FATE_CARD, SysRef.fateManager?.getFateTip(hero) === true);
    this.refreshSkill();
    if (hero.OnlyID) found("CardGem")?.getMe().checkTipGem(hero);
  }

  refChipTip(): void {
    if (this._card) this._ui.imgTipChip.visible = SysRef.chipManager?.checkTip(this._card) === true;
  }

  refreshSZTip(): void {
    if (this._card) this._ui.imgTipSZ.visible = SysRef.szManager?.checkTip(this._card) === true;
  }

  refreshSkill(): void {
    if (!this._card || !hasSkillPlace(this._card)) return;
    const skills = found("CardSkill")?.getMe();
    skills?.checkTipGrid(this._card);
    skills?.refresh();
  }

  /** Whether a hero has anything to do. */
  checkTip(hero: Card): boolean {
    return checkHeroTip(hero);
  }

  // ---- for the features that change him

  updateCP(): void {
    if (this._card) this._page.updateCP();
  }

  updateCardLock(locked: boolean): void {
    if (this._ui) this._ui.btnLock.selected = !locked;
  }

  renderEquip(): void {
    if (!this.isOpen || !this._card || this._players.size) return;
    this._slots.render(this._card);
    this.updateCP();
  }

  refreshCardData(counts: SlotCounts, selection: Selection): void {
    this._star.refreshCardData(counts, selection);
  }

  // ---- presses

  override mouse_click({ target, stageX, stageY }: ClickEvent): void {
    const { btnNext, btnPrev, _btnRot } = this._ui;
    if (target === btnNext) this.turnTo("Next");
    else if (target === btnPrev) this.turnTo("Prev");
    else if (target === _btnRot) this._pages.turn();
    else if (!this._parts.some(part => part.press?.(target)) && this._figure.isAt(stageX, stageY)) {
      this._voice.playCardSound(this._card!);
      this._figure.stir();
    }
  }

  private turnTo(way: "Next" | "Prev"): void {
    const hero = this._card && findNeighbour(this._card, way);
    if (!hero) return;
    this.openCard(hero);
    this._voice.playCardSound(hero);
  }
}

/** The hero before or after another in the order of the roster; deputies are passed over. */
function findNeighbour(from: Card, way: "Next" | "Prev"): Card | undefined {
  let hero = from[way];
  while (hero && (!hero.Tpl || SysRef.cardFukushoGrid?.isSISCard(hero.OnlyID))) hero = hero[way];
  return hero;
}
