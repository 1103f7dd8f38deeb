import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ItemType } from "#sys/Managers/item/ItemType";
import type { ItemRecord, Known } from "./containers/Item";
import type { Skill } from "./materias/Skill";
import type { CretRow, LevelRowIn, RowIn } from "./rows";
import { CretType } from "./types/CretType";

/** Slots of the artifacts. */
const isArtifact = (index: number) => index >= 6 && index <= 9;

/** Joins the records of items and skills to their rows in the tables. */
export class QueryTools {
  /** A table's row; nothing when it or the table is missing. */
  static getTpl<Name extends string>(id: number, table: Name): RowIn<Name> | undefined {
    return TplTable.getTbl(table).getTplInfo(id);
  }

  /** The same for ids that may well be missing, which `getTpl` would log. */
  static findTpl<Name extends string>(id: number, table: Name): RowIn<Name> | undefined {
    return TplBase.templates.get(table)?.has(String(id)) ? this.getTpl(id, table) : undefined;
  }

  /** The same as `getTpl` for tables that keep a row for each level of an id. */
  static getLevelTpl<Name extends string>(id: number, level: number, table: Name): LevelRowIn<Name> | undefined {
    const levels = this.getTpl(id, table) as { [level: number]: LevelRowIn<Name> } | undefined;
    return levels?.[level];
  }

  static getTplList<Name extends string>(table: Name): RowIn<Name>[] | undefined {
    if (!TplBase.templates.has(table)) return undefined;
    return TplTable.getTbl(table).getTplUnits();
  }

  /** A number of the table of constants; 0 when there is none. */
  static getConstant(id: number): number {
    return this.findTpl(id, "mydb_quanju_tbl")?.value ?? 0;
  }

  /** The row of a monster or a hero. */
  static getCretTpl(id: number): CretRow | undefined {
    return CretType.isMonster(id) ? this.getTpl(id, "mydb_monster_tbl") : this.getTpl(id, "mydb_cardobj_tbl");
  }

  /** Adds an item's rows to its record and gives the record back. Throws for an item that the tables don't have. */
  static readItemTemplate<T extends ItemRecord>(item: T): Known<T> {
    const id = item.dwBaseId;
    const row = this.getTpl(id, "mydb_item_base_tbl_utf8");
    if (!row) throw new Error(`物品表中找不到id:${id}的物品。`);
    item.baseInfo = item.templateInfo = row;
    if (ItemType.isEquip(item)) this.readEquip(item);
    if (ItemType.isCardFragment(item)) item.fragTpl = this.getTpl(id, "mydb_suipian_tbl");
    if (row.type === ItemType.CHIP) {
      item.chipTpl = this.findTpl(id, "mydb_gudongshuxing_tbl");
      item.chipTpl2 = this.findTpl(id, "mydb_gudongshengji_tbl")?.[item.chipInfo?.level ?? 0];
    }
    const fate = row.fateID || (this.findTpl(id, "mydb_yunshi_tbl") ? id : 0);
    item.fateTpl = fate ? this.getLevelTpl(fate, 1, "mydb_yunshi_tbl") : undefined;
    return item as Known<T>;
  }

  private static readEquip(item: ItemRecord): void {
    const id = item.dwBaseId;
    item.equipInfo = this.getTpl(id, "mydb_item_equip_tbl");
    if (!item.equipInfo || !isArtifact(item.equipInfo.index)) return;
    item.szTpl2 = this.findTpl(id, "mydb_superweapon_tbl");
    item.szTpl = this.findTpl(id, "mydb_superweaponqianghua_tbl")?.[item.swhislev ?? 0];
  }

  static readSkillTemplate(skill: Skill): void {
    skill.templateInfo = skill.baseInfo = this.getLevelTpl(skill.dwBaseId, skill.dwLevel, "mydb_skillinfo_tbl");
  }
}
