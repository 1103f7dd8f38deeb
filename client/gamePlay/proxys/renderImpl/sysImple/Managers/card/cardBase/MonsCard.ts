/*
 * Lets a monster stand in lists of hero cards: name, level and attributes come from its table row
 * at each read, while the rest still goes through the base class with the given record.
 */
import type { MonsterRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { type Attr, AttrType } from "../../attr/AttrType";
import { Card } from "./Card";
import type { HeroRecord } from "./HeroRecord";

/** A monster where heroes are shown: he is what his row says. */
export class MonsCard extends Card {
  constructor(
    data: HeroRecord,
    private readonly _row: MonsterRow,
  ) {
    super(data, _row);
  }

  override get Name(): string {
    return this._row.name;
  }

  override get Level(): number {
    return this._row.level;
  }

  override get Attrs(): Attr[] {
    return AttrType.splitAsPair(this._row.attrs);
  }

  protected override hasSkillOf(): boolean {
    return true;
  }
}
