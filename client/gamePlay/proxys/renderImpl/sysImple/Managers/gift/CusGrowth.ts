import { world } from "#client/game/acg/logic/world";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { GrowthGift } from "#client/gamePlay/rules/growthPacks";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCamp } from "../card/type/CardCamp";

/** The strongest of them by star. */
const best = (heroes: readonly Card[]): Card | undefined => heroes.toSorted((a, b) => b.Star - a.Star)[0];

/** The offers for one hero, whom the player chooses for good. */
export class CusGrowth {
  private _info?: netData.stSyncDzczData;
  /** The end of the offer, in seconds. */
  endtime = 0;
  /** The hero whom he looks at; nothing is settled yet. */
  selected?: Card;
  /** The player hasn't looked at it since it began. */
  isNew = false;

  /** Takes in how it stands; tells whether he has chosen his hero just now. */
  learn(info: netData.stSyncDzczData): boolean {
    const wasRunning = this.isRunning;
    const isFirstLock = this._info?.herobaseid === 0 && info.herobaseid !== 0;
    this._info = info;
    this.endtime = info.timesec > 0 ? world.data.srvSysSec + info.timesec : 0;
    if (this.isRunning && !wasRunning) this.isNew = true;
    if (info.herobaseid || !this.isRunning) this.selected = undefined;
    return isFirstLock;
  }

  get isRunning(): boolean {
    return world.data.srvSysSec < this.endtime;
  }

  /** The family of the hero whom he has chosen for good, 0 for none. */
  get lockedSign(): number {
    return this._info?.herobaseid ?? 0;
  }

  /** The family that the offers are for: chosen, looked at, or none. */
  private get sign(): number {
    return this.lockedSign || (this.selected?.Sign ?? 0);
  }

  private static get rows(): GrowthGift[] {
    return TplTable.getTbl("mydb_ChengZhangLiBao_tbl")
      .getTplUnits({})
      .filter(({ isCus }) => isCus)
      .sort((a, b) => a.index - b.index);
  }

  /** The row of its tab. */
  static get tab(): GrowthGift | undefined {
    return CusGrowth.rows.find(({ serType }) => !serType);
  }

  boughtOf({ heroId }: GrowthGift): number {
    return this._info?.infos.find(({ itemid }) => itemid === heroId)?.itemcount ?? 0;
  }

  /** What is sold; what is sold out stands last. */
  get goods(): GrowthGift[] {
    const isOut = (row: GrowthGift): number => Number(this.boughtOf(row) >= row.limitNum);
    return CusGrowth.rows.filter(({ serType }) => serType === this.sign).sort((a, b) => isOut(a) - isOut(b));
  }

  /** The hero of the offers: the player's best, or one that nobody owns. */
  get hero(): Card | undefined {
    const [row] = this.sign ? this.goods : [];
    return row && (best(CardTool.getCardsBySign(this.sign)) ?? CardTool.genCard(row.heroId));
  }

  /** His chosen hero has the star that an offer asks for. */
  isAvailable({ heroId }: GrowthGift): boolean {
    const own = best(CardTool.getCardsBySign(this.lockedSign));
    return this.lockedSign > 0 && own !== undefined && own.Star >= CardTool.genCard(heroId).Star;
  }

  /** The heroes of a camp who can be chosen. */
  static heroesOf(camp: number): Card[] {
    const rows = CusGrowth.rows.filter(({ heroId }) => heroId);
    const heroes = rows
      .filter(({ serType }, index) => rows.findIndex(row => row.serType === serType) === index)
      .map(({ heroId }) => CardTool.genCard(heroId));
    return heroes.filter(({ Camp }) => camp === CardCamp.ALL || Camp === camp);
  }
}
