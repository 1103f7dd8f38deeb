import type { MapEffRow } from "../../mapImpl/tpl/MapEffTpl";
import type { RowIn } from "../rows";

/** An effect of the map, numbered from 1. */
export type MapEffect = MapEffRow & { tmpId: number };

/** The map that the player is on. */
export interface MapInfo {
  dwBaseId: number;
  dwCurLine: number;
  dwLineCount?: number;
  btMapType: number;
  szMapFileName?: string;
  szMapName?: string;
  templateInfo?: RowIn<"mydb_mapinfo_tbl">;
  effects: MapEffect[];
  safeEffects: MapEffect[];
}
