import { world } from "#client/game/acg/logic/world";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { pbSetFullDataFormationRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardFormatCmd } from "./CardFormatCmd";
import { CardFormatManager } from "./CardFormatManager";
import type { FormatUnit } from "./FormatStore";

/** Line-ups of the adventure lie behind the player's others in the same store. */
const _advFmtOff = 10_000;
const RELIC_PLACE = -1;

const keyOf = (type: number): number => (type < _advFmtOff ? type + _advFmtOff : type);

/**
 * The line-ups of modes whose heroes bring the life that earlier fights have left them, and to which others may lend heroes;
 * the types are those of `AdvFmtType`. Each mode tells who can be chosen, and goes on when its line-up is saved.
 */
export class AdvFmtManager extends CardFormatManager {
  /** The line-up that is open. */
  protected _fmtType = -1;
  /** Who can be sent, by their ids, in each mode. */
  private readonly _candidates = new Map<number, ReadonlyMap<number, Card>>();

  override getNoticeList(): string[] {
    return [CardFormatCmd.MSG_FULL_FORMAT, CardFormatCmd.MSG_ABI_CHANGE];
  }

  override initManager(): void {
    this.hearResult(CardFormatCmd.REQ_FULL_FORMAT, [pbSetFullDataFormationRet.SUCC], () => this.saved());
  }

  override exeNotice(notice: TotemNotice): void {
    if (notice.getName() === CardFormatCmd.MSG_FULL_FORMAT) this.readLineUp(notice.getBody());
    else super.exeNotice(notice);
  }

  private readLineUp(message: netData.pbFullDataFormationInfo): void {
    const { formationType, cardinfos, godweapons, publicinfos } = message;
    const belongtype = keyOf(formationType);
    const { zhenfatype = 0, zhenfalev = 0 } = publicinfos[0]?.publicinfo ?? {};
    const infos = cardinfos.map(({ playeronlyid: playerOnly, curhp: hprate, cardpos: postype, cardinfo }) => {
      const cardonlyid = CardTool.getHireOnlyID(cardinfo?.cardonlyid ?? 0, playerOnly) as number;
      return { playerOnly, cardonlyid, belongtype, postype, hprate };
    });
    const relics = godweapons
      .filter(({ isfusion }) => !isfusion)
      .map(({ godweapon }) => ({ belongtype, godweaponindex: godweapon?.index ?? 0 }));
    this._store.forget(belongtype);
    this.updateDataOld({ infos, belongtype, godweapons: relics, zhenfatype, zhenfalev });
  }

  // ---- opening

  /**
   * Opens the line-up of a mode.
   * @param candidates who can be chosen; the whole roster unless told
   * @param saved runs each time that the line-up was saved, until the screen closes
   */
  open4Fmt(type: number, candidates: readonly Card[] = SysRef.cardBagManager.Cards, saved?: () => void): void {
    for (const { OnlyID, Data } of candidates) Data.fighting = CardTool.isDefending(OnlyID);
    this._fmtType = type;
    this._candiArr = candidates;
    this.openID(keyOf(type), saved, undefined, true);
  }

  override afterClose(): void {
    super.afterClose();
    // other line-ups take them
    for (const { Data } of this._candiArr ?? []) Data.fighting = false;
  }

  // ---- who can be sent

  setCandi(type: number, heroes: readonly Card[]): void {
    this._candidates.set(type, new Map(heroes.map(hero => [hero.OnlyID, hero])));
  }

  override getCard(heroId: number, type = this._fmtType): Card | undefined {
    const candidates = this._candidates.get(type);
    return candidates ? candidates.get(heroId) : super.getCard(heroId);
  }

  /** Heroes of other players come first. */
  protected override rankOf(hero: Card): number[] {
    return [hero.playerOnlyID === world.data.OnlyId ? 1 : 0, ...super.rankOf(hero)];
  }

  /** The server refuses a team with somebody who holds a cell of the territories. */
  protected override mayStay(hero: Card | undefined): boolean {
    return hero !== undefined && !hero.Data.fighting;
  }

  protected override canAdd2Candi({ ext, Data }: Card): boolean {
    return ext?.hpnow !== 0 && !Data.fighting;
  }

  // ---- for others, by the types of `AdvFmtType`

  /** As for other line-ups; with `withLife` each hero learns what life the line-up says that he has left. */
  override getCardsOfType(type: number, placed: true, withLife?: boolean): (Card | undefined)[];
  override getCardsOfType(type: number, placed?: false, withLife?: boolean): Card[];
  override getCardsOfType(type: number, placed = false, withLife = false): (Card | undefined)[] {
    const cards: (Card | undefined)[] = [];
    for (const { cardonlyid, postype = 0, hprate } of this.unitsOf(type)) {
      const card = this.getCard(cardonlyid, type);
      if (card) cards[postype] = card;
      if (card?.ext && withLife) card.ext.hprate = hprate;
    }
    return placed ? cards : cards.filter(card => card !== undefined);
  }

  private unitsOf(type: number): FormatUnit[] {
    return Object.values(this.Data[keyOf(type)] ?? {});
  }

  override getCP(type: number): number {
    const array = this.getZhenfa(type);
    const powers = this.getCardsOfType(type, true).map((card, place) => (card ? this.powerAt(card, array, place) : 0));
    return Math.round(powers.reduce((sum, power) => sum + power, 0));
  }

  override getZhenfa(type: number): number {
    return super.getZhenfa(keyOf(type));
  }

  override getFmtsByID(heroId: number): number[] {
    return super.getFmtsByID(heroId).map(type => type - _advFmtOff);
  }

  /** Of a lent hero his player has told it. */
  protected override powerAt(hero: Card, array: number, place: number): number {
    return hero.Data.disInfo?.hireScoreVal || super.powerAt(hero, array, place);
  }

  // ---- saving

  /** The mode goes on also when nothing has changed. */
  protected override reqSave(): void {
    const heroes = Object.values(this._saveData).map(({ playerOnly, cardonlyid, postype }) => ({
      playeronlyid: playerOnly,
      cardonlyid: CardTool.getSrcOnlyID(cardonlyid),
      cardpos: postype,
    }));
    const relic = { playeronlyid: world.data.OnlyId, cardonlyid: this.Relic1, cardpos: RELIC_PLACE };
    this.sendRpcNotice(CardFormatCmd.REQ_FULL_FORMAT, {
      formationtype: this._fmtType,
      setinfos: this.Relic1 ? [...heroes, relic] : heroes,
      zhenfatype: this.zhenFa,
    });
  }
}

provideManager("advFmtManager", AdvFmtManager);
