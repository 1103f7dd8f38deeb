import type { Cret } from "../materias/Cret";
import { QueryTools } from "../QueryTools";
import type { CretRow, HeroRow } from "../rows";

const FIRST_MONSTER = 1000000;

/** Kinds of creatures, and their templates: ids of heroes and monsters share one numbering. */
export class CretType {
  static readonly ALL = 0;
  static readonly PLAYER = 1;
  static readonly NPC = 2;
  static readonly MONSTER = 3;
  static readonly PET = 4;
  static readonly DROPITEMS = 5;
  static readonly TROOPS = 6;

  static isMonster(id: number): boolean {
    return id >= FIRST_MONSTER;
  }

  static isType(kind: number, cret: Cret): boolean {
    return cret.feature?.btCretType === kind;
  }

  /** Whether creatures of this kind have a row. */
  static isTemplated(kind?: number): boolean {
    return kind === CretType.MONSTER || kind === CretType.PET;
  }

  /** The row of a hero or a monster. */
  static getTpl(id: number): CretRow | undefined {
    return QueryTools.getCretTpl(id);
  }

  /** The row of a hero, also by the item that brings it. */
  static getCardTpl(id: number): HeroRow | undefined {
    const hero = QueryTools.getTpl(id, "mydb_cardobj_tbl");
    if (hero) return hero;
    const item = QueryTools.getTpl(id, "mydb_item_base_tbl_utf8");
    return item && QueryTools.getTpl(item.cardID, "mydb_cardobj_tbl");
  }
}
