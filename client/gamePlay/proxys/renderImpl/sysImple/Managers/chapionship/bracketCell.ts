import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { isFought } from "./raceSides";

/** A match in a bracket: both names on their plates, and the lines on which the winner goes on. */
export interface BracketParts {
  btnLook: Container;
  labAttackName: Label;
  labEnemyName: Label;
  imgLine0: Container;
  imgLine1: Container;
  imgLine2?: Container;
  imgPlayer0: Picture;
  imgPlayer1: Picture;
}

const [PLATE, WINNER] = ["ui/chapionship/tx_di.png", "ui/chapionship/tx_di1.png"];
const UNKNOWN = "待定";

/** Shows who meets whom; the winner's plate and his way onward shine. */
export function showBracketMatch(parts: BracketParts, names: readonly string[] | undefined, winside = -1): void {
  const { labAttackName, labEnemyName, imgLine0, imgLine1, imgLine2, imgPlayer0, imgPlayer1 } = parts;
  const isDecided = isFought(winside);
  [labAttackName, labEnemyName].forEach((label, side) => {
    label.text = names?.[side] ?? UNKNOWN;
  });
  [imgLine0, imgLine1].forEach((line, side) => {
    line.gray = !isDecided || winside !== side;
  });
  if (imgLine2) imgLine2.gray = !isDecided;
  [imgPlayer0, imgPlayer1].forEach((plate, side) => {
    plate.skin = isDecided && winside === side ? WINNER : PLATE;
  });
}
