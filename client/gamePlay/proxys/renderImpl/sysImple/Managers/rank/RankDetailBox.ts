/*
 * Shows one player who reached a milestone, with level, date and place; a click on the portrait
 * opens the line-up.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { formatDate } from "#client/game/resource/format/times";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";
import { showLineUp } from "./visit";

/**
 * The place isn't part of the message. RankDetailTip adds it, counting from 1 in the order of the
 * answer.
 */
export type Achiever = netData.pbChartAchPlayerInfo & { readonly place: number };

interface Parts {
  head: IconApe;
  imgBorder: IconApe;
  name: Label;
  lev: Label;
  time: Label;
  imgRank: Picture;
  labRank: Label;
}

/** Somebody who has reached a milestone, and when. */
export class RankDetailBox extends ListCell<Achiever, Parts> {
  protected override prepare(): void {
    // Bound once for the life of the cell, so the player is read at the click and not here. An
    // empty cell passes undefined.
    this.parts.head.on("click", this, () => showLineUp(this.dataSource?.playeronlyid));
  }

  protected override render({ headid, playername, playerlevel, timetick, place }: Achiever): void {
    const { head, imgBorder, name, lev, time, imgRank, labRank } = this.parts;
    head.resID = FeatureTool.getIcon(headid);
    FeatureTool.setCosPortBorder(imgBorder, 0);
    name.text = playername;
    lev.text = playerlevel;
    time.text = formatDate(timetick);
    labRank.text = showMedal(imgRank, place) ? "" : place;
  }
}
