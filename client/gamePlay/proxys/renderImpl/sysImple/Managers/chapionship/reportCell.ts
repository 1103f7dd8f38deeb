/*
 * Fills one row of a match list by running both side boxes through the same loop. The index of a
 * box, 0 for the player and 1 for the rival, also picks its entry in `sides` and is compared with
 * `winside`, so the order of the two must agree everywhere.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showStamp } from "../arena/showStamp";
import { partsOf } from "../Others/ListCell";
import { UNDECIDED } from "./raceSides";

/** A row of the player's matches. */
export interface ReportParts {
  boxMyInfo: Container;
  boxRivalInfo: Container;
  imgRound: Picture;
  imgGrade: Picture;
  btnLook: Button;
}

interface SideParts {
  imgHead: IconApe;
  border: IconApe;
  levl: Label;
  labName: Label;
  imgResult: Picture;
  labChange: Label;
}

interface Reported {
  name: string;
  level: number;
  /** Shows the portrait in its frame. */
  showHead(head: IconApe, border: IconApe): void;
}

/** Shows both sides of a match with its end; `points` are what the winner has got, 0 for none. */
export function showReport(
  { boxMyInfo, boxRivalInfo }: ReportParts,
  sides: readonly [Reported, Reported],
  winside: number,
  points: number,
): void {
  [boxMyInfo, boxRivalInfo].forEach((box, side) => {
    const { imgHead, border, levl, labName, imgResult, labChange } = partsOf<SideParts>(box);
    const { name, level, showHead } = sides[side];
    showHead(imgHead, border);
    levl.text = level;
    labName.text = SysRef.othersManager.getPlatformName(name);
    if (winside === UNDECIDED) imgResult.skin = "";
    else showStamp(imgResult, winside === side);
    // With `winside` 1 and 20 points only the rival's box reads 积分+20. An undecided match has 2,
    // which equals neither index, so no side gets points.
    labChange.text = winside === side && points ? `积分+${points}` : "";
  });
}
