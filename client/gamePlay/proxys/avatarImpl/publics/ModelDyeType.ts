import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ColorFilter } from "#engine/filters";

/** The dyes that single parts of a figure may have; whoever wears one shares its filter. */
export class ModelDyeType {
  private static readonly _filters = new Map<number, ColorFilter>();

  static getColorFilter(id: number): ColorFilter | undefined {
    const known = ModelDyeType._filters.get(id);
    if (known) return known;
    const row = TplTable.getTbl("mydb_ranse_tbl").getTplInfo(id);
    if (!row) return undefined;
    const filter = new ColorFilter([
      ...[row.r1, row.r2, row.r3, row.r4, row.r5],
      ...[row.g1, row.g2, row.g3, row.g4, row.g5],
      ...[row.b1, row.b2, row.b3, row.b4, row.b5],
      ...[row.a1, row.a2, row.a3, row.a4, row.a5],
    ]);
    ModelDyeType._filters.set(id, filter);
    return filter;
  }
}
