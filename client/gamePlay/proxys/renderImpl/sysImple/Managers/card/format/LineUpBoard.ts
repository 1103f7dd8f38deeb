import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { HTMLColor } from "#client/game/acg/render/sysTools/utils/HTMLColor";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { powerInLineUp } from "#client/gamePlay/rules/combatPower";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { Framework } from "#client/vudra/framework/Framework";
import type { Point } from "#engine/Container";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { by } from "../../bags/itemOrders";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { attributesAt } from "../tpl/ZhenFaTpl";
import { CardCamp } from "../type/CardCamp";
import { CardFormatType } from "./CardFormatType";
import { type FormatPlaces, type FormatUnit, findOwned } from "./FormatStore";
import { LineUpKeeper } from "./LineUpKeeper";
import { joinScreens } from "./lineUpScreens";
import type { FormatNumBox } from "./runtime/FormatNumBox";
import type { TeamGroupDraft } from "./TeamGroupDraft";

/** How a hero of the list stands to the line-up. */
export interface Standing {
  /** The hero is in the line-up, or in another team of its group. */
  ticked: boolean;
  /** Somebody of his family is in it. */
  masked: boolean;
  /** The line-up type of the other team in which he is, 0 for none. */
  mulTeamType: number;
  /** The group has as many heroes of his family as it may have: their number, else 0. */
  mulSign: number;
}

const STAR_CAP = 600;
/** Heroes of a family in the three teams of a group. */
const MOST_OF_FAMILY = 2;

export const places = Array.from({ length: PLACES }, (_, place) => place);

/** A line-up that the player puts together: the figures on its six places, and the heroes who could stand there. */
export class LineUpBoard extends LineUpKeeper {
  /** The line-up that is shown, as the player has changed it. */
  protected _type: number = CardFormatType.HUNT;
  protected _saveData: FormatPlaces = {};
  /** The line-up with which the player began, written down. */
  private _start = "";
  /** The teams with which it fights, if it is one of a group. */
  protected _group?: TeamGroupDraft;
  /** The heroes to choose from, in place of the whole roster. */
  protected _candiArr?: readonly Card[];
  /** The chosen formation array, 0 for none. */
  protected _zhenfa1 = 0;
  private _boxes: readonly FormatNumBox[] = [];

  override initPanel(): void {
    const { _ui: ui } = this;
    joinScreens(ui, this);
    this._boxes = [ui.box1, ui.box2, ui.box3, ui.box4, ui.box5, ui.box6];
    ui.tabBelong.selectHandler = () => {
      this.renderBag();
      ui.listCard.scrollTo(0);
    };
  }

  // ---- the heroes to choose from

  /** Fills the list with the heroes of the camp that the player has chosen. */
  protected renderBag(): void {
    const { tabBelong, listCard } = this._ui;
    const camp = CardCamp.allCampArr[Math.max(0, tabBelong.selectedIndex)];
    const heroes = this._candiArr ?? SysRef.cardBagManager.Cards;
    const shown = heroes.filter(hero => camp === CardCamp.ALL || hero.Camp === camp);
    listCard.array = shown.sort(by(hero => this.rankOf(hero)));
  }

  /** Where a hero stands in the list: lower numbers come first. */
  protected rankOf({ Star, Level, CardID }: Card): number[] {
    return [-Star, -Level, -CardID];
  }

  /** The hero of an id; `type` is his line-up, for screens that keep heroes by line-ups. */
  getCard(heroId: number, _type = -1): Card | undefined {
    return findOwned(heroId);
  }

  standingOf(hero: Card): Standing {
    const id = hero.OnlyID || hero.CardID;
    const team = this._group?.teamOf(id) ?? 0;
    const isInGroup = team !== 0;
    const isFull = (this._group?.countFamily(hero.Sign) ?? 0) >= MOST_OF_FAMILY;
    return {
      ticked: isInGroup || this.SaveTeams.includes(id),
      masked: isInGroup || this.SaveCard.includes(hero.Sign),
      mulTeamType: team === this._type ? 0 : team,
      mulSign: isFull ? MOST_OF_FAMILY : 0,
    };
  }

  // ---- who stands where

