import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Pair } from "#client/game/resource/format/lists";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { fujiang1UI } from "#ui/fujiang1UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardCmd } from "../cmd/CardCmd";
import { CardFukushoCmd } from "./CardFukushoCmd";
import { CardFukushoCPTpl } from "./CardFukushoCPTpl";
import { CardFukushoCPXSTpl } from "./CardFukushoCPXSTpl";
import { CardFukushoStarTpl } from "./CardFukushoStarTpl";
import { CardFukushoTips } from "./CardFukushoTips";
import { candidates, gainsOf, wishOf } from "./deputies";

const NOBODY = -1;
/** Whoever sits in the crystal can serve all the same. */
const IN_CRYSTAL = 5;

/** Heroes who serve others as deputies, and the screen on which one is chosen. */
export class CardFukushoGrid extends ManagerBase<fujiang1UI> {
  protected override readonly keepsOthers = true;
  /** Whom each deputy serves. */
  private _owners = new Map<number, number>();

  private _owner!: Card;
  /** The place, from 1. */
  private _pos = 1;
  /** Who serves there since the screen has opened, and who is chosen now; 0 for nobody. */
  private _present = 0;
  private _chosen = 0;

  constructor() {
    super(fujiang1UI);
  }

  protected override readonly hears = hearing({
    [CardFukushoCmd.MSG_SISCARD]: ({ syscards }) => {
      this._owners = new Map(syscards.map(({ itemid, itemcount }) => [itemid, itemcount]));
    },
    [CardFukushoCmd.RET_SISCARD]: ({ thecode }) => this.tell(CardFukushoCmd.RET_SISCARD, thecode),
    [CardFukushoCmd.RET_CANCELSIS]: ({ thecode }) => this.tell(CardFukushoCmd.RET_CANCELSIS, thecode),
    [CardCmd.CARD_REFRESH]: (change?: { onlyid?: number }) => {
      // what a deputy is worth decides what he gives
      const owner = this._owners.get(change?.onlyid ?? 0);
      if (owner) CardTool.getCard(owner)?.forgetPower();
      this.refresh();
    },
    [CardCmd.FORMAT_REFRESH]: () => this.refresh(),
  });

  private refresh(): void {
    if (this.isOpen) this.UpdataInfo();
  }

  override initManager(): void {
    this.registerTplParser("mydb_fujiangxingji_tbl", CardFukushoStarTpl);
    this.registerTplParser("mydb_fujiangzhanli_tbl", CardFukushoCPTpl);
    this.registerTplParser("mydb_fujiangzhanlixs_tbl", CardFukushoCPXSTpl);
  }

  private tell(commandId: string, code: number): void {
    SendMsgTools.msgByOper(commandId, code);
    if (code || !this.isOpen) return;
    this.closeMe();
    SysRef.cardFukushoManager.showPanel(this._owner);
  }

  // ---- for others

  /** Whether a hero serves another one; with `ask` the player may free him. */
  isSISCard(heroId: number, ask = false): boolean {
    const owner = this._owners.get(heroId);
    if (!owner) return false;
    if (ask) MessageBox.showMsg("该英雄是羁绊英雄，是否卸下该英雄？", () => this.free(owner, heroId));
    return true;
  }

  /** Whether a hero has deputies; with `ask` the player may free them all. */
  canHasSisCard(heroId: number, ask = false): boolean {
    if (!CardTool.getCard(heroId)?.sisCards.length) return false;
    if (ask) MessageBox.showMsg("该英雄拥有羁绊英雄，是否卸下该英雄的羁绊英雄？", () => this.free(heroId));
    return true;
  }

  /** Frees one deputy of a hero, or all. */
  private free(cardonlyid: number, deputy?: number): void {
    for (const { itemid, itemcount: gridindex } of CardTool.getCard(cardonlyid)?.sisCards ?? [])
      if (deputy === undefined || itemid === deputy)
        this.sendRpcNotice(CardFukushoCmd.REQ_CANCELSIS, { cardonlyid, gridindex });
  }

