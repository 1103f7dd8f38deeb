import { readInts } from "#client/game/resource/format/lists";
import { column, int, type RowFrom, text } from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";

const columns = {
  plotID: int("plotID"),
  /** One of `PlotActionType`. */
  type: int("type"),
  /** Milliseconds after the plot's start; -1 for an action that is left out. */
  startTime: int("startTime"),
  /** The cell that it is about. */
  targetCoord: column("targetCoord", cell => {
    const [x = 0, y = 0] = readInts(cell, "-");
    return { x, y };
  }),
  dir: int("dir"),
  /** The creature that acts: ids to 100 are seen in plots; 0 is a figure like the player's own. */
  actorID: int("actorID"),
  actorName: text("actorName"),
  actorTplID: int("actorTplID"),
  /** From now on the view follows the actor. */
  focus2Me: int("focus2Me"),
  curHP: int("curHP"),
  maxHP: int("maxHP"),
  skillID: int("skillID"),
  /** Whom a skill hits, the player's own figure too; the first is its main target. */
  targetActors: column("targetActors", cell => cell.split("-").filter(Boolean).map(Number)),
  /** What its hits do besides: bits that `PlotCast` explains. */
  spEffect: int("spEffect"),
  skillDamage: int("skillDamage"),
  /** One of `BalanceType`. */
  balanceType: int("balanceType"),
  motionName: text("motionName"),
  /** "effect_part" */
  effectID: text("effectID"),
  speakText: text("speakText"),
  /** The figure of a player: "job,model-model-..."; "0" for that of the template. */
  models: text("models"),
};

export type PlotRow = RowFrom<typeof columns>;

/** The scenes on the world map: each has its actions in a row. */
export class PlotTpl extends TplBase<readonly PlotRow[]> {
  static readonly columns = columns;

  getCustome(records: readonly string[][]): Record<string, readonly PlotRow[]> {
    return { [records[0][0]]: records.map(record => this.readRow(columns, record)) };
  }
}

declare global {
  interface TplRows {
    mydb_plot_tbl: readonly PlotRow[];
  }
}
