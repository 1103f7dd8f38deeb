/*
 * Draws the portrait, name, level and result stamp of one fighter in a report. A side with a
 * `botid` is a robot, whose looks come from the robot table; for a player they come with the
 * record itself. The stamp is set the same way for both.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showStamp } from "../arena/showStamp";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { findLadderRobot } from "./LadderRotTpl";

/** One of the two who fought, and how it went for him. */
export interface Fought extends netData.pbSimpleRecPlayerInfo {
  win: boolean;
  /** The fight was the player's own. */
  self?: boolean;
}

interface Parts {
  imgHead: IconApe;
  border: IconApe;
  labName: Label;
  lev: Label;
  imgState: Picture;
}

/** One side of a `LadderReportBox`. Features add what else they tell of it. */
export abstract class FightSide<Data extends Fought, More extends object> extends ListCell<Data, Parts & More> {
  protected override render(side: Data): void {
    if (side.botid) this.showRobot(side.botid);
    else this.showPlayer(side);
    showStamp(this.parts.imgState, side.win);
  }

  private showPlayer({ name, level, headid, headframeid }: Data): void {
    const { imgHead, border, labName, lev } = this.parts;
    imgHead.resID = FeatureTool.getIcon(headid);
    FeatureTool.setCosPortBorder(border, headframeid);
    labName.text = name;
    lev.text = level;
  }

  private showRobot(id: number): void {
    const { imgHead, border, labName, lev } = this.parts;
    const robot = findLadderRobot(id);
    // A head of "0" means that the robot has no picture of its own and gets the portrait of its
    // sex. For an unknown id the text built here is useless, but the next line then passes
    // undefined instead, and name and level stay empty.
    const portrait = robot?.head === "0" ? SexType.toPortrait(robot.sex) : `${robot?.head}.png`;
    imgHead.resID = robot && portrait;
    labName.text = robot?.name ?? "";
    lev.text = robot?.lev ?? "";
    SysRef.othersManager.setBotPortBorder(border, id, robot);
  }
}
