import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { Card } from "../../card/cardBase/Card";
import type { CardStarList } from "../../card/runtime/CardStarList";
import { CardCamp } from "../../card/type/CardCamp";
import { showBasePicture } from "../../grid/basePicture";
import type { KnownItem } from "../../item/ItemTool";
import { QualityType } from "../../item/QualityType";
import { ListCell } from "../../Others/ListCell";

/** A hero who could be given. */
export interface Candidate {
  card: Card;
  /** The item that stands for him. */
  tpl: KnownItem;
  /** The trade, and his place in it from 0. */
  convertIndex: number;
  seleIndex: number;
  /** False for one whom the player lacks. */
  has: boolean;
  isChosen: boolean;
  /** Chooses him, or nobody when he is chosen already. */
  choose(): void;
}

interface Parts {
  imgQua: Picture;
  imgHead: IconApe;
  labLev: Label;
  imgType: Picture;
  labName: Label;
  listStar: CardStarList;
  imgConvert: Container;
}

export class CardConvertBagBox extends ListCell<Candidate, Parts> {
  protected override prepare(): void {
    this.on("click", this, () => this.dataSource?.choose());
  }

  protected override render({ card, has, isChosen }: Candidate): void {
    const { imgQua, imgHead, labLev, imgType, labName, listStar, imgConvert } = this.parts;
    showBasePicture(imgQua, QualityType.getHeadIcon(card.Quality));
    showBasePicture(imgType, CardCamp.getFlagRes(card.Camp));
    imgHead.resID = card.Tpl.icon;
    labLev.text = card.Level;
    labName.text = card.Name;
    listStar.Star = card.Star;
    imgConvert.visible = isChosen;
    this.disabled = !has;
  }
}
