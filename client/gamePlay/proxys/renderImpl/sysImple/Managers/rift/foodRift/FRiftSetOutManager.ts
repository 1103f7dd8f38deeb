import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { dreamlandUI } from "#ui/dreamlandUI";
import type { Card } from "../../card/cardBase/Card";
import { CardTool } from "../../card/cardBase/CardTool";
import { AdvFmtType } from "../../card/format/AdvFmtType";
import { CardCamp } from "../../card/type/CardCamp";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import type { Traveller } from "./FRiftCandiFellowCell";

/** The party as the server knows it. */
export interface TroopsInfo {
  /** There is one. */
  bOk: boolean;
  infos: readonly netData.pbFullDataFormationCard[];
}

type Member = Pick<netData.pbFullDataFormationSimple, "playeronlyid" | "cardonlyid" | "cardpos">;

const MOST = 6;
const DEFENDS = "不能出战正防守城池的英雄";

/** Whether a hero can go along: he holds no cell, serves nobody, and stands on no platform. */
export const canTravel = (hero: Card): boolean =>
  CardTool.checkCanFmt(hero, false) && !CardTool.isDefending(hero.OnlyID);

/** Chooses who crosses the dreamland today. */
export class FRiftSetOutManager extends ManagerBase<dreamlandUI> {
  private _setOutInfo: TroopsInfo = { bOk: false, infos: [] };
  /** The party that is being chosen. */
  private _members: Member[] = [];
  /** Where each of them is shown: he keeps his seat while others come and go. */
  private readonly _seats = new Map<number, number>();

  constructor() {
    super(dreamlandUI, undefined, "dreamland.json");
  }

  protected override readonly hears = hearing({
    "7.5": ({ formationType, cardinfos }) => {
      if (formationType !== AdvFmtType.GOD_RIFT) return;
      this._setOutInfo = { bOk: cardinfos.length > 0, infos: cardinfos };
      this.takeParty();
      SysRef.fRiftManager.troopsInfo = this._setOutInfo;
      this.renderFmtInfo();
    },
  });

  /** Asks for a party when there is none; tells whether it did. */
  checkOpen4SetOut(): boolean {
    if (this._setOutInfo.bOk) return false;
    this.openMe();
    return true;
  }

  /** Whether a hero is in the party that is being chosen. */
  selected(heroId: number): boolean {
    return this._members.some(({ cardonlyid }) => cardonlyid === heroId);
  }

  /** The same for any hero of a family. */
  signSelected(family: number): boolean {
    return this._members.some(({ cardonlyid }) => CardTool.getCard(cardonlyid)?.Sign === family);
  }

  private takeParty(): void {
    this._members = this._setOutInfo.infos.map(({ playeronlyid, cardpos, cardinfo }) => ({
      playeronlyid,
      cardonlyid: cardinfo!.cardonlyid,
      cardpos,
    }));
  }

  // ---- the screen

  override initPanel(): void {
    const { listCandiFellows, listSelectedFellows, tabType } = this._ui;
    tabType.selectedIndex = 0;
    tabType.selectHandler = () => this.renderCandidates();
    listCandiFellows.selectHandler = index => {
      const chosen = listCandiFellows.array[index] as Traveller | undefined;
      listCandiFellows.selectedIndex = -1;
      if (chosen) this.toggle(chosen.card);
    };
    listSelectedFellows.selectHandler = index => {
      const left = listSelectedFellows.array[index] as Traveller | undefined;
      listSelectedFellows.selectedIndex = -1;
      if (left) this.toggle(left.card);
    };
  }

  override afterOpen(): void {
    this.takeParty();
    this.renderCandidates();
    this.renderFmtInfo();
  }

  override afterClose(): void {
    this._members = [];
  }

  /** The heroes of a camp, the strongest first. */
  private getCandisOfType(camp: number): Card[] {
    return SysRef.cardBagManager.Cards.filter(({ Camp }) => camp === CardCamp.ALL || Camp === camp).sort(
      (one, other) => other.CP2 - one.CP2 || one.CardID - other.CardID,
    );
  }

