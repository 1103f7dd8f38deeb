import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { joinCamps } from "#client/gamePlay/rules/campBonuses";
import { Box } from "#engine/controls/Box";
import type { Picture } from "#engine/Picture";
import { CardCamp } from "../../type/CardCamp";

/** A hero of a line-up: his position and the camp that he counts as. */
export interface CampEntry {
  pos: number;
  camp: number;
}

const CAMPS = 6;
const CHAOS = CardCamp.specialCamp[0];
/** Which picture shows the hero of each position. */
const places = [1, 0, 2, 4, 5, 3];
const gems = ["img_hong.png", "img_lan.png", "img_lv.png", "img_zi.png", "img_hui.png", "img_huang.png"];

/** The camps of a line-up. Chaos heroes count as whichever camp suits it best. */
export class FmtIcon extends Box {
  private _onCamps: readonly CampEntry[] = [];
  private _chaos = 0;

  /** The line-up with a camp for each chaos hero. */
  get onCamps(): readonly CampEntry[] {
    return this._onCamps;
  }

  /** How many chaos heroes there are. */
  get haveSpecialCamp(): number {
    return this._chaos;
  }

  loadFmt(list: readonly CampEntry[]): void {
    const chaos = list.filter(({ camp }) => camp === CHAOS);
    const plain = list.filter(({ camp }) => camp !== CHAOS);
    this._chaos = chaos.length;
    const joined = joinCamps(
      plain.map(({ camp }) => camp),
      chaos.length,
    );
    this._onCamps = chaos.length ? [...plain, ...chaos.map(({ pos }, index) => ({ pos, camp: joined[index] }))] : list;
    for (const place of places) this.gemAt(place).visible = false;
    for (const { pos, camp } of this._onCamps) {
      const gem = this.gemAt(places[pos]);
      gem.skin = getFullResUrl("uiACBase", gems[camp]);
      gem.visible = true;
    }
  }

  private gemAt(place: number): Picture {
    return this.getChildByName<Picture>(`img${place}`)!;
  }

  /** How many heroes each camp has, the largest first. */
  static sortFmt(list: readonly CampEntry[]): { camp: number; num: number }[] {
    const counts = Array.from({ length: CAMPS }, (_, camp) => ({
      camp,
      num: list.filter(entry => entry.camp === camp).length,
    }));
    return counts.sort((a, b) => b.num - a.num || a.camp - b.camp);
  }
}
