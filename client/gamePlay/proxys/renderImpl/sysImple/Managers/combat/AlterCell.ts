import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { Box } from "#engine/controls/Box";

/** A fighter who waits beside the field. */
export class AlterCell extends Box<Cret> {}
