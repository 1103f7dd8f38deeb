import type { Status } from "#client/gamePlay/proxys/logicImpl/materias/Status";
import { Box } from "#engine/controls/Box";

/** A status as a small icon, with its count. */
export class BuffIconCell extends Box<Status> {}
