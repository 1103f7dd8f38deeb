/*
 * Draws one row of the ranking for a player or a robot, and opens the line-up of the player who is
 * clicked. Robots take their portrait and border from their table row, players from the ids in the
 * message.
 */
import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { Framework } from "#client/vudra/framework/Framework";
import { page } from "#engine/host/page";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";
import { showLineUp } from "../rank/visit";
import type { Ranked } from "./people";

interface Parts {
  imgRank: Picture;
  labRank: Label;
  imgHead: IconApe;
  border: IconApe;
  labName: Label;
  labCP: Label;
}

/** Somebody in the ranking of the ladder; a click on a player shows his line-up. */
export class LadderRankBox extends ListCell<Ranked, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ rank, name, fightscore, robot, headid, headframeid }: Ranked): void {
    const { imgRank, labRank, imgHead, border, labName, labCP } = this.parts;
    const { othersManager } = SysRef;
    // Places are stored from 0 and shown from 1, so rank 3 reads 4. Where showMedal() reports a
    // medal, the number is left empty.
    labRank.text = showMedal(imgRank, rank + 1) ? "" : rank + 1;
    labName.text = robot ? name : othersManager.getPlatformName(name);
    labCP.text = fightscore;
    imgHead.resID = robot ? portraitOf(robot) : FeatureTool.getIcon(headid);
    if (robot) othersManager.setBotPortBorder(border, robot.id, robot);
    else FeatureTool.setCosPortBorder(border, headframeid);
  }

  private clicked(): void {
    // A row without data gives an empty object here, so a click on it does nothing.
    const { onlyid, robot } = this.dataSource ?? {};
    if (robot && Framework.getInstance().isDebug) page.alert("这是个机器人");
    // The player's own row doesn't open his line-up.
    if (onlyid && onlyid !== world.data.OnlyId) showLineUp(onlyid);
  }
}

/**
 * The head is compared as text, since the table holds a file name: "12" becomes "12.png", while
 * "0" leads to the portrait for the sex. The function stands below the class but is called only
 * when a row is drawn, after the module has been loaded.
 */
const portraitOf = ({ head, sex }: NonNullable<Ranked["robot"]>): string =>
  head === "0" ? SexType.toPortrait(sex) : `${head}.png`;
