/*
 * Fills a row of the ranking of packet senders with the member's picture, name, total value and
 * number of packets.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import { showMedal } from "../../Others/runtime/medals";

interface Parts {
  imgRank: Picture;
  labRank: Label;
  head: IconApe;
  name: Label;
  valSend: Label;
  numSend: Label;
  imgBorder: IconApe;
}

/**
 * The rank isn't sent by the server; ClanRedBagManager adds it after sorting.
 */
type Sender = netData.pbClanRedPackChartSingle & { rank: number };

/** A member in the ranking of those who send packets. */
export class ClanRBRankCell extends ListCell<Sender, Parts> {
  protected override render({ rank, btsex, playername, totalvalue, totalnum, headframeId }: Sender): void {
    const { imgRank, labRank, head, name, valSend, numSend, imgBorder } = this.parts;
    // A rank for which showMedal reports a medal gets no number; the empty text also clears one
    // left from an earlier entry.
    labRank.text = showMedal(imgRank, rank) ? "" : rank;
    head.resID = FeatureTool.getIcon(btsex);
    name.text = playername;
    valSend.text = totalvalue;
    numSend.text = totalnum;
    FeatureTool.setCosPortBorder(imgBorder, headframeId);
  }
}