  /** Begins anew with what is saved, or with what the teams of the group are now. */
  protected renderPanel(): void {
    this._start = JSON.stringify(this.startPlaces);
    this._saveData = this._group?.placesOf(this._type) ?? this.startPlaces;
    this.showPlaces();
  }

  /** The server has told something: what the player has changed stays, unless this line-up is another one there now. */
  protected renewPanel(): void {
    if (JSON.stringify(this.startPlaces) === this._start) this.showPlaces();
    else this.renderPanel();
  }

  private showPlaces(): void {
    this.dropAbsent();
    this._ui.labMyName.text = StrTools.cutSrvSuffix(LoginInfo.loginRole);
    this.renderTeam();
  }

  /** Whom the player finds in the line-up. */
  protected get startPlaces(): FormatPlaces {
    return structuredClone(this.Data[this._type] ?? {});
  }

  /** Who has gone, or may no longer come along, would stand unseen in a place that nobody else gets. */
  private dropAbsent(): void {
    for (const place of places) {
      const unit = this._saveData[place];
      if (unit && !this.mayStay(this.getCard(unit.cardonlyid))) delete this._saveData[place];
    }
  }

  /** Whether somebody whom the player finds in the line-up can still go. */
  protected mayStay(hero: Card | undefined): boolean {
    return hero !== undefined;
  }

  /** Something has changed: the line-up is drawn at the end of the frame, however much it was. */
  protected teamChanged(): void {
    timer.callLater(this, this.renderTeam);
  }

  private renderTeam(): void {
    this._boxes.forEach((box, place) => {
      const unit = this._saveData[place];
      if (box.dataSource !== unit) box.dataSource = unit;
    });
    this._ui.listCard.refresh();
    this.refreshMyFmt();
    this.refreshCP();
    this.refreshDestiny();
  }

  /** The heroes in the line-up, with their places. */
  protected get placed(): { hero: Card; pos: number }[] {
    return Object.entries(this._saveData).flatMap(([pos, { cardonlyid }]) => {
      const hero = this.getCard(cardonlyid);
      return hero ? [{ hero, pos: Number(pos) }] : [];
    });
  }

  /** The ids of the heroes in the line-up. */
  get SaveTeams(): number[] {
    return this.placed.map(({ hero }) => hero.OnlyID);
  }

  /** Their families. */
  get SaveCard(): number[] {
    return this.placed.map(({ hero }) => hero.Sign);
  }

  /** The place of a hero, -1 when he isn't there. */
  getSaveCardPos(heroId: number): number {
    return places.find(place => this._saveData[place]?.cardonlyid === heroId) ?? -1;
  }

  /** Puts a hero on the first free place; false when that can't be. */
  addCard(hero: Card): boolean {
    if (!this._ui || !CardTool.checkCanFmt(hero)) return false;
    const place = places.find(free => !this._saveData[free]);
    if (place === undefined) SendMsgTools.message("上阵英雄已满");
    else this._saveData[place] = this.makeUnit(hero, place);
    this.teamChanged();
    return place !== undefined;
  }

  protected makeUnit({ OnlyID, playerOnlyID, Data }: Card, postype: number): FormatUnit {
    return { cardonlyid: OnlyID, belongtype: this._type, postype, playerOnly: playerOnlyID, disInfo: Data.disInfo };
  }

  /** Takes a hero out; with `fromType` out of another team of the group. False when he has to stay. */
  delCard({ OnlyID }: Card, fromType = -1): boolean {
    const team = fromType < 0 ? this._saveData : this._group!.placesOf(fromType);
    for (const place of places) if (team[place]?.cardonlyid === OnlyID) delete team[place];
    this.teamChanged();
    return true;
  }

  /** Fetches a hero from another team of the group; he stays there when this one is full. */
  replaceCard(heroId: number, fromType: number): void {
    const hero = this.getCard(heroId);
    if (hero && this.addCard(hero)) this.delCard(hero, fromType);
  }

  /** A hero was dropped: the place below him gets him, and who stands there goes where he came from. */
  checkPos(point: Point, from = 0): void {
    const to = places.find(place => place !== from && this._boxes[place].acceptDrop(point));
    if (to !== undefined) this.swapCard(from, to);
  }

  swapCard(one: number, other: number): void {
    const { [one]: first, [other]: second } = this._saveData;
    this.put(first, other);
    this.put(second, one);
    this.teamChanged();
  }

