import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { type Lent, readLent, type TrialStage } from "#client/gamePlay/rules/heroTrial";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { Card } from "../../../card/cardBase/Card";
import { CardFormatManager } from "../../../card/format/CardFormatManager";
import { CardFormatType } from "../../../card/format/CardFormatType";
import type { FormatPlaces } from "../../../card/format/FormatStore";
import { CardPracCmd } from "../CardPracCmd";

/** The hero whom the trial is about. Those of the pool are counted on from him. */
const PRESET = -1;
const RELIC_PLACE = -1;
/** Where a treasure is worn. */
const TREASURE_SLOT = 4;

/** The line-up of a stage: it consists of heroes whom the stage lends, and one of them has to stay. */
export class CardPracFmtPanel extends CardFormatManager {
  static readonly getMe = single(() => create(CardPracFmtPanel));

  private _index = 0;
  private _stage?: TrialStage;
  private _preCard?: Card;
  private _preCards: readonly Card[] = [];

  override initManager(): void {}

  /** Opens the line-up of a stage. */
  openStage(stage: TrialStage): void {
    this._index = stage.index;
    this._stage = stage;
    this.openID(CardFormatType.HUNT, undefined, undefined, true);
  }

  override afterOpen(): void {
    this.lend(this._stage!);
    super.afterOpen();
    // what the player's own line-up is worth says nothing about lent heroes
    const { imgTab, pTab, labChange } = this._ui;
    imgTab.visible = pTab.visible = labChange.visible = false;
  }

  private lend(stage: TrialStage): void {
    const { preset, place, pool } = readLent(stage);
    this._preCard = makeHero(preset, PRESET);
    this._preCards = pool.map((hero, index) =>
      hero.template === preset.template ? this._preCard! : makeHero(hero, PRESET - 1 - index),
    );
    this._candiArr = this._preCards;
    this._saveData = { [place]: this.makeUnit(this._preCard, place) };
  }

  /** What stands on the screen is all that there is. */
  override get Data(): Readonly<Record<number, FormatPlaces>> {
    return { [CardFormatType.HUNT]: this._saveData };
  }

  override getRelic(type: number): number | undefined {
    return SysRef.cardFormatManager.getRelic(type);
  }

  override getZhenfa(type: number): number {
    return SysRef.cardFormatManager.getZhenfa(type);
  }

  override getCard(heroId: number): Card | undefined {
    return heroId === PRESET ? this._preCard : this._preCards.find(({ OnlyID }) => OnlyID === heroId);
  }

  // ---- who stands there

  override addCard(hero: Card): boolean {
    const place = Array.from({ length: PLACES }, (_, free) => free).find(free => !this._saveData[free]);
    if (place === undefined) SendMsgTools.message("上阵英雄已满");
    else this._saveData[place] = this.makeUnit(hero, place);
    this.teamChanged();
    return place !== undefined;
  }

  override delCard(hero: Card): boolean {
    if (hero.OnlyID !== PRESET) return super.delCard(hero);
    SendMsgTools.message("该英雄无法下阵");
    return false;
  }

  protected override autoFormat(): void {
    for (const { hero } of this.placed) if (hero.OnlyID !== PRESET) super.delCard(hero);
    for (const hero of this.getCandiArr().slice(0, PLACES - this.placed.length)) this.addCard(hero);
  }

  protected override reqSave(): void {
    const setinfos = this.placed.map(({ hero, pos }) => ({ itemid: hero.CardID, itemcount: pos }));
    if (this.Relic1) setinfos.push({ itemid: this.Relic1, itemcount: RELIC_PLACE });
    this.sendRpcNotice(CardPracCmd.REQ_CHA, { nIndex: this._index, setinfos, zhenfatype: this.zhenFa });
  }
}

function makeHero({ template, rank, level, treasure, treasureLevel }: Lent, cardonlyid: number): Card {
  const hero = new Card({ cardid: template, lev: level, insqua: rank, cardonlyid });
  // nobody's: what the player's own heroes gain doesn't count for him
  hero.playerOnlyID = PRESET;
  const row = treasure ? QueryTools.getTplList("mydb_yibao_tbl_utf8")?.find(({ id }) => id === treasure) : undefined;
  const worn =
    row && QueryTools.readItemTemplate({ dwBaseId: row.id, btIndex: TREASURE_SLOT, jewIntens: treasureLevel });
  hero.Data.disInfo = { cardid: template, cardlev: level, cardqualev: rank, equips: worn ? [worn] : [] };
  return hero;
}
