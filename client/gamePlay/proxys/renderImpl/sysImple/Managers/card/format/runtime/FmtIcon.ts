import { getFullResUrl } from "#client/game/resource/utils/resUrls";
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
    this._onCamps = chaos.length ? [...plain, ...join(chaos, plain)] : list;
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

/** Gives chaos heroes their camps: those that are missing in a line-up of all camps, else the largest. */
function join(chaos: readonly CampEntry[], plain: readonly CampEntry[]): CampEntry[] {
  const taken = new Set(plain.map(({ camp }) => camp));
  if (taken.size === plain.length && plain.length + chaos.length === CAMPS) {
    const free = CardCamp.campArr.filter(camp => camp !== CHAOS && !taken.has(camp));
    return chaos.map(({ pos }, index) => ({ pos, camp: free[index] }));
  }
  const camp = largest(plain);
  return chaos.map(({ pos }) => ({ pos, camp }));
}

/** The camp with the most heroes. Of the last two that tie for it, the one that stands first in `campSortArr`. */
function largest(plain: readonly CampEntry[]): number {
  let leaders: number[] = [...CardCamp.campSortArr];
  let [best, tied] = [0, false];
  for (let camp = 0; camp < CAMPS; camp++) {
    const count = plain.filter(entry => entry.camp === camp).length;
    if (!count || count < best) continue;
    tied = count === best;
    leaders = tied ? [leaders.at(-1)!, camp] : [camp];
    best = count;
  }
  return CardCamp.campSortArr.find(camp => leaders.includes(camp))!;
}
