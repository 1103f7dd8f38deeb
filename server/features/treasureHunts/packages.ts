import type { Pair } from "#client/game/resource/format/lists";
import type { World } from "#server/feature";

/** What lies in a package of finds; a hunter gets one of these things. Some hold all curios of a quality. */
export function thingsIn({ tables }: World, id: number): readonly Pair[] {
  const row = tables.get("mydb_server_finds").find(id)!;
  if (!row.text("古董品质")) return row.pairs("物品");
  return tables
    .get("mydb_gudongshuxing_tbl")
    .rows.filter(curio => curio.number("品质") === row.number("古董品质"))
    .map(curio => ({ type: curio.number("古董ID"), value: 1 }));
}
