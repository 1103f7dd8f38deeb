/*
 * Fills one row of a list with a match: heads, borders, names and levels of both sides, a stamp
 * for each side once there is a winner, and the occasion. The second side may be missing, and the
 * row then gives the text for a bye instead of a name. A click on the detail part looks up the
 * records of the match that the row holds at that moment and passes them to the window found as
 * "RecTip".
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Period } from "#client/gamePlay/rules/warGodBattlefield";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showStamp } from "../../../arena/showStamp";
import { FeatureTool } from "../../../feature/FeatureTool";
import { found } from "../../../found";
import { showBasePicture } from "../../../grid/basePicture";
import { ListCell } from "../../../Others/ListCell";
import { type Fight, recordsOf, showOccasion, winsideOf } from "../matches";

interface Parts {
  name1: Label;
  name2: Label;
  head1: IconApe;
  head2: IconApe;
  border1: IconApe;
  border2: IconApe;
  lev1: Label;
  lev2: Label;
  /** Lies under the second level. */
  levbg: Container;
  res1: Picture;
  res2: Picture;
  pt1: Label;
  pt2: Label;
  imgRound: Picture;
  imgGrade: Picture;
  detail: Container;
}

/** A match of the player in this season. */
export class WgRecsBox extends ListCell<Fight, Parts> {
  protected override prepare(): void {
    this.parts.detail.on("click", this, this.look);
  }

  protected override render(fight: Fight): void {
    const { parts } = this;
    const [one, other] = fight.playerinfos;
    FeatureTool.setCosPortBorder(parts.border1, one.headframeid);
    FeatureTool.setCosPortBorder(parts.border2, other?.headframeid);
    parts.name1.text = one.playername;
    parts.name2.text = other?.playername ?? "轮空";
    parts.head1.resID = FeatureTool.getIcon(one.headid);
    parts.head2.resID = FeatureTool.getIcon(other?.headid);
    // This row has no points to show, so both labels are emptied, whatever the layout has put
    // there.
    parts.pt1.text = parts.pt2.text = "";
    // The winner is an index into the two sides: 1 gives the first stamp a loss and the second a
    // win. Below zero nobody has won yet, and both stamps are left without a picture.
    const winner = winsideOf(fight);
    [parts.res1, parts.res2].forEach((stamp, side) => {
      if (winner < 0) showBasePicture(stamp, "");
      else showStamp(stamp, winner === side);
    });
    parts.lev1.text = one.level;
    parts.lev2.text = other?.level ?? "";
    parts.levbg.visible = other !== undefined;
    showOccasion(parts, fight.period, SysRef.wbInfoManager.getRound2(fight.roundindex), [326, 357]);
    // nobody keeps the fights of the selection
    parts.detail.disabled = fight.period < Period.GROUPS;
  }

  private look(): void {
    const info = this.dataSource;
    const fightids = info ? recordsOf(info) : [];
    // Without a match or without records there is nothing to watch, and the click does nothing.
    if (!info || !fightids.length) return;
    const [p1, p2] = info.playerinfos;
    found("RecTip")?.getMe().open({ p1, p2, fightids, info });
  }
}
