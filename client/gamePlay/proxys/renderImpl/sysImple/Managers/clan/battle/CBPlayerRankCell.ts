/*
 * Draws one row of the merit ranking, and the same row for a player who has no entry. An entry
 * brings its own head, frame, name, combat power and merit. Without one, the row is filled from
 * what the client knows of the player himself.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { CardTool } from "../../card/cardBase/CardTool";
import { CardFormatType } from "../../card/format/CardFormatType";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import type { Placed } from "./CBRankManager";
import { showPlace } from "./showPlace";

type Hero = Placed<netData.stCBPlayerRank>;

interface Parts {
  imgRank: Picture;
  labRank: Label;
  imgPort: IconApe;
  imgBorder: IconApe;
  labName: Label;
  labCP: Label;
  /** Merit. */
  labContr: Label;
}

/** A player by the merit that he has won in the war. Without an entry it is the player himself, who has won none. */
export class CBPlayerRankCell extends ListCell<Hero, Parts> {
  /**
   * A missing entry has to be handled here, as render destructures its argument and can't take
   * undefined.
   */
  protected override showData(hero: Hero | undefined): void {
    super.showData(hero);
    if (!hero) this.showNobody();
  }

  protected override render({ rank, headId, headframeid, szName, scoreVal, dwVal }: Hero): void {
    const { imgRank, labRank, imgPort, imgBorder, labName, labCP, labContr } = this.parts;
    showPlace(imgRank, labRank, rank);
    imgPort.resID = FeatureTool.getIcon(headId);
    FeatureTool.setCosPortBorder(imgBorder, headframeid);
    labName.text = szName;
    labCP.text = scoreVal;
    labContr.text = dwVal;
  }

  /**
   * Sets every part that render sets, so nothing of an earlier entry is left over. The combat
   * power is that of the HUNT line-up, and the merit is 0.
   */
  private showNobody(): void {
    const { imgRank, labRank, imgPort, imgBorder, labName, labCP, labContr } = this.parts;
    imgRank.skin = undefined;
    labRank.text = "未参与";
    imgPort.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgBorder, 0, 0, true);
    labName.text = MyLogicData.name;
    labCP.text = CardTool.getFormatCP(CardFormatType.HUNT);
    labContr.text = 0;
  }
}
