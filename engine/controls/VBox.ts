import { LineBox } from "./LineBox";

/** Children one below the other. */
export class VBox<T = unknown> extends LineBox<T> {
  protected readonly direction = "column";
}
