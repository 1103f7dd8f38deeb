import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";

/** A bar of two parts, and the coins that lie on each. */
interface CoinBar {
  imgBg: Container;
  imgLeft: Container;
  imgRight: Container;
  labLeft: Label;
  labRight: Label;
}

/** So much is left of a side on which nobody has bet. */
const EDGE = 45;
const PACE = 1000;

function leftPart(width: number, left: number, right: number): number {
  if (!left && !right) return width / 2;
  if (!right) return width - EDGE;
  return left ? (width * left) / (left + right) : EDGE;
}

/** Shows the coins on both sides; with `moves` the parts go there slowly. */
export function showCoins(bar: CoinBar, left: number, right: number, moves: boolean): void {
  const { imgBg, imgLeft, imgRight, labLeft, labRight } = bar;
  const { width } = imgBg;
  const part = leftPart(width, left, right);
  Tween.to(imgLeft, { width: part }, moves ? PACE : 0);
  Tween.to(imgRight, { x: part, width: width - part }, moves ? PACE : 0);
  labLeft.text = left;
  labRight.text = right;
}
