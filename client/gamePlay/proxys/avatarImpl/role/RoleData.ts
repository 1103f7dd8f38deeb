import type { ModelArray } from "#client/game/acg/logic/world";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { Point } from "#engine/Container";

/** What a creature's row may tell of its looks. The tables of the battles know nothing of it. */
export interface FigureRow {
  /** One of `MonsterType`. */
  readonly type?: number;
  readonly dieSound?: string;
  /** An effect on the ground under it. */
  readonly auraEff?: string;
  /** "<effect>-<motion>", played when it appears. */
  readonly respawnEff?: string;
  /** Its size in ten-thousandths. */
  readonly scaleModel?: number;
}

/** What a role is made from. */
export interface RoleData {
  cret?: Cret;
  /** Model texts by slot of `ModelType`. */
  arModels?: ModelArray;
  /** The body alone: "<model>" or "<model>-<dye>". */
  szModel?: string;
  /** One of the eight directions, or -1. */
  dir?: number;
  point?: Point;
  templateInfo?: FigureRow | null;
  /** The creature is shown as one effect. */
  bSingle?: boolean;
}
