/*
 * Fills two boxes after a challenge, one for the player and one for the opponent. The player's
 * name, level and head come from local data, the opponent's from the result. Both then go through
 * showPoints, the second with the win flag inverted, so one side has the look of a win and the
 * other that of a loss.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../../feature/FeatureTool";
import { showBasePicture } from "../../grid/basePicture";
import { ListCell, partsOf } from "../../Others/ListCell";
import { findBot, portraitOf } from "./CSArenaBotTpl";

type Result = netData.pbLeiTaiQueryFightRet;

interface Side {
  /** By how much his points have changed. */
  num: Label;
  arrow: Picture;
  border: IconApe;
  name: Label;
  lev: Label;
  head: IconApe;
  /** His points now. */
  rank: Label;
}

const WIN = { color: "#50bc83", arrow: "upjiantou.png" };
const LOSS = { color: "#fa5050", arrow: "downjiantou.png" };
const GAP = 17;

/** How a challenge has changed the points of both sides. */
export class RankResBox extends ListCell<Result, { box1: Container; box2: Container }> {
  protected override render(result: Result): void {
    const { mypointold, mypointnew, targetpointold, targetpointnew, myfinalwin } = result;
    const [mine, other] = [this.parts.box1, this.parts.box2].map(box => partsOf<Side>(box));
    mine.name.text = MyLogicData.name;
    mine.lev.text = MyLogicData.getLevel();
    mine.head.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(mine.border, 0, 0, true);
    showRival(other, result);
    showPoints(mine, mypointold, mypointnew, myfinalwin);
    showPoints(other, targetpointold, targetpointnew, !myfinalwin);
  }
}

/**
 * A robot's own row comes before simpletarget for name, level and head. The border is taken from
 * simpletarget in either case, and each field may end up undefined when both are absent.
 */
function showRival({ name, lev, head, border }: Side, { targetbotid, simpletarget }: Result): void {
  const bot = findBot(targetbotid);
  name.text = bot?.name ?? simpletarget?.myname;
  lev.text = bot?.level ?? simpletarget?.lev;
  head.resID = bot ? portraitOf(bot) : FeatureTool.getIcon(simpletarget?.headId);
  FeatureTool.setCosPortBorder(border, simpletarget?.headframeid);
}

/**
 * Colour and arrow follow hasWon and not the sign of the change, while the number drops its sign:
 * a loser going from 1200 to 1185 gets a red 15 with the down arrow.
 */
function showPoints({ num, arrow, rank }: Side, before: number, after: number, hasWon: boolean): void {
  const { color, arrow: picture } = hasWon ? WIN : LOSS;
  rank.text = after;
  num.text = Math.abs(after - before);
  num.color = color;
  showBasePicture(arrow, picture);
  // The arrow stands left of a number that ends at the right edge of its label. With x 100, width
  // 80 and text 30 wide it lands at 100 + 80 - 30 - 17 = 133. The text must be set before, since
  // textWidth depends on it.
  arrow.x = num.x + num.width - num.textWidth - GAP;
}
