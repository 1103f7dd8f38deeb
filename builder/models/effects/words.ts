/*
 * Turns a text into a piece for the effects, as wide as the text measures.
 */
import { downwards, letter, raised, widthOf } from "../../art/brush";
import { makePiece, type Piece } from "../Rig";
import type { Theme } from "./themes";

/** A word in large shining letters, its middle on the bone. */
export function headline(text: string, { light, main, dark }: Theme, size: number): Piece {
  const half = widthOf(text, size) / 2 + size * 0.3;
  return makePiece(
    [-half, -size, half, size],
    pen => {
      // The soft copy goes first, shifted and in the dark colour; the bright letters then cover
      // it, with half its outline.
      const edge = size * 0.1;
      const color = downwards(pen, -size * 0.45, size * 0.45, "#ffffff", light, main);
      raised(pen, 5, 6, 0.5, () => letter(pen, text, 0, 0, size, { color: dark, outline: dark, outlineWidth: edge }));
      letter(pen, text, 0, 0, size, { color, outline: dark, outlineWidth: edge * 0.5 });
    },
    1.5,
  );
}
