import { AttrCellMH } from "../Others/runtime/AttrCellMH";

/** An attribute's name with a colon, and its value. */
export class AttrPureCell extends AttrCellMH {}
