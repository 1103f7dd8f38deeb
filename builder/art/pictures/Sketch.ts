import type { Pen } from "../brush";

/** Draws a picture of the given size. */
export type Sketch = (pen: Pen, width: number, height: number) => void;

/** A sketch with the size that the picture has by itself. */
export interface Drawing {
  width: number;
  height: number;
  sketch: Sketch;
}

export const sized = (width: number, height: number, sketch: Sketch): Drawing => ({ width, height, sketch });
