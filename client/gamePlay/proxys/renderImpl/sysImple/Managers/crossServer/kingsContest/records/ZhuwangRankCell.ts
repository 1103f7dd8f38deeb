/*
 * Fills a row of a ranking from one entry that carries its place. The score is used twice: it is
 * shown as it is, and the shared contest manager turns it into a rank id and then into the rank's
 * name. Nothing is kept between two calls, since render sets each part anew.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../../../feature/FeatureTool";
import { ListCell } from "../../../Others/ListCell";
import { showMedal } from "../../../Others/runtime/medals";

export interface Ranked extends netData.stZhuwangzhengbaRankData {
  /** From 1. */
  place: number;
}

interface Parts {
  imgRank: Picture;
  labRank: Label;
  imgHead: IconApe;
  border: IconApe;
  labName: Label;
  labRankName: Label;
  labPoint: Label;
}

/** Somebody in the ranking of the contest of kings. */
export class ZhuwangRankCell extends ListCell<Ranked, Parts> {
  protected override render({ place, szName, playVal, headId, headFrameId }: Ranked): void {
    const { imgRank, labRank, imgHead, border, labName, labRankName, labPoint } = this.parts;
    const { zhuwang } = SysRef;
    // A place for which showMedal returns a truthy answer gets no number; the others are written
    // out.
    labRank.text = showMedal(imgRank, place) ? "" : place;
    labName.text = szName;
    labPoint.text = playVal;
    labRankName.text = zhuwang.getRankNameByRankId(zhuwang.getRankIdByPoint(playVal));
    imgHead.resID = FeatureTool.getIcon(headId);
    FeatureTool.setCosPortBorder(border, headFrameId);
  }
}
