import { PassTaskCell } from "../reward/PassTaskCell";

/** A task of a pass that runs for some days. */
export class ZLTaskCell extends PassTaskCell {}
