import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showBasePicture } from "../grid/basePicture";
import { UNDECIDED } from "./raceSides";

/** What a row of the player's bets shows; "Attack" is the left side. */
export interface BetParts {
  imgAttackHead: IconApe;
  imgEnemyHead: IconApe;
  border: IconApe;
  rivalBorder: IconApe;
  labAttackName: Label;
  labEnemyName: Label;
  imgAttackWin: Container;
  imgEnemyWin: Container;
  labAttacjScore: Label;
  labEermyScroe: Label;
  imgAttackTrue: Picture;
  imgEnemyTrue: Picture;
  imgRound: Picture;
  imgGrade: Picture;
  btnLook: Container;
}

interface Placed {
  /** The side on which he has bet, and the one that has won. */
  side: number;
  winside: number;
  stake: number;
  gain: number;
}

/** Shows what has become of a bet, at the side on which it was placed. A gain of 0 is none. */
export function showOutcome(parts: BetParts, { side, winside, stake, gain }: Placed): void {
  const { imgAttackWin, imgEnemyWin, labAttacjScore, labEermyScroe, imgAttackTrue, imgEnemyTrue } = parts;
  const isDecided = winside !== UNDECIDED;
  const isRight = winside === side;
  imgAttackWin.visible = winside === 0;
  imgEnemyWin.visible = winside === 1;
  const outcome = isRight ? `得到${gain}` : `失去${stake}`;
  [labAttacjScore, labEermyScroe].forEach((label, index) => {
    if (index !== side || !stake) label.text = "";
    else if (isDecided) label.text = gain ? outcome : "";
    else label.text = `下注: ${stake}`;
  });
  [imgAttackTrue, imgEnemyTrue].forEach((mark, index) => {
    mark.visible = isDecided && index === side && gain > 0;
    showBasePicture(mark, isRight ? "tx_jczq.png" : "tx_jccw.png");
  });
}
