import { ListCell } from "../../Others/ListCell";
import type { Position } from "./CBMemCell";

export type DockName = `boxDock${number}`;

/** A stretch of the battlefield with eight docks, some of them empty. */
export class CBBundleCell extends ListCell<{ readonly [dock: DockName]: Position | undefined }> {}