  /** Whom a hero serves, -1 for nobody. */
  RET_src(heroId: number): number {
    return (CardTool.getCard(heroId) && this._owners.get(heroId)) || NOBODY;
  }

  canBecomeSisCard(heroId: number): boolean {
    return CardTool.getCard(heroId)?.disOper(false, IN_CRYSTAL) === 0;
  }

  // ---- the choice

  /** Opens for a place of a hero, from 1. */
  ShowMe(owner: Card, pos: number): void {
    this._owner = owner;
    this._pos = pos;
    this._present = owner.sisCards.find(({ itemcount }) => itemcount === pos - 1)?.itemid ?? 0;
    this._chosen = this._present;
    this.openMe();
  }

  override initPanel(): void {
    const { listCard, imgTipMore, CpAttrList, imgCpMore } = this._ui;
    UITools.bindListScrollTip(listCard, imgTipMore);
    UITools.bindListScrollTip(CpAttrList, imgCpMore);
  }

  override afterOpen(): void {
    this.UpdataInfo();
  }

  override afterClose(): void {
    this._present = this._chosen = 0;
  }

  get chosen(): number {
    return this._chosen;
  }

  /** Whether a hero can't be chosen now; who serves there already can. */
  isBusy({ OnlyID }: Card): boolean {
    return OnlyID !== this._present && !this.canBecomeSisCard(OnlyID);
  }

  /** A candidate was pressed: he is chosen, or not any more. Whoever is busy may be freed first. */
  renderfujiangCard(hero: Card): void {
    if (this.isBusy(hero)) return void hero.disOper(true);
    this._chosen = hero.OnlyID === this._chosen ? 0 : hero.OnlyID;
    this.UpdataInfo();
  }

  UpdataInfo(): void {
    const { listCard, listAttr, CpAttrList, _sisName, HeroLabel } = this._ui;
    const hero = CardTool.getCard(this._chosen);
    const gains = hero && gainsOf(this._owner.Sign, hero.Star, { power: hero.Cp, place: this._pos - 1 });
    listCard.array = this.inOrder(candidates(this._owner, wishOf(this._owner, this._pos - 1)));
    listAttr.array = orNothing(gains?.byStar);
    CpAttrList.array = orNothing(gains?.byPower);
    _sisName.text = `当前羁绊：${hero?.Name ?? "无"}`;
    HeroLabel.text = hero ? `英雄战力：${hero.Cp}` : "";
  }

  /** Who serves there, then those who are free, the greatest first. */
  private inOrder(heroes: readonly Card[]): Card[] {
    const rankOf = (hero: Card): number => (hero.OnlyID === this._present ? 0 : this.isBusy(hero) ? 2 : 1);
    const ranks = new Map(heroes.map(hero => [hero, rankOf(hero)]));
    return heroes.toSorted(
      (a, b) => ranks.get(a)! - ranks.get(b)! || b.Star - a.Star || b.Level - a.Level || b.CardID - a.CardID,
    );
  }

  override mouse_click({ target }: ClickEvent): void {
    const { imgtips, btnsave, btnRemove } = this._ui;
    const place = { cardonlyid: this._owner.OnlyID, gridindex: this._pos - 1 };
    if (target === imgtips) CardFukushoTips.getME().ShowPanel(this._owner, this._pos, this._chosen);
    else if (target === btnRemove || (target === btnsave && this._present && !this._chosen))
      this.sendRpcNotice(CardFukushoCmd.REQ_CANCELSIS, place);
    else if (target === btnsave)
      this.sendRpcNotice(CardFukushoCmd.REQ_SISCARD, {
        srconlyid: place.cardonlyid,
        targetonlyid: this._chosen,
        gridindex: place.gridindex,
      });
  }
}

/** A list without attributes says so in one row. */
const orNothing = (attributes: readonly Pair[] = []): Partial<Pair>[] => (attributes.length ? [...attributes] : [{}]);

provideManager("cardFukushoGrid", CardFukushoGrid);
