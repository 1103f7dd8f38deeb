/*
 * Fills one row of the ranking from a Ranked entry and opens what stands behind it when the
 * portrait is clicked. A set botid decides twice: render takes icon and border from othersManager
 * instead of FeatureTool, and clicked opens PartnerPanel instead of a line-up.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { showLineUp } from "../rank/visit";
import { PartnerPanel } from "./PartnerPanel";
import type { Ranked } from "./rankList";
import { showBadge } from "./showBadge";

interface Parts {
  imgRank: Picture;
  labRank: Label;
  labName: Label;
  labCP: Label;
  labScore: Label;
  imgHead: IconApe;
  imgPortBorder: IconApe;
}

/** A place of the arena's ranking. A click on the portrait shows the line-up. */
export class ArenaRankInfoItem extends ListCell<Ranked, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ id, name, botid, fightscore, racepoint, headId, headframe }: Ranked): void {
    const { imgRank, labRank, labName, labCP, labScore, imgHead, imgPortBorder } = this.parts;
    const { othersManager } = SysRef;
    // The entry's id doubles as its place, so it goes to showBadge both as a number and as the
    // text.
    showBadge(imgRank, labRank, id, String(id));
    labName.text = othersManager.getPlatformName(name);
    labCP.text = fightscore;
    labScore.text = racepoint;
    imgHead.resID = botid ? othersManager.getBotIcon(botid) : FeatureTool.getIcon(headId);
    if (botid) othersManager.setBotPortBorder(imgPortBorder, botid);
    else FeatureTool.setCosPortBorder(imgPortBorder, headframe);
  }

  private clicked({ target }: ClickEvent): void {
    const entry = this.dataSource;
    if (!entry || target !== this.parts.imgHead) return;
    // A bot is shown by its botid and name, a player by his onlyid, so the two kinds of entry need
    // different calls.
    if (entry.botid) PartnerPanel.getMe().showPanel({ botid: entry.botid, name: entry.name });
    else showLineUp(entry.onlyid);
  }
}
