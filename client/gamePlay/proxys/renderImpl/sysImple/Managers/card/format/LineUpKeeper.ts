import { ACGRender } from "#client/game/acg/render/ACGRender";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { SysRef } from "#sys/SysRef";
import type { yingxiongbuzhenUI } from "#ui/yingxiongbuzhenUI";
import { ManagerBase } from "../../ManagerBase";
import type { Card } from "../cardBase/Card";
import { CardCmd } from "../cmd/CardCmd";
import { CardFormatCmd } from "./CardFormatCmd";
import { CardFormatType } from "./CardFormatType";
import { FormatModels } from "./FormatModels";
import { type FormatPlaces, FormatStore, type FormatTeam, type FullFormat } from "./FormatStore";

/** Knows the line-ups of the player as the server tells them: who stands where, and how strong that is. */
export class LineUpKeeper extends ManagerBase<yingxiongbuzhenUI> {
  protected readonly _store = new FormatStore();
  private readonly _models = new FormatModels();

  /** Screens that are made when they are first wanted have missed what the server told at the login. */
  override setUp(): void {
    super.setUp();
    const main: unknown = SysRef.cardFormatManager;
    if (main instanceof LineUpKeeper && this.getNoticeList().includes(CardFormatCmd.MSG_FORMAT))
      this._store.copy(main._store);
  }

  override getNoticeList(): string[] {
    return [CardFormatCmd.MSG_FORMAT, CardFormatCmd.MSG_ABI_CHANGE];
  }

  override exeNotice(notice: TotemNotice): void {
    if (notice.getName() === CardFormatCmd.MSG_FORMAT) this.updateData(notice.getBody());
    else this.updateScores(notice.getBody<netData.stSyncFightScore>().scores);
  }

  // ---- the server's messages

  protected updateData(formation: netData.pbFormation): void {
    this._store.read(formation);
    if (this._store.data[CardFormatType.HUNT]) this.showPower();
    if (this.isMain) this._models.hold(this.getCardsOfType(CardFormatType.HUNT));
    this.storeChanged();
    if (this.isMain) this.tell(CardCmd.FORMAT_REFRESH);
  }

  private updateScores(scores: readonly number[]): void {
    const { cp } = this._store;
    const isNew = scores.length > 0 && cp[CardFormatType.HUNT] !== scores[CardFormatType.HUNT];
    Object.assign(cp, scores);
    if (isNew) this.showPower();
    this.storeChanged();
  }

  /** Called when the server has told something new. */
  protected storeChanged(): void {}

  /** The others are line-up screens of single features. */
  protected get isMain(): boolean {
    return SysRef.cardFormatManager === (this as LineUpKeeper);
  }

  /** Takes over one line-up as the messages of some modes bring it. */
  updateDataOld(format: FullFormat): void {
    this._store.merge(format);
    this.updateScores(format.formationFightScore ?? []);
    this.tell(CardCmd.FORMAT_REFRESH);
  }

  /** The combat power of the main line-up is the player's. */
  private showPower(): void {
    if (!this.isMain) return;
    MyLogicData.Ability.FightScore = this.getCP(CardFormatType.HUNT);
    this.tell("masterAbilityChange");
  }

  private tell(name: string): void {
    ACGRender.proxy?.commandHandler(name);
  }

  // ---- for others

  /** All line-ups, or one; the three teams of a group come together. */
  getDataByType(type: number, all: true): Readonly<Record<number, FormatPlaces>>;
  getDataByType(type: number, all?: false): FormatTeam[];
  getDataByType(type: number, all = false): Readonly<Record<number, FormatPlaces>> | FormatTeam[] {
    return all ? this.Data : this._store.teamsOf(type);
  }

  /** The formation array, 0 for none. */
  getZhenfa(type: number): number {
    return this._store.arrayOf(type);
  }

  getBeauty(type: number): readonly number[] {
    return this._store.beautys[type] ?? [];
  }

  getRelic(type: number): number | undefined {
    return this._store.relic[type];
  }

  getCP(type: number): number {
    return this._store.cp[type] ?? 0;
  }

  isInTeam(heroId: number): boolean {
    return this._store.isInTeam(heroId);
  }

  isInTeamType(heroId: number, type: number): boolean {
    return this._store.isInTeamType(heroId, type);
  }

  /** The place of a hero, -1 when he isn't there. */
  getCardPosOfType(type: number, heroId: number): number {
    return this._store.placeOf(type, heroId);
  }

  /** The heroes by their places. */
  getCardsDicOfType(type: number): Readonly<Record<number, Card>> {
    return this._store.cardsOf(type);
  }

  /** The heroes in the order of their places; with `placed` each at his place of the list, where others are empty. */
  getCardsOfType(type: number, placed: true): (Card | undefined)[];
  getCardsOfType(type: number, placed?: false): Card[];
  getCardsOfType(type: number, placed = false): (Card | undefined)[] {
    const cards = this._store.cardsOf(type);
    return placed ? Object.assign([], cards) : Object.values(cards);
  }

  /** The types of the line-ups in which a hero stands. */
  getFmtsByID(heroId: number): number[] {
    return this._store.typesOf(heroId);
  }

  /** The templates of all heroes in line-ups, each once. */
  get Cards(): number[] {
    return this._store.templates;
  }

  /** The ids of all heroes in line-ups, each once. */
  get Teams(): readonly number[] {
    return this._store.teams;
  }

  get Data(): Readonly<Record<number, FormatPlaces>> {
    return this._store.data;
  }

  get Relic(): Readonly<Record<number, number>> {
    return this._store.relic;
  }

  /** The relic that the editor shows for the main line-up; -1 before there is one. */
  get StageRelic(): number {
    return this._store.saveRelic[CardFormatType.HUNT] ?? -1;
  }

  /** The level of the player's formation arrays. */
  get zhenfaLev(): number {
    return this._store.zhenfaLev;
  }
  set zhenfaLev(level: number) {
    this._store.zhenfaLev = level;
  }
}
