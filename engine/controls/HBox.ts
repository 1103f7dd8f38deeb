import { LineBox } from "./LineBox";

/** Children side by side. */
export class HBox<T = unknown> extends LineBox<T> {
  protected readonly direction = "row";
}
