/*
 * Fills the box of fates for one hero: first the fates he has, sorted by place, then an empty
 * entry for each cell from 0 to 3 that none of them names. The fates come from the record of a
 * real hero, or else from a text in his row. Rendering also replaces the map that findWearer
 * reads, so its answers hold for the hero rendered last.
 */
import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { PK5UI } from "#ui/PK5UI";
import { placesOf, placeTypes } from "../../fate/tpl/FateGridTpl";
import { FunID } from "../../Others/FunID";
import { InfoSection } from "./InfoSection";
import { recordOf, type ShownCard, showcase } from "./ShownCard";

type Fate = Pick<netData.stItemForFate, "baseId" | "level" | "cellIndex"> & { onlyId?: number };

/** His fates; those that he has stand before empty cells. */
export class FateSection extends InfoSection {
  protected override readonly functions = [FunID.FATE];
  protected override readonly cell = "gamePlay.proxys.renderImpl.sysImple.Managers.fate.runtime.PartnerFateGrid";

  private readonly _fate: readonly number[] = [0, 1, 2, 3];
  /** By the fates' own ids. */
  private _fateEquip = new Map<number, ShownCard>();

  constructor(ui: PK5UI) {
    super(ui, ui.boxFate);
  }

  /** The hero, when he is the one in view who has a fate. */
  findWearer(fate: number): ShownCard | undefined {
    return this._fateEquip.get(fate);
  }

  protected override render(hero: ShownCard): void {
    const worn = recordOf(hero)?.fates;
    const order = worn ? new Map(placesOf(placeTypes.fate).map(({ gid, id }) => [gid, id])) : undefined;
    const placeOf = ({ cellIndex }: Fate): number => order?.get(cellIndex) ?? cellIndex;
    // toSorted makes a copy, so a record's own array keeps its order.
    const fates = (worn ?? readFates(showcase(hero, "fate"))).toSorted((a, b) => placeOf(a) - placeOf(b));
    // With fates in cells 0 and 2, cells 1 and 3 are free, and two empty entries follow the two
    // fates.
    const free = this._fate.filter(cell => fates.every(({ cellIndex }) => cellIndex !== cell));
    // Fates read from a row have no id of their own and all fall under 0.
    this._fateEquip = new Map(fates.map(({ onlyId = 0 }) => [onlyId, hero]));
    this._ui.listFate.array = [...fates.map(asEntry), ...free.map(() => ({}))];
  }
}

const asEntry = (data: Fate) => ({
  data,
  tpl: QueryTools.getLevelTpl(data.baseId, data.level, "mydb_yunshi_tbl"),
  item: QueryTools.getTpl(data.baseId, "mydb_item_base_tbl_utf8"),
});

/**
 * Splitting an empty text would still give one entry, hence the check.
 */
const readFates = (text: string): Fate[] =>
  (text ? text.split("|") : []).map(entry => {
    const [baseId, level, cellIndex] = readInts(entry);
    return { baseId, level, cellIndex };
  });