  private renderCandidates(): void {
    const { listCandiFellows, tabType } = this._ui;
    const camp = CardCamp.allCampArr[tabType.selectedIndex];
    listCandiFellows.array = this.getCandisOfType(camp).map((card): Traveller => ({ card }));
  }

  /** Draws the party, or leads on when it has set out. */
  private renderFmtInfo(): void {
    if (!this.isOpen) return;
    if (this._setOutInfo.bOk) {
      SysRef.fRiftManager.openMe();
      return this.closeMe();
    }
    const { listCandiFellows, listSelectedFellows, labSelectedCP } = this._ui;
    const heroes = this._members.flatMap(({ cardonlyid }) => CardTool.getCard(cardonlyid) ?? []);
    listSelectedFellows.array = this.seat(heroes);
    labSelectedCP.text = heroes.reduce((sum, { Cp }) => sum + Cp, 0);
    listCandiFellows.refresh();
  }

  /** Whoever is new takes the first free seat. */
  private seat(heroes: readonly Card[]): (Traveller | undefined)[] {
    const { _seats: seats } = this;
    for (const id of seats.keys()) if (!this.selected(id)) seats.delete(id);
    const shown: (Traveller | undefined)[] = Array.from({ length: MOST }, () => undefined);
    for (const card of heroes) {
      const place = seats.get(card.OnlyID);
      if (place !== undefined) shown[place] = { card };
    }
    for (const card of heroes) {
      if (seats.has(card.OnlyID)) continue;
      const free = shown.indexOf(undefined);
      seats.set(card.OnlyID, free);
      shown[free] = { card };
    }
    return shown;
  }

  // ---- choosing

  private toggle(hero: Card): void {
    const { OnlyID, Sign } = hero;
    if (this.selected(OnlyID)) this._members = this._members.filter(({ cardonlyid }) => cardonlyid !== OnlyID);
    else if (CardTool.isDefending(OnlyID)) SendMsgTools.message(DEFENDS);
    else if (this.signSelected(Sign)) SendMsgTools.message("不能重复上阵同一英雄");
    else if (this._members.length < MOST && CardTool.checkCanFmt(hero)) this.add(OnlyID, world.data.OnlyId);
    this.renderFmtInfo();
  }

  private add(cardonlyid: number, playeronlyid: number): void {
    const taken = this._members.map(({ cardpos }) => cardpos);
    let cardpos = 0;
    while (taken.includes(cardpos)) cardpos++;
    this._members.push({ playeronlyid, cardonlyid, cardpos });
  }

  /** The strongest of different families who aren't busy elsewhere; the player hears why one of his best isn't among them. */
  private chooseBest(): void {
    this._members = [];
    const heroes = this.getCandisOfType(CardCamp.ALL);
    for (const { OnlyID, Sign, playerOnlyID } of heroes.filter(canTravel))
      if (this._members.length < MOST && !this.signSelected(Sign)) this.add(OnlyID, playerOnlyID);
    if (heroes.slice(0, MOST).some(({ OnlyID }) => CardTool.isDefending(OnlyID))) SendMsgTools.message(DEFENDS);
    this.renderFmtInfo();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnQuickSetout, btnConfirm } = this._ui;
    if (target === btnQuickSetout) this.chooseBest();
    if (target === btnConfirm) this.confirm();
  }

  private confirm(): void {
    // the server may tell of an empty party while he is asked
    const { _members: setinfos } = this;
    const setOut = (): void => this.sendRpcNotice("7.4", { formationtype: AdvFmtType.GOD_RIFT, setinfos });
    if (!setinfos.length) SendMsgTools.message("最少上阵一个英雄");
    else if (setinfos.length < MOST) MessageBox.showMsg("您的队伍未满，是否确认进入冒险", setOut);
    else setOut();
  }
}

provideManager("fRiftSetOutManager", FRiftSetOutManager);
