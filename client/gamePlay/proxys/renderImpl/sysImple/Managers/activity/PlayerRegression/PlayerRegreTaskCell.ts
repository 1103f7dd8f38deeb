import { PassTaskCell } from "../../reward/PassTaskCell";

/** A task of the pass for returned players. */
export class PlayerRegreTaskCell extends PassTaskCell {}