  private put(unit: FormatUnit | undefined, place: number): void {
    if (unit) this._saveData[place] = { ...unit, postype: place };
    else delete this._saveData[place];
  }

  // ---- choosing by itself

  /** Puts the strongest heroes of the list in place of those who are there. */
  protected autoFormat(): void {
    for (const { hero } of this.placed) this.delCard(hero);
    for (const hero of this.getCandiArr()) this.addCard(hero);
  }

  /** The strongest heroes who may stand together, those first who hold the front. */
  protected getCandiArr(): Card[] {
    return this.findStrongest().sort((a, b) => a.job - b.job);
  }

  protected findStrongest(): Card[] {
    const listed = this._ui.listCard.array as readonly Card[];
    const strongest = listed.map(hero => ({ hero, power: hero.Cp })).sort((a, b) => b.power - a.power);
    return this.choose(strongest.map(({ hero }) => hero));
  }

  /** The first of these heroes who may stand together. */
  protected choose(heroes: readonly Card[], most = PLACES): Card[] {
    const chosen = new Map<number, Card>();
    for (const hero of heroes) {
      if (chosen.size === most) break;
      if (!chosen.has(hero.Sign) && this.isFree(hero) && this.canAdd2Candi(hero)) chosen.set(hero.Sign, hero);
    }
    return [...chosen.values()];
  }

  private isFree(hero: Card): boolean {
    const { ticked, mulSign } = this.standingOf(hero);
    return !ticked && !mulSign && CardTool.checkCanFmt(hero, false);
  }

  /** Whether a hero may be chosen without the player. */
  protected canAdd2Candi(_hero: Card): boolean {
    return true;
  }

  // ---- what the line-up is worth

  /** Shows its camps. */
  protected refreshMyFmt(): void {
    this._ui.boxMyFmt.loadFmt(this.placed.map(({ hero, pos }) => ({ pos, camp: hero.Camp })));
  }

  protected refreshCP(): void {
    const power = Math.round(this.placed.reduce((sum, { hero }) => sum + this.getZhenfaCp(hero), 0));
    const saved = this._store.cp[this._type] ?? 0;
    const { labCP, labChange } = this._ui;
    labCP.text = Framework.getInstance().isDebug ? `${power} //${saved}` : power;
    const change = saved ? power - this.powerBefore : 0;
    labChange.text = change > 0 ? `+${change}` : change || "";
    labChange.color = change > 0 ? HTMLColor.QUALITY_GREEN : HTMLColor.QUALITY_RED;
  }

  /** What the saved line-up is worth, counted in the same way: the server's number may hold more than that. */
  private get powerBefore(): number {
    const array = this._store.arrayOf(this._type);
    const powers = Object.entries(this.Data[this._type] ?? {}).map(([place, { cardonlyid }]) => {
      const hero = this.getCard(cardonlyid);
      return hero ? this.powerAt(hero, array, Number(place)) : 0;
    });
    return Math.round(powers.reduce((sum, power) => sum + power, 0));
  }

  /** A hero's combat power on his place, where the formation array may help him. */
  protected getZhenfaCp(hero: Card): number {
    return this.powerAt(hero, this._zhenfa1, this.getSaveCardPos(hero.OnlyID));
  }

  protected powerAt(hero: Card, array: number, place: number): number {
    const gains = attributesAt(array, SysRef.cardFormatManager.zhenfaLev, place);
    const { UnAddAttrs: attributes, Camp: camp } = hero;
    return gains ? powerInLineUp({ attributes, camp, skillPower: CardTool.getBonusCP(hero.Data) }, gains) : hero.Cp;
  }

  private refreshDestiny(): void {
    const most = QueryTools.findTpl(STAR_CAP, "mydb_quanju_tbl")?.value ?? 0;
    const stars = Object.values(this._saveData).map(unit => Math.min(most, this.starOf(unit)));
    this._ui.labDesLev.text = `Lv${stars.reduce((sum, star) => sum + star, 0)}`;
  }

  private starOf({ cardonlyid, disInfo }: FormatUnit): number {
    return this.getCard(cardonlyid)?.Star ?? QueryTools.findTpl(disInfo?.cardid ?? 0, "mydb_cardobj_tbl")?.star ?? 0;
  }
}
