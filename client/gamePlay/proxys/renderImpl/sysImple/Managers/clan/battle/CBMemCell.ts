import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showBasePicture } from "../../grid/basePicture";
import { LoopEffect } from "../../grid/LoopEffect";
import { ListCell, partsOf } from "../../Others/ListCell";
import { CBMatchPanel } from "./CBMatchPanel";

/** A position of the battlefield. */
export interface Position extends netData.stClanBattleMemberInfo {
  /** From 0, the strongest first. */
  index: number;
}

interface Parts {
  /** Holds `boxIndex` with the number on its flag. */
  labName: Label;
  labCP: Label;
  imgState: Picture;
  imgStar0: Picture;
  imgStar1: Picture;
  imgStar2: Picture;
}

const MAX_STAR = 3;
/** On a building that has lost some stars, and on one that has lost all. */
const [BURNING, FALLEN] = [1110, 1111];
const looks = {
  own: { flag: "di_jzzxl1-1.png", color: "#ffffff" },
  enemy: { flag: "di_jzzxl1.png", color: "#fa5050" },
};

const picture = (name: string): string => getFullResUrl("uiAtlasClip", "guildWar", name);

/** Who holds a position, and how many stars it has lost. A click asks for a challenge. */
export class CBMemCell extends ListCell<Position, Parts> {
  private _effect!: LoopEffect;

  protected override prepare(): void {
    this._effect = new LoopEffect(this.parts.imgState);
    this.on("click", this, () => this.dataSource && CBMatchPanel.getMe().memSelected(this.dataSource));
  }

  protected override showData(position: Position | undefined): void {
    this.visible = position !== undefined;
    super.showData(position);
  }

  protected override render({ index, szName, scoreVal, starVal }: Position): void {
    const { labName, labCP, imgState, imgStar0, imgStar1, imgStar2 } = this.parts;
    const { flag, color } = CBMatchPanel.getMe().isMine() ? looks.own : looks.enemy;
    const { boxIndex } = partsOf<{ boxIndex: Container }>(labName);
    const { labIndex, imgFlag } = partsOf<{ labIndex: Label; imgFlag: Picture }>(boxIndex);
    labIndex.text = index + 1;
    showBasePicture(imgFlag, flag);
    labName.text = szName;
    labName.color = color;
    labCP.text = `战力${scoreVal}`;
    const isFallen = starVal >= MAX_STAR;
    imgState.skin = picture(isFallen ? "img_jianzhu0.png" : "img_jianzhu.png");
    this._effect.play(isFallen ? FALLEN : starVal ? BURNING : 0);
    [imgStar0, imgStar1, imgStar2].forEach((star, place) => {
      star.skin = picture(starVal > place ? "img_star1.png" : "img_star2.png");
    });
  }
}
