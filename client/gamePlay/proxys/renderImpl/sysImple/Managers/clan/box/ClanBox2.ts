/*
 * Fills a row of the guild ranking with the guild's name, level, combat power, master and number
 * of members. It handles no clicks.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import { showMedal } from "../../Others/runtime/medals";

export type RankedClan = netData.stClanSynopsis & { rank: number };

interface Parts {
  htmlName: HtmlText;
  htmlLev: HtmlText;
  labCP: Label;
  htmlMaster?: HtmlText;
  htmlNum: HtmlText;
  imgRank: Picture;
  labRank: Label;
}

/** A guild's place in the ranking. */
export class ClanBox2 extends ListCell<RankedClan, Parts> {
  protected override render(clan: RankedClan): void {
    const { htmlName, htmlLev, labCP, htmlMaster, htmlNum, imgRank, labRank } = this.parts;
    htmlName.html = clan.strClanName;
    htmlLev.html = String(clan.clanLevel);
    labCP.text = StrTools.getCurrencyStr(clan.scoreVal);
    // The master's part is optional, so a layout without it can use this cell too.
    if (htmlMaster) htmlMaster.html = `族长:${clan.strClanMasterName}`;
    htmlNum.html = `${clan.clanMember}/${clan.clanMemberMax}`;
    // The number is written only when showMedal reports no medal for the rank; otherwise the label
    // is emptied, which also clears a number left from an earlier entry.
    labRank.text = showMedal(imgRank, clan.rank) ? "" : clan.rank;
  }
}
