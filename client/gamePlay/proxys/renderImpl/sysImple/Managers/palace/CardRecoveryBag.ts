/*
 * Lists the heroes whose stars fit a kind of rollback and lets the player choose one at most. open
 * stores the kind before the panel opens, and closing hands the chosen hero, or none, to the page
 * of that kind. A busy hero who was pressed is remembered and taken over once he is free, even if
 * the panel has closed in the meantime.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yingxiongshengdianzi4UI } from "#ui/yingxiongshengdianzi4UI";
import { by } from "../bags/itemOrders";
import type { Card } from "../card/cardBase/Card";
import { CardOper } from "../card/cardBase/CardOper";
import { CardCmd } from "../card/cmd/CardCmd";
import type { ChoiceGrid } from "../card/runtime/ChoiceGrid";
import { hearing, ManagerBase } from "../ManagerBase";
import { findPage, leastStar, rollBackKinds } from "./rollBacks";

/** Chooses the hero who is turned back. */
export class CardRecoveryBag extends ManagerBase<yingxiongshengdianzi4UI> {
  protected override readonly keepsOthers = true;

  private static _instance?: CardRecoveryBag;

  private _kind = 0;
  private _heroes: readonly Card[] = [];
  private _chosen?: Card;
  /** The player wanted him, but he was busy. */
  private _wanted?: Card;

  static get instance(): CardRecoveryBag {
    CardRecoveryBag._instance ??= create(
      CardRecoveryBag,
      yingxiongshengdianzi4UI,
      "yingxiongshengdianzi4",
      "yingxiongshendian.json",
    );
    return CardRecoveryBag._instance;
  }

  protected override readonly hears = hearing({
    [CardCmd.FORMAT_REFRESH]: () => this.heroesChanged(),
  });

  /**
   * Runs after a format change or an unlock. The wanted hero is forgotten before he is taken over,
   * so this happens once. With the panel closed there is no later afterClose to pass him on, so he
   * is reported to the page directly.
   */
  private heroesChanged(): void {
    if (this.isOpen) this.showHeroes();
    const wanted = this._wanted;
    if (!wanted || wanted.disOper()) return;
    this._wanted = undefined;
    if (this.isOpen) this.choose(wanted);
    else this.report(wanted);
  }

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_CARD_OPER, (_id, code, result) => {
      if (!code && result?.nParam1 === CardOper.UNLOCK) this.heroesChanged();
    });
  }

  /** @param kind one of `rollBackKinds` */
  open(kind: number = rollBackKinds.normal): void {
    this._kind = kind;
    this.openMe();
  }

  // ---- the screen

  override initPanel(): void {
    const { listCard, imgBottom } = this._ui;
    UITools.bindListScrollTip(listCard, imgBottom);
  }

  override afterOpen(): void {
    // A wish left from an earlier opening ends here, or a later change could still replace the
    // choice with that hero.
    this._wanted = undefined;
    this.showHeroes();
  }

  private showHeroes(): void {
    const { listCard } = this._ui;
    const stars = starsOf(this._kind);
    const heroes = SysRef.cardBagManager.Cards.filter(({ Star }) => Star >= stars.least && Star <= stars.most);
    // The leading 0 or 1 sets free heroes apart from busy ones before stars count. filter has made
    // a new array, so sorting in place doesn't disturb the manager's own order.
    this._heroes = heroes.sort(by(hero => [hero.disOper() ? 1 : 0, hero.Star, hero.Camp, hero.CardID]));
    listCard.array = this._heroes;
    // The chosen hero may have moved in the new order, so his index is looked up again.
    this.choose(this._chosen);
  }

  private choose(hero?: Card): void {
    const { listCard, labCnt } = this._ui;
    this._chosen = hero;
    listCard.selectedIndex = hero ? this._heroes.indexOf(hero) : -1;
    labCnt.text = hero ? "1/1" : "0/1";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, listCard } = this._ui;
    const cell = listCard.cells.find(one => one.contains(target)) as ChoiceGrid | undefined;
    if (target === btnSure) this.closeMe();
    else if (cell?.dataSource) this.press(cell.dataSource);
  }

  /** Chooses a hero or gives him back. Who is busy stays as he is, but the player may clear the way. */
  private press(hero: Card): void {
    // Above 0 the panel closes to make way; with any other obstacle it stays open. Either way the
    // hero remains wanted and the present choice is kept.
    const obstacle = hero.disOper(true);
    this._wanted = obstacle ? hero : undefined;
    if (!obstacle) this.choose(hero === this._chosen ? undefined : hero);
    else if (obstacle > 0) this.closeMe();
  }

  /** The page shows who was chosen. */
  override afterClose(): void {
    const hero = this._chosen;
    // Cleared so that the next opening starts without a choice; the hero is held in a local for
    // the report.
    this._chosen = undefined;
    this.report(hero);
  }

  private report(hero?: Card): void {
    findPage(this._kind)?.refreshShowRecoveryCard(hero?.CardID ?? -1, hero);
  }
}

/** The stars of the heroes who can be turned back; activities have a table of theirs. */
function starsOf(kind: number): { least: number; most: number } {
  if (kind === rollBackKinds.normal) return { least: leastStar(), most: Number.POSITIVE_INFINITY };
  const stars = (QueryTools.getTplList("mydb_xianshihuitui_tbl") ?? []).map(({ star }) => star);
  // Rows with 5, 7 and 6 stars give the range 5 to 7. Without rows Math.min gives Infinity and
  // Math.max -Infinity, so no hero passes the filter and the list is empty.
  return { least: Math.min(...stars), most: Math.max(...stars) };
}
