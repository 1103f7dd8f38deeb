import type { Pen } from "../brush";

/** Draws a picture of the given size. */
export type Sketch = (pen: Pen, width: number, height: number) => void;
