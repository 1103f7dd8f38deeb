import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { yingxiongshendianzi2UI } from "#ui/yingxiongshendianzi2UI";
import type { Card } from "../card/cardBase/Card";
import { CardOper } from "../card/cardBase/CardOper";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCmd } from "../card/cmd/CardCmd";
import { CardCamp } from "../card/type/CardCamp";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { offerRoom } from "../tips/offerRoom";
import { BackPrevTip1 } from "./BackPrevTip1";
import { BackPrevTip2 } from "./BackPrevTip2";
import { findLeavings, findLow, findSurplus, isLow, sortForSacrifice } from "./sacrifices";

const TAB = 1;
const RULES = 1018;
/** The most heroes that can be chosen at a time. */
const NUM_BACK = 15;
/** The player is asked once more before he gives up heroes of so many stars. */
const PRECIOUS = 5;
/** Seconds before he can say yes. */
const PAUSE = 1;
/** Results of draws and exchanges that find no room for heroes. */
const NO_ROOM = ["3.44.4", "3.63.12", "3.103.8", "3.136.4", "28.82.8"];
/** Where the shop sells for what sacrifices bring. */
const shop = [1, 3] as const;

/** The sacrifice: the player gives up heroes for good, and gets what they leave. */
export class CardBackManager extends ManagerBase<yingxiongshendianzi2UI> {
  protected override readonly rules = RULES;
  /** The heroes of the chosen camp. */
  private _heroes: readonly Card[] = [];
  /** The ids of the chosen heroes. */
  private _backs: readonly number[] = [];

  constructor() {
    super(yingxiongshendianzi2UI, "yingxiongshendianzi2", "yingxiongshendian.json");
  }

  protected override readonly hears = hearing({
    [CardCmd.BAG_REFRESH]: () => this.redraw(),
    [CardCmd.FORMAT_REFRESH]: () => this.redraw(),
    [CardCmd.CARD_REFRESH]: () => this.redraw(),
  });

  override initManager(): void {
    SysRef.cardPalaceMan.addPage(TAB, this);
    offerRoom(NO_ROOM, "英雄背包放不下了，去英灵殿献祭一些英雄？", () => this.openMe());
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_BACK, () => this.choose([]));
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_CARD_OPER, (_id, code, result) => {
      if (!code && result?.nParam1 === CardOper.UNLOCK) this.redraw();
    });
  }

  /** However much changes in a frame, the list follows once. */
  private redraw(): void {
    if (this.isOpen) timer.callLater(this, this.renderBag);
  }

  // ---- the screen

  override initPanel(): void {
    const { tabBelong, btnShop } = this._ui;
    SysRef.cardPalaceMan.holdPage(this._ui);
    tabBelong.selectHandler = index => index >= 0 && this.showCamp();
    btnShop.visible = SysRef.shopManager !== undefined;
  }

  override afterOpen(): void {
    this._ui.tabBelong.selectedIndex = 0;
  }

  /** The next opening begins with all camps anew. */
  override afterClose(): void {
    this._ui.tabBelong.selectedIndex = -1;
  }

  private showCamp(): void {
    this._backs = [];
    this.renderBag();
    this._ui.listCard.scrollTo(0);
  }

  private renderBag(): void {
    const { tabBelong, listCard, labCount, labStarNum } = this._ui;
    const camp = CardCamp.allCampArr[tabBelong.selectedIndex];
    const heroes = camp === CardCamp.ALL ? SysRef.cardBagManager.Cards : CardTool.getCardsByCamp2(camp);
    this._heroes = sortForSacrifice(heroes);
    listCard.array = this._heroes;
    labCount.text = heroes.length;
    labStarNum.text = heroes.filter(isLow).length;
    this.showCount();
  }

  private showCount(): void {
    const { labNum, btnUndo } = this._ui;
    labNum.text = `${this._backs.length}/${NUM_BACK}`;
    btnUndo.visible = this._backs.length > 0;
  }

  // ---- choosing

  get Backs(): readonly number[] {
    return this._backs;
  }

  /** Chooses a hero; false when he can't be. */
  addBack(heroId: number): boolean {
    if (this._backs.includes(heroId)) return false;
    const refusal = this.findRefusal(heroId);
    if (refusal) SendMsgTools.message(refusal);
    else this.choose([...this._backs, heroId]);
    return !refusal;
  }

  private findRefusal(heroId: number): string | undefined {
    if (!CardTool.getCard(heroId)?.Tpl.canBack) return "只能献祭9星及以下的英雄";
    return this._backs.length >= NUM_BACK ? `最多放入${NUM_BACK}个` : undefined;
  }

  delBack(heroId: number): boolean {
    const isChosen = this._backs.includes(heroId);
    if (isChosen) this.choose(this._backs.filter(id => id !== heroId));
    return isChosen;
  }

  private choose(heroIds: readonly number[]): void {
    this._backs = heroIds;
    if (!this.isOpen) return;
    this.showCount();
    this._ui.listCard.refresh();
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnUndo, btnAuto, btnAll, btnDetail, btnDone, btnShop } = this._ui;
    if (target === btnUndo) this.choose([]);
    if (target === btnAuto) this.autoSelect();
    if (target === btnAll) this.offerSurplus();
    if (target === btnDetail) BackPrevTip1.getMe().open(this.preview(this._backs));
    if (target === btnDone) this.offerChosen();
    if (target === btnShop) SysRef.shopManager?.openByType(...shop);
  }

  private preview(backs: readonly number[]) {
    return { backs, items: findLeavings(backs) };
  }

  private autoSelect(): void {
    const low = findLow(this._heroes).slice(0, NUM_BACK);
    this.choose(low.map(({ OnlyID }) => OnlyID));
    if (!low.length) SendMsgTools.message("只能放入1~3星英雄");
  }

  private offerSurplus(): void {
    const surplus = findSurplus(this._heroes).map(({ OnlyID }) => OnlyID);
    if (surplus.length) BackPrevTip2.getMe().open({ ...this.preview(surplus), all: true });
    else SendMsgTools.message("无可献祭英雄");
  }

  private offerChosen(): void {
    if (this._backs.length) BackPrevTip2.getMe().open(this.preview(this._backs));
    else SendMsgTools.message("没有选中任何英雄");
  }

  /** Gives heroes up; the player is asked once more when they are worth much. */
  reqBack(cardonlyid: readonly number[]): void {
    const send = () => this.sendRpcNotice(CardCmd.REQ_BACK, { cardonlyid: [...cardonlyid] });
    const isPrecious = cardonlyid.some(id => (CardTool.getCard(id)?.Star ?? 0) >= PRECIOUS);
    if (!isPrecious) return send();
    const text = "本次献祭含有5星或以上英雄，是否确认献祭？";
    MessageBox.showMsg(text, send, null, "英雄献祭", "确 定", false, "取 消", "", false, PAUSE);
  }
}

provideManager("cardBackMan", CardBackManager);
