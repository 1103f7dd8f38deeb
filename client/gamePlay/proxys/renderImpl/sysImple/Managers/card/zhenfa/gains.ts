import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { AttrEntry } from "../../attr/AttrEntry";
import { type ArrayRow, attributesOf, levelsOf } from "../tpl/ZhenFaTpl";
import { CardCamp } from "../type/CardCamp";

/** What an array gives to the places of a line-up, as lists show it: a row a place, back and front side by side. */
const placeRows = (attrsOf: (place: number) => AttrEntry[]) =>
  CardCamp.NORMAL_POS.map(place => ({
    pos: { skin: getFullResUrl("uiAtlasClip", "zhenfa", `img_zfz${place + 1}.png`) },
    attr: attrsOf(place),
  }));

const entriesOf = (row: ArrayRow | undefined, place: number): AttrEntry[] =>
  attributesOf(row, place).map(({ type, value }) => ({ type, value, twoWord: true }));

/** What an array gives at a level. */
export const gainsAt = (type: number, level: number) => placeRows(place => entriesOf(levelsOf(type)[level - 1], place));

/** The same with what the next level adds; before the first one all is still to come. */
export function gainsWithNext(type: number, level: number) {
  const rows = levelsOf(type);
  const now = rows[Math.max(0, level - 1)];
  return placeRows(place => {
    const next = entriesOf(rows[level], place);
    return entriesOf(now, place).map((entry, index) => ({
      ...entry,
      value: level ? entry.value : 0,
      nextValue: next[index]?.value ?? 0,
    }));
  });
}

/** "【鱼鳞阵.3级】" */
export const titleOf = (type: number, level: number): string => `【${levelsOf(type)[0]?.name}.${level}级】`;
