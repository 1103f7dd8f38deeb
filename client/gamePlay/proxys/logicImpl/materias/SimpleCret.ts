import { QueryTools } from "../QueryTools";
import { Record } from "../Record";

interface SimpleCretValues {
  tmpId: number;
  baseId: number;
  location: GridLocation;
  dir: number;
}

/** A cell of the map. */
export interface GridLocation {
  wCurX: number;
  wCurY: number;
}

/** A map figure that has a place and nothing more. */
export class SimpleCret extends Record<SimpleCretValues> {
  get tmpID(): number {
    return this._data.tmpId;
  }
  get location(): GridLocation {
    return this._data.location;
  }
  get dir(): number {
    return this._data.dir;
  }

  getTplInfo() {
    return QueryTools.getTpl(this._data.baseId, "mydb_monster_tbl");
  }
}
